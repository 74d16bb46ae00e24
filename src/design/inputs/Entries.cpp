#include "design/inputs/Entries.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "design/inputs/Ground.h"
#include "design/inputs/TypedEntry.h"
#include "device/Notices.h"
#include "device/ScanControl.h"

#include <algorithm>

namespace
{
QList<QPointer<TypedEntry>> unfinished;

/// The page that an item stands on, or the alert, dialog or popup that lies over it.
const QObject *groundOf(const QQuickItem *item)
{
    for (; item; item = item->parentItem())
        if (const Ground *ground = Ground::of(item); ground && (ground->coversPage || ground->page))
            return ground->coversPage ? static_cast<const QObject *>(item) : ground->page;
    return nullptr;
}

/// None for what lies over a page: a job of that one may be waiting for it.
BaseViewModel *viewModelAround(const QQuickItem *item)
{
    const auto *page = qobject_cast<const Page *>(groundOf(item));
    return page ? page->viewModel() : nullptr;
}

/// From the window down, to compare: a pallet is typed above its packs.
QList<qsizetype> placeOf(QQuickItem *item)
{
    QList<qsizetype> place;
    for (; item->parentItem(); item = item->parentItem())
        place.prepend(item->parentItem()->childItems().indexOf(item));
    return place;
}

QList<TypedEntry *> typedOn(const QObject *ground)
{
    QList<TypedEntry *> typed;
    for (TypedEntry *entry : std::as_const(unfinished))
        if (entry && entry->isUnfinished() && groundOf(entry) == ground && entry->isInUse())
            typed << entry;
    const auto otherWork = std::ranges::find_if(typed, &TypedEntry::isForAnotherWork);
    std::ranges::sort(typed.begin(), otherWork, {}, placeOf);
    std::ranges::sort(otherWork, typed.end(), {}, placeOf);
    std::ranges::stable_partition(
        typed, [](const TypedEntry *entry) { return !callScript(entry, entry->isForNext(), {}).toBool(); });
    return typed;
}

/// Also of a text that the page replaces meanwhile, as it does with the position when the row changes.
BaseViewModel::Texts completionsOf(const QList<TypedEntry *> &typed)
{
    BaseViewModel::Texts texts;
    for (TypedEntry *each : typed)
        texts << [entry = QPointer(each), text = each->typed(), line = each->line()] {
            if (entry && entry->line() == line)
                entry->finish(text);
        };
    return texts;
}

/// What is typed is the number of the item whose label this is.
bool isNumberIn(const QString &label, const TypedEntry *entry)
{
    constexpr qsizetype shortestNumber = 8;
    return entry->typed().size() >= shortestNumber && label.endsWith(entry->typed(), Qt::CaseInsensitive);
}

bool isBegun(const TypedEntry *entry)
{
    return entry->typed().size() < entry->numberLength();
}

void tellDropped(const TypedEntry *entry)
{
    Utils::ShowSnackbar("Dropped: " + entry->typed());
}

/// Not beside another number that was typed: that one counts first, and the label is the next.
bool takesItself(const TypedEntry *entry, const QString &scan)
{
    const bool holdsAnother = entry->isUnfinished() && !isBegun(entry) && !isNumberIn(scan, entry);
    return !holdsAnother && callScript(entry, entry->takes(), {scan}).toBool();
}
}

bool Entries::liesOverPage(const QQuickItem *entry)
{
    return qobject_cast<const QQuickItem *>(groundOf(entry));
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
    const TypedEntry *entry = TypedEntry::of(item);
    if (item && !(entry && entry->isDone()))
        item->forceActiveFocus();
}

bool Entries::handToPage(const QString &scan, QQuickItem *box)
{
    const TypedEntry *entry = TypedEntry::of(box);
    if (entry && takesItself(entry, scan)) {
        if (entry->isUnfinished() && isBegun(entry))
            tellDropped(entry);
        return false;
    }
    QQuickItem *input = inputOf(box);
    const bool leaves = !entry || !entry->keepsFocus();
    const RefusalsSince refusals;
    if (leaves)
        input->setFocus(false);
    if (refusals.any()) { // the text that was left for this label
        Utils::ShowSnackbar("Not done: " + AboutScan::shortened(scan), true);
        return true;
    }
    if (ScanControl::instance().BarCode(scan))
        return true;
    if (leaves)
        input->setFocus(true);
    if (!entry || scan.size() <= std::min({entry->maximumLength(), entry->keptLength(), entry->longestScan()}))
        return false;
    Utils::TellMissedScan(scan); // its beginning would name something else
    return true;
}

void Entries::handOverAsScan(const QString &line)
{
    const QString label = line.toUpper();
    if (!ScanControl::instance().BarCode(label))
        Utils::TellMissedScan(label);
}

void Entries::refuse(const QQuickItem *entry, const QString &objection)
{
    if (!entry->isVisible() || Dialogs::instance().current())
        return;
    const BaseViewModel *viewModel = viewModelAround(entry);
    launch(nullptr, [objection, title = viewModel ? viewModel->getTitle() : QString()] {
        return Dialogs::instance().showError(objection, title);
    });
}

void Entries::begin(TypedEntry *entry)
{
    unfinished.removeIf([entry](const auto &known) { return !known || known == entry; });
    unfinished << entry;
}

void Entries::goOn(const QQuickItem *item, const std::function<void(bool isRefused)> &next)
{
    if (BaseViewModel *viewModel = viewModelAround(item))
        viewModel->goOn(completionsOf(typedOn(groundOf(item))), next);
    else
        next(false);
}

void Entries::goOn(const QQuickItem *button, const QJSValue &next)
{
    goOn(button, [next](bool isRefused) {
        if (isRefused)
            Utils::ShowSnackbar("Not done");
        else
            next.call();
    });
}

void Entries::press(const QQuickItem *button, const QString &name, const QJSValue &action)
{
    QList<TypedEntry *> typed = typedOn(groundOf(button));
    typed.removeIf([button](TypedEntry *entry) {
        const bool isTaken = entry->submits() == button;
        if (isTaken)
            entry->endLine();
        return isTaken;
    });
    OperatorSteps::s_press = {name, completionsOf(typed)};
    callScript(button, action, {});
    OperatorSteps::s_press.reset();
}

BaseViewModel::Texts Entries::typedBefore(const QString &label, const Page *page)
{
    BaseViewModel::Texts texts;
    for (TypedEntry *entry : typedOn(page)) {
        const bool isDropped = isBegun(entry);
        if (!isDropped && !isNumberIn(label, entry)) {
            texts << completionsOf({entry});
            continue;
        }
        if (isDropped)
            tellDropped(entry);
        if (isDropped && !Utils::mayNameItem(label)) {
            const auto miss = [viewModel = page->viewModel(), number = entry->typed()] { viewModel->MissScan(number); };
            if (texts.isEmpty())
                miss(); // without a text to wait for, the label may still go into the entry with the focus
            else
                texts << miss;
        }
        entry->giveWay();
    }
    return texts;
}
