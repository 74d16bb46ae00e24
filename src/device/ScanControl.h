#pragma once

#include "device/Scanner.h"

#include <QList>
#include <QObject>
#include <QPointer>

#include <functional>

/// Where every scan reaches the pages, whether a scanner typed it or the camera read it. Lives on the UI thread.
class ScanControl : public QObject
{
    Q_OBJECT

public:
    /// False when it has no use for such a label.
    using Handler = std::function<bool(const QString &)>;

    /// The one that the client uses.
    static ScanControl &instance();

    /// Reports a number in the settings that stands for no scanner.
    static void Create(int scannerType);

    /// From now on the handler gets every scan, at most for the life of its receiver; added twice, twice.
    void add(QObject *receiver, Handler handler);
    template <class T> void add(T *receiver, bool (T::*handler)(const QString &))
    {
        add(receiver, [receiver, handler](const QString &text) { return (receiver->*handler)(text); });
    }
    /// Takes away the newest handler of a receiver.
    void remove(const QObject *receiver);
    /// Takes away all handlers: the page that calls it wants the scans for itself.
    void Clear();
    bool hasHandlers() const;

    /// Gives a scan to every handler there is now, in the order in which they were added. False when none of them has a
    /// use for it: then Utils::TellMissedScan. A line without a character is no scan, and there is nothing to tell.
    bool BarCode(const QString &text);

Q_SIGNALS:
    /// A handler had a use for a scan.
    void taken();
    /// A label was scanned, and nobody has taken it: what comes next may not be meant for the item before. Empty when
    /// it may be a password.
    void missed(const QString &label);

private:
    struct Entry {
        QPointer<QObject> receiver;
        Handler handler;
    };
    QList<Entry> m_handlers;
};
