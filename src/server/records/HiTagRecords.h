#pragma once

#include "core/records/Record.h"

// Tags that travel with pallets.
namespace wire
{
/// The pallet and the tag that belong to what was scanned.
struct GetPalletOrHiTagDataResult {
    PLAIN_RECORD(GetPalletOrHiTagDataResult)
    FIELD(QString, ErrorMessage)
    FIELD(bool, Result)
    FIELD(QString, ScanType) ///< "PALLET", or else a tag
    FIELD(QString, Pallet)
    FIELD(QString, HiTag)
};

/// Connects a tag to a pallet, moves it there, or takes it off.
struct SetPalletOrHiTagDataRequest {
    PLAIN_RECORD(SetPalletOrHiTagDataRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(bool, ConnectTag)
    FIELD(QString, UserName)
    FIELD(QString, HiTag)
    FIELD(QString, HiTagsPalletNo) ///< the pallet that the tag is on now
    FIELD(QString, DestPalletNo)
    FIELD(QString, DestPalletNosHiTag) ///< the tag that this pallet has now
};
}
