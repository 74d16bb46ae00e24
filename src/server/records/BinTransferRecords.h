/*
 * Sends a truckload of bins from one site to another and describes the answer. ValidateNSSRequest
 * takes a plain list of bin numbers as the transfer does, so the same list can serve both. The
 * answer nests header rows and scanned bins in an optional BinInfoModel.
 */
#pragma once

#include "core/records/Record.h"

// Field bins that a truck takes to another site.
namespace wire
{
// Sites and truck company travel as both id and name. Fill each pair from the same choice, as
// nothing here checks that they agree.
struct BinTransferRequestModel {
    PLAIN_RECORD(BinTransferRequestModel)
    FIELD(QString, DocketNumber)
    FIELD(int, SourceSiteID)
    FIELD(QString, SourceSite)
    FIELD(int, DestinationSiteID)
    FIELD(QString, DestinationSite)
    FIELD(int, TruckCompanyID)
    FIELD(QString, TruckCompany)
    FIELD(DateTime, ScanDate)
    FIELD(int, BinType)
    FIELD(int, TransferType) ///< 0 internal, 1 external, 2 loadout
    FIELD(QString, Note)
    LIST_FIELD(QString, BinList)
    FIELD(int, AppUserID)
    FIELD(QString, DeviceName)
    FIELD(bool, CreateXML) ///< for an external transfer
};

struct ValidateNSSRequest {
    PLAIN_RECORD(ValidateNSSRequest)
    LIST_FIELD(QString, BinList)
    FIELD(int, ProductionFacilityID)
};

// ScanDate, BinType and TransferType are text here but typed in the request, so a header cannot be
// copied straight back into one.
struct HeaderModel {
    PLAIN_RECORD(HeaderModel)
    FIELD(QString, DocketNumber)
    FIELD(int, SourceSiteID)
    FIELD(QString, SourceSite)
    FIELD(int, DestinationSiteID)
    FIELD(QString, DestinationSite)
    FIELD(QString, ScanDate)
    FIELD(QString, TransferDate)
    FIELD(int, TruckCompanyID)
    FIELD(QString, TruckCompany)
    FIELD(QString, BinType)
    FIELD(QString, TransferType)
    FIELD(QString, TransferBinType)
    FIELD(int, BinCount)
    FIELD(QString, Note)
    FIELD(QString, User)
    FIELD(QString, Comments)
    FIELD(QString, NoOfBins)
};

// Success is text, not a bool, so its content has to be compared.
struct BinScannedModel {
    PLAIN_RECORD(BinScannedModel)
    FIELD(QString, Bin)
    FIELD(QString, Yard)
    FIELD(QString, PalletId)
    FIELD(QString, Success)
};

struct BinInfoModel {
    PLAIN_RECORD(BinInfoModel)
    LIST_FIELD(wire::HeaderModel, HeaderList)
    LIST_FIELD(wire::BinScannedModel, BinScannedList)
};

// Info can be absent, and the error text is called Errmsg, not ErrorMessage.
struct BinTransferResponseModel {
    PLAIN_RECORD(BinTransferResponseModel)
    FIELD(bool, IsSuccess)
    FIELD(QString, Errmsg)
    FIELD(QString, MessageToUser)
    OPTIONAL_FIELD(wire::BinInfoModel, Info)
};
}
