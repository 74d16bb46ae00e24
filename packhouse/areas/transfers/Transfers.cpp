/*
 * Answers the requests that create, fill, save, commit, show, receive and print transfers of
 * pallets between sites. A transfer keeps its header and state in the TransferBook, while its
 * pallets are listed in the Load of the same number, so both must exist together. The state goes
 * from open to committed to received, and the pallets' loading state follows: preloaded, gone,
 * then not loaded at the destination. The small lookup functions refuse a request that names a
 * wrong transfer or comes in the wrong state, so handlers go on with a valid reference.
 */
#include "packhouse/areas/transfers/Transfers.h"

#include "packhouse/areas/printing/Printing.h"

#include <QJsonArray>
#include <QJsonDocument>

using namespace practice;

Transfer &practice::addTransfer(SampleData &data, Transfer transfer, const QStringList &pallets)
{
    // An id that the caller filled in is overwritten here.
    transfer.id = data.newId();
    data.loads.push_back({.number = transfer.number, .pallets = pallets});
    // The load state has to match the transfer: pallets on an open one still stand at the sender,
    // those on a committed one have left.
    for (const QString &number : pallets)
        data.pallet(number)->loading = transfer.state == Transfer::Open ? Pallet::Preloaded : Pallet::Gone;
    // The transfer is moved from last, after its number and state have been read. Adding at the
    // end of a deque leaves references to the earlier transfers valid, so callers may hold on to
    // the one returned.
    return data.own<TransferBook>().transfers.emplace_back(std::move(transfer));
}

static Transfer &transferNumbered(SampleData &data, const QString &number, int materialGroup)
{
    Transfer &transfer = need(data.own<TransferBook>().transfer(number), "Transfer " + number + " does not exist");
    // A number of the right transfer is not enough: the caller must also work in its material
    // group.
    if (transfer.materialGroup != materialGroup)
        refuse("Transfer " + number + " is one of another material group");
    return transfer;
}

static Transfer &transferNamedIn(const QJsonValue &asked, SampleData &data)
{
    // A missing group reads as 0, so such a request is refused for a transfer that has the default
    // group 1.
    return transferNumbered(data, asked["transferNumber"].toString(), asked["coolstoreIntegrationId"].toInt());
}

static Transfer &transferWithId(int id, SampleData &data)
{
    return need(findIn(data.own<TransferBook>().transfers, &Transfer::id, id), "The transfer does not exist");
}

static Transfer &stillOpen(Transfer &transfer)
{
    // A received transfer is refused with the same words, since it too has been committed. The
    // reference is handed back so that the check can be wrapped around a lookup.
    if (transfer.state != Transfer::Open)
        refuse("Transfer " + transfer.number + " is committed");
    return transfer;
}

static Json transferAccepted(const char *flag, const QString &number)
{
    // Callers choose the name of the success flag because the endpoints differ in it.
    return Json::object({{flag, true}, {"errorMessage", ""}, {"transferNumber", number}});
}

static void takeDestinationAndDate(Transfer &transfer, const QJsonValue &asked, SampleData &data)
{
    transfer.to = asked["siteTo"].toString();
    // The first ten characters are the day of an ISO timestamp, and the time after them is
    // dropped.
    transfer.date = QDate::fromString(asked["transferDate"].toString().left(10), Qt::ISODate);
    // An external destination need not be among the known sites, but even then it must differ from
    // the sender.
    if (transfer.to == transfer.from || (!asked["isExternal"].toBool() && !idOf(data.sites, transfer.to)))
        refuse("Nothing can be sent from " + transfer.from + " to " + transfer.to);
}

/// Answers with the number that follows the site's code.
static Reply createTransfer(const Request &request, SampleData &data)
{
    const QJsonValue asked = request.json();
    const QString from = need(findIn(data.sites, &Site::code, asked["siteFrom"].toString()), "Unknown site").code;
    QString own = asked["transferNumber"].toString();
    // Without a number from the client the counter supplies one, skipping those that a load of
    // this site already has. It starts at 2710, so the first try is 2711, for instance HARB2711.
    if (own.isEmpty()) {
        do
            own = QString::number(++data.own<TransferBook>().lastNumber);
        while (data.load(from + own));
    }
    // Clients may send the number with or without the site's code: "HARB2711" and "2711" both end
    // up as "2711".
    if (own.startsWith(from))
        own = own.mid(from.size());
    if (own.size() != 4)
        refuse("A transfer's number has four characters");
    // Loads are searched, not just transfers, because a transfer finds its pallets through the
    // load of its number and must not share it with another.
    if (data.load(from + own))
        refuse("Transfer " + from + own + " exists already");
    // It starts open and without pallets, and its destination is filled in below from the same
    // request.
    Transfer &transfer = addTransfer(data, {from + own, from, {}});
    transfer.materialGroup = asked["coolstoreIntegrationId"].toInt();
    takeDestinationAndDate(transfer, asked, data);
    return transferAccepted("createPalletTransferResult", own);
}
static const Booking transferCreate("POST", "/api/v4/PalletTransfer/create", createTransfer);

namespace
{
/// What both the preload and the details say of a pallet.
struct TransferRow {
    TransferRow(const Pallet &pallet, const SampleData &data)
    {
        // Pads to six hexadecimal digits, so 0 becomes "#000000".
        const auto colour = [](int rgb) { return QString("#%1").arg(rgb, 6, 16, QChar('0')); };
        // Sizes run through seven grey shades by their position in the list, and the eighth size
        // starts again at 1. Position 2 gives shade 3, ground #606060 with white ink, and position
        // 3 gives shade 4, ground #808080 with black ink. A size not in the list has position -1,
        // hence shade 0: white on black.
        const int shade = int(data.fruitSizes.indexOf(pallet.material.fruitSize)) % 7 + 1;
        sizeInk = colour(shade < 4 ? 0xFFFFFF : 0);
        sizeGround = colour(0x202020 * shade);
        // The pallet's variety must be in data.varieties, as the result of the search is used
        // directly.
        varietyInk = colour(findIn(data.varieties, &Variety::code, pallet.material.variety)->colour);
        warning = pallet.holds.isEmpty() ? "" : "Pallet " + pallet.number + " is on hold.";
    }

    QString sizeInk, sizeGround, varietyInk, warning;
};
}

/// A pallet with a warning is booked at once: the override finds it on the load.
static Reply preloadOnTransfer(const Request &request, SampleData &data)
{
    const QJsonValue asked = request.json();
    const Transfer &transfer = stillOpen(transferNamedIn(asked, data));
    const QString number = asked["palletNumber"].toString();
    const bool removes = asked["bRemove"].toBool();
    // addTransfer() made a load with this number, so the search finds one.
    Load &load = *data.load(transfer.number);
    Pallet &pallet = removes ? takeOffLoad(data, load, number) : putOnLoad(data, load, number, transfer.from);
    pallet.loading = removes ? Pallet::NotLoaded : Pallet::Preloaded;

    const TransferRow row(pallet, data);
    // The warning becomes a question only when a pallet is added without the override. The pallet
    // is on the load either way, and a client that declines has to send a removal.
    const bool warns = !row.warning.isEmpty() && !removes && !asked["bOverride"].toBool();
    // The eleven values are told apart by position alone, so an empty one must keep its place
    // between the bars and the order must not change.
    const QStringList values{number, pallet.storingCharacteristic, pallet.material.packCategory(),
        pallet.material.fruitSize, row.sizeInk, row.sizeGround, pallet.material.variety,
        row.warning.isEmpty() ? "False" : "True", row.warning, row.varietyInk, QString::number(pallet.wholePacks())};
    return Json::object({{"preloadPalletToTransferResult", true},
        {"errorMessage", warns ? row.warning + " Do you wish to continue?" : ""}, {"szValues", values.join('|')}});
}
static const Booking transferPreload("POST", "/api/v4/PalletTransfer/preload", preloadOnTransfer);

static Transfer &storeTransferHeader(const QJsonValue &asked, SampleData &data)
{
    // Save and commit both come through here, so neither can alter a transfer that has left. The
    // body replaces the former header as a whole: a field left out of this request is gone, not
    // kept.
    Transfer &transfer = stillOpen(transferNamedIn(asked, data));
    takeDestinationAndDate(transfer, asked, data);
    transfer.header = asked.toObject();
    return transfer;
}

static const Booking transferSave("POST", "/api/v4/PalletTransfer/save", [](const Request &request, SampleData &data) {
    return transferAccepted("commitTransferResult", storeTransferHeader(request.json(), data).number);
});

static Reply commitTransfer(const Request &request, SampleData &data)
{
    Transfer &transfer = storeTransferHeader(request.json(), data);
    const QStringList &pallets = data.load(transfer.number)->pallets;
    // The client states how many pallets it believes are on the transfer, and a different count is
    // refused. With four on the load, a palletCount of 3 or a missing one, which reads as 0, does
    // not commit it.
    if (pallets.isEmpty() || request.json()["palletCount"].toInt() != pallets.size())
        refuse(QString("The transfer has %1 pallet(s)").arg(pallets.size()));
    for (const QString &number : pallets)
        data.pallet(number)->loading = Pallet::Gone;
    // From here on stillOpen() refuses further preloads, saves, commits and checklist changes.
    transfer.state = Transfer::Committed;
    return transferAccepted("commitTransferResult", transfer.number);
}
static const Booking transferCommit("POST", "/api/v4/PalletTransfer/commit", commitTransfer);

static Json headerOfTransfer(const Transfer &transfer, bool withReceiptNumber, SampleData &data)
{
    const QJsonObject &header = transfer.header;
    // The strokes are stored as a JSON array and leave as the Base64 text of that array. A
    // signature that was not given becomes empty text, not the encoding of an empty array.
    const auto signature = [&](const QString &key) {
        const QJsonArray strokes = header[key].toArray();
        return strokes.isEmpty() ? QString() : QString::fromLatin1(QJsonDocument(strokes).toJson().toBase64());
    };
    // The temperature arrives as text but leaves as a bare number, so "0.5" becomes 0.5 and
    // missing or unreadable text 0. The committed flag stays true after receipt, because it asks
    // only whether the transfer is no longer open.
    return Json::object({
        {"fromCoolstoreCode", transfer.from},
        {"fromSupplierCode", findIn(data.sites, &Site::code, transfer.from)->supplier},
        {"toCoolstoreCode", transfer.to},
        {"receiptDate", transfer.date.toString("d/MM/yyyy") + " 12:00:00 am"},
        {"truckCode", header["truckCompany"].toString()},
        {"truckNumber", header["truckNumber"].toString()},
        {"temperature", Json::raw(QByteArray::number(header["temperature"].toString().toDouble()))},
        {"note", header["notes"].toString()},
        {"receiptNumber", withReceiptNumber ? transfer.receiptNumber() : QString()},
        {"materialGroupID", transfer.materialGroup},
        {"transferID", transfer.id},
        {"transferNumber", transfer.number},
        {"committed", transfer.state != Transfer::Open},
        {"signatureDriver", signature("signatureDriver")},
        {"signaturePIPS", signature("signaturePIPS")},
        {"signaturePreparedBy", signature("signaturePrepared")},
        {"hasChecklist", transfer.checklist.isSaved()},
    });
}

static Json palletOfTransfer(const Pallet &pallet, SampleData &data)
{
    // Built from the same row as the preload answer, so colours and warning agree in both.
    const TransferRow row(pallet, data);
    return Json::object({{"palletNumber", pallet.number}, {"storeChar", pallet.storingCharacteristic},
        {"packCategoryCode", pallet.material.packCategory()}, {"size", pallet.material.fruitSize},
        {"fruitSizeForeColor", row.sizeInk}, {"fruitSizeBackColor", row.sizeGround},
        {"variety", pallet.material.variety}, {"varietyForeColor", row.varietyInk}, {"warning", row.warning},
        {"numberOfPacks", pallet.wholePacks()}, {"palletID", pallet.id}});
}

static Reply transferDetails(const Request &request, SampleData &data)
{
    const Transfer &transfer
        = transferNumbered(data, request["transferNumber"], request["coolstoreIntegrationId"].toInt());
    // The receipt number is given out only to the destination, and only between commit and
    // receipt, when it can be used.
    const bool isToBeReceived = request["receiptData"] == "true" && request["receivingSite"] == transfer.to
        && transfer.state == Transfer::Committed;
    // The load keeps its pallets after receipt, so a received transfer still shows them.
    const Json pallets = Json::array(data.load(transfer.number)->pallets,
        [&](const QString &number) { return palletOfTransfer(*data.pallet(number), data); });
    const Json headers = Json::array(QList{headerOfTransfer(transfer, isToBeReceived, data)});
    return transferAccepted("getTransferResult", transfer.number)
        + Json::object({{"dataset", Json::object({{"transferdata", headers}, {"palletdata", pallets}})}});
}
static const Route transferGet("GET", "/api/v4/PalletTransfer/details", transferDetails);

static Reply receiveTransfer(const Request &request, SampleData &data)
{
    const QString number = request.json()["transferNumber"].toString();
    auto &transfers = data.own<TransferBook>().transfers;
    // The search goes by the number with "R" in front: HILL2702 is received as "RHILL2702".
    const auto transfer = std::ranges::find(transfers, number, &Transfer::receiptNumber);
    // An open transfer is treated as unknown, as its pallets have not left the sender.
    if (transfer == transfers.end() || transfer->state == Transfer::Open)
        refuse("Nothing is on its way under " + number);
    if (transfer->state == Transfer::Received)
        refuse("Transfer " + transfer->number + " has been received already");

    Load &load = *data.load(transfer->number);
    // The constant view keeps the loop from detaching the list. Each pallet now belongs to the
    // destination, and its former place is cleared because it named a room of the sender. It then
    // waits there, free to be loaded again.
    for (const QString &palletNumber : std::as_const(load.pallets)) {
        Pallet &pallet = *data.pallet(palletNumber);
        pallet.site = transfer->to;
        pallet.place = {};
        pallet.loading = Pallet::NotLoaded;
    }
    load.hasArrived = true;
    transfer->state = Transfer::Received;
    return transferAccepted("receiptTransferResult", number);
}
static const Booking transferReceipt("POST", "/api/v4/PalletTransfer/receipt", receiveTransfer);

static const Route transferChecklist(
    "GET", "/api/v4/PalletTransfer/getTransferChecklist", [](const Request &request, SampleData &data) {
        // Checklists are found by id and not by number, so the material group is not compared.
        return transferWithId(request["transferId"].toInt(), data).checklist.answer();
    });

static const Booking transferChecklistSave(
    "POST", "/api/v4/PalletTransfer/saveTransferChecklist", [](const Request &request, SampleData &data) {
        // Reading a checklist works in each state, but saving one ends with the commit.
        stillOpen(transferWithId(request.json()["transferIdField"].toInt(), data)).checklist.save(request.json());
        return Json::object({{"result", true}, {"errorMessage", ""}});
    });

static const Booking transferNote(
    "POST", "/api/v4/Print/PrintTransferNote", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        const Transfer &transfer = transferNamedIn(asked, data);
        // A note can be printed after receipt as well, but not while pallets may still be added or
        // removed.
        if (transfer.state == Transfer::Open)
            refuse("Transfer " + transfer.number + " is not committed");
        printOut(
            data, {"transfer note", transfer.number, asked["uncPath"].toString(), {}, asked["numberOfCopies"].toInt()});
        return Json::object({{"errorMessage", ""}, {"printResponseResult", true}});
    });
