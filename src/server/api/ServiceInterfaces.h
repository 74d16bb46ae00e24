/*
 * Declares abstract services that derive from one base and so share a path, a token and a network
 * manager, while their methods are left to an implementation. Arguments and results travel by
 * value, often as request and response records from the included headers. A method that returns
 * its record directly has the answer ready on return; one that returns a QCoro::Task has to be
 * awaited first. Many methods share WsResponseModel, so there the return type doesn't say what the
 * answer holds. The interfaces keep no state beyond the base fields, so user, site and item are
 * passed with the call that needs them.
 */
#pragma once

#include "core/BackendTypeEnum.h"
#include "server/api/ApiModels.h"
#include "server/records/AppSettingsRecords.h"
#include "server/records/BinAuditRecords.h"
#include "server/records/BinMasterdata.h"
#include "server/records/BinReceiptMasterdata.h"
#include "server/records/BinReceiptRecords.h"
#include "server/records/BinTipRecords.h"
#include "server/records/BinTransferRecords.h"
#include "server/records/BrenmoLogisticsRecords.h"
#include "server/records/BrenmoMasterdata.h"
#include "server/records/CommonRecords.h"
#include "server/records/ConditionCheckingRecords.h"
#include "server/records/ConditionCheckMasterdata.h"
#include "server/records/CustomEnvelopeRecords.h"
#include "server/records/CustomerLabelRecords.h"
#include "server/records/EnquiryRecords.h"
#include "server/records/GlobalSettingsEnum.h"
#include "server/records/GlobalSettingsMasterdata.h"
#include "server/records/HiTagRecords.h"
#include "server/records/InfieldBinCardRecords.h"
#include "server/records/InternalHoldsMasterdata.h"
#include "server/records/InternationalMasterdata.h"
#include "server/records/InternationalRecords.h"
#include "server/records/ItemLocationRecords.h"
#include "server/records/LoadoutMasterdata.h"
#include "server/records/LoadPreloadRecords.h"
#include "server/records/LocationMasterdata.h"
#include "server/records/LoginRecords.h"
#include "server/records/MaterialGroupMasterdata.h"
#include "server/records/MissionRequestRecords.h"
#include "server/records/PalletEnquiryMasterdata.h"
#include "server/records/PalletisationRecords.h"
#include "server/records/PalletTemperatureMasterdata.h"
#include "server/records/PalletTemperatureRecords.h"
#include "server/records/PalletTransferRecords.h"
#include "server/records/PalletValidationRecords.h"
#include "server/records/PermissionTypeEnum.h"
#include "server/records/PrintOnlineMasterdata.h"
#include "server/records/PrintRecords.h"
#include "server/records/QMSamplingRecords.h"
#include "server/records/RadidarRecords.h"
#include "server/records/ReworkMasterdata.h"
#include "server/records/ReworkRecords.h"
#include "server/records/RoomMapMasterdata.h"
#include "server/records/RoomMapRecords.h"
#include "server/records/SamplingMasterdata.h"

#include <QCoroTask>

// A forward declaration is enough as only a pointer is held; an implementation that uses the
// manager must include its Qt header.
class QNetworkAccessManager;

// What the server's services can do, for those who wonder where an answer comes from. The client calls none of this: it
// asks through the clients.
namespace api
{
struct IWebServiceClient {
    // Virtual so that deleting a service through a pointer to this base runs the destructor of the
    // real class; without it that would be undefined behaviour.
    virtual ~IWebServiceClient() = default;

    // Path and token start empty and no constructor asks for them, so whoever creates a service
    // has to set them before a call that needs them.
    QString WebServicePath;
    QString Token;
    /// Of no effect: certificates are always checked.
    bool ByPassSSL = false;
    // This struct doesn't own the manager: the defaulted destructor leaves it alone. It starts
    // null, so set it before use and keep it alive while requests run through it.
    QNetworkAccessManager *BaseClient = nullptr;
};

struct IAppSettingsService : IWebServiceClient {
    virtual AppSettingsModel GetAppSettingsModel(ApplicationSettings _appSettings, QString version, QString rearEnd)
        = 0;
    // Takes the printers by value, so the caller's list stays as it was and only the returned one
    // counts. GetBackendTypes works the same way.
    virtual QList<Printer> GetGeneralPrinters(QList<Printer> _printerSettings) = 0;
    virtual QList<BackEnd> GetBackendTypes(QList<BackEnd> _availablebackendTypes) = 0;
    // Gives values of BackendTypeEnum, not of api::BackendType. The two number the back ends
    // differently, so don't cast one to the other.
    virtual QList<BackendTypeEnum::Value> GetBackendTypeEnumList() = 0;
    virtual QList<PermissionTypeModel> GetPermissionList() = 0;
    virtual QList<PermissionTypeEnum::Value> GetPermissionEnumList() = 0;
    virtual QList<GlobalSettingsEnum::Value> GetGlobalSettingsEnumList() = 0;
};

// Both methods name a row by site, room and row code, in that order. All three are strings, so a
// swapped pair compiles and asks for another row.
struct IBinAuditService : IWebServiceClient {
    virtual BinAuditSummaryResponse GetSummaryData(int appUserId, QString siteCode, QString roomCode, QString rowCode)
        = 0;
    // Takes the audits for a single row and answers with the type GetSummaryData returns, so one
    // handler can read both answers.
    virtual BinAuditSummaryResponse SubmitBinAuditData(
        int appUserId, QString siteCode, QString roomCode, QString rowCode, QList<BinAuditSummaryData> audits)
        = 0;
};

struct IBinReceiptService : IWebServiceClient {
    virtual WsResponseModel SendBinReceipt(BinReceiptRequestBundle bundle) = 0;
};

// Scanning and tipping are separate steps, each with its own undo: UnScanBin for ScanBin and
// UnTipBin for TipBin.
struct IBinTipService : IWebServiceClient {
    virtual BinTipGetPackrunsResponseModel GetPackrunBatches(int productionFacilityID, int graderID) = 0;
    // Has the arguments and response type of GetBinsScannedForPackrun, so the caller must remember
    // which of the two it asked for.
    virtual BinTipGetTippedBinsResponseModel GetBinsTippedForPackrun(int packrunID, int scheduleItemID) = 0;
    virtual BinTipGetTippedBinsResponseModel GetBinsScannedForPackrun(int packrunID, int scheduleItemID) = 0;
    // The user comes first and the bin second, while UnScanBin takes the bin first. Both are
    // strings, so carrying the order over from one to the other compiles and swaps them.
    virtual WsResponseModel ScanBin(QString appUserName, QString binNumber, int graderID, int packrunID,
        int packScheduleID, int batchID, int siteID)
        = 0;
    virtual WsResponseModel UnScanBin(QString binNumber, QString appUserName, int packrunID, int packScheduleID) = 0;
    // Adds two lot flags and three weights to the arguments of ScanBin. Order alone tells the
    // weights apart: gross, tare, then fruit, such as 420, 60 and 360. Nothing in the signature
    // ties the three together.
    virtual WsResponseModel TipBin(QString appUserName, QString binNumber, int graderID, int packrunID,
        int packScheduleID, int batchID, int siteID, bool nonMatchingLot, bool skipMatchingLot, int grossWeight,
        int tareWeight, int fruitWeight)
        = 0;
    virtual WsResponseModel UnTipBin(QString binNumber, QString appUserName, int packrunID, int packScheduleID) = 0;
};

// Both calls answer with the same type but take different requests, so a validated request can't
// simply be passed on to SendBinTransfer.
struct IBinTransferService : IWebServiceClient {
    virtual BinTransferResponseModel SendBinTransfer(BinTransferRequestModel model) = 0;
    virtual BinTransferResponseModel ValidateNSSBins(ValidateNSSRequest model) = 0;
};

struct IRadidarService : IWebServiceClient {
    virtual GetBinDetailResponse BinOrSleeveDetail(QString itemNo) = 0;
    virtual PrintResponse PrintRadidarBinLabel(QString binNumber) = 0;
    // Takes no number, so the caller learns of the new bin from the response and needs its number
    // to add sleeves or print a label.
    virtual CreateNewBinResponse CreateBin() = 0;
    // The sleeve comes first and the bin second, as in RemoveSleeveFromBin and MoveSleeve. All
    // three answer with the type BinOrSleeveDetail returns, so the caller can show the result in
    // the same way.
    virtual GetBinDetailResponse AddSleeveToBin(QString sleeveNumber, QString binNumber) = 0;
    virtual GetBinDetailResponse RemoveSleeveFromBin(QString sleeveNumber, QString binNumber) = 0;
    // The one coroutine in this service: its response is there only after co_await.
    virtual QCoro::Task<GetOrchardResponse> GetAllOrchards() = 0;
    virtual GetMaterialMasterdataResponse GetMaterialMasterdata() = 0;
    virtual SaveDispatchResponse SaveDispatch(SaveDispatchRequest request) = 0;
    // Names a single bin, so an implementation that needs to know both the old and the new one has
    // to look up the other.
    virtual GetBinDetailResponse MoveSleeve(QString sleeveNumber, QString binNumber) = 0;
    virtual WsResponseModel LocateRadidarBins(QList<RadidarBinLocation> binTransactions) = 0;
    virtual WsResponseModel CreateSleeveAndPrintLabel(RadidarSleeveLabel labelsToCreateAndrint) = 0;
    virtual WsResponseModel ReprintSleeveLabels(QList<QString> sleeves) = 0;
};

struct IConditionCheckingService : IWebServiceClient {
    virtual ConditionCheckDonorRequiredModel DoINeedADonor(QString defects, int sampleTypeID) = 0;
    virtual WsResponseModel SendCCKDataToQM(ConditionCheckSaveRequest request) = 0;
    // The two message strings are passed by value, so text assigned to them inside doesn't reach
    // the caller; the outcome is in the response. delReqNumber is 64 bits wide, so don't pass it
    // through an int.
    virtual WsResponseModel CheckPalletIsOkToCCK(QString palletNumber, QString packRun, int sampleTypeID,
        QString messageToUser, QString errorMesage, qint64 delReqNumber)
        = 0;
};

// GetCoolstores and GetMaterialGroups offer the choices by which GetUncommitted searches;
// GetHeader, in turn, takes the id of one envelope. Edit and Commit have requests of their own but
// share a result type.
struct ICustomEnvelopeService : IWebServiceClient {
    virtual GetUncommittedCustomEnvelopesResult GetUncommitted(int coolstoreId, int materialGroupId) = 0;
    virtual GetCustomEnvelopeHeaderResult GetHeader(int envelopeId) = 0;
    virtual GetTruckingCompaniesResult GetTruckingCompanies() = 0;
    virtual CustomEnvelopeActionResult Edit(CustomEnvelopeEditRequest request) = 0;
    virtual CustomEnvelopeActionResult Commit(CustomEnvelopeCommitRequest request) = 0;
    virtual GetMaterialGroupsResult GetMaterialGroups() = 0;
    virtual GetCoolstoresResult GetCoolstores() = 0;
};

// The back end and the service address come with the call, so one instance can serve several back
// ends.
struct IEnquiryGenericService : IWebServiceClient {
    virtual EnquiryModelGeneric GetEnquiryModelGeneric(QString ItemNumber, QString backendType, QString webserviceURL)
        = 0;
};

struct IEnquiryLiteService : IWebServiceClient {
    virtual EnquiryLiteModel GetEnquiryLiteModel(QString itemNumber) = 0;
};

// Each method here is a coroutine. Taking arguments by value gives the coroutine its own copies; a
// reference could dangle while the task is suspended.
struct IEnquiryService : IWebServiceClient {
    virtual QCoro::Task<EnquiryModel> GetEnquiryModel(QString ItemNumber) = 0;
    virtual QCoro::Task<PalletPacks> GetPalletPacks(QString palletNumber, bool includeDeletedPacks) = 0;
    // Leads from a pack to the pallet number that GetPalletPacks needs. A plain string has no
    // separate place for an error, so check the result before using it.
    virtual QCoro::Task<QString> GetPalletNumber(QString packNo) = 0;
    virtual QCoro::Task<BinResultModel> GetBinResultModel(QString binNo) = 0;
    virtual QCoro::Task<GetBinCountsByRoomRowResult> GetBinCountsByRoomRow(QString RoomCode, QString RowCode) = 0;
    virtual QCoro::Task<PalletDataResponse> GetPalletData(PalletDataRequest request) = 0;
    virtual QCoro::Task<PackDataResponse> GetPackData(PackDataRequest request) = 0;
    virtual QCoro::Task<PalletValidationDataResponse> GetPalletValidationData(
        QString palletNumber, int coolstoreIntegrationId, bool allowCarded)
        = 0;
    virtual QCoro::Task<WsResponseModel> GetEmptyPalletBaseData(QString palletNumber) = 0;
};

struct IHiTagService : IWebServiceClient {
    virtual GetPalletOrHiTagDataResult GetPalletOrHiTagData(GetPalletOrHiTagDataRequest request) = 0;
    // Returns its response directly although its name ends in Async, so there is nothing to await.
    virtual WsResponseModel SetPalletOrHiTagDataAsync(SetPalletOrHiTagDataRequest request) = 0;
};

struct IInfieldBinCardPrintingService : IWebServiceClient {
    virtual MasterdataInfieldBinCardPrintingModel GetInfieldBinCardPrintingMasterdata(QString hash) = 0;
    virtual WsResponseModel GetLiveGrowerBinData() = 0;
    virtual WsResponseModel UpdateBinLotBinCardCount(QString binLot, int cardCount) = 0;
};

// Joins envelopes and loads, repacking and checks, and Kestrova orders. Some calls name the user
// by appUserName and others by a numeric id, so a caller needs both at hand.
struct IInternationalService : IWebServiceClient {
    virtual WsResponseModel CreateEnvelope(QString appUserName, int orderId) = 0;
    // Takes the type that GetLoadoutData returns, so a loadout can be fetched, changed and sent
    // back here or to PreloadLoad.
    virtual WsResponseModel CommitLoad(InternationalLoadoutsModel request) = 0;
    virtual WsResponseModel PreloadLoad(InternationalLoadoutsModel request) = 0;
    // Serves both directions, with remove choosing between them. The pallet is given by number and
    // by id, and the two must belong to the same pallet.
    virtual WsResponseModel PreloadPallet(
        int envelopeId, QString palletNumber, int palletId, QString appUserName, bool remove)
        = 0;
    virtual InternationalLoadoutsModel GetLoadoutData(QString orderNumber) = 0;
    virtual ValidInternationalMaterials GetValidMaterialsByPackCode(QString packCode, int materialGroup) = 0;
    virtual WsResponseModel SaveRepackNoDonor(
        QString palletNumber, QString lossPacks, int fruitLossReasonId, QString fruitLossCodes, int appUserId)
        = 0;
    // Adds a donor pallet and the packs to move to what SaveRepackNoDonor takes. The first four
    // arguments are all strings, so keep their order: pallet, donor, lost packs, moved packs.
    virtual WsResponseModel SaveRepackWithFruitLoss(QString palletNumber, QString donorPalletNumber, QString lossPacks,
        QString movePacks, int fruitLossReasonId, QString fruitLossCodes, int appUserId)
        = 0;
    virtual WsResponseModel SaveConditionCheck(QList<ConditionCheckModel> requests, int appUserId) = 0;
    virtual WsResponseModel SaveConditionCheckLite(QString palletNumber, QString maturityAreaCode, int appUserID) = 0;
    virtual WsResponseModel GetKestrovaOrders() = 0;
    virtual WsResponseModel GetKestrovaOrderLines(int orderId) = 0;
    // preOrderId and orderId are neighbouring ints, so a swap compiles. orderLineId is a QUuid and
    // can't be mixed up with them.
    virtual WsResponseModel AllocateKestrovaPalletToOrder(
        QString palletNumber, int preOrderId, int orderId, QUuid orderLineId)
        = 0;
    virtual WsResponseModel ValidateKestrovaPack(QString packNumber, int preOrderId) = 0;
    virtual WsResponseModel ConsolidateKestrovaPallet(
        QString packNumbers, int orderId, QUuid orderLineId, int appUserId)
        = 0;
    // PalletIds is one string, so several ids have to be joined in the form the implementation
    // expects, while the date is a real DateTime.
    virtual WsResponseModel DespatchKestrovaPallets(
        int orderId, QString despatchReference, DateTime despatchDate, QString PalletIds, bool orderComplete)
        = 0;
    virtual WsResponseModel GetKestrovaArticles() = 0;
    virtual WsResponseModel GetKestrovaPallet(QString itemNumber) = 0;
    virtual WsResponseModel MoveKestrovaPacks(MoveKestrovaPacksDataRequest dataRequest) = 0;
};

struct IItemLocationService : IWebServiceClient {
    virtual WsResponseModel SetPalletOrBinLocations(ItemLocationTransactionsModel LocationTransactions) = 0;
};

// Loading and committing are separate calls, SetLoadoutHeaderDetailsAndPalletsAsLoaded and
// SetLoadoutAsCommitted, so a loadout can be loaded without being committed. The interface itself
// doesn't enforce an order.
struct ILoadPreloadService : IWebServiceClient {
    virtual GetEnvelopeDataResult GetEnvelopeData(GetEnvelopeDataRequest request) = 0;
    virtual GetEnvelopeDataResult GetEnvelopeDetail(
        int coolstoreIntegrationId, QString siteCode, QString envelopeNumber)
        = 0;
    virtual GetPreLoadOrderDataResult GetPreLoadOrderData(GetPreLoadOrderDataRequest request) = 0;
    virtual SetPreLoadPalletResult SetPalletAsPreloaded(SetPreLoadedPalletRequest request) = 0;
    virtual GetCurrentEnvelopesForSiteResult GetCurrentEnvelopesForSite(GetCurrentEnvelopesForSiteRequest request) = 0;
    virtual WsResponseModel IsValidTemperatureRecorder(IsValidTemperatureRecorderRequest request) = 0;
    virtual WsResponseModel IsCoolstoreSetUpForELNService(IsCoolstoreSetUpForELNServiceRequest request) = 0;
    virtual IsValidLoadoutResult IsValidLoadout(IsValidLoadoutRequest request) = 0;
    virtual WsResponseModel SetLoadoutHeaderDetailsAndPalletsAsLoaded(
        SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest request)
        = 0;
    virtual WsResponseModel SetLoadoutAsCommitted(SetLoadoutAsCommittedRequest request) = 0;
    virtual WsResponseModel PrintLoadoutNoteReportFromCoolstore(PrintLoadoutNoteReportFromCoolstoreRequest request) = 0;
    virtual WsResponseModel RePrintLoadoutNoteReportFromCoolstore(RePrintLoadoutNoteReportFromCoolstoreRequest request)
        = 0;
    virtual EnvelopesByOrderSiteResult GetEnvelopesByOrderSite(
        int coolstoreIntegrationId, QString appUserName, QString siteCode, QString orderNumber)
        = 0;
    // Puts coolstoreIntegrationId last, while GetEnvelopeDetail puts it first. The answer has the
    // type of GetPreLoadOrderData, reached by envelope number instead of a request record.
    virtual GetPreLoadOrderDataResult GetOrderLineAllocationsByEnvelopeNumber(
        QString siteCode, QString envelopeNumber, int coolstoreIntegrationId)
        = 0;
    virtual WsResponseModel PreverifyEnvelope(PreverificationRequest request) = 0;
    // errorMessage is only an input: it is passed by value, so failures have to come back in the
    // response. The same holds for GetEnvelopeChecklist.
    virtual WsResponseModel SaveEnvelopeChecklist(
        QString errorMessage, int coolstoreIntegrationId, CoolstoreEnvelopeChecklistModel request)
        = 0;
    virtual WsResponseModel GetEnvelopeChecklist(QString errorMessage, int coolstoreIntegrationId, int envelopeId) = 0;
    // The only coroutine in this interface, so await it before reading the response.
    virtual QCoro::Task<WsResponseModel> GetEnvelopePDFReportStreamAsync(
        int coolstoreIntegrationId, int envelopeId, QString userName)
        = 0;
};

struct ILoginService : IWebServiceClient {
    // All four arguments are strings, so the compiler accepts them in any order. Password and pin
    // are separate, and a caller that uses one still has to pass something for the other.
    virtual QCoro::Task<LoggedInUserModel> GetLoggedInUserModel(
        QString userName, QString password, QString apiType, QString pin)
        = 0;
};

// Apart from the two printing station calls, every method takes a hash. The pallet enquiry and
// both material group methods are coroutines, while the others return their model directly.
struct IMasterdataService : IWebServiceClient {
    virtual MasterdataBinTransferModel GetMasterdataBinTransferModel(QString hash) = 0;
    virtual MasterdataLocationModel GetMasterdataLocationModel(QString hash, QString coolstoreCode, bool tarselOnly)
        = 0;
    virtual QCoro::Task<MasterdataPalletEnquiryModel> GetMasterdataPalletEnquiryModel(QString hash) = 0;
    virtual MasterdataBinReceiptsModel GetMasterdataBinReceiptsModel(QString hash) = 0;
    virtual QCoro::Task<MasterdataMaterialGroupModel> GetMasterdataMaterialGroupModel(QString hash) = 0;
    // Returns the same type as GetMasterdataMaterialGroupModel, so a caller that stores both must
    // keep the results and their hashes apart.
    virtual QCoro::Task<MasterdataMaterialGroupModel> GetMasterdataMaterialGroupModelForInternational(QString hash) = 0;
    virtual MasterdataPrintOnlineModel GetMasterdataPrintOnlineModel(QString hash) = 0;
    virtual MasterdataPalletTransferModel GetMasterdataPalletTransferModel(QString hash) = 0;
    virtual MasterdataPalletLoadPreloadModel GetMasterdataPalletLoadPreloadModel(QString hash) = 0;
    virtual MasterdataCustomEnvelopeModel GetMasterdataCustomEnvelopeModel(QString hash) = 0;
    virtual MasterdataPalletTemperatureModel GetMasterdataPalletTemperatureModel(QString hash) = 0;
    virtual MasterdataRoomMapModel GetMasterdataRoomMapModel(QString hash) = 0;
    virtual MasterdataInternationalModel GetMasterdataInternationalModel(QString hash) = 0;
    // A query of its own, though it returns the type of GetMasterdataInternationalModel; don't let
    // one stored result overwrite the other.
    virtual MasterdataInternationalModel GetMasterdataInternationalLoadouts(QString hash) = 0;
    virtual MasterdataPrintingStationModel GetMasterdataPrintingStationModel(int stationId) = 0;
    virtual QList<MasterdataPrintingStationModel> GetMasterdataPrintingStationModels() = 0;
    virtual MasterdataReworkModel GetMasterdataReworkModel(QString hash) = 0;
    virtual MasterdataConditionCheckingModel GetMasterdataConditionCheckModel(QString hash) = 0;
    virtual MasterdataBinTipModel GetBinTipModel(QString hash) = 0;
    // The site comes before the hash. A hash kept from one site shouldn't be sent with the id of
    // another.
    virtual MasterdataQMSamplingModel GetMasterdataQMSamplingModel(int siteID, QString hash) = 0;
    virtual MasterdataGlobalQuorvelSettingsModel GetGlobalQuorvelSettings(QString hash) = 0;
    virtual MasterdataBrenmoModel GetBrenmoModel(QString hash) = 0;
    virtual MasterdataPalletInternalHoldsModel GetMasterdataPalletInternalHoldsModel(QString hash) = 0;
};

struct IMissionRequestService : IWebServiceClient {
    virtual MissionResponse GetNonCompletedMissionRequestsBySite(
        int coolstoreIntegrationId, QString userName, QString site)
        = 0;
    // Needs the integration, user and site of the list call plus a request number, so keep all
    // three when going from the list to a detail.
    virtual MissionDetailResponse GetMissionRequestDetailByRequestNumber(
        int coolstoreIntegrationId, QString userName, QString site, QString requestNumber)
        = 0;
};

struct IPalletTemperatureService : IWebServiceClient {
    virtual SetPalletTemperaturesAPIResponse SetPalletTemperature(SetPalletTemperatureRequest request) = 0;
};

struct IPalletTransferService : IWebServiceClient {
    virtual CreatePalletTransferResponse CreateTransfer(CreatePalletTransferRequest request) = 0;
    virtual CommitTransferResponse CommitTransfer(CommitTransferRequest request) = 0;
    // Takes and returns the same types as CommitTransfer, so only the choice of method decides
    // between saving and committing, and the compiler can't spot a mix-up.
    virtual CommitTransferResponse SaveTransfer(CommitTransferRequest request) = 0;
    virtual GetTransferResponse GetTransfer(GetTransferRequest request) = 0;
    virtual ReceiptTransferResponse ReceiptTransfer(ReceiptTransferRequest request) = 0;
    virtual PreloadPalletToTransferResponse PreloadPalletToTransfer(PreloadPalletToTransferRequest request) = 0;
    virtual WsResponseModel GetTransferChecklist(QString errorMessage, int coolstoreIntegrationId, int transferId) = 0;
    virtual WsResponseModel SaveTransferChecklist(
        QString errorMessage, int coolstoreIntegrationId, CoolstoreTransferChecklistModel request)
        = 0;
};

struct IPalletValidationService : IWebServiceClient {
    virtual GetPalletNumberForPackResponse GetPalletNumberForPack(QString packNumber) = 0;
    virtual GenericResponse ChangePalletStatus(
        QString palletNumber, int siteId, int userId, QString userName, QString reference)
        = 0;
    // skipCardedCheck leaves the choice to the caller. TransferPalletToCoolstoreAndKeep has no
    // such flag, so it can't be asked to skip the check.
    virtual GenericResponse TransferPalletToCoolstore(
        QString palletNumber, int userId, QString userName, bool skipCardedCheck)
        = 0;
    virtual GenericResponse TransferPalletToCoolstoreAndKeep(QString palletNumber, int userId, QString userName) = 0;
};

// Fetching, creating, adding and removing all answer with a PalletisationModel, so the caller can
// take over the pallet in the same way after each.
struct IPalletisationService : IWebServiceClient {
    virtual PalletisationModel GetPalletData(int userId, QString palletNumber) = 0;
    virtual PalletisationModel CreateNewPallet(int userId) = 0;
    virtual PalletisationModel PalletisePack(int userId, QString palletNumber, QString packNumber, bool enableMixed)
        = 0;
    virtual PalletisationModel UnPalletisePack(int userId, QString palletNumber, QString packNumber) = 0;
    virtual SharedPrinterResponse GetSharedPrinters() = 0;
    // userID is fifth and sits among other ints, though the pallet calls that take a user put it
    // first. The printer is given as text and as an id.
    virtual WsResponseModel PrintPalletCard(
        int palletID, QString printer, int fullTray, int partTray, int userID, int printerID)
        = 0;
    virtual PalletisationModel GetPalletForPack(QString packNumber) = 0;
};

// The three ways to get printers share one result type. The label calls each have a request type
// of their own, so pairing a label with the wrong request won't compile.
struct IPrintCustomerLabelsService : IWebServiceClient {
    virtual PrinterGroupsModel GetPrinterGroups(QString siteCode) = 0;
    virtual PrinterGroupsModel GetTarselPrinterGroups() = 0;
    virtual WsResponseModel PrintCustomerLabel(PrintCustomerLabelRequest request) = 0;
    virtual PrinterGroupsModel GetPrintCustomerLabelMasterdata(int coolstoreIntegration, QString siteCode) = 0;
    virtual WsResponseModel PrintIndianLabel(PrintIndianLabelRequest request) = 0;
    virtual WsResponseModel PrintKoreanLabel(PrintKoreanLabelRequest request) = 0;
    virtual WsResponseModel PrintKoreaFacilityLabel(PrintKoreaFacilityLabelRequest request) = 0;
    virtual WsResponseModel PrintLidlLabel(PrintLidlLabelRequest request) = 0;
    virtual WsResponseModel GetIndianLabelQuantityToPrint(GetIndianLabelQuantityToPrintRequest request) = 0;
};

struct IPrintOnlineService : IWebServiceClient {
    virtual PrintOnlineGraderDropDataModel GetDropDataByProductionFacilityIDGraderIDGraderDropID(
        int nProductionFacilityID, int nGraderID, int GraderDropID)
        = 0;
    virtual WsResponseModel CreateUnpalletisedPallet(int graderId, int dropId, int appUserId) = 0;
    // packNumbers is a real list, while packData is a single string. Grader, drop and user follow
    // the same order as in CreateUnpalletisedPallet.
    virtual WsResponseModel AttachUnpalletisedPacksToPallet(
        QString palletNumber, QList<QString> packNumbers, int graderId, int dropId, int appUserId, QString packData)
        = 0;
};

struct IPrintService : IWebServiceClient {
    virtual PrintResponse PrintPalletCard(QString palletNumber, QString uncPath) = 0;
    // Shares its request type with PrintGrowerSummary and PrintCornerBoard, so the method and not
    // the request picks what is printed.
    virtual PrintResponse PrintBaseLabel(PrintLabelRequest request) = 0;
    virtual PrintResponse PrintGrowerSummary(PrintLabelRequest request) = 0;
    virtual PrintResponse PrintCornerBoard(PrintLabelRequest request) = 0;
    virtual PrintResponse PrintEANLabel(PrintEANLabelRequest request) = 0;
    virtual PrintResponse PrintTransferNote(PrintTransferNoteRequest request) = 0;
    virtual PrintResponse PrintRequest(PrintRequestModel request) = 0;
};

struct IQMSamplingService : IWebServiceClient {
    virtual QMSamplingDataModel SubmitQMSamplingData(QMSampleSubmitRequest request) = 0;
};

struct IReworkService : IWebServiceClient {
    // palletModel has the type that CreateAndGetNewPallet and GetReworkPalletData return, so get
    // the pallet from one of these first.
    virtual PopulateRollingRepalMaterialResponse PopulateRollingRepalMaterial(
        PopulateRollingRepalMaterialRequest request, PalletDataResponse palletModel)
        = 0;
    virtual GenericResponse SetPalletAttributes(SetPalletAttributesRequest request) = 0;
    virtual MovePackBetweenPalletsResponse MovePackBetweenPallets(MovePackBetweenPalletsRequest request) = 0;
    virtual MovePacksBetweenRollingPalletsResponse MovePacksBetweenRollingPallets(
        MovePacksBetweenRollingPalletsRequest request)
        = 0;
    virtual GetOrdersDataBySiteResponse GetOrdersDataBySite(int coolstoreIntegrationId, QString siteCode) = 0;
    virtual PalletDataResponse CreateAndGetNewPallet(CreateAndGetNewPalletRequest request) = 0;
    virtual GenericResponse SetRepackPallet(SetRepackPalletRequest request) = 0;
    virtual WsResponseModel GetPalletModel(QString palletNumber, int materialGroupId) = 0;
    // Pass true for includeDeletedPacks to look for packs that SetPackAsNotDeleted could bring
    // back.
    virtual PalletPacks GetPacksForPallet(int coolstoreIntegrationId, QString palletNumber, bool includeDeletedPacks)
        = 0;
    virtual GenericResponse SetPackAsNotDeleted(SetPackAsNotDeletedRequest request) = 0;
    virtual PalletDataResponse GetReworkPalletData(QString palletNumber, int coolstoreIntegrationId) = 0;
    virtual CreateUnpalletisedPacksResponse CreateUnpalletisedPacks(CreateUnpalletisedPacksRequest request) = 0;
    virtual WsResponseModel PrintUnpalletisedEanLabels(PrintUnpalletisedEanLabelsRequest request) = 0;
    virtual WsResponseModel PalletisePacks(PalletisePacksRequest request) = 0;
    virtual WsResponseModel PackTransferMoveFruit(PackTransferMoveFruitRequest request) = 0;
    virtual WsResponseModel DeletePackFromPallet(DeletePacksFromPalletRequest request) = 0;
    virtual WsResponseModel PackMaintenanceMovePacks(PackMaintenanceMovePacksRequest request) = 0;
    virtual WsResponseModel PackMaintenanceCreatePacks(PackMaintenanceCreatePacksRequest request) = 0;
    virtual WsResponseModel PackMaintenanceReinstatePacks(PackMaintenanceReinstatePacksRequest request) = 0;
    // Takes the same id as GetPackTransferReasons, so a caller can ask whether a reason is needed
    // and fetch the choices before PackTransfer_SaveTransfer.
    virtual WsResponseModel CheckIfPackTransferReasonRequired(int coolstoreIntegrationId) = 0;
    virtual WsResponseModel GetPackTransferReasons(int coolstoreIntegrationId) = 0;
    virtual WsResponseModel PackTransfer_SaveTransfer(PackTransfer_SaveTransferRequest request) = 0;
    virtual WsResponseModel SetPalletInternalHolds(SetPalletInternalHoldsRequest request) = 0;
};

struct IRoomMapService : IWebServiceClient {
    virtual GetBinsForRoomResult GetBinsForRoom(GetBinsForRoomRequest request) = 0;
    virtual GetBinDetailResult GetBinDetails(QString binNumber) = 0;
    // Differs from GetRoomStatus in its request but returns the same type, so one display can
    // serve both.
    virtual GetRoomStatusResult GetBinRoomStatus(GetBinRoomStatusRequest request) = 0;
    virtual GetPalletsForRoomResult GetPalletsForRoom(GetPalletsForRoomRequest request) = 0;
    virtual GetRoomStatusResult GetRoomStatus(GetRoomStatusRequest request) = 0;
    virtual GetOpenOrdersForSiteResult GetOpenOrdersForSite(
        int coolstoreIntegrationId, QString coolstore, QString produceCode)
        = 0;
    virtual GetPackrunsForCoolstoreResult GetPackrunsForCoolstore(GetPackrunsForCoolstoreRequest request) = 0;
    virtual GetPalletsLastLocationTransactionsResult GetPalletsLastLocationTransactions(
        GetPalletsLastLocationTransactionsRequest request)
        = 0;
    virtual WsResponseModel GetRoomVarietyCompositionsByCoolstoreCode(QString coolstoreCode) = 0;
    virtual WsResponseModel GetEnvelopesForCoolstore(
        int coolstoreIntegrationId, QString coolstoreCode, QString userName)
        = 0;
};

// SendBrenmoLocationToTarsel takes ReceiptItem lists, while loading out and returning take
// TransferItem lists, so the lists can't be interchanged.
struct IBrenmoLogisticsService : IWebServiceClient {
    virtual WsResponseModel SendBrenmoLocationToTarsel(
        QString docketNumber, int produceId, int facilityId, QList<ReceiptItem> lst)
        = 0;
    virtual WsResponseModel LoadoutBrenmoItem(QString docketNumber, QList<TransferItem> lst) = 0;
    virtual WsResponseModel BrenmoItemEnquiry(QString itemNumber) = 0;
    // Room and row are neighbouring ints whose swap would compile, whereas the column is text.
    virtual WsResponseModel LocateBrenmoItem(QString itemNumber, int roomId, int rowId, QString col) = 0;
    virtual GetBrenmoNextFreeValidDocketReturnData GetBrenmoNextFreeValidDocketNumber(QString docketNumberWithPrefix)
        = 0;
    // docketDate is text, unlike the DateTime in DespatchKestrovaPallets, so the caller has to
    // write it in the format the implementation expects.
    virtual WsResponseModel SendBrenmoReturnToCoolstoreReceipt(QString docketNumber, int produceId,
        QString coolstoreCode, QString truckNumber, QString docketDate, QList<TransferItem> lst)
        = 0;
    // Gets only the docket number, so the items to print have to be on record already.
    virtual WsResponseModel PrintReturnToCoolstoreReceipt(QString docketNumber) = 0;
};
}
