#pragma once

#include <QString>

/// Whether a part of a place was entered since the last save, and for which item. That is the one whose number stands
/// beside it; where another was typed over that since, the one before.
class BegunPlace
{
public:
    /// A part is scanned or typed.
    void enterPart()
    {
        m_isThere = true;
        m_isOfItemBefore = false;
    }
    /// It was meant for an item whose label wasn't read, whatever number is typed now.
    void leaveToUnreadItem()
    {
        m_isOfItemBefore = true;
        m_itemBefore.clear();
    }
    /// What stands in the item's entry becomes what is typed. Nothing stands for an item that was put away.
    void typeNumber(const QString &standing, const QString &typed)
    {
        const bool isAnother = typed.size() == 1 && standing.size() != 2; // else it is corrected
        if (typed == m_itemBefore) { // as after a scan into the entry
            m_isOfItemBefore = false;
        } else if (m_isThere && isAnother && !m_isOfItemBefore) {
            m_isOfItemBefore = true;
            m_itemBefore = standing;
        }
    }
    /// Another item is taken. Gives the one that loses its place by that, if any. `waiting` was taken before, and has
    /// no place yet.
    QString turnToNext(const QString &waiting, bool isPlaceOfOther)
    {
        const QString left = std::exchange(m_itemBefore, {});
        if (!isPlaceOfOther)
            return left;
        m_isOfItemBefore = false;
        return left.isEmpty() ? waiting : left;
    }

    bool isThere() const { return m_isThere; }
    bool isOfItemBefore() const { return m_isOfItemBefore; }
    bool isOfNumberBeside() const { return m_isThere && !m_isOfItemBefore; }
    /// The item that it is for, where this number stands beside it.
    QString itemBeside(const QString &number) const { return m_isOfItemBefore ? m_itemBefore : number; }

private:
    bool m_isThere = false;
    bool m_isOfItemBefore = false;
    QString m_itemBefore;
};
