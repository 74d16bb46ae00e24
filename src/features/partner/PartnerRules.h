#pragma once

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/lists/ObservableList.h"
#include "core/records/Record.h"

// What receipts, transfers and returns have in common.
namespace partner
{
inline void require(bool holds, const QString &reason, const QString &title = "Validation Failed")
{
    if (!holds)
        throw CustomException(reason, title);
}

/// -1 when the item has no line.
template <class Line> int lineOf(const ObservableList<Line> &lines, const QString &item)
{
    return lines.indexIf([&](const Line &line) { return line.ItemNumber == item; });
}

/// An item has one line: scanned again, it is offered for removal from this kind of `paper`. False for a new item.
template <class Line> QCoro::Task<bool> wasScannedBefore(ObservableList<Line> *lines, QString item, QString paper)
{
    if (lineOf(*lines, item) < 0)
        co_return false;
    const auto question = QString("Item '%1' already scanned, do you wish to remove from this %2?").arg(item, paper);
    if (co_await Dialogs::instance().confirm(question, "Remove Item"))
        lines->removeIf([&](const Line &line) { return line.ItemNumber == item; });
    co_return true;
}

/// The lines of the screen as the server takes them, or the other way round.
template <class To, class Lines> QList<To> copiesOf(const Lines &lines)
{
    QList<To> copies;
    for (const auto &line : lines)
        copies << copyRecord<To>(line);
    return copies;
}
}
