/*
 * Stores text values in rows told apart by a type number and a text key, and builds a caption from
 * these three.
 */
#pragma once

#include "database/Table.h"

/// What this device remembers under a kind and a key.
struct DeviceRegistry {
    TABLE(DeviceRegistry)
    enum RegistryTypeIndex { Undefined, GridLayout, FQReporting };

    AUTO_KEY(DeviceRegistryId)
    /// RegistryTypeIndex.
    FIELD(int, Type)
    FIELD(QString, Key, "")
    FIELD(QString, Value, "")
    OPTIONAL_FIELD(DateTime, DeletedDate)
    OPTIONAL_FIELD(qint64, RowVersionNumeric)

    DeviceRegistry() = default;
    DeviceRegistry(RegistryTypeIndex type, QString key, QString value)
        : Type(type)
        , Key(std::move(key))
        , Value(std::move(value))
    {
    }
    // The type shows as its number: GridLayout with key "a" and value "b" gives "1_a_b". One arg()
    // call takes all three, so a "%3" inside the key stays as it is.
    QString AsReadableCaption() const { return QString("%1_%2_%3").arg(QString::number(Type), Key, Value); }
};
