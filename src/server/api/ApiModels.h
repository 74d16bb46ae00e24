#pragma once

#include "server/records/AppSettingsRecords.h"
#include "server/records/MaterialGroupMasterdata.h"
#include "server/records/PalletisationRecords.h"
#include "server/records/PalletTransferRecords.h"

#include <QCoreApplication>

/// The server's own model library. What client and server exchange is the same record in both, so this namespace holds
/// only what the server has besides. Where the library spells a name with other capitals ("OKUntilDate"), reading
/// doesn't mind.
namespace api
{
using namespace wire;

/// The library gives these names to other records than the client does.
namespace masterdata
{
using MaterialGroupModel = wire::MaterialGroupModel2;
using PrinterGroupModel = wire::PrinterGroupModel2;
}

/// What the library says of itself: its own version, and the oldest client that may ask.
struct APIVersion : wire::APIVersion {
    APIVersion()
    {
        ApiVersion = QCoreApplication::applicationVersion();
        MinMobileVersion = "1.6.45.0";
    }
};

struct CustomPalletcardFormatModel {
    PLAIN_RECORD(CustomPalletcardFormatModel, record::ExactNames)
    FIELD(int, PalletcardFormatId)
    FIELD(QString, PalletCardFormatDescription)
};

struct VarietyCompositions {
    PLAIN_RECORD(VarietyCompositions, record::ExactNames)
    FIELD(QString, VarietyCode)
    FIELD(int, VarietyColour)
    FIELD(double, Percentage)
};

struct UpdateResultModel {
    PLAIN_RECORD(UpdateResultModel, record::ExactNames)
    FIELD(int, Id)
    FIELD(bool, Success)
    FIELD(bool, RowVersionMismatch)
    FIELD(QByteArray, RowVersion)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};

struct PalletDataRequest {
    PLAIN_RECORD(PalletDataRequest, record::ExactNames)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, PalletNumber)
};

struct PackDataRequest {
    PLAIN_RECORD(PackDataRequest, record::ExactNames)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, PackNumber)
};

struct MasterdataPrinterGroupModel {
    PLAIN_RECORD(MasterdataPrinterGroupModel, record::ExactNames)
    FIELD(QString, ErrorMessage, "")
    FIELD(QList<PrinterGroupModel2>, PrinterGroups)
};

struct LabelPrinter {
    PLAIN_RECORD(LabelPrinter, record::ExactNames)
    FIELD(QString, PrinterName)
    FIELD(QString, PrinterJob)
    FIELD(int, PrinterValue)
    FIELD(QString, PrinterCode)
};

struct CommodityCustomPalletCardFormatResponse {
    PLAIN_RECORD(CommodityCustomPalletCardFormatResponse, record::ExactNames)
    FIELD(QList<PalletisationPrinter>, Printers)
    FIELD(QList<CustomPalletcardFormatModel>, PalletCardFormats)
    FIELD(QString, ErrorMessage)
};

struct RepackGrowerLineConfirmation {
    PLAIN_RECORD(RepackGrowerLineConfirmation, record::ExactNames)
    FIELD(QString, PalletNumber)
    FIELD(QString, Packrun)
    FIELD(int, GrowerLineTransactionId)
    FIELD(int, Packs)
};

struct RepackPalletConfirmation {
    PLAIN_RECORD(RepackPalletConfirmation, record::ExactNames)
    FIELD(QString, PalletNumber)
    FIELD(QString, Material)
    FIELD(int, Packs)
};

struct GetPacksForPalletRequest {
    PLAIN_RECORD(GetPacksForPalletRequest, record::ExactNames)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, PalletNumber)
    FIELD(bool, IncludeDeletedPacks)
};

struct GetOpenOrdersForSiteRequest {
    PLAIN_RECORD(GetOpenOrdersForSiteRequest, record::ExactNames)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, CoolstoreCode)
};

struct GetEnvelopeDataRequest {
    PLAIN_RECORD(GetEnvelopeDataRequest, record::ExactNames)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNumber)
    FIELD(bool, UseForLoadoutNote)
};

struct GetCurrentEnvelopesForSiteRequest {
    PLAIN_RECORD(GetCurrentEnvelopesForSiteRequest, record::ExactNames)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, SiteCode)
    FIELD(QString, MaterialGroupCode)
};

struct GetPreLoadOrderDataRequest {
    PLAIN_RECORD(GetPreLoadOrderDataRequest, record::ExactNames)
    FIELD(QString, SiteCode)
    FIELD(QString, DeliveryInstructionNo)
    FIELD(QString, EnvelopeNumber)
    FIELD(int, CoolstoreIntegrationId)
};

struct MissionRequestNumber {
    PLAIN_RECORD(MissionRequestNumber, record::ExactNames)
    FIELD(int, Id)
    FIELD(int, VireloID)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

struct VarietyComposition {
    PLAIN_RECORD(VarietyComposition, record::ExactNames)
    FIELD(int, LocationRoomId)
    FIELD(QString, LocationRoomCode)
    LIST_FIELD(VarietyCompositions, VarietyCompositions)
};

struct RoomMapOrderWS {
    PLAIN_RECORD(RoomMapOrderWS, record::ExactNames)
    FIELD(QString, Order)
    FIELD(QString, DeliveryNum)
    FIELD(QString, Market)
    FIELD(QString, Ship)
    FIELD(int, CoolstoreIntegrationId)
};

struct GetPalletOrHiTagDataRequest {
    PLAIN_RECORD(GetPalletOrHiTagDataRequest, record::ExactNames)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, PalletOrHiTag)
};

struct SetPalletOrHiTagDataResult {
    PLAIN_RECORD(SetPalletOrHiTagDataResult, record::ExactNames)
    FIELD(QString, ErrorMessage, "")
    FIELD(bool, Result)
    FIELD(QString, ScanType)
    FIELD(QString, Pallet)
    FIELD(QString, HiTag)
};

struct PrintRadidarBinLabelRequest {
    PLAIN_RECORD(PrintRadidarBinLabelRequest, record::ExactNames)
    FIELD(QString, MaterialNumber)
    FIELD(DateTime, HarvestDate)
    FIELD(QString, KPin)
};

struct PrintRadidarSleeveLabelRequest {
    PLAIN_RECORD(PrintRadidarSleeveLabelRequest, record::ExactNames)
    FIELD(QString, MaterialNumber)
    FIELD(QString, KPin)
    FIELD(int, Qty)
};

struct EnquiryItem {
    PLAIN_RECORD(EnquiryItem, record::ExactNames)
};

struct GetTransferRequest {
    PLAIN_RECORD(GetTransferRequest, record::ExactNames)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, TransferNumber)
    OPTIONAL_FIELD(PalletTransfer_details, Dataset)
    FIELD(QString, ReceivingSite)
    FIELD(bool, ReceiptData)
};

struct ApplicationSettings {
    PLAIN_RECORD(ApplicationSettings, record::ExactNames)
    FIELD(QString, TarselWebServicePath)
    FIELD(QString, TarselMultiWebServicePath)
    FIELD(QString, MaruvoWebServicePath)
    FIELD(QString, TarselApplesWebServicePath)
    FIELD(QString, InspectWebServicepath)
    FIELD(QString, BrenmoWebServicePath)
    FIELD(QString, BackendType)
    FIELD(QString, UseAPISettings)
    FIELD(QString, APISettingsVersion)
    FIELD(QString, APIVersion)
    FIELD(QString, LocationRoomPrefix)
    FIELD(QString, LocationRowPrefix)
    FIELD(QString, LocationColumnPrefix)
    FIELD(QString, LocationLevelPrefix)
    FIELD(QString, LocationRackingPrefix)
    FIELD(QString, DocketNumberPrefix)
    FIELD(QString, PickGangPrefix)
    FIELD(QString, TruckingCompanyPrefix)
    FIELD(QString, TarselPackOnlineIPAddress)
    FIELD(QString, AppSecret)
    FIELD(QString, UpdateTrack)
    FIELD(QString, WebServicePath)
    FIELD(QString, MapsFolder)
    FIELD(QString, BackendUrlVersion)
    FIELD(bool, ByPassSSL)
    FIELD(bool, AutoUpdateUWP)
};

struct AvailableBackendTypes {
    PLAIN_RECORD(AvailableBackendTypes, record::ExactNames)
    LIST_FIELD(BackEnd, BackEnds)
};

struct BasicUserModel {
    PLAIN_RECORD(BasicUserModel, record::ExactNames)
    FIELD(QString, UserName)
    FIELD(QString, Token)
    FIELD(QString, RearEndToken)
    FIELD(QString, RearEnd)
    FIELD(QString, Site)
};

struct UiPermission {
    enum PermissionType {
        None,
        Enquiry,
        Locations,
        BinTransfer,
        BinReceipts,
        IndividualTimeSheets,
        PrintOnline,
        ViewOnline,
        GrowScanBins,
        TeamTimesheets,
        PalletTransferIn,
        PalletTransferOut,
        PalletValidation,
        Loadouts,
        LoadoutValidation,
        PalletTemperature,
        RoomMap,
        FruitSampling,
        PrintRequest,
        Palletisation,
        RadIdarIn,
        RadIdarOut,
        RadIdarQuerry,
        RadIdarMoveSleeve,
        DiZide,
        DeCube,
        PalletConsolidation,
        ChangePackType,
        HiTag,
        DonorRepack,
        Events,
        ConditionCheck,
        RollingRepack,
        AssignPalletsToContainer,
        FruitLoss,
        PrintCustomerLabels,
        BinTip,
        MissionRequest,
        FQSampling,
        PackTransfer,
        RadIdarBinLocation,
        BinAudit,
        BinPrintCardsOnOrchard,
        RadidarPrinting,
        BinEnquiry,
        BinReceiptSummaryReport,
        CreateUnpalletisedPallets,
    };

    PLAIN_RECORD(UiPermission, record::ExactNames)
    FIELD(QString, PermissionValue)
    FIELD(QString, PermissionDescription)
    FIELD(QString, PermissionIcon)
};

struct TarselApplesBinSubmissionData {
    struct ReceiptHeader {
        PLAIN_RECORD(ReceiptHeader, record::ExactNames)
        FIELD(int, ReceiptId)
        FIELD(int, SupplierId)
        FIELD(int, FacilityId)
        FIELD(int, TransportCompanyId)
        FIELD(QString, LoadNumber)
        FIELD(QString, ReceiptNumber)
        FIELD(QString, Supplier)
        FIELD(QString, DestFacility)
        FIELD(DateTime, ReceiptDate)
        FIELD(QString, SourceFacility)
        FIELD(QString, TransportCompany)
    };

    struct ReceiptBin {
        PLAIN_RECORD(ReceiptBin, record::ExactNames)
        FIELD(int, ReceiptBinId)
        FIELD(int, ReceiptHeaderId)
        FIELD(QString, BinNumber)
    };

    PLAIN_RECORD(TarselApplesBinSubmissionData, record::ExactNames)
    FIELD(QList<ReceiptHeader>, Receipts)
    FIELD(QList<ReceiptBin>, Bins)
};

struct TarselMultiPreprintedReceiptData {
    struct ReceiptHeader {
        PLAIN_RECORD(ReceiptHeader, record::ExactNames)
        FIELD(int, ReceiptId)
        FIELD(int, SupplierId)
        FIELD(int, FacilityId)
        FIELD(int, TransportCompanyId)
        FIELD(QString, LoadNumber)
        FIELD(QString, ReceiptNumber)
        FIELD(QString, Supplier)
        FIELD(QString, DestFacility)
        FIELD(DateTime, ReceiptDate)
        FIELD(QString, SourceFacility)
        FIELD(QString, TransportCompany)
        FIELD(int, IntendedRunTypeId)
        FIELD(QString, IntendedRunType)
    };

    struct ReceiptBin {
        PLAIN_RECORD(ReceiptBin, record::ExactNames)
        FIELD(int, ReceiptBinId)
        FIELD(int, ReceiptHeaderId)
        FIELD(QString, BinNumber)
    };

    struct ReceiptPack {
        PLAIN_RECORD(ReceiptPack, record::ExactNames)
        FIELD(int, ReceiptPackId)
        FIELD(int, ReceiptHeaderId)
        FIELD(int, ReceiptBinId)
        FIELD(int, PickRateId)
        FIELD(QString, PickRate)
        FIELD(QString, PackNumber)
        FIELD(int, PickerId)
        FIELD(QString, Picker)
    };

    PLAIN_RECORD(TarselMultiPreprintedReceiptData, record::ExactNames)
    FIELD(QList<ReceiptHeader>, Receipts)
    FIELD(QList<ReceiptBin>, Bins)
    FIELD(QList<ReceiptPack>, Packs)
};
}
