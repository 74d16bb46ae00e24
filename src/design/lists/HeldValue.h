#pragma once

#include <QPointer>
#include <QVariant>

/// A value that a control keeps. Where it is an object or a list of objects, they belong to somebody else and may be
/// deleted at any time: a deleted object reads as null, and a list goes on without it.
class HeldValue
{
public:
    HeldValue() = default;
    explicit HeldValue(const QVariant &value);

    QVariant get() const;
    /// One of its objects was deleted.
    bool hasLost() const;
    const QList<QPointer<QObject>> &objects() const { return m_objects; }

private:
    QVariant m_value;
    QList<QPointer<QObject>> m_objects;
};
