/*
 * Covers a pallet transfer from start to end as pairs of requests and responses: create it, put
 * pallets on or take them off, save or commit it, read it back, and receipt it. A checklist record
 * goes with it. TransferNumber, a text, ties these steps together. The responses pair a result
 * flag with ErrorMessage, and both have to be read, because a preload can succeed and still carry
 * a message.
 */
#pragma once

#include "core/records/Record.h"

// Pallets that a truck takes from one site to another.
namespace wire
{
struct CreatePalletTransferRequest {
    PLAIN_RECORD(CreatePalletTransferRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteFrom)
    FIELD(QString, SiteTo)
    FIELD(QString, TransferNumber)
    FIELD(DateTime, TransferDate)
    FIELD(bool, IsExternal)
};

// The preload, commit and receipt requests have a TransferNumber to fill; this answer brings one
// back.
struct CreatePalletTransferResponse {
    PLAIN_RECORD(CreatePalletTransferResponse)
    FIELD(bool, CreatePalletTransferResult)
    FIELD(QString, ErrorMessage)
    FIELD(QString, TransferNumber)
};

// Handles one pallet at a time, and BRemove turns the same message into taking the pallet off. A
// warning takes two rounds: send with BOverride false, and if the answer is a success with a
// message, ask the operator and, on a yes, send the same pallet again with BOverride true.
struct PreloadPalletToTransferRequest {
    PLAIN_RECORD(PreloadPalletToTransferRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, PalletNumber)
    FIELD(QString, TransferNumber)
    FIELD(bool, BRemove)
    FIELD(QString, SzValues)
    FIELD(bool, BOverride) ///< true once the operator has accepted the server's warning
};

// Read the flag before the message: false is a refusal, true with a message is a question, and
// true without one is done. Treating any message as a failure would turn away pallets that the
// operator may accept. Keep empty parts when splitting SzValues: "A||C" has three parts, and
// dropping the empty one would move C from third place to second.
struct PreloadPalletToTransferResponse {
    PLAIN_RECORD(PreloadPalletToTransferResponse)
    FIELD(bool, PreloadPalletToTransferResult)
    FIELD(QString, ErrorMessage) ///< with a success, a warning that needs the operator's yes
    FIELD(QString, SzValues) ///< attributes of the pallet, joined by "|"
};

/// Saves a transfer, or commits it with its signatures: a list of strokes, each a list of points, each its x and y.
struct CommitTransferRequest {
    // A signature nests three levels deep: one stroke from (10, 20) to (12, 25) is [[[10, 20],
    // [12, 25]]], and a second stroke becomes a second element of the outermost list. An empty
    // list means no strokes. The pallets themselves are not listed, only their count, since they
    // go to the server one by one in PreloadPalletToTransferRequest. Temperature is text here but
    // a Decimal in PalletTransfer_Transfer.
    PLAIN_RECORD(CommitTransferRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, SiteTo)
    FIELD(QString, SiteFrom)
    FIELD(QString, TransferNumber)
    FIELD(QString, TruckCompany)
    FIELD(QString, TruckNumber)
    FIELD(QString, Temperature)
    FIELD(QString, Notes)
    FIELD(int, PalletCount)
    FIELD(DateTime, TransferDate)
    FIELD(bool, IsExternal)
    LIST_FIELD(QList<QList<int>>, SignatureDriver)
    LIST_FIELD(QList<QList<int>>, SignaturePrepared)
    LIST_FIELD(QList<QList<int>>, SignaturePIPS)
    LIST_FIELD(QList<QList<int>>, SignatureZOZConfirmation)
};

struct CommitTransferResponse {
    PLAIN_RECORD(CommitTransferResponse)
    FIELD(bool, CommitTransferResult)
    FIELD(QString, ErrorMessage)
    FIELD(QString, TransferNumber)
};

// Signatures come back as text and not as the stroke lists of CommitTransferRequest, so they
// cannot be copied straight into a new commit. The names differ as well: SignaturePreparedBy here,
// SignaturePrepared there, and SignatureZOZConfirmation has no counterpart. ReceiptDate is text,
// so parse it with an explicit format; "03/04" is 3 April.
struct PalletTransfer_Transfer {
    RECORD(PalletTransfer_Transfer)
    FIELD(QString, FromCoolstoreCode)
    FIELD(QString, FromCoolstoreDescription)
    FIELD(QString, ReceiptDate) ///< day before month
    FIELD(QString, Reference)
    FIELD(QString, TruckCode)
    FIELD(QString, TruckNumber)
    FIELD(QString, TruckCompanyDescription)
    FIELD(QString, Note)
    FIELD(QString, ReceiptNumber)
    FIELD(QString, ContactNumber)
    FIELD(QString, FromSupplierCode)
    FIELD(QString, ToSupplierCode)
    FIELD(QString, FromSupplierDescription)
    FIELD(QString, ReportLogo)
    FIELD(int, MaterialGroupID)
    FIELD(QString, ToCoolstoreCode)
    FIELD(QString, ToCoolstoreDescription)
    FIELD(int, TransferID)
    FIELD(Decimal, Temperature)
    FIELD(bool, Committed)
    FIELD(QString, OrderedSizeList)
    FIELD(QString, TransferNumber)
    FIELD(QString, SignatureDriver) ///< Base64, as the other signatures
    FIELD(QString, SignaturePIPS)
    FIELD(QString, SignaturePreparedBy)
    FIELD(bool, HasChecklist)
};

// PalletID is a number and PalletNumber a text; PreloadPalletToTransferRequest names the pallet by
// the text. A size has two colours but a variety only a fore colour, so its background has to come
// from elsewhere.
struct PalletTransfer_Pallet {
    RECORD(PalletTransfer_Pallet)
    FIELD(QString, PalletNumber)
    FIELD(QString, StoreChar)
    FIELD(QString, PackCategory)
    FIELD(QString, Size)
    FIELD(QString, FruitSizeForeColor)
    FIELD(QString, FruitSizeBackColor)
    FIELD(QString, Variety)
    FIELD(QString, VarietyForeColor)
    FIELD(QString, Warning)
    FIELD(QString, Brand)
    FIELD(QString, FruitClass)
    FIELD(QString, GrowingMethod)
    FIELD(int, NumberOfPacks)
    FIELD(QString, PackCategoryDescription)
    FIELD(QString, PackCategoryCode)
    FIELD(QString, PackStyleCode)
    FIELD(QString, PackTypeCode)
    FIELD(QString, PalletBaseCode)
    FIELD(QString, StackingConfigurationCode)
    FIELD(int, PalletID)
};

/// One transfer: a single header row and its pallets.
struct PalletTransfer_details {
    // Transferdata is a list although it stands for one header, so check that it is not empty
    // before taking the first row.
    PLAIN_RECORD(PalletTransfer_details)
    LIST_FIELD(wire::PalletTransfer_Transfer, Transferdata)
    LIST_FIELD(wire::PalletTransfer_Pallet, Palletdata)
};

// Dataset is optional. Look at the result flag and test that Dataset is present before reading the
// header or the pallets.
struct GetTransferResponse {
    PLAIN_RECORD(GetTransferResponse)
    FIELD(bool, GetTransferResult)
    FIELD(QString, ErrorMessage)
    FIELD(QString, TransferNumber)
    OPTIONAL_FIELD(wire::PalletTransfer_details, Dataset)
};

// Names the transfer and no pallets, so a receipt is for the transfer as a whole; there is no
// field to receipt a part of it.
struct ReceiptTransferRequest {
    PLAIN_RECORD(ReceiptTransferRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    FIELD(QString, TransferNumber)
};

struct ReceiptTransferResponse {
    PLAIN_RECORD(ReceiptTransferResponse)
    FIELD(bool, ReceiptTransferResult)
    FIELD(QString, ErrorMessage)
    FIELD(QString, TransferNumber)
};

/// The industry checklist of a transfer. An answer not given yet is absent.
struct CoolstoreTransferChecklistModel {
    // An answer has three states: absent, true and false. Turning absent into false would record a
    // "no" that nobody gave, so keep the difference when copying to and from a page. The comments
    // are plain text, where one left empty and one never entered look the same. TransferIdField is
    // an int, as TransferID of PalletTransfer_Transfer is, and does not take the textual
    // TransferNumber.
    PLAIN_RECORD(CoolstoreTransferChecklistModel)
    FIELD(QString, UserNameField)
    FIELD(int, TransferIdField)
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
