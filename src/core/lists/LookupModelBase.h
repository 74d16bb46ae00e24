#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"

#include <QtQml/qqmlregistration.h>

/// A row of a local table that can stand for itself in a list to choose from.
template <class Row>
concept LookupRow = requires(const Row &row)
{
    {
        row.AsReadableCaption()
        } -> std::convertible_to<QString>;
    Row::tableKey;
};

/// One item of a list to choose from. Lists are matched by LookupKey; IsSelected marks what is chosen, in every list
/// that holds the same item.
class LookupModelBase : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    PROPERTY(int, LookupKey, 0)
    PROPERTY(QString, Description, "")
    /// The record that the item stands for.
    PROPERTY(QVariant, DataObject)
    PROPERTY(QString, ImageSource, "")
    PROPERTY(QString, Code, "")
    ANNOUNCED_PROPERTY(bool, IsSelected, false)
    PROPERTY(int, SortOrder, 0)
    PROPERTY(int, ProviderValueId, 0)
    Q_PROPERTY(bool IsNotSelected READ getIsNotSelected NOTIFY changedIsSelected)
    Q_PROPERTY(bool HasImage READ getHasImage NOTIFY changedImageSource)

public:
    LookupModelBase() = default;
    LookupModelBase(int key, const QString &description)
        : m_LookupKey(key)
        , m_Description(description)
    {
    }
    LookupModelBase(int key, const QString &code, const QString &description)
        : m_LookupKey(key)
        , m_Description(description)
        , m_Code(code)
    {
    }
    template <LookupRow Row>
    explicit LookupModelBase(const Row &row)
        : LookupModelBase(keyOf(row), row.AsReadableCaption())
    {
        m_DataObject = QVariant::fromValue(row);
    }

    bool getIsNotSelected() const { return !m_IsSelected; }
    bool getHasImage() const { return !m_ImageSource.isEmpty(); }

private:
    template <class Row> static int keyOf(const Row &row)
    {
        const QMetaObject &type = Row::staticMetaObject;
        return type.property(type.indexOfProperty(Row::tableKey.name)).readOnGadget(&row).toInt();
    }
};
