#pragma once

#include <QList>

#include <initializer_list>
#include <utility>

/// A list that may be absent, which is not the same as empty: the server leaves lists out, and reads a missing one
/// differently from "[]". An absent list looks empty to everyone who only walks through it, so nobody has to check.
/// Whatever is assigned or added makes it present, an empty QList too.
template <class T> class OptionalList : public QList<T>
{
public:
    OptionalList() = default;
    OptionalList(const QList<T> &list)
        : QList<T>(list)
        , m_present(true)
    {
    }
    OptionalList(QList<T> &&list)
        : QList<T>(std::move(list))
        , m_present(true)
    {
    }
    OptionalList(std::initializer_list<T> items)
        : QList<T>(items)
        , m_present(true)
    {
    }

    bool isAbsent() const { return !m_present && this->isEmpty(); }
    void clear()
    {
        QList<T>::clear();
        m_present = true;
    }

    friend bool operator==(const OptionalList &a, const OptionalList &b)
    {
        return a.isAbsent() == b.isAbsent() && a.list() == b.list();
    }
    friend bool operator==(const OptionalList &a, const QList<T> &b) { return !a.isAbsent() && a.list() == b; }
    friend bool operator!=(const OptionalList &a, const QList<T> &b) { return !(a == b); }

private:
    const QList<T> &list() const { return *this; }

    bool m_present = false;
};
