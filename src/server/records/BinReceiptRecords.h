/*
 * Carries truck dockets in two shapes. The flat one, for the packhouse, keeps dockets, bins and
 * lots in separate lists inside a BinReceiptRequestBundle. The nested one, for the central store,
 * is a BinReceipt that contains its own bins and lot summaries. The remaining records ask for a
 * summary between two dates and bring back its rows.
 */
#pragma once

#include "core/records/Record.h"

// Truck dockets of field bins.
namespace wire
{
// The temperatures are text, so a missing one can stay empty, which is not the same as zero
// degrees.
struct Docket {
    PLAIN_RECORD(Docket)
    FIELD(int, ReceiptId) ///< the number of the docket on this device
    FIELD(QString, DocketNumber)
    FIELD(QString, Site)
    FIELD(QString, TruckingCompany)
    FIELD(DateTime, ReceiptDateTime)
    FIELD(int, ExpectedBins)
    FIELD(QString, TempMin)
    FIELD(QString, TempMax)
    FIELD(QString, TempAvg)
    FIELD(QString, Comments)
    FIELD(QString, ProblemLoadNote)
    FIELD(bool, ProblemLoad)
    FIELD(bool, LastLoad)
};

// ReceiptId and BinLot together lead to the bin's lot: a bin with 3 and "A1" belongs to the
// BinLotSmy with 3 and "A1".
struct Bin {
    PLAIN_RECORD(Bin)
    FIELD(int, ReceiptId)
    FIELD(QString, BinLot)
    FIELD(QString, BinNumber)
    FIELD(QString, BinType)
    FIELD(QString, PickingGang)
    FIELD(DateTime, PickDate)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(QString, StorageMethod)
};

/// One bin lot of a docket.
struct BinLotSmy {
    // BinCount is a value of its own that nothing here ties to the list of bins, so code that adds
    // or removes a bin has to keep both in step.
    PLAIN_RECORD(BinLotSmy)
    FIELD(int, ReceiptId)
    FIELD(QString, BinLot)
    FIELD(int, BinCount)
    FIELD(QString, BinTemperature)
    FIELD(bool, EndOfMA)
    FIELD(QString, DocketNumber)
};

struct BinReceiptRequestModel {
    PLAIN_RECORD(BinReceiptRequestModel)
    LIST_FIELD(wire::Docket, Dockets)
    LIST_FIELD(wire::Bin, Bins)
    LIST_FIELD(wire::BinLotSmy, BinLotSmys)
};

/// What the packhouse takes at once: dockets with their bins and lots, joined by ReceiptId.
struct BinReceiptRequestBundle {
    // AppendBinsToExistingLoad is set once and covers every docket in the bundle. Dockets that
    // need different answers have to go in separate bundles.
    PLAIN_RECORD(BinReceiptRequestBundle)
    OPTIONAL_FIELD(wire::BinReceiptRequestModel, Data)
    FIELD(int, UserId)
    FIELD(QString, Produce)
    FIELD(bool, AppendBinsToExistingLoad)
};

struct BinReceiptBin {
    // Has no place for the Room and Row of a Bin, so a docket that passes through this shape loses
    // them.
    PLAIN_RECORD(BinReceiptBin)
    FIELD(int, BinReceiptBinID)
    FIELD(int, BinReceiptID)
    FIELD(QString, BinLot)
    FIELD(QString, BinNumber)
    FIELD(QString, BinTypeCode)
    FIELD(QString, PickGangCode)
    FIELD(DateTime, PickDate)
    FIELD(QString, StorageMethodCode)
    FIELD(DateTime, CreatedDateTime)
};

// BinTemperature is a Decimal here but text in BinLotSmy. Converting needs a parse and a choice
// for empty text.
struct BinReceiptSummary {
    PLAIN_RECORD(BinReceiptSummary)
    FIELD(int, BinReceiptSummaryID)
    FIELD(int, BinReceiptID)
    FIELD(QString, BinLot)
    FIELD(bool, EndOfMA)
    FIELD(Decimal, BinTemperature)
    FIELD(int, BinCount)
    FIELD(DateTime, CreatedDateTime)
};

/// A docket in the central store, from which every packhouse can fetch it.
struct BinReceipt {
    // ProposedSiteCode and ReceivingSiteCode are kept apart, so a docket can be received somewhere
    // other than planned. ProcessedDateTime is optional because an unprocessed docket has no such
    // time.
    PLAIN_RECORD(BinReceipt)
    FIELD(int, BinReceiptID) ///< 0 for a new docket
    FIELD(QString, DocketNumber)
    FIELD(QString, ProposedSiteCode)
    FIELD(QString, TruckingCompanyCode)
    FIELD(QString, Comments)
    FIELD(DateTime, ReceiptDateTime)
    FIELD(bool, LastLoad)
    FIELD(bool, ProblemLoad)
    FIELD(QString, ProblemLoadNote)
    FIELD(QString, ProduceCode)
    FIELD(int, ExpectedBins)
    FIELD(QString, ReceivingSiteCode)
    FIELD(bool, Processed)
    OPTIONAL_FIELD(DateTime, ProcessedDateTime)
    FIELD(QString, ProcessedBy)
    FIELD(QString, SentBy)
    LIST_FIELD(wire::BinReceiptBin, Bins)
    LIST_FIELD(wire::BinReceiptSummary, Summary)
    FIELD(DateTime, CreatedDateTime)
};

struct BinReceiptSummaryRequest {
    PLAIN_RECORD(BinReceiptSummaryRequest)
    FIELD(DateTime, StartDate)
    FIELD(DateTime, EndDate)
};

struct BinReceiptSummaryModel {
    RECORD(BinReceiptSummaryModel)
    FIELD(QString, DocketNumber)
    FIELD(QString, TruckingCompany)
    FIELD(QString, BinLot)
    FIELD(QString, PickGangCode)
    FIELD(QString, SentBy)
    FIELD(DateTime, PickDate)
    FIELD(int, BinQty)
};

// Look at Result first: an empty Data alone does not tell a failure from a period without dockets.
struct GetBinReceiptSummaryResponse {
    PLAIN_RECORD(GetBinReceiptSummaryResponse)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::BinReceiptSummaryModel, Data)
};
}
