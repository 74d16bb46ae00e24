/*
 * Carries the questions and answers behind a picture of the coolstore: first totals for each room,
 * then the single pallets or bins in one room. Pallets and bins have requests and items of their
 * own, while the list of order numbers and packruns serves to narrow the search. Every result has
 * a Result flag and an ErrorMessage around its data, so an empty list can be told from a failed
 * call.
 */
#pragma once

#include "core/records/Record.h"

// What lies in the rooms of a coolstore.
namespace wire
{
// The Lst fields take several values each, while ProduceCode and FruitGroup take one.
// LstLoadOutPriorities is the only list of ints. PartPalletFlag is text with three values here but
// a bool in RoomMapItem, where "All" has no counterpart.
struct GetRoomStatusRequest {
    PLAIN_RECORD(GetRoomStatusRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, ProduceCode)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, CoolstoreSupplierCode)
    FIELD(QString, FruitGroup)
    LIST_FIELD(QString, LstBrandCodes)
    LIST_FIELD(QString, LstOrders)
    LIST_FIELD(QString, LstFruitSizes)
    LIST_FIELD(QString, LstPackStyles)
    LIST_FIELD(QString, LstStackingConfigurations)
    LIST_FIELD(QString, LstMaturityIndicators)
    LIST_FIELD(QString, LstStoringCharacteristics)
    LIST_FIELD(int, LstLoadOutPriorities)
    LIST_FIELD(QString, LstMarketAccess)
    LIST_FIELD(QString, LstPackruns)
    LIST_FIELD(QString, LstDryMatters)
    FIELD(QString, PartPalletFlag) ///< "All", "Part" or "Full"
    LIST_FIELD(QString, LstLabellingIndicators)
    LIST_FIELD(QString, LstInternalHolds)
    LIST_FIELD(QString, LstMissionRequestNumbers)
    LIST_FIELD(QString, LstEnvelopeNumbers)
};

// Each filter takes a single value, so two growers or two bin lots need two requests. There is no
// CoolstoreIntegrationId, unlike in GetRoomStatusRequest.
struct GetBinRoomStatusRequest {
    PLAIN_RECORD(GetBinRoomStatusRequest)
    FIELD(QString, ErrorMessage)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, Kpin)
    FIELD(QString, GrowerCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, ProduceCode)
    FIELD(QString, BinLot)
    FIELD(QString, MaturityAreaCode)
};

// Nothing here makes the percentages of a room add up to 100, so code that draws them has to cope
// with a remainder.
struct VarietyWeighting {
    PLAIN_RECORD(VarietyWeighting)
    FIELD(QString, VarietyCode)
    FIELD(int, VarietyColour)
    FIELD(double, Percentage)
};

/// How many pallets or bins a room holds.
struct CSRoomStatus {
    // The last field has the same name as its element type and hides it inside this struct, which
    // is why the type is written with wire:: in front. How the four quantities overlap isn't
    // expressed here, so don't add them up.
    PLAIN_RECORD(CSRoomStatus)
    FIELD(QString, RoomCode)
    FIELD(int, Qty)
    FIELD(int, QtyAllocated)
    FIELD(int, QtyPreAllocated)
    FIELD(int, QtyPreloaded)
    LIST_FIELD(wire::VarietyWeighting, VarietyWeighting)
};

struct GetRoomStatusResult {
    PLAIN_RECORD(GetRoomStatusResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::CSRoomStatus, Rooms)
    FIELD(bool, Result)
};

// Asks about one room at a time, but can name any number of its rows.
struct GetPalletsForRoomRequest {
    PLAIN_RECORD(GetPalletsForRoomRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, RoomCode)
    FIELD(QString, ProduceCode)
    LIST_FIELD(QString, RowCodes)
};

// Row, column and height are text, so ordering places by number needs a conversion first. PalletId
// is text too, while PackMaintenanceCreatePacksRequest wants an int. PreAllocated is a string and
// not a flag, and Packs is a double, which shouldn't be cut to an int without thought.
// MarketAccessCodes, PackrunCodes and InternalHolds are single strings with plural names, so a
// test for one code by equality may miss it.
struct RoomMapItem {
    PLAIN_RECORD(RoomMapItem)
    FIELD(QString, PalletId)
    FIELD(QString, PalletNumber)
    FIELD(QString, LocationRowCode)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(DateTime, LastLocationTime)
    FIELD(QString, FruitClassCode)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, PackTypeCode)
    FIELD(double, Packs)
    FIELD(QString, GrowingMethod)
    FIELD(QString, StorageMethod)
    FIELD(int, LoadoutPriority)
    FIELD(QString, OrderNumber)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, EnvelopeStatus)
    FIELD(QString, PreAllocated)
    FIELD(QString, LoStatus)
    FIELD(bool, PartPalletFlag)
    FIELD(QString, StoringCharacteristic)
    FIELD(QString, MarketAccessCodes)
    FIELD(QString, MaturityIndicator)
    FIELD(QString, PackrunCodes)
    FIELD(QString, BrandCode)
    FIELD(QString, DryMatterCode)
    FIELD(int, MaterialGroupId)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, InternalHolds)
    FIELD(QString, MissionRequestNumber)
    FIELD(QString, CcStatus)
};

struct GetPalletsForRoomResult {
    PLAIN_RECORD(GetPalletsForRoomResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::RoomMapItem, Items)
    FIELD(bool, Result)
};

// The room code is the whole question; no coolstore goes with it, as it does for pallets.
struct GetBinsForRoomRequest {
    PLAIN_RECORD(GetBinsForRoomRequest)
    FIELD(QString, ErrorMessage)
    FIELD(QString, RoomCode)
};

// Has its own RoomCode, which RoomMapItem lacks, so a bin makes sense outside a room's list, as in
// GetBinDetailResult.
struct RoomMapBin {
    PLAIN_RECORD(RoomMapBin)
    FIELD(QString, BinNumber)
    FIELD(QString, ProduceCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, Kpin)
    FIELD(QString, GrowerNumber)
    FIELD(QString, GrowerDescription)
    FIELD(QString, MaturityAreaCode)
    FIELD(QString, BinLotCode)
    FIELD(QString, RoomCode)
    FIELD(QString, RowCode)
    FIELD(QString, Column)
    FIELD(QString, Height)
};

struct GetBinsForRoomResult {
    PLAIN_RECORD(GetBinsForRoomResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::RoomMapBin, Items)
    FIELD(bool, Result)
};

// Bin may be absent, so check that it is there before reading it.
struct GetBinDetailResult {
    PLAIN_RECORD(GetBinDetailResult)
    FIELD(QString, ErrorMessage)
    OPTIONAL_FIELD(wire::RoomMapBin, Bin)
    FIELD(bool, Result)
};

struct RoomMapOrder {
    RECORD(RoomMapOrder)
    FIELD(QString, OrderNumber)
    FIELD(QString, DeliveryNumber)
    FIELD(QString, Market)
    FIELD(QString, ShipName)
    FIELD(int, CoolstoreIntegrationId)
};

struct GetOpenOrdersForSiteResult {
    PLAIN_RECORD(GetOpenOrdersForSiteResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::RoomMapOrder, Orders)
    FIELD(bool, Result)
};

struct GetPackrunsForCoolstoreRequest {
    PLAIN_RECORD(GetPackrunsForCoolstoreRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, MaterialGroupCode)
    FIELD(QString, ProduceCode)
};

// The packruns are bare strings, the same type that LstPackruns in GetRoomStatusRequest takes.
struct GetPackrunsForCoolstoreResult {
    PLAIN_RECORD(GetPackrunsForCoolstoreResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(QString, Packruns)
    FIELD(bool, Result)
};

// One TransactionAmount holds for all pallets in the list.
struct GetPalletsLastLocationTransactionsRequest {
    PLAIN_RECORD(GetPalletsLastLocationTransactionsRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, ProduceCode)
    LIST_FIELD(QString, LstPallets)
    FIELD(int, TransactionAmount)
};

/// One place a pallet has been in.
struct PalletLocationTransaction {
    // The time comes as a DateTime and as text; use LocationTime for sorting. Each row repeats the
    // pallet number, so rows of several pallets can stand in one list and be grouped again.
    RECORD(PalletLocationTransaction)
    FIELD(QString, PalletNumber)
    FIELD(QString, BrandCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, FruitClassCode)
    FIELD(QString, GrowingMethod)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, PackTypeCode)
    FIELD(QString, LabeingIndicatorCode) ///< spelt so by the server
    FIELD(QString, LocationRoomCode)
    FIELD(QString, LocationRowCode)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(QString, LocationTimeAsString)
    FIELD(DateTime, LocationTime)
    FIELD(QString, Username)
    FIELD(QString, CoolstoreCode)
};

// Both lists have the same element type, so mixing up Pallets and PalletLocations compiles without
// a word.
struct GetPalletsLastLocationTransactionsResult {
    PLAIN_RECORD(GetPalletsLastLocationTransactionsResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::PalletLocationTransaction, Pallets)
    LIST_FIELD(wire::PalletLocationTransaction, PalletLocations)
    FIELD(bool, Result)
};
}
