/*
 * Follows sleeves of wood from orchard to bin and out again: reference lists of orchards and
 * materials, the contents of a bin, new bins, dispatches, bin locations and sleeve labels. A bin
 * holds its sleeves as nested records, while a dispatch names sleeves only by number. An orchard
 * has two keys, the text KPin that sleeves carry and the number KPinID that a dispatch needs, and
 * RadidarOrchardModel holds both.
 */
#pragma once

#include "core/records/Record.h"

// Radidar wood: sleeves of one orchard, stored in bins.
namespace wire
{
struct RadidarSleeveModel {
    RECORD(RadidarSleeveModel)
    FIELD(QString, SleeveNumber)
    FIELD(QString, KPin)
    FIELD(QString, MaterialNumber)
    FIELD(QString, MaterialMnemonic)
    FIELD(QString, RegionDescription)
    FIELD(DateTime, HarvestDate)
    FIELD(DateTime, PackDate)
    FIELD(QString, Status)
    FIELD(QString, VarietyCode)
    FIELD(QString, RadidarDestination)
};

// Counts sleeves for one KPin, with separate figures for in store, loaded out and cane loss.
struct RadidarKPinCountModel {
    RECORD(RadidarKPinCountModel)
    FIELD(QString, KPin)
    FIELD(int, InstoreCount)
    FIELD(int, LoadedOutCount)
    FIELD(int, CaneLossCount)
};

// The place is split into four texts, whose names differ from those of RadidarBinLocation:
// LocationColumn and LocationLevel here, Col and Hei there. Map them by hand when copying.
struct RadidarBinModel {
    PLAIN_RECORD(RadidarBinModel)
    FIELD(QString, BinNumber)
    FIELD(QString, MaterialNumber)
    FIELD(QString, MaterialMnemonic)
    FIELD(DateTime, ReceiptDate)
    FIELD(DateTime, EarliestHarvestDate)
    FIELD(QString, VarietyCode)
    FIELD(QString, RegionDescription)
    LIST_FIELD(wire::RadidarSleeveModel, Sleeves)
    LIST_FIELD(wire::RadidarKPinCountModel, KPinCounts)
    FIELD(int, SleeveBudCount)
    FIELD(int, MaxSleeveCount)
    FIELD(QString, LocationRoom)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationLevel)
    FIELD(QString, RadidarDestination)
};

// Bin is optional; test for it before use, since an answer can consist of the message alone.
struct GetBinDetailResponse {
    PLAIN_RECORD(GetBinDetailResponse)
    FIELD(QString, ErrorMessage)
    OPTIONAL_FIELD(wire::RadidarBinModel, Bin)
};

struct CreateNewBinResponse {
    PLAIN_RECORD(CreateNewBinResponse)
    FIELD(QString, BinNumber)
    FIELD(QString, ErrorMessage)
};

struct RadidarOrchardModel {
    RECORD(RadidarOrchardModel)
    FIELD(int, KPinID)
    FIELD(QString, KPin)
    FIELD(QString, KPinName)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(QString, RegionDescription)
    FIELD(QString, RadidarStatus)
    FIELD(QString, RadidarDestination)
};

struct GetOrchardResponse {
    PLAIN_RECORD(GetOrchardResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::RadidarOrchardModel, KPins)
};

struct RadidarMaterialModel {
    RECORD(RadidarMaterialModel)
    FIELD(int, MaterialID)
    FIELD(QString, Description)
    FIELD(QString, MaterialNumber)
};

struct GetMaterialMasterdataResponse {
    PLAIN_RECORD(GetMaterialMasterdataResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::RadidarMaterialModel, Materials)
};

// One type and one destination apply to the whole list of sleeves, so sleeves bound for two
// orchards need two requests. Loading out to the orchard with KPinID 37 takes "LO" and 37; a cane
// loss takes "CL" and -1.
struct SaveDispatchRequest {
    PLAIN_RECORD(SaveDispatchRequest)
    LIST_FIELD(QString, SleeveNumbers)
    FIELD(int, DestinationKPinID) ///< -1 unless loaded out
    FIELD(DateTime, LoadoutDateTime)
    FIELD(QString, TransactionType) ///< LO loaded out, CL cane loss, RT returned, IS in store
    FIELD(QString, CollectedBy)
};

/// A sleeve that the server refused.
struct SleevesInError {
    RECORD(SleevesInError)
    FIELD(QString, ErrorMessage)
    FIELD(QString, SleeveNumber)
};

// Refusals come sleeve by sleeve in Errors, beside a message for the whole request. Check both
// before taking the sleeves as dispatched.
struct SaveDispatchResponse {
    PLAIN_RECORD(SaveDispatchResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::SleevesInError, Errors)
};

/// The server answers with the same records.
struct RadidarBinLocation {
    // ErrorMessage belongs to a single location record, so go through the returned records one by
    // one. In the time format MM is the month and mm the minutes: seven minutes past two in the
    // afternoon on 5 March ends in "14:07:00" and starts with "05/03".
    PLAIN_RECORD(RadidarBinLocation)
    FIELD(int, LocationTransactionID)
    FIELD(QString, BinNumber)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(QString, Col)
    FIELD(QString, Hei)
    FIELD(QString, AppUsername)
    FIELD(QString, TransactionDateTime) ///< "dd/MM/yyyy HH:mm:ss"
    FIELD(int, RetryAttempts)
    FIELD(QString, ErrorMessage)
};

// The key is spelled Kpin here and KPin in the other records, which matters to code that goes by
// field name.
struct RadidarSleeveLabel {
    PLAIN_RECORD(RadidarSleeveLabel)
    FIELD(QString, Kpin)
    FIELD(QString, MaterialNumber)
    FIELD(DateTime, HarvestDate)
    FIELD(int, LabelQty)
    FIELD(QString, RadidarDestination)
};
}
