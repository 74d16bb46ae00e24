#include "design/inputs/Entries.h"

#include "core/dialogs/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "design/inputs/Ground.h"
#include "design/inputs/InputItem.h"
#include "device/ScanControl.h"
#include "settings/SettingsUtils.h"

#include <algorithm>

namespace
{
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

struct TypedText {
    QPointer<QQuickItem> entry;
    QString text;
    int line;
};

QList<QPointer<QQuickItem>> unfinished;

/// Also on a step or a panel that is out of sight just now.
bool isInUse(const QQuickItem *entry)
{
    if (entry->isVisible())
        return true;
    QQuickItem *hidden = const_cast<QQuickItem *>(entry);
    while (hidden->parentItem() && !hidden->parentItem()->isVisible())
        hidden = hidden->parentItem();
    const Ground *around = Ground::of(hidden->parentItem());
    if (!around || !around->showsInTurn)
        return false;
    hidden->setVisible(true); // for a moment: else all in it seems hidden
    const bool isInUse = ::isInUse(entry);
    hidden->setVisible(false);
    return isInUse;
}

/// Whether it comes first where they stand: a pallet is typed above its packs.
bool standsBefore(const TypedText &a, const TypedText &b)
{
    const auto linesTo = [](QQuickItem *item) {
        QList<QQuickItem *> line;
        for (; item; item = item->parentItem())
            line.prepend(item);
        return line;
    };
    const QList<QQuickItem *> left = linesTo(a.entry), right = linesTo(b.entry);
    const auto [one, other] = std::ranges::mismatch(left, right);
    if (one == left.end() || other == right.end())
        return false;
    const QList<QQuickItem *> siblings = (*one)->parentItem()->childItems();
    return siblings.indexOf(*one) < siblings.indexOf(*other);
}

QList<TypedText> typedOn(const QObject *ground)
{
    QList<TypedText> typed;
    for (const QPointer<QQuickItem> &entry : std::as_const(unfinished))
        if (entry && entry->property("isUnfinished").toBool() && groundOf(entry) == ground && isInUse(entry))
            typed.append({entry, entry->property("typed").toString(), entry->property("line").toInt()});
    const auto otherWork = std::ranges::find_if(
        typed, [](const TypedText &text) { return text.entry->property("isForAnotherWork").toBool(); });
    std::sort(typed.begin(), otherWork, standsBefore);
    std::sort(otherWork, typed.end(), standsBefore);
    return typed;
}

/// Also of a text that the page replaces meanwhile, as it does with the position when the row changes.
BaseViewModel::Texts completionsOf(const QList<TypedText> &typed)
{
    BaseViewModel::Texts texts;
    for (const TypedText &each : typed)
        texts << [each] {
            if (each.entry && each.entry->property("line") == each.line)
                QMetaObject::invokeMethod(each.entry, "finish", Q_ARG(QString, each.text));
        };
    return texts;
}

/// What is typed is the number of the item whose label this is.
bool isNumberIn(const QString &label, const QString &typed)
{
    constexpr qsizetype shortestNumber = 8;
    return typed.size() >= shortestNumber && label.endsWith(typed, Qt::CaseInsensitive);
}

bool isBegun(const QQuickItem *entry)
{
    return entry->property("typed").toString().size() < entry->property("numberLength").toInt();
}

void tellDropped(const QQuickItem *entry)
{
    Utils::ShowSnackbar("Dropped: " + entry->property("typed").toString());
}

/// Not beside another number that was typed: that one counts first, and the label is the next.
bool takesItself(const QQuickItem *input, const QString &scan)
{
    const auto takes = input->property("takes").value<QJSValue>();
    const bool holdsAnother = input->property("isUnfinished").toBool() && !isBegun(input)
        && !isNumberIn(scan, input->property("typed").toString());
    return takes.isCallable() && !holdsAnother && takes.call({scan}).toBool();
}

bool keepsWhole(QQuickItem *entry, const QString &scan)
{
    const QQuickItem *input = Entries::inputOf(entry);
    const QVariant limits[]
        = {entry->property("maximumLength"), input->property("keptLength"), input->property("longestScan")};
    return std::ranges::none_of(
        limits, [&](const QVariant &limit) { return limit.isValid() && scan.size() > limit.toInt(); });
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
    if (item && !item->property("isDone").toBool())
        item->forceActiveFocus();
}

bool Entries::handToPage(const QString &scan, QQuickItem *entry)
{
    QQuickItem *input = inputOf(entry);
    if (takesItself(input, scan)) {
        if (input->property("isUnfinished").toBool() && isBegun(input))
            tellDropped(input);
        return false;
    }
    const bool leaves = !input->property("keepsFocus").toBool();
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
    if (keepsWhole(entry, scan))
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

void Entries::begin(QQuickItem *entry)
{
    unfinished.removeIf([entry](const auto &known) { return !known || known == entry; });
    unfinished << entry;
}

void Entries::goOn(QQuickItem *button, const QJSValue &next)
{
    const auto unlessRefused = [next](bool isRefused) {
        if (isRefused)
            Utils::ShowSnackbar("Not done");
        else
            next.call();
    };
    if (BaseViewModel *viewModel = viewModelAround(button))
        viewModel->goOn(completionsOf(typedOn(groundOf(button))), unlessRefused);
    else
        next.call();
}

void Entries::complete(QQuickItem *entry, const QString &line)
{
    const auto finish = [entry = QPointer(entry), line](bool isRefused) {
        if (entry)
            QMetaObject::invokeMethod(entry, isRefused ? "keep" : "finish", Q_ARG(QString, line));
    };
    if (BaseViewModel *viewModel = viewModelAround(entry))
        viewModel->goOn(completionsOf(typedOn(groundOf(entry))), finish);
    else
        finish(false);
}

void Entries::beginPress(const QQuickItem *button, const QString &name)
{
    QList<TypedText> typed = typedOn(groundOf(button));
    const auto isSubmitted = [button](const TypedText &text) {
        const bool isTaken = text.entry->property("submits").value<QQuickItem *>() == button;
        if (isTaken)
            QMetaObject::invokeMethod(text.entry, "endLine");
        return isTaken;
    };
    typed.removeIf(isSubmitted);
    BaseViewModel::press = {name, completionsOf(typed)};
}

void Entries::endPress()
{
    BaseViewModel::press.reset();
}

BaseViewModel::Texts Entries::typedBefore(const QString &label, const Page *page)
{
    QList<TypedText> typed = typedOn(page);
    const auto givesWay = [&label](const TypedText &typed) {
        const bool isReplaced = isBegun(typed.entry) || isNumberIn(label, typed.text);
        if (isBegun(typed.entry))
            tellDropped(typed.entry);
        if (isReplaced)
            QMetaObject::invokeMethod(typed.entry, "giveWay");
        return isReplaced;
    };
    typed.removeIf(givesWay);
    return completionsOf(typed);
}
