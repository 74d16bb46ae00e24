// What a page sends as a whole, another device may have changed since the page has read it. Nobody's work is lost then,
// and nothing is committed that the operator hasn't seen. Each such page has a row or two in the table.

#include "masterdata/BOPrinter.h"
#include "packhouse/areas/containers/CustomEnvelopes.h"
#include "packhouse/areas/loading/Envelopes.h"
#include "packhouse/areas/partner/PartnerStore.h"
#include "packhouse/areas/transfers/Transfers.h"
#include "support/Insist.h"
#include "support/Rounds.h"
#include "support/SecondDevice.h"
#include "support/Signing.h"
#include "support/WholeClient.h"

#include <QJsonArray>

namespace
{
using Tile = PermissionTypeEnum;

/// The one with a window.
struct FirstDevice : WholeClient {
    explicit FirstDevice(const QString &userName = "anna")
        : WholeClient(userName)
    {
        shell.resize({1280, 800});
        Settings::setTruckingCompanyPrefix("T");
        finished(BOPrinter::GetGeneralPrinterData());
    }

    SecondDevice ben{device.packhouse};
    auto books() { return device.packhouse.data(); }
    /// Until the client has nothing against it any more.
    void tapUntil(const QString &button, const std::function<bool()> &hasWorked)
    {
        tap(button);
        picture("TwoDevices" + pageName());
        insist(
            *this, [&] { tap(button); }, hasWorked);
    }
    bool wasTold(const QString &words) const
    {
        return std::ranges::any_of(told, [&](const Told &told) { return told.message.contains(words); });
    }
};

struct SharedWork {
    const char *name;
    const char *userName;
    Tile::Value tile;
    /// The page reads the record.
    void (*open)(FirstDevice &);
    /// Ben changes it.
    void (*meanwhile)(FirstDevice &);
    /// It is changed here, too, and sent.
    void (*send)(FirstDevice &);
    /// With which it is read again.
    QString look;
    QString (*booked)(FirstDevice &);
    /// When only this device has changed it, and when both have.
    QString alone, together;
    /// What the operator has to read before it is sent, if anything.
    QString told{};
};

void PrintTo(const SharedWork &work, std::ostream *out)
{
    *out << work.name;
}

QString wordsOf(const QJsonObject &record, const QStringList &members)
{
    QStringList words;
    for (const QString &member : members)
        words << record[member].toVariant().toString();
    return words.join(' ');
}

// Custom envelopes

void openBins(FirstDevice &anna)
{
    anna.enter("txtEnvelope", "280012");
}

void scanTwoBins(FirstDevice &anna)
{
    const int id = anna.books()->own<practice::CustomEnvelopeBook>().envelope("280012")->id;
    const QJsonArray bins{"M280000011", "M280000012", "M280000002", "M280000003"};
    anna.ben.post("/api/v4/CustomEnvelope/edit",
        {{"envelopeId", id}, {"truckingCompanyId", 1}, {"truckNumber", "55"}, {"palletNumbers", bins}});
}

QString binsBooked(FirstDevice &anna)
{
    const auto data = anna.books();
    QStringList bins = data->load("280012")->pallets;
    bins.sort();
    const auto *envelope = data->own<practice::CustomEnvelopeBook>().envelope("280012");
    return envelope->header["truckNumber"].toString() + QString(envelope->isCommitted ? " left with " : " takes ")
        + bins.join(' ').remove("M2800000");
}

// Loadouts

void openLoad(FirstDevice &anna)
{
    anna.scan("401000015000300");
    anna.tap("btnNext");
    anna.alert("Yes");
}

void enterContainer(FirstDevice &anna)
{
    anna.ben.post("/api/v4/LoadPreload/setEnvelopeAndPalletsAsLoaded",
        {{"envelopeNo", "150003"}, {"siteCode", "HARB"}, {"coolstoreIntegrationID", 1},
            {"containerNumber", "QRVU1500005"}, {"tempSealNumber", "Z123456"}, {"sealAppliedBy", "BEN"}});
}

QString loadBooked(FirstDevice &anna)
{
    const auto data = anna.books();
    return wordsOf(data->own<practice::EnvelopeBook>().envelope("150003")->header,
        {"containerNumber", "tempSealNumber", "sealAppliedBy", "tareWeight"});
}

// Checklists

void openChecklist(FirstDevice &anna)
{
    anna.scan("401000015000300");
    anna.tap("imgPIPSChecklist");
}

void fillInChecklist(FirstDevice &anna)
{
    const int id = anna.books()->own<practice::EnvelopeBook>().envelope("150003")->id;
    anna.ben.post("/api/v4/LoadPreload/saveEnvelopeChecklist",
        {{"envelopeIdField", id}, {"areasCleanField", true}, {"palletCheckCommentsField", "One strap is loose"}});
}

QString checklistBooked(FirstDevice &anna)
{
    const auto data = anna.books();
    return wordsOf(data->own<practice::EnvelopeBook>().envelope("150003")->checklist.answers,
        {"areasClean", "palletCheckComments", "palletListsAttached", "pipsMaintainedBy"});
}

// Transfers

void openTransfer(FirstDevice &anna)
{
    anna.scan("401HARB2701");
}

void changeTruck(FirstDevice &anna)
{
    const QJsonObject transfer{{"transferNumber", "HARB2701"}, {"coolstoreIntegrationId", 1}};
    QJsonObject header = transfer, pallet = transfer;
    pallet["palletNumber"] = "27000001";
    anna.ben.post("/api/v4/PalletTransfer/preload", pallet);
    header["siteTo"] = "HILL";
    header["truckCompany"] = "SWIFT";
    header["truckNumber"] = "55555";
    header["temperature"] = "2.5";
    anna.ben.post("/api/v4/PalletTransfer/save", header);
}

QString transferBooked(FirstDevice &anna)
{
    const auto data = anna.books();
    const practice::Transfer &transfer = *data->own<practice::TransferBook>().transfer("HARB2701");
    return wordsOf(transfer.header, {"truckCompany", "truckNumber", "temperature", "notes"})
        + QString(transfer.state == practice::Transfer::Open ? ", open with %1" : ", left with %1")
              .arg(data->load("HARB2701")->pallets.size());
}

// Returns to the partner's coolstores

void beginReturn(FirstDevice &paul)
{
    paul.choose("rdoOptions", "Returns");
    paul.tap("NextDocketNumber");
    paul.choose("cboCoolstore", "Harbour Coolstore");
    paul.enter("txtTruckNumber", "88");
}

void continueReturn(FirstDevice &paul)
{
    paul.choose("rdoOptions", "Returns");
    paul.enter("txtDocketNumber", "32001");
}

void sendBack(FirstDevice &paul, const QString &docket, const QStringList &pallets)
{
    QJsonArray lines;
    for (const QString &pallet : pallets)
        lines << QJsonObject{{"itemNumber", pallet}, {"dateTimeScanned", "2026-05-04T15:20:00"}};
    paul.ben.post(
        "/api/v4/BrenmoLogistics/SendBrenmoReturnToCoolstoreReceipt?produceId=2&coolstoreCode=HILL&truckNumber="
        "4444&docketNumber="
            + docket,
        lines);
}

void sendReturn(FirstDevice &paul)
{
    paul.scan("32000111");
    paul.tapUntil("btnReturnSendLoad", [&] { return paul.wasTold("successfully returned"); });
}

QString returnsBooked(FirstDevice &paul)
{
    const auto data = paul.books();
    QStringList dockets;
    const auto &returns = data->own<practice::PartnerStore>().returns;
    for (const int number : returns.keys()) {
        QStringList pallets;
        for (const auto &[pallet, scanned] : returns[number].pallets)
            pallets << pallet.right(3);
        pallets.sort();
        dockets << QString("%1 to %2 with %3").arg(pallets.join(' '), returns[number].coolstore, returns[number].truck);
    }
    return dockets.join(", ");
}

const SharedWork sharedWork[]{
    {"CustomEnvelope", "anna", Tile::MultiGrowerCustomEnvelope, openBins, scanTwoBins,
        [](FirstDevice &anna) {
            anna.scan("M280000001");
            anna.tap("Save");
        },
        "/api/v4/CustomEnvelope/getHeader", binsBooked, "42280 takes 01 11 12", "55 takes 01 02 03 11 12"},
    {"CustomEnvelopeCommit", "anna", Tile::MultiGrowerCustomEnvelope, openBins, scanTwoBins,
        [](FirstDevice &anna) {
            anna.scan("M280000001");
            anna.tapUntil("Commit", [&] { return binsBooked(anna).contains("left"); });
        },
        "/api/v4/CustomEnvelope/getHeader", binsBooked, "42280 left with 01 11 12", "55 left with 01 02 03 11 12",
        "Bins: added M280000002, M280000003\n"},
    {"Loadout", "anna", Tile::LoadoutValidation, openLoad, enterContainer,
        [](FirstDevice &anna) {
            anna.enter("txtTareWeight", "2200");
            anna.tap("btnSave");
        },
        "/api/v4/LoadPreload/getEnvelopeDetail", loadBooked, "   2200", "QRVU1500005 Z123456 BEN 2200"},
    {"Checklist", "anna", Tile::Loadouts, openChecklist, fillInChecklist,
        [](FirstDevice &anna) {
            anna.tap("chkPalletListsAttachedYes");
            anna.enter("txtName", "Anna");
            anna.tapUntil("btnSave", [&] { return anna.wasTold("Saved PIPS Checklist"); });
        },
        "/api/v4/LoadPreload/getEnvelopeChecklist", checklistBooked, "false  true Anna",
        "true One strap is loose true Anna", "Areas Clean: Yes\n"},
    {"Transfer", "anna", Tile::PalletTransferOut, openTransfer, changeTruck,
        [](FirstDevice &anna) {
            anna.enter("txtNotes", "Rush");
            anna.tapUntil("btnSave", [&] { return anna.wasTold("has been saved"); });
        },
        "/api/v4/PalletTransfer/details", transferBooked, "KIRK 42117 0.5 Rush, open with 3",
        "SWIFT 55555 2.5 Rush, open with 4"},
    {"TransferTruck", "anna", Tile::PalletTransferOut, openTransfer, changeTruck,
        [](FirstDevice &anna) {
            anna.enter("txtTruckNumber", "666");
            anna.tapUntil("btnSave", [&] { return anna.wasTold("has been saved"); });
        },
        "/api/v4/PalletTransfer/details", transferBooked, "KIRK 42666 0.5 For repacking, open with 3",
        "KIRK 42666 2.5 , open with 4", "Truck No: 55555, but here 42666\nTrucking Co.: SWIFT, but here KIRK\n"},
    {"TransferCommit", "anna", Tile::PalletTransferOut, openTransfer, changeTruck,
        [](FirstDevice &anna) {
            anna.enter("txtNotes", "Rush");
            anna.tapUntil("btnCommit", [&] { return anna.wasTold("has been committed"); });
        },
        "/api/v4/PalletTransfer/details", transferBooked, "KIRK 42117 0.5 Rush, left with 3",
        "SWIFT 55555 2.5 Rush, left with 4", "Truck No: 55555, no longer 42117\n"},
    {"NewReturn", "paul", Tile::BrenmoLocationsBufferReturn, beginReturn,
        [](FirstDevice &paul) {
            sendBack(paul, "32002", {"32000112", "32000113"});
        },
        sendReturn, "/api/v4/BrenmoLogistics/GetBrenmoNextFreeValidDocketNumber", returnsBooked,
        "116 117 to HILL with 4217, 111 to HARB with 88",
        "116 117 to HILL with 4217, 112 113 to HILL with 4444, 111 to HARB with 88",
        "These pallets are on docket 32003 now."},
    {"ContinuedReturn", "paul", Tile::BrenmoLocationsBufferReturn, continueReturn,
        [](FirstDevice &paul) {
            sendBack(paul, "32001", {"32000116", "32000113"});
        },
        sendReturn, "/api/v4/BrenmoLogistics/GetBrenmoNextFreeValidDocketNumber", returnsBooked,
        "111 116 117 to HILL with 4217", "111 113 116 to HILL with 4444", "Truck Number: 4444, no longer 4217\n"},
};

struct TwoDevices : testing::TestWithParam<SharedWork> {
    const SharedWork &work = GetParam();
    RoundOf<FirstDevice> first{work.userName};

    TwoDevices()
    {
        first.tapTile(work.tile);
        work.open(first);
    }
};
}

TEST_P(TwoDevices, ThatChangeTheSameRecordLoseNothing)
{
    work.meanwhile(first);
    work.send(first);
    EXPECT_EQ(work.booked(first), work.together);
    EXPECT_EQ(first.wasTold("meanwhile"), !work.told.isEmpty());
    if (!work.told.isEmpty())
        EXPECT_TRUE(first.wasTold(work.told));
}

TEST_P(TwoDevices, SendARecordThatCannotBeReadAgainAsItStands)
{
    first.device.packhouse.order(work.look, Fault::answer(500));
    const qsizetype before = first.device.packhouse.requests(work.look).size();
    work.send(first);
    EXPECT_EQ(work.booked(first), work.alone);
    EXPECT_EQ(first.device.packhouse.requests(work.look).size(), before + 1);
    EXPECT_FALSE(first.wasTold("meanwhile"));
}

INSTANTIATE_TEST_SUITE_P(
    EachPage, TwoDevices, testing::ValuesIn(sharedWork), [](const auto &work) { return std::string(work.param.name); });
