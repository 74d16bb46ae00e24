#pragma once

#include "core/records/Record.h"

// Envelopes: the export loads that pallets are put on, checked, signed for and sent.
namespace wire
{
/// An export order with its ship, container and loadout so far.
struct EnvelopeData {
    PLAIN_RECORD(EnvelopeData)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, DeliveryRequestNumber)
    FIELD(QString, DeliveryNumber)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, ContainerId) ///< empty for a charter load
    FIELD(QString, DispatchSite)
    FIELD(QString, ShipNumber)
    FIELD(QString, ShipName)
    FIELD(QString, ShipmentTypeCode)
    FIELD(QString, LoadPort)
    FIELD(QString, DestinationPort)
    FIELD(QString, MarketArea)
    FIELD(QString, StartLoadIso)
    FIELD(QString, EndLoadIso)
    FIELD(QString, ExpiryIso)
    FIELD(QString, ShipmentTypeDescription)
    FIELD(QString, GroupType)
    FIELD(QString, LoadoutTemperature)
    FIELD(QString, LoadoutProtocol) ///< absent or "not set" for none
    FIELD(QString, Notes)
    FIELD(QString, VarietyCode)
    FIELD(QString, PlaceOfReceipt)
    FIELD(QString, ExportPort)
    FIELD(QString, Revision)
    FIELD(QString, SupplierCode)
    FIELD(QString, SupplierDescription)
    FIELD(QString, CoolstoreDescription)
    FIELD(QString, CoolstoreContactNumber)
    FIELD(QString, TempSealNumber)
    FIELD(QString, SealAppliedBy)
    FIELD(QString, TruckNumber) ///< begins with the trucking company's number
    FIELD(QString, TruckCompany) ///< its name, not its code
    FIELD(QString, ContainerNumber)
    FIELD(QString, TemperatureRecorderNumber)
    FIELD(QString, TemperatureRecorderNumberExtra)
    FIELD(QString, ExpectedQuantityPalletsInContainer) ///< 9 in a 20-foot container, 20 in a 40-foot one
    FIELD(QString, ContainerTareWeight)
    FIELD(bool, SharedContainer)
    FIELD(bool, PreverificationSent)
    FIELD(bool, PestProofingRequirementsMet)
    FIELD(QString, PreviousTemporarySealNumber)
    FIELD(QString, UnitOfMeasure) ///< "pac" when counted in packs
    FIELD(QString, EnvelopeId)
    FIELD(QString, HasChecklist) ///< "true" or "false"
    FIELD(QString, SignaturePips)
    FIELD(QString, SignaturePrepared)
    FIELD(QString, SignatureDriver)
    FIELD(QString, SignatureZoz)
    FIELD(bool, IsNotCommitTed) ///< the flag that counts
    FIELD(QString, LoadoutDate)
    FIELD(QString, PreverificationStatus) ///< "OK", "Processed (With Errors)" or another text
    FIELD(bool, IsNotCommitted) ///< another one, which nothing reads
    FIELD(bool, SealNumberIsBrenmo)
    FIELD(QString, ZozApprovedPerson)
    FIELD(bool, IsTolvenik)
    FIELD(bool, ShowCustomPackCategoryTotals)
    FIELD(bool, ShowCustomerPalletBasesOnEnvelope)
};

/// Numbers and flags come as texts.
struct EnvelopePallet {
    RECORD(EnvelopePallet)
    FIELD(QString, PalletNumber)
    FIELD(QString, Status)
    FIELD(QString, Row)
    FIELD(QString, Room)
    FIELD(QString, Height)
    FIELD(QString, Column)
    FIELD(QString, IsNotOk) ///< "true" or "false"
    FIELD(QString, Reason)
    FIELD(QString, LoadoutPriority)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PackType)
    FIELD(QString, Variety)
    FIELD(QString, FruitSize)
    FIELD(QString, BrandCode)
    FIELD(QString, FruitClassCode)
    FIELD(QString, GrowingMethod)
    FIELD(QString, MarketerEanCode)
    FIELD(QString, NumberOfPacks)
    FIELD(QString, OrderLineId)
    FIELD(QString, EnvelopeId)
    FIELD(QString, MaterialId)
    FIELD(QString, PalletId)
    FIELD(QString, PackStatus) ///< "valid" for a full pallet, "warning", or else a part pallet
    FIELD(QString, PackStatusWarnings)
    FIELD(QString, CurrentProtocolCode)
    FIELD(double, PalletMaxWeightKgs)
    FIELD(QString, ScannedTruckside)
};

struct CustomPackCategoryTotal {
    RECORD(CustomPackCategoryTotal)
    OPTIONAL_FIELD(int, EnvelopeCustomPackCategoryTotalId)
    FIELD(QString, PackCategoryCode)
    FIELD(QString, CustomerPalletBaseCode)
    OPTIONAL_FIELD(int, Total)
};

struct GetEnvelopeDataResult {
    PLAIN_RECORD(GetEnvelopeDataResult)
    OPTIONAL_FIELD(wire::EnvelopeData, EnvelopeDetails)
    LIST_FIELD(wire::EnvelopePallet, EnvelopePallets)
    LIST_FIELD(wire::CustomPackCategoryTotal, CustomPackCategoryTotals)
    FIELD(QString, ErrorMessage)
};

struct CurrentEnvelope {
    RECORD(CurrentEnvelope)
    FIELD(QString, Envelope)
    FIELD(QString, Market)
    FIELD(QString, Ship)
    FIELD(QString, ContainerId)
    FIELD(QString, OrderNumber)
};

struct GetCurrentEnvelopesForSiteResult {
    PLAIN_RECORD(GetCurrentEnvelopesForSiteResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::CurrentEnvelope, CurrentEnvelopes)
};

/// Quantities come as texts.
struct OrderLineData {
    RECORD(OrderLineData)
    FIELD(QString, LineNumber)
    FIELD(QString, RequestQuantity)
    FIELD(QString, PreLoadedQuantity)
    FIELD(QString, LoadedQuantity)
    FIELD(QString, PackCategory)
    FIELD(QString, FruitSize)
    FIELD(QString, MaterialNumber)
    FIELD(QString, FruitGroup)
    FIELD(QString, LabelIndicator)
};

struct GetPreLoadOrderDataResult {
    PLAIN_RECORD(GetPreLoadOrderDataResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::OrderLineData, OrderLines)
};

struct SetPreLoadedPalletRequest {
    PLAIN_RECORD(SetPreLoadedPalletRequest)
    FIELD(QString, AppUsername)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNo)
    FIELD(QString, PalletNumber)
    FIELD(bool, UseOrderManagement)
    FIELD(bool, RemovePalletFromEnvelope)
    FIELD(bool, UseAutoRemoveAllocationOnRemovePallet)
    FIELD(bool, UseStrictValidation)
    FIELD(int, CoolstoreIntegrationId)
};

struct SetPreLoadPalletResult {
    PLAIN_RECORD(SetPreLoadPalletResult)
    FIELD(QString, ErrorMessage)
    FIELD(int, PreloadedQty)
    LIST_FIELD(wire::EnvelopePallet, Pallets)
};

struct LineDetail {
    RECORD(LineDetail)
    FIELD(QString, Material)
    FIELD(int, RequestedQty)
    FIELD(int, LoadedPreLoadedQty)
};

struct ValidContainerEnvelope {
    RECORD(ValidContainerEnvelope)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, ContainerId)
    FIELD(int, PalletQty)
    LIST_FIELD(QString, LineMaterials)
    FIELD(int, RequestedQty)
    LIST_FIELD(wire::LineDetail, LineDetails)
};

struct EnvelopesByOrderSiteResult {
    PLAIN_RECORD(EnvelopesByOrderSiteResult)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::ValidContainerEnvelope, ValidContainerEnvelopes)
};

struct IsValidLoadoutRequest {
    PLAIN_RECORD(IsValidLoadoutRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNo)
    FIELD(QString, UserName)
    FIELD(QString, ErrorMessage)
};

struct IsValidLoadoutResult {
    PLAIN_RECORD(IsValidLoadoutResult)
    FIELD(QString, ErrorMessage) ///< empty for a valid loadout
    FIELD(QString, ReturnString)
    FIELD(bool, IsValidLoadoutResponse)
};

struct IsValidTemperatureRecorderRequest {
    PLAIN_RECORD(IsValidTemperatureRecorderRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, TempRecorderNo)
    FIELD(QString, ErrorMessage)
};

struct IsCoolstoreSetUpForELNServiceRequest {
    PLAIN_RECORD(IsCoolstoreSetUpForELNServiceRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, SiteCode)
    FIELD(QString, ErrorMessage)
};

struct PreverificationRequest {
    PLAIN_RECORD(PreverificationRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, MaterialGroup)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, UserName)
};

/// A signature is a list of strokes, a stroke a list of points, a point its x and y in whole pixels.
struct SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest {
    PLAIN_RECORD(SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNo)
    FIELD(QString, UserName)
    LIST_FIELD(QString, PalletNumbers)
    FIELD(bool, UseOrderManagement)
    FIELD(QString, TruckCompanyCode)
    FIELD(QString, TruckNo)
    FIELD(QString, LoProtocol)
    FIELD(QString, LoadoutTemperature)
    FIELD(QString, TempSealNumber)
    FIELD(QString, PrevTempSealNumber)
    FIELD(QString, ContainerNumber)
    FIELD(QString, TemperatureRecorderNumber)
    FIELD(QString, TemperatureRecorderNumberExtra)
    OPTIONAL_FIELD(DateTime, LoadoutDateTime) ///< absent when only saving
    LIST_FIELD(QList<QList<int>>, SignatureDriver)
    LIST_FIELD(QList<QList<int>>, SignaturePrepared)
    LIST_FIELD(QList<QList<int>>, SignaturePIPS)
    LIST_FIELD(QList<QList<int>>, SignatureZOZConfirmation)
    FIELD(QString, TareWeight)
    FIELD(QString, SealAppliedBy)
    FIELD(bool, SharedContainer)
    FIELD(bool, PestProofingRequirementsMet)
    FIELD(QString, PreparedBySignatureEncoded)
    FIELD(bool, IsBrenmoSeal)
    FIELD(QString, ErrorMessage)
    FIELD(bool, IsSaveOnly)
    /// a JSON list of PackCategoryCode, CustomerPalletBaseCode and Total
    FIELD(QString, CustomPackCategoryTotalsJson)
};

struct SetLoadoutAsCommittedRequest {
    PLAIN_RECORD(SetLoadoutAsCommittedRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, UserName)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNo)
    FIELD(DateTime, LoadoutDateTime)
    FIELD(bool, SkipTemperatureRecorderValidation)
    FIELD(QString, SealAppliedBy)
    FIELD(bool, IsBrenmoSeal)
    FIELD(QString, ErrorMessage)
};

struct PrintLoadoutNoteReportFromCoolstoreRequest {
    PLAIN_RECORD(PrintLoadoutNoteReportFromCoolstoreRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, UserName)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNo)
    FIELD(QString, LoadoutNotePrinter)
    FIELD(bool, LoadoutNoteIsDuplex)
    FIELD(int, LoadoutNoteNumCopies)
    FIELD(DateTime, LoadoutDateTime)
    LIST_FIELD(QList<QList<int>>, SignatureDriver)
    LIST_FIELD(QList<QList<int>>, SignaturePrepared)
    LIST_FIELD(QList<QList<int>>, SignaturePIPS)
    LIST_FIELD(QList<QList<int>>, SignatureZOZ)
    FIELD(bool, PestProofingRequirementsMet)
    FIELD(QString, ErrorMessage)
};

struct RePrintLoadoutNoteReportFromCoolstoreRequest {
    PLAIN_RECORD(RePrintLoadoutNoteReportFromCoolstoreRequest)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(QString, UserName)
    FIELD(QString, SiteCode)
    FIELD(QString, EnvelopeNo)
    FIELD(QString, LoadoutNotePrinter)
    FIELD(bool, LoadoutNoteIsDuplex)
    FIELD(int, LoadoutNoteNumCopies)
    FIELD(QString, ErrorMessage)
};

/// The industry checklist of a load. An answer not given yet is absent.
struct CoolstoreEnvelopeChecklistModel {
    PLAIN_RECORD(CoolstoreEnvelopeChecklistModel)
    FIELD(QString, UserNameField)
    FIELD(int, EnvelopeIdField)
    FIELD(QString, PipsMaintainedByField)
    OPTIONAL_FIELD(bool, PalletListsAttachedField)
    OPTIONAL_FIELD(bool, MarketDestinationField)
    OPTIONAL_FIELD(bool, PalletListVerifiedField)
    FIELD(QString, ZovevaApprovedPersonField)
    FIELD(QString, PalletListCommentsField)
    OPTIONAL_FIELD(bool, AreasCleanField)
    OPTIONAL_FIELD(bool, ProductSpacingMaintainedField)
    OPTIONAL_FIELD(bool, SecurityMaintainedField)
    FIELD(QString, CoolStorageMarshallingCommentsField)
    OPTIONAL_FIELD(bool, PalletPresentationField)
    OPTIONAL_FIELD(bool, VisualIndicatorsCorrectField)
    OPTIONAL_FIELD(bool, MarketSpecificLabellingCorrectField)
    OPTIONAL_FIELD(bool, PalletsNotDamagedField)
    OPTIONAL_FIELD(bool, PalletEanLabelTraceabilityMaintainedField)
    FIELD(QString, PalletCheckCommentsField)
    OPTIONAL_FIELD(bool, TransportationCleanField)
    OPTIONAL_FIELD(bool, PointCheckCompletedField)
    OPTIONAL_FIELD(bool, ContainerLockedSealedField)
    FIELD(QString, ProductTruckContainerCommentsField)
};
}
