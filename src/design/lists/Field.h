#pragma once

#include <QMetaProperty>
#include <QStringList>
#include <QVariant>

/// One field of a row, whatever the row is: an object, a record, a map or a script's object. "Pack.Code" goes deeper.
class Field
{
public:
    Field() = default;
    explicit Field(const QString &path);

    const QString &path() const { return m_path; }
    bool isEmpty() const { return m_steps.isEmpty(); }
    /// Nothing when the row lacks the field.
    QVariant read(const QVariant &row) const;
    /// True when the row is a record or an object, which say what they have, and has nothing of this name.
    bool isMissingIn(const QVariant &row) const;
    /// Writes into rows that are shared with their owner (objects, script objects); false for copies.
    bool write(const QVariant &row, const QVariant &value) const;
    /// The signal with which this row's object tells that the field changed; invalid when it tells nothing.
    QMetaMethod notifier(const QVariant &row) const;

private:
    struct Step {
        QByteArray name;
        mutable const QMetaObject *owner = nullptr;
        mutable QMetaProperty property;
        const QMetaProperty &in(const QMetaObject *type) const;
    };
    static QVariant readStep(const Step &step, const QVariant &row);
    QString m_path;
    QList<Step> m_steps;
};

/// The object that a row is, or nothing.
QObject *objectOf(const QVariant &row);
/// Objects are the same by identity, everything else by value.
bool isSameRow(const QVariant &a, const QVariant &b);
