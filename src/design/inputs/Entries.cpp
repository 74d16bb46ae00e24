#include "design/inputs/Entries.h"

#include "core/pages/BaseViewModel.h"
#include "design/inputs/InputItem.h"
#include "device/ScanControl.h"
#include "settings/SettingsUtils.h"

#include <algorithm>

namespace
{
bool coversPage(const QQuickItem *item)
{
    return item->property("coversPage").toBool();
}

/// Whatever the button stands on: the page, or something that lies over it.
QQuickItem *groundOf(QQuickItem *button)
{
    QQuickItem *ground = button;
    while (!coversPage(ground) && ground->parentItem())
        ground = ground->parentItem();
    return ground;
}

void collectTyped(QQuickItem *item, QList<QPointer<QQuickItem>> &typed)
{
    if (item->property("isUnfinished").toBool())
        typed << item;
    const bool isOnePanelShown = item->property("isOnePanelShown").toBool();
    for (QQuickItem *child : item->childItems()) {
        const bool isOtherPanel = isOnePanelShown && !child->isVisible();
        if (isOtherPanel)
            child->setVisible(true); // for a moment: else all in it seems hidden, also what the page still shows there
        if (child->isVisible() && !coversPage(child))
            collectTyped(child, typed);
        if (isOtherPanel)
            child->setVisible(false);
    }
}

/// What is typed is the number of the item whose label this is.
bool isNumberIn(const QString &label, const QString &typed)
{
    constexpr qsizetype shortestNumber = 8;
    return typed.size() >= shortestNumber && label.endsWith(typed, Qt::CaseInsensitive);
}

bool keepsWhole(QQuickItem *entry, const QString &scan)
{
    const QVariant limits[] = {entry->property("maximumLength"), Entries::inputOf(entry)->property("keptLength")};
    return std::ranges::none_of(
        limits, [&](const QVariant &limit) { return limit.isValid() && scan.size() > limit.toInt(); });
}
}

bool Entries::liesOverPage(const QQuickItem *entry)
{
    for (const QQuickItem *item = entry; item; item = item->parentItem())
        if (item->property("coversPage").toBool())
            return true;
    return false;
}

bool Entries::isOnScanningPage(QQuickItem *entry)
{
    return ScanControl::instance().hasHandlers() && !liesOverPage(entry);
}

QQuickItem *Entries::inputOf(QQuickItem *entry)
{
    QQuickItem *input = entry;
    for (QQuickItem *item = entry->parentItem(); item; item = item->parentItem()) {
        if (qobject_cast<InputItem *>(item))
            input = item;
        else if (item->isFocusScope())
            break;
    }
    return input;
}

void Entries::leave(QQuickItem *entry)
{
    inputOf(entry)->setFocus(false);
}

void Entries::giveFocusBack(QQuickItem *item)
{
    if (item && !item->property("isDone").toBool())
        item->forceActiveFocus();
}

bool Entries::handToPage(const QString &scan, QQuickItem *entry)
{
    QQuickItem *input = inputOf(entry);
    const bool leaves = !input->property("keepsFocus").toBool();
    if (leaves)
        input->setFocus(false);
    if (ScanControl::instance().BarCode(scan)) {
        if (isNumberIn(scan, entry->property("text").toString()))
            entry->setProperty("isTyped", false); // or a button would enter it once more
        return true;
    }
    if (leaves)
        input->setFocus(true);
    if (keepsWhole(entry, scan))
        return false;
    Utils::TellUnusedScan(scan); // its beginning would name something else
    return true;
}

void Entries::beginPress(QQuickItem *button)
{
    BaseViewModel::completeTexts = [ground = QPointer(groundOf(button))] {
        QList<QPointer<QQuickItem>> typed;
        if (ground)
            collectTyped(ground, typed);
        for (const QPointer<QQuickItem> &entry : std::as_const(typed))
            if (entry)
                QMetaObject::invokeMethod(entry, "finish", Q_ARG(QString, entry->property("typed").toString()));
    };
}

void Entries::endPress()
{
    BaseViewModel::completeTexts = {};
}

void Entries::handOverAsScan(const QString &line)
{
    const QString label = line.toUpper();
    if (!ScanControl::instance().BarCode(label))
        Utils::TellUnusedScan(label);
}
