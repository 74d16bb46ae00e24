#pragma once

#include "database/Table.h"

/// The temperatures of some pallets, taken in one room. Its pallets and air temperatures carry its id.
struct PalletTemp_Header {
    TABLE(PalletTemp_Header)
    UNSENT()
    AUTO_KEY(Id)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, RoomCode)
    FIELD(DateTime, CreatedDateTime)
    FIELD(QString, AppUserName)
    FIELD(QString, Comment)
    FIELD(int, PalletCount)
    FIELD(QString, MaterialGroupCode)
    /// Where they were taken: "Tarsel HARB".
    FIELD(QString, System)
};
