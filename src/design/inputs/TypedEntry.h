#pragma once

#include "core/dialogs/Refusals.h"
#include "design/inputs/InputItem.h"
#include "design/lists/SelectableItem.h"

#include <QDeadlineTimer>

/// The text that stands typed in an entry, and all that is known of it. EntryField draws it, and tells what happens to
/// the box that the operator types into.
class TypedEntry : public InputItem
{
    Q_OBJECT
    QML_ELEMENT
    /// Another text was typed, or a refused one again, and no Return has followed, though it would do something.
    Q_PROPERTY(bool isUnfinished READ isUnfinished NOTIFY isUnfinishedChanged)
    /// The focus is moving because of Return.
    Q_PROPERTY(bool isCompleting MEMBER m_isCompleting)
    /// Where Return takes the focus.
    Q_PROPERTY(QQuickItem *nextField MEMBER m_nextField)
    /// What stands in the box, be it a value or not yet.
    OPTION(QString, typed)
    OPTION(bool, isPassword, false)
    /// Nothing more can be typed into a text of this length.
    OPTION(int, maximumLength, 32767)
    /// Of a longer text, typed or scanned, only the beginning stays.
    OPTION(int, keptLength, 32767)
    /// Whatever is scanned with more characters is a label, and nothing for this entry.
    OPTION(int, longestScan, 32767)
    OPTION(bool, refusesScans, false)
    /// The label of a single letter that is the page's when it is scanned here. Any other letter counts as typed.
    OPTION(QString, letterLabel)
    /// Stays in focus after Return, for item after item.
    OPTION(bool, keepsFocus, false)
    /// Has no action of its own: Return hands its line to the page, as a scan.
    OPTION(bool, lineIsScan, false)
    /// Tells of a label that is scanned while this has the focus whether it is its own, and not the page's.
    OPTION(QJSValue, takes)
    /// The button that takes what stands here as it is, or does without it: it completes only other entries.
    OPTION(QQuickItem *, submits, nullptr)
    /// Of the shortest number that belongs here: what is shorter was only begun, and gives way to a label.
    OPTION(int, numberLength, 0)
    /// What is typed here opens another envelope, transfer or order. What was typed before belongs to the open one.
    OPTION(bool, opensWork, false)
    /// Tells whether what is typed here names the next item, while all that stands typed around it is for the one
    /// before.
    OPTION(QJSValue, isForNext)
    /// What stands there counts, too, when it is typed once more.
    OPTION(bool, countsAgain, false)

    // What is no plain text has functions for it.
    /// value => text
    OPTION(QJSValue, write)
    /// text => value: null for none, undefined for a text that leaves the one before
    OPTION(QJSValue, read)
    /// (text, before) => text: what becomes of a typed one before it is taken over
    OPTION(QJSValue, shape)
    /// In words what `read` takes, for who leaves anything else, unless it is empty; after Return the page may have its
    /// own.
    OPTION(QString, wanted)
    OPTION(bool, isJudgedByPage, false)

public:
    using InputItem::InputItem;
    /// The one that draws this box, if any.
    static TypedEntry *of(const QObject *box);
    /// Keeps whether its text was typed, and whether the next key goes on with it, and gives what restores that.
    static std::function<void()> keepState(const QObject *box);

    bool isUnfinished() const { return m_isUnfinished; }
    /// In sight, or on a step or panel that is out of sight just now. What its page hides there meanwhile still counts.
    bool isInUse() const;
    bool isForAnotherWork() const { return opensWork() && !m_valueBefore.toString().isEmpty(); }
    /// It has given up the focus with its line.
    bool isDone() const { return m_isDone; }
    /// How many lines have ended.
    int line() const { return m_line; }

    // What happens to the box.
    Q_INVOKABLE void type(const QString &text);
    Q_INVOKABLE void complete(const QString &line);
    /// The second click of a mouse sets the cursor or selects a word, however soon it comes.
    Q_INVOKABLE void tap(bool isOfMouse);
    /// All of it is selected: the next key begins anew.
    Q_INVOKABLE void beginAnew() { m_isMidLine = false; }
    /// The focus has come or gone. True when the operator has left this text.
    Q_INVOKABLE bool turn(int reason);

    /// The next key begins another line.
    void endLine();
    /// The line counts.
    Q_INVOKABLE void finish(const QString &line);
    /// A label takes the place of what is typed, or names the same.
    void giveWay();
    Q_INVOKABLE void clear();

Q_SIGNALS:
    void completed(const QString &text);
    void isUnfinishedChanged();
    /// For the box.
    void selectAll();

protected:
    void componentComplete() override;
    void noteValue() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    QString written(const QVariant &value) const;
    QVariant meantBy(const QString &text) const;
    void take(const QString &text);
    void show();
    void selectUnlessTyping();
    void setIsTyped(bool isTyped);
    void noteUnfinished();

    QPointer<QQuickItem> m_nextField;
    int m_line = 0;
    bool m_isUnfinished = false;
    bool m_isCompleting = false;
    bool m_isDone = false;
    bool m_isTurnedAway = false;
    /// The operator is in another window, and will go on here.
    bool m_isAway = false;
    /// Until then a tap selects all, and sets no cursor: since the focus, the text or Return came nothing was typed,
    /// and nothing tapped but by the same glove, which taps twice. Nobody sets a cursor among the dots of a password.
    QDeadlineTimer m_tapSelects;
    /// Something was typed since the focus came, or since Return. Before that the value was this.
    bool m_isMidLine = false;
    QVariant m_settled;
    /// The value has changed meanwhile, and isn't shown.
    bool m_isAheadOfValue = false;
    bool m_isTaking = false;
    /// The value comes from what was typed since Return. Before that it was this, and perhaps wasn't accepted:
    /// something was refused after its Return, or after its scan.
    bool m_isTyped = false;
    QVariant m_valueBefore;
    bool m_wasRefused = false;
    std::optional<RefusalsSince> m_refusals;
};
