#include "design/inputs/TypedEntry.h"

#include "design/inputs/Entries.h"
#include "design/inputs/Ground.h"
#include "design/inputs/Numbers.h"

#include <QGuiApplication>
#include <QMetaMethod>
#include <QScopedValueRollback>
#include <QStyleHints>

namespace
{
/// Also what stands on another such step or panel.
bool isTurnedAway(const QQuickItem *item)
{
    while (item->parentItem() && !item->parentItem()->isVisible())
        item = item->parentItem();
    const Ground *around = Ground::of(item->parentItem());
    return around && around->showsInTurn;
}
}

TypedEntry *TypedEntry::of(const QObject *box)
{
    const auto *item = qobject_cast<const QQuickItem *>(box);
    return item ? qobject_cast<TypedEntry *>(item->parentItem()) : nullptr;
}

std::function<void()> TypedEntry::keepState(const QObject *box)
{
    const QPointer<TypedEntry> entry = of(box);
    if (!entry)
        return [] {};
    const QVariant value = entry->value();
    if (!entry->m_isMidLine)
        entry->m_settled = value;
    return [=, isTyped = entry->m_isTyped, isMidLine = entry->m_isMidLine] {
        if (!entry)
            return;
        entry->setIsTyped(isTyped);
        entry->m_isMidLine = isMidLine;
        if (!isMidLine && entry->m_settled != value)
            entry->enter(entry->m_settled); // the answer to the scan before has come meanwhile
        entry->selectUnlessTyping();
    };
}

void TypedEntry::setIsTyped(bool isTyped)
{
    m_isTyped = isTyped;
    noteUnfinished();
}

void TypedEntry::noteUnfinished()
{
    const bool isHeard = lineIsScan() || isSignalConnected(QMetaMethod::fromSignal(&TypedEntry::completed));
    const bool isUnfinished
        = m_isTyped && !m_typed.isEmpty() && isHeard && (value() != m_valueBefore || m_wasRefused || countsAgain());
    if (std::exchange(m_isUnfinished, isUnfinished) == isUnfinished)
        return;
    if (isUnfinished)
        Entries::begin(this);
    Q_EMIT isUnfinishedChanged();
}

bool TypedEntry::isInUse() const
{
    return isVisible() || (m_isTurnedAway && isTurnedAway(this));
}

void TypedEntry::itemChange(ItemChange change, const ItemChangeData &data)
{
    InputItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        m_isTurnedAway = !data.boolValue && isTurnedAway(this);
}

void TypedEntry::componentComplete()
{
    InputItem::componentComplete();
    show(); // it knows only now how to write its value
}

QString TypedEntry::written(const QVariant &value) const
{
    return write().isCallable() ? callScript(this, write(), {value}).toString() : value.toString();
}

QVariant TypedEntry::meantBy(const QString &text) const
{
    return read().isCallable() ? callScript(this, read(), {text}) : text;
}

void TypedEntry::take(const QString &text)
{
    const QVariant value = meantBy(text);
    if (value.isValid())
        enter(value.isNull() ? QVariant() : value);
    else if (m_settled != this->value())
        enter(m_settled);
}

void TypedEntry::show()
{
    // A number may be typed in many ways, and what is none yet may become one, unless "+" makes another one.
    const auto isSaid = [this] {
        const QVariant meant = meantBy(m_typed);
        return Numbers::number(meant.isValid() ? meant : m_settled) == Numbers::number(value());
    };
    if (!(hasActiveFocus() && read().isCallable() && isSaid()))
        set_typed(written(value()));
    selectUnlessTyping();
}

void TypedEntry::selectUnlessTyping()
{
    const bool isUntouched = hasActiveFocus() && !m_isMidLine;
    m_tapSelects = isUntouched ? QDeadlineTimer(QDeadlineTimer::Forever) : QDeadlineTimer();
    if (!isUntouched)
        return;
    Q_EMIT selectAll();
    // A tap also sets the cursor, and may do so after this. The next number would be added to the last.
    const auto selectAgain = [this] {
        if (hasActiveFocus() && !m_isMidLine)
            Q_EMIT selectAll();
    };
    QMetaObject::invokeMethod(this, selectAgain, Qt::QueuedConnection);
}

void TypedEntry::noteValue()
{
    // The answer to one item may come while the next is being scanned.
    const bool isAhead = keepsFocus() && hasActiveFocus() && m_isMidLine && !m_typed.isEmpty();
    if (isAhead && !m_isTaking)
        m_settled = value();
    if (isAhead)
        m_isAheadOfValue = true;
    else
        show();
    const bool comesFromElsewhere = !m_isTaking && !m_isAheadOfValue;
    if (comesFromElsewhere)
        m_refusals.emplace();
    setIsTyped(m_isTyped && !comesFromElsewhere);
}

void TypedEntry::type(const QString &text)
{
    const bool beginsAgain = !m_isMidLine && !text.isEmpty() && countsAgain();
    if (!m_isMidLine)
        m_settled = value();
    m_isMidLine = !text.isEmpty(); // a scan leaves an empty entry empty
    m_tapSelects = {};
    const QString before = m_typed;
    m_typed = shape().isCallable() ? callScript(this, shape(), {text, before}).toString() : text.left(keptLength());
    Q_EMIT typedChanged(); // also to a box that holds more than is taken
    if (m_typed == before && !beginsAgain)
        return;
    if (!m_isTyped) {
        m_valueBefore = value();
        m_wasRefused = m_refusals && m_refusals->any();
    }
    m_isTyped = true;
    {
        const QScopedValueRollback isTaking(m_isTaking, true);
        take(m_typed);
    }
    show();
    m_isAheadOfValue = false;
    noteUnfinished();
}

bool TypedEntry::turn(int reason)
{
    const bool isOfWindow = reason == Qt::ActiveWindowFocusReason;
    const bool wasAway = std::exchange(m_isAway, isOfWindow && !hasActiveFocus());
    if (m_isAway || (isOfWindow && wasAway))
        return false;
    if (m_isAheadOfValue)
        take(m_typed);
    m_isMidLine = m_isAheadOfValue = m_isDone = false;
    selectUnlessTyping();
    if (hasActiveFocus())
        return false;
    const bool isTold = wanted().isEmpty() || (m_isCompleting && isJudgedByPage());
    const bool isForNone = m_typed.isEmpty() && Numbers::number(value()) == Decimal(0);
    if (!isTold && !isForNone && m_typed != Numbers::show(value()) && !meantBy(m_typed).isValid())
        Entries::refuse(this, "Please enter " + wanted() + (m_typed.isEmpty() ? "" : ", not " + m_typed));
    show();
    noteUnfinished();
    return true;
}

void TypedEntry::tap(bool isOfMouse)
{
    if (m_tapSelects.isForever() || (!m_tapSelects.hasExpired() && !isOfMouse))
        selectUnlessTyping();
    // The focus that a tap gives may come after it.
    const auto touch = [this] {
        if (m_tapSelects.isForever() && !isPassword())
            m_tapSelects.setRemainingTime(QGuiApplication::styleHints()->mouseDoubleClickInterval());
    };
    QMetaObject::invokeMethod(this, touch, Qt::QueuedConnection);
}

void TypedEntry::complete(const QString &line)
{
    if (m_isAheadOfValue)
        take(line);
    m_isMidLine = m_isAheadOfValue = false;
    const bool leaves = !keepsFocus() && !isPassword() && Entries::isOnScanningPage(this);
    {
        const QScopedValueRollback isCompleting(m_isCompleting, true);
        if (m_nextField)
            m_nextField->forceActiveFocus();
        else if (leaves)
            Entries::leave(this);
    }
    m_isDone = leaves;
    endLine();
    Entries::goOn(this, [entry = QPointer(this), line](bool isRefused) {
        if (entry && isRefused) // it doesn't count yet
            entry->setIsTyped(entry->m_typed == line);
        else if (entry)
            entry->finish(line);
    });
}

void TypedEntry::endLine()
{
    ++m_line;
    m_isMidLine = false;
    selectUnlessTyping();
    setIsTyped(false);
}

void TypedEntry::finish(const QString &line)
{
    endLine();
    m_refusals.emplace();
    Q_EMIT completed(line);
    if (lineIsScan() && !isPassword())
        Entries::handOverAsScan(line);
}

void TypedEntry::giveWay()
{
    m_isMidLine = false;
    setIsTyped(false);
    take(written(m_valueBefore));
}

void TypedEntry::clear()
{
    set_typed({});
    take({});
    show();
    noteUnfinished();
}
