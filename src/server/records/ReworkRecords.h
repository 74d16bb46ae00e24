/*
 * Declares the messages by which pallets are reworked; they hold data only, without logic. Every
 * request carries CoolstoreIntegrationId, and every response carries ErrorMessage beside its data.
 * Some requests name packs and pallets by number, as text, others by integer id, so a value taken
 * for one may not fit the next. Line records stand ahead of the requests that list them, because
 * C++ needs the name declared first.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/EnquiryRecords.h"

// Packs counted, lost, moved, deleted and brought back.
namespace wire
{
/// Books packs and fruit of one grower line as checked and lost.
struct SetRepackPalletRequest {
    // Checked and lost amounts are separate numbers for packs and for fruit, and nothing here ties
    // CountPacksChecked to the length of PackNumbers. Splitting the Fruit Loss form "Z |A " at the
    // bar gives "Z " and "A ", so a reader has to trim before comparing codes. ReworkFunctionEnum
    // is a plain int, so the compiler doesn't stop a value outside 1 to 4.
    PLAIN_RECORD(SetRepackPalletRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteCode)
    FIELD(QString, ReferenceField)
    FIELD(QString, RepackTeam)
    /// 1 repack with fruit loss, 2 repack without; 3 and 4 mean what the sending page says
    FIELD(int, ReworkFunctionEnum)
    FIELD(QString, PalletNumber)
    FIELD(QString, GrowerLineTransactionId)
    LIST_FIELD(QString, PackNumbers)
    FIELD(int, CountPacksChecked)
    FIELD(int, CountPackLoss)
    FIELD(int, CountFruitChecked)
    FIELD(int, CountFruitLoss)
    FIELD(QString, LossReason)
    FIELD(QString, LossCodes) ///< joined by "|"; those of Fruit Loss with a blank behind each: "Z |A "
    FIELD(QString, AbandonCode) ///< N nothing, L low loss, H high loss
    FIELD(QString, ReasonNote)
    FIELD(bool, IsDonor)
    FIELD(bool, UseExtendExpiry)
    FIELD(QString, AutoLocateWarmRoomCode)
    FIELD(QString, AutoLocateWarmRowCode)
    FIELD(QString, DefaultFruitLossCode)
    FIELD(QString, Packrun)
    FIELD(QString, OtherPallet)
    FIELD(QString, OrderNumber)
    FIELD(bool, ExtendOtherPhytoBatches)
    FIELD(bool, ExtendOtherGrowers)
    FIELD(DateTime, TransactionDateTime)
};

// MovePackModels is a list of plain strings, whatever its name suggests. PackCount, FruitCount and
// TotalFruit are independent here, so the sender has to keep them in step. The fields from
// MaterialNumber to PackLabel occur in CreateAndGetNewPalletRequest too; a change to how a pallet
// is described may concern both.
struct MovePackBetweenPalletsRequest {
    PLAIN_RECORD(MovePackBetweenPalletsRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteCode)
    FIELD(QString, ReferenceField)
    FIELD(QString, RepackTeam)
    FIELD(QString, Reason)
    FIELD(QString, SourcePalletNumber)
    FIELD(QString, DestinationPalletNumber)
    FIELD(QString, GrowerLineTransactionId)
    LIST_FIELD(QString, MovePackModels)
    FIELD(int, PackCount)
    FIELD(int, FruitCount)
    FIELD(bool, IsNewPallet)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PackType)
    FIELD(QString, PackIndicator)
    FIELD(QString, CustomerLabel)
    FIELD(QString, PackLabel)
    FIELD(QString, AutoLocateWarmRoomCode)
    FIELD(QString, AutoLocateWarmRowCode)
    FIELD(QString, OrderNumber)
    FIELD(bool, AutoLiftInternalHolds)
    FIELD(bool, IsDonorRepack)
    FIELD(int, TotalFruit)
};

// PalletData may be absent, so test for it before reading and look to ErrorMessage for the reason.
struct MovePackBetweenPalletsResponse {
    PLAIN_RECORD(MovePackBetweenPalletsResponse)
    FIELD(QString, ErrorMessage)
    OPTIONAL_FIELD(wire::PalletdataModel, PalletData)
};

// Close to MovePackBetweenPalletsRequest, but the names can't be carried over blindly: the reason
// is LossReason instead of Reason, the packs are PackNumbers instead of MovePackModels, and the
// warm room fields have an extra "To". LossedPacksCount stands apart from PackCount, and neither
// is derived from the other here.
struct MovePacksBetweenRollingPalletsRequest {
    PLAIN_RECORD(MovePacksBetweenRollingPalletsRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteCode)
    FIELD(QString, ReferenceField)
    FIELD(QString, RepackTeam)
    FIELD(QString, LossReason)
    FIELD(QString, FruitLossCode)
    FIELD(QString, SourcePalletNumber)
    FIELD(QString, DestinationPalletNumber)
    FIELD(QString, GrowerLineTransactionId)
    LIST_FIELD(QString, PackNumbers)
    FIELD(int, PackCount)
    FIELD(int, FruitCount)
    FIELD(QString, AutoLocateToWarmRoomCode)
    FIELD(QString, AutoLocateToWarmRowCode)
    FIELD(QString, Packrun)
    FIELD(int, LossedPacksCount)
    FIELD(QString, OrderNumber)
    FIELD(bool, AutoLiftInternalHolds)
};

// Has the same fields as MovePackBetweenPalletsResponse but is a type of its own, so code written
// for one doesn't accept the other.
struct MovePacksBetweenRollingPalletsResponse {
    PLAIN_RECORD(MovePacksBetweenRollingPalletsResponse)
    FIELD(QString, ErrorMessage)
    OPTIONAL_FIELD(wire::PalletdataModel, PalletData)
};

// The only pallet named here is the source; the request has no field for the number of the new
// one.
struct CreateAndGetNewPalletRequest {
    PLAIN_RECORD(CreateAndGetNewPalletRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteCode)
    FIELD(QString, ReferenceField)
    FIELD(QString, SourcePalletNumber)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PackType)
    FIELD(QString, CustomerLabel)
    FIELD(QString, PackLabel)
    FIELD(QString, PackIndicator)
    FIELD(QString, Marketer)
    FIELD(QString, RuzPlant)
};

// Each attribute is a plain string with no flag beside it to say whether it was meant to change. A
// sender that fills only some of them should know how the server takes the blank rest. The team is
// ReworkTeam here, but RepackTeam in the requests that move packs.
struct SetPalletAttributesRequest {
    PLAIN_RECORD(SetPalletAttributesRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteCode)
    FIELD(QString, ReferenceField)
    FIELD(QString, ReworkTeam)
    FIELD(QString, PalletNumber)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PackType)
    FIELD(QString, Plant)
    FIELD(QString, CustomerLabel)
    FIELD(QString, PackLabel)
    FIELD(QString, SubBrand)
    FIELD(QString, ConditioningIndicator)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, PackIndicator)
    FIELD(QString, TemperatureIndicator)
    FIELD(QString, TrialPackagingIndicator)
    FIELD(QString, PcReference)
    FIELD(QString, PcNote)
    FIELD(QString, PcNote2)
};

/// Asks which materials a pallet may become.
struct PopulateRollingRepalMaterialRequest {
    // The candidates come back as a list in PopulateRollingRepalMaterialResponse.
    PLAIN_RECORD(PopulateRollingRepalMaterialRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, MaterialNumber)
    FIELD(bool, IsPackTransfer)
    FIELD(QString, SourcePalletNumber)
};

// The number of packs on a pallet isn't a field; working it out from FruitPerPallet and
// FruitPerPack means catching a zero FruitPerPack before dividing. PackCategory and
// PackCategoryDesc belong together though they stand at opposite ends.
struct PopulateRollingRepalMaterialModel {
    RECORD(PopulateRollingRepalMaterialModel)
    FIELD(QString, Material)
    FIELD(QString, PackCategory)
    FIELD(int, FruitPerPack)
    FIELD(int, FruitPerPallet)
    FIELD(int, MaxFruitPerPallet)
    FIELD(QString, Brand)
    FIELD(QString, FruitSize)
    FIELD(QString, FruitClass)
    FIELD(QString, Variety)
    FIELD(QString, GrowingMethod)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, PackType)
    FIELD(QString, PackCode)
    FIELD(QString, PackStyle)
    FIELD(QString, PalletBase)
    FIELD(QString, PackManufacturer)
    FIELD(QString, PackGraphic)
    FIELD(QString, PackDescription)
    FIELD(QString, StackingConfiguration)
    FIELD(QString, PackCategoryDesc)
};

// Read ErrorMessage first: an empty MaterialData alone can't tell "no material fits" from a
// failure.
struct PopulateRollingRepalMaterialResponse {
    PLAIN_RECORD(PopulateRollingRepalMaterialResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::PopulateRollingRepalMaterialModel, MaterialData)
};

// Takes a single pack by its number, where PackMaintenanceReinstatePacksRequest takes a list of
// ids.
struct SetPackAsNotDeletedRequest {
    PLAIN_RECORD(SetPackAsNotDeletedRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, PackNumber)
    FIELD(QString, UserName)
};

/// An open order.
struct CurrentOrderModel {
    // The end of loading comes twice, as a DateTime in EndLoadDate and as text in LoadEndDate.
    // Sort and compare by the DateTime, since text need not sort in order of time.
    RECORD(CurrentOrderModel)
    FIELD(int, OrderId)
    FIELD(QString, Order)
    FIELD(QString, Market)
    FIELD(QString, Ship)
    FIELD(DateTime, EndLoadDate)
    FIELD(QString, LoadEndDate)
};

// CurrentOrder is a list in spite of its singular name.
struct GetOrdersDataBySiteResponse {
    PLAIN_RECORD(GetOrdersDataBySiteResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::CurrentOrderModel, CurrentOrder)
};

// Moved and lost fruit are two amounts of the same line. The line is known by its id alone, so no
// pallet number goes with it.
struct PackTransfer_SourcePalletLine {
    PLAIN_RECORD(PackTransfer_SourcePalletLine)
    FIELD(int, PalletLineId)
    FIELD(int, FruitTransferQuantity)
    FIELD(int, FruitLossQuantity)
};

/// Takes fruit from the grower lines of one pallet to another.
struct PackTransfer_SaveTransferRequest {
    // Names no source pallet, only the ids of its lines. LossCodes is a real list here, while
    // SetRepackPalletRequest wants the codes joined in one string, so the value can't be passed
    // from one to the other unconverted.
    PLAIN_RECORD(PackTransfer_SaveTransferRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, DocumentReason)
    FIELD(QString, Reference)
    FIELD(QString, UserName)
    LIST_FIELD(wire::PackTransfer_SourcePalletLine, SourcePalletLines)
    FIELD(QString, DestinationPalletNumber)
    FIELD(QString, ActivityTeamCode)
    FIELD(QString, ReasonCode)
    FIELD(bool, RepackMovedFruit)
    FIELD(QString, PackTransferReasonCode)
    FIELD(QString, RepackTypeCode)
    LIST_FIELD(QString, LossCodes)
    FIELD(QString, OrderNumber)
    FIELD(QString, CoolstoreCode)
};

// Finds its fruit by pallet number, packrun and batch instead of a line id, so the lines of one
// request can draw on several pallets.
struct PackTransfer_PalletLines {
    PLAIN_RECORD(PackTransfer_PalletLines)
    FIELD(QString, SourcePalletNumber)
    FIELD(QString, PackrunDescription)
    FIELD(QString, PackrunBatchCode)
    FIELD(int, Fruit)
};

// Unlike PackTransfer_SaveTransferRequest, this one has no place for lost fruit or loss codes. The
// user goes under Username, with a small "n".
struct PackTransferMoveFruitRequest {
    PLAIN_RECORD(PackTransferMoveFruitRequest)
    FIELD(int, CoolstoreIntegrationId)
    LIST_FIELD(wire::PackTransfer_PalletLines, PalletLines)
    FIELD(QString, DestinationPalletNumber)
    FIELD(QString, DocumentReason)
    FIELD(QString, Reference)
    FIELD(QString, ActivityTeam)
    FIELD(QString, Username)
    FIELD(bool, IsPackTransfer)
    FIELD(bool, FromMobile)
};

// One PalletNumber holds for the whole list, so packs bound for two pallets need two requests.
struct PalletisePacksRequest {
    PLAIN_RECORD(PalletisePacksRequest)
    FIELD(int, CoolstoreIntegrationId)
    LIST_FIELD(QString, PackNumbers)
    FIELD(QString, PalletNumber)
};

// No pallet is named, so the packs alone have to tell what is taken off.
struct DeletePacksFromPalletRequest {
    PLAIN_RECORD(DeletePacksFromPalletRequest)
    FIELD(int, CoolstoreIntegrationId)
    LIST_FIELD(QString, Packs)
};

/// Asks for new packs that are on no pallet yet.
struct CreateUnpalletisedPacksRequest {
    // Quantity applies to one batch of one packrun, so each further batch needs its own request.
    PLAIN_RECORD(CreateUnpalletisedPacksRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, PackrunDescription)
    FIELD(QString, PackrunBatchCode)
    FIELD(QString, CoolstoreCode)
    FIELD(int, Quantity)
};

// SequenceNumber is text: compared as it stands, "10" comes before "9".
struct UnpalletisedPack {
    PLAIN_RECORD(UnpalletisedPack)
    FIELD(QString, SequenceNumber)
    FIELD(QString, PackNumber)
};

// Result stands beside ErrorMessage here, which the responses to the pallet moves don't have.
struct CreateUnpalletisedPacksResponse {
    PLAIN_RECORD(CreateUnpalletisedPacksResponse)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::UnpalletisedPack, Content)
};

// Packrun, batch, material and pack type are given once for all PackNumbers, so packs that differ
// in any of these don't belong in one request.
struct PrintUnpalletisedEanLabelsRequest {
    PLAIN_RECORD(PrintUnpalletisedEanLabelsRequest)
    FIELD(int, CoolstoreIntegrationId)
    LIST_FIELD(QString, PackNumbers)
    FIELD(QString, PackrunDescription)
    FIELD(QString, PackrunBatchCode)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PackTypeCode)
    FIELD(QString, CoolstoreCode)
    FIELD(int, PrinterGroupId)
};

// Counts packs, where the PackTransfer lines count fruit.
struct PM_PalletLine {
    PLAIN_RECORD(PM_PalletLine)
    FIELD(int, PackrunBatchId)
    FIELD(int, PackQuantity)
};

// One pallet can receive packs of several batches: lines with PackQuantity 3 and 5 ask for 8 packs
// in all.
struct PackMaintenanceCreatePacksRequest {
    PLAIN_RECORD(PackMaintenanceCreatePacksRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, PalletId)
    LIST_FIELD(wire::PM_PalletLine, Lines)
};

// Source, destination and packs are all plain ints, so the compiler won't notice ids that are
// swapped.
struct PackMaintenanceMovePacksRequest {
    PLAIN_RECORD(PackMaintenanceMovePacksRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, SourcePalletId)
    FIELD(int, DestinationId)
    LIST_FIELD(int, PackIds)
};

struct PackMaintenanceReinstatePacksRequest {
    PLAIN_RECORD(PackMaintenanceReinstatePacksRequest)
    FIELD(int, CoolstoreIntegrationId)
    LIST_FIELD(int, PackIds)
};

struct PalletInternalHold {
    PLAIN_RECORD(PalletInternalHold)
    FIELD(int, InternalHoldId)
    FIELD(QString, Code)
};

// Carries changes and not the resulting set, so the sender has to work out the difference: going
// from holds A and B to B and C means adding C and removing A. PalletNumber and PalletId both name
// the pallet and have to be filled from the same one.
struct SetPalletInternalHoldsRequest {
    PLAIN_RECORD(SetPalletInternalHoldsRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, PalletNumber)
    FIELD(int, PalletId)
    LIST_FIELD(wire::PalletInternalHold, InternalHoldsToAdd)
    LIST_FIELD(wire::PalletInternalHold, InternalHoldsToRemove)
};
}
