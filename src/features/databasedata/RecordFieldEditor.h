#pragma once

#include "core/properties/Property.h"
#include "core/records/Record.h"

/// One field of any record, to be changed as a text or a tick.
class RecordFieldEditor : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString Name READ getName CONSTANT)
    Q_PROPERTY(bool IsFlag READ getIsFlag CONSTANT)
    Q_PROPERTY(bool IsReadOnly MEMBER m_isReadOnly CONSTANT)
    /// A text, or a bool for a flag.
    PROPERTY(QVariant, Value)

public:
    RecordFieldEditor(const record::Field &field, const void *record, bool isReadOnly);

    QString getName() const { return QString::fromLatin1(m_field.name); }
    bool getIsFlag() const { return m_field.kind() == record::Kind::Bool; }

    /// Writes what was changed into the record. False when the text doesn't fit the field.
    bool write(void *record) const;

private:
    QVariant read(const void *record) const;

    const record::Field &m_field;
    QVariant m_original;
    bool m_isReadOnly;
};
