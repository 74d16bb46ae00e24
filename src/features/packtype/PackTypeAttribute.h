#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "core/records/Record.h"

/// One value that an attribute may have, whichever table or answer it comes from.
struct PackTypeOption {
    RECORD(PackTypeOption)
    FIELD(QString, Code)
    FIELD(QString, Description)
    /// Of a brand.
    FIELD(QString, MarketerCode)
    FIELD(QString, CodeWithMarketer)
};

/// One box of the page: what it offers, and what is chosen. PackTypeAttributeRow shows it.
class PackTypeAttribute : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope &m_pallet;
    LIST(PackTypeOption, Options, Scope::Page)
    OPTIONAL_PROPERTY(PackTypeOption, Selected, m_pallet)

public:
    using EachPropertyNamesItsScope = void;

    explicit PackTypeAttribute(Scope &pallet)
        : m_pallet(pallet)
    {
    }

    /// A choice whose code they lack is dropped.
    void offer(const QList<PackTypeOption> &options);
    /// The first option of this code, or none. False when that was chosen already.
    bool select(const QString &code);
    std::optional<QString> code() const;
};
