#pragma once

#include <QList>
#include <QtGlobal>

#include <functional>

/// What ends together: all that a page holds of one pallet, load or docket, or of what lies within that, such as a
/// line. Whatever belongs to it names it where it is declared, below the scope itself, and lives as long:
///
///     Scope m_line{m_work};
///     PROPERTY(QString, Notes, m_line, "")
///     LIST(PalletPack, Packs, m_line)
///     Scoped<Sample> m_sample{m_line};
class Scope
{
public:
    /// Named by what stays as long as the page.
    static constexpr struct OfPage {
    } Page{};

    Scope() = default;
    /// Ends with the one around it, too, and begins that where there is none.
    explicit Scope(Scope &around)
        : m_around(&around)
    {
        around.m_within << this;
    }
    Q_DISABLE_COPY_MOVE(Scope)

    /// Another one begins. What was the old one's has its first value again; what was entered while there was none is
    /// the new one's, and stays. Everything has changed before anybody is told.
    void begin();
    /// It has ended, and there is no other yet.
    void end();
    /// Another day has come: what is proposed is asked for anew.
    void propose();
    bool isOpen() const { return m_isOpen; }

    /// How to tell of what has changed, in this order.
    using Changes = QList<std::function<void()>>;
    /// Sets something back without telling anybody. `hasEnded` is false when one begins where there was none, and when
    /// another day has come.
    using Part = std::function<void(bool hasEnded, Changes &changes)>;
    void add(Part part) { m_parts << std::move(part); }

private:
    void begin(Changes &changes);
    void setBack(bool hasEnded, Changes &changes);

    Scope *const m_around = nullptr;
    QList<Scope *> m_within;
    QList<Part> m_parts;
    bool m_isOpen = false;
};

/// A member that no layout sees: mostly a struct of all such that belong to a scope.
template <class T> class Scoped
{
public:
    explicit Scoped(Scope &scope)
    {
        scope.add([this](bool hasEnded, Scope::Changes &) {
            if (hasEnded)
                m_value = T();
        });
    }
    Q_DISABLE_COPY_MOVE(Scoped)

    T &operator*() { return m_value; }
    const T &operator*() const { return m_value; }
    T *operator->() { return &m_value; }
    const T *operator->() const { return &m_value; }

private:
    T m_value{};
};

/// The scope that a property or list has named behind its name, if any. A class in whose public part stands
/// `using EachPropertyNamesItsScope = void;` compiles only when all of its own have named one.
template <class Owner> Scope *scopeOf(Owner *)
{
    static_assert(
        !requires { typename Owner::EachPropertyNamesItsScope; }, "Name the scope that this belongs to");
    return nullptr;
}
template <class Owner> Scope *scopeOf(Owner *, Scope::OfPage)
{
    return nullptr;
}
template <class Owner> Scope *scopeOf(Owner *, Scope &scope)
{
    return &scope;
}
