#pragma once

#include "database/Table.h"

/// Which data of one masterdata area the device has.
struct MasterdataVersion {
    TABLE(MasterdataVersion)
    AUTO_KEY(MasterdataVersionID)
    FIELD(int, PlatformModuleId)
    /// The area's name.
    FIELD(QString, Type)
    /// The server's hash of the rows stored last: absent before the first download, empty when they were cleared.
    FIELD(QString, Hash)
    FIELD(DateTime, LastImported)
    FIELD(QByteArray, LastConcurTimeStamp)
    OPTIONAL_FIELD(qint64, RowVersionNumeric)
};
