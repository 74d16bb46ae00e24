#pragma once

#include "core/pages/BaseViewModel.h"

#include <QJSValue>
#include <QQuickItem>

class TypedEntry;

/// What entries have to know of the page around them, and of its scans. An entry is whatever is typed into.
///
/// Whatever the operator does next on a page comes after the texts that they have left typed there without Return, as
/// though Return had followed each.
class Entries : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    /// It stands in an alert, a dialog or a popup.
    static bool liesOverPage(const QQuickItem *entry);
    /// Its page takes scans. They are the page's also while this has the focus.
    Q_INVOKABLE static bool isOnScanningPage(QQuickItem *entry);
    /// The whole input that it is a part of, with label and buttons.
    static QQuickItem *inputOf(QQuickItem *entry);
    /// Leaves the focus to the page, also while an alert has it.
    Q_INVOKABLE static void leave(QQuickItem *entry);
    /// To what had it before a popup came, unless that is an entry which has given it up with its line meanwhile.
    Q_INVOKABLE static void giveFocusBack(QQuickItem *item);
    /// The scan is the page's, and the entry leaves it the focus unless it `keepsFocus`. False when the page has no use
    /// for it, or the entry itself `takes` it: then the entry goes on.
    static bool handToPage(const QString &scan, QQuickItem *entry);
    /// Gives the page a line as if it had been scanned beside the entries.
    Q_INVOKABLE static void handOverAsScan(const QString &line);

    /// Tells the operator why the text that they have left in this entry isn't taken. Not when something has come over
    /// it or the page has closed: they may not have ended it.
    static void refuse(const QQuickItem *entry, const QString &objection);
    /// Something was typed into this entry, and no Return has followed yet.
    static void begin(TypedEntry *entry);
    /// `next` comes after the texts that stand typed around this item, and learns whether one of them was refused.
    static void goOn(const QQuickItem *item, const std::function<void(bool isRefused)> &next);
    /// `next` comes after the texts that stand typed around this button, unless one of them was refused.
    Q_INVOKABLE static void goOn(const QQuickItem *button, const QJSValue &next);
    /// A job that runs alone, and that `action` begins, completes first what stands typed around this button.
    Q_INVOKABLE static void press(const QQuickItem *button, const QString &name, const QJSValue &action);
    /// What stands typed on the page before a label is taken. The number of the label's own item counts once. Half a
    /// number gives way to the label; before that of a place it was missed, as a label that couldn't be used.
    static BaseViewModel::Texts typedBefore(const QString &label, const Page *page);
};
