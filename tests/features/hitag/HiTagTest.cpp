#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "features/hitag/HiTagScan.h"
#include "features/hitag/HiTagViewModel.h"
#include "support/EachFault.h"

#include <QJsonObject>
#include <QQuickItem>

namespace
{
constexpr auto changePath = "/api/v4/HiTag";
constexpr auto lookUpPath = "/api/v4/HiTag/getPalletOrHiTagData";

Told done(const QString &verb)
{
    return {"Save Pallet/HiTag", "HiTag successfully " + verb + " Pallet"};
}

struct HiTags : ScreenTest<HiTagViewModel> {
    HiTags() { open(PermissionTypeEnum::HiTag); }

    /// The pallet, its tag, the tag and its pallet, as the page shows them.
    QString shown()
    {
        QStringList texts;
        for (const char *name : {"txtPallet", "txtPalletHiTag", "txtHiTag", "txtHiTagPallet"})
            texts << item(name)->property("text").toString();
        return texts.join('|');
    }
    QString tagOn(const QString &pallet) { return device.packhouse.data()->pallet(pallet)->tag; }
    QList<QJsonValue> changes() { return device.packhouse.data()->booked(changePath); }
    Told save()
    {
        tap("btnSave");
        tap(" Save ");
        return alert();
    }
};
}

TEST(HiTagScans, AreToldApartByLengthAndBeginning)
{
    const QString neither = "The scanned barcode is not a Pallet nor a HiTag.";
    const QList<std::pair<QString, QString>> cases{
        {"29000001", "pallet 29000001"},
        {"00942123456729000001", "pallet 29000001"},
        {"MG00000005", "pallet MG00000005"},
        {"2900001", "tag 0002900001"},
        {"0900001", "tag 0000900001"},
        {"0002900001", "tag 0002900001"},
        {"X1234567890122900001", "tag 0002900001"},
        {"29000001000001", "pack 29000001000001"},
        {"00000000000000000A29000001000001", "pack 00000000000000000A29000001000001"},
        {"0029000001", "The HiTag 29000001 is not valid. Must be 7 digits."},
        {"0000900001", "The HiTag 900001 is not valid. Must be 7 digits."},
        {"X1234567890120900001", "The HiTag 900001 is not valid. Must be 7 digits."},
        {"00029000A1", "The HiTag 00029000A1 is not a number."},
        {"09000001", neither},
        {"01942123456729000001", neither},
        {"290000011", neither},
    };
    for (const auto &[text, expected] : cases) {
        QString outcome;
        try {
            const HiTagScan scan = HiTagScan::read(text);
            outcome = QStringList{"pallet ", "tag ", "pack "}[scan.kind] + scan.number;
        } catch (const Exception &) {
            outcome = errorMessage(std::current_exception());
        }
        EXPECT_EQ(outcome, expected) << text.toStdString();
    }
}

TEST_F(HiTags, ConnectMoveReplaceAndDisconnect)
{
    struct Change {
        QStringList scans;
        QString note, verb;
        /// hiTag, hiTagsPalletNo, destPalletNo and destPalletNosHiTag; "-" for one that is left out.
        QString sent;
        /// The last digit of the tag on each of the four pallets afterwards.
        QString books;
    };
    const QList<Change> day{
        {{"29000001", "2900001"}, "HiTag 0002900001 will be CONNECTED to the Pallet/Bin 29000001.", "Connected to",
            "0002900001|-|29000001|-", "1||3|4"},
        {{"0002900003", "00942123456729000002"},
            "HiTag 0002900003 will be MOVED from Pallet/Bin 29000003 to the new Pallet 29000002.", "Moved to",
            "0002900003|29000003|29000002|-", "1|3||4"},
        {{"29000004", "2900002"}, "HiTag 0002900002 will REPLACE the existing HiTag on the Pallet/Bin 29000004.",
            "Replaced tag on ", "0002900002|-|29000004|0002900004", "1|3||2"},
        {{"2900001"}, "HiTag 0002900001 will be DISCONNECTED from the Pallet/Bin 29000001.", "Disconnected from",
            "||29000001|0002900001", "|3||2"},
        {{"29000004"}, "HiTag 0002900002 will be DISCONNECTED from the Pallet/Bin 29000004.", "Disconnected from",
            "||29000004|0002900002", "|3||"},
    };
    for (const Change &change : day) {
        SCOPED_TRACE(change.note.toStdString());
        for (const QString &text : change.scans)
            scan(text);
        if (change.verb == "Moved to")
            picture("HiTag");
        tapTwice("btnSave");
        EXPECT_TRUE(shows(change.note));
        if (change.verb == "Moved to")
            picture("HiTag-confirm");
        tapTwice(" Save ");
        EXPECT_EQ(alert(), done(change.verb));
        EXPECT_EQ(shown(), QString("|||"));

        const QJsonValue body = changes().last();
        QStringList sent, books;
        for (const char *name : {"hiTag", "hiTagsPalletNo", "destPalletNo", "destPalletNosHiTag"})
            sent << body[name].toString("-");
        for (const char *pallet : {"29000001", "29000002", "29000003", "29000004"})
            books << tagOn(pallet).right(1);
        EXPECT_EQ(sent.join('|'), change.sent);
        EXPECT_EQ(books.join('|'), change.books);
        EXPECT_EQ(body["userName"], "anna");
        EXPECT_EQ(body["coolstoreIntegrationId"], 1);
    }
    EXPECT_EQ(device.packhouse.requests(changePath).size(), day.size());
}

TEST_F(HiTags, SaveSaysWhatIsMissing)
{
    const QList<std::pair<QStringList, QString>> cases{
        {{}, "Please scan at least a Pallet and a HiTag before Save."},
        {{"2900001"}, "Do not know what to do with the HiTag 0002900001\nA Pallet is required before Save."},
        {{"29000001"}, "Do not know what to do with the Pallet/Bin 29000001\nA HiTag is required before Save."},
        {{"29000003", "2900004"}, "Operation not supported."},
    };
    for (const auto &[scans, why] : cases) {
        for (const QString &text : scans)
            scan(text);
        tap("btnSave");
        EXPECT_EQ(alert(), (Told{"Invalid data", why}));
        tap("btnReset");
    }
    EXPECT_TRUE(device.packhouse.requests(changePath).isEmpty());
}

TEST_F(HiTags, SaveTakesTheNumberThatStillStandsInTheEntry)
{
    scan("29000004");
    type("txtItem", "9999999");
    tap("btnSave");
    EXPECT_EQ(alert().title, "Error");
    EXPECT_FALSE(vm->getIsConfirming()) << "it would disconnect the tag that is to be replaced";
    type("txtItem", "2900002");
    scan("29000004"); // again, beside the typed tag
    tap("btnSave");
    EXPECT_TRUE(shows("HiTag 0002900002 will REPLACE the existing HiTag on the Pallet/Bin 29000004."));
}

TEST_F(HiTags, TypingMisreadsAndScansUnderAnAlertLoseNoSlot)
{
    enter("txtItem", " mg00000005 ");
    EXPECT_EQ(vm->getItemScan(), QString(""));
    scan("290");
    scan("2900003");
    EXPECT_EQ(alert(), (Told{"Invalid scan", "The scanned barcode is not a Pallet nor a HiTag."}));
    EXPECT_EQ(shown(), QString("MG00000005||0002900003|29000003"));

    enter("txtItem", "99999999");
    EXPECT_EQ(alert(), (Told{"Error", "99999999 is neither a pallet nor a HiTag."}));
    EXPECT_EQ(vm->getItemScan(), QString("99999999"));
    scan("99999999000001");
    EXPECT_EQ(alert(), (Told{"Not found", "No pallet found for pack number 99999999000001."}));
    EXPECT_EQ(shown(), QString("MG00000005||0002900003|29000003"));
    EXPECT_EQ(recorded().size(), 2);
}

TEST_F(HiTags, TheLabelOfAMissedPalletIsNamedBeforeItsTagGoesToTheOneBefore)
{
    scanAll({"29000001", "290002"});
    alert();
    scan("2900001");
    tap("btnSave");
    EXPECT_TRUE(shows("HiTag 0002900001 will be CONNECTED to the Pallet/Bin 29000001.\n\n290002 was not used."));
    picture("HiTag-missed");
    back();
    scan("29000002");
    tap("btnSave");
    EXPECT_TRUE(shows("HiTag 0002900001 will be CONNECTED to the Pallet/Bin 29000002."));
    back();
}

TEST_F(HiTags, APacksPalletDoesNotInheritTheTagOfThePalletBefore)
{
    scan("29000003");
    scan("29000001000002");
    EXPECT_EQ(shown(), QString("29000001|||"));
    scan("2900001");
    EXPECT_EQ(save(), done("Connected to"));
    EXPECT_EQ(tagOn("29000003"), QString("0002900003"));
}

TEST_F(HiTags, WhatIsSentIsWhatThePopupShows)
{
    scan("29000001");
    scan("2900001");
    tap("btnSave");
    back();
    tap("btnSave");
    tap(" Cancel ");
    EXPECT_EQ(shown(), QString("29000001||0002900001|"));

    tap("btnSave");
    scan("29000002");
    tap(" Save ");
    EXPECT_EQ(alert(), done("Connected to"));
    EXPECT_EQ(tagOn("29000001"), QString("0002900001"));
    EXPECT_EQ(shown(), QString("29000002|||")) << "the scan has waited, and begins the next change";
}

TEST_F(HiTags, ARefusalKeepsTheSlotsAlsoWithoutWords)
{
    scan("29000001");
    scan("2900001");
    device.packhouse.order(changePath, Fault::answer(200, R"({"result":false,"errorMessage":""})"));
    EXPECT_EQ(save(), (Told{"Save Pallet/HiTag association", "The server did not confirm this."}));
    device.packhouse.data()->pallet("29000002")->tag = "0002900001";
    EXPECT_EQ(save().message, QString("HiTag 0002900001 is on the pallet 29000002."));
    EXPECT_EQ(shown(), QString("29000001||0002900001|"));
}

TEST_F(HiTags, TheHeaderOpensWithWhatIsRememberedAndWithNothingElse)
{
    choose("cboSite", "Hillside Packhouse");
    back();
    open(PermissionTypeEnum::HiTag);
    EXPECT_EQ(vm->getHeader()->siteCode(), QString("HILL"));

    back();
    Settings::setStickyCoolstoreIntegrationId(0);
    open(PermissionTypeEnum::HiTag);
    scan("29000001");
    EXPECT_EQ(alert(), (Told{"Invalid Material Group", "Please select a valid MaterialGroup before continue."}));
    EXPECT_TRUE(device.packhouse.requests(lookUpPath).isEmpty());
}

TEST_F(HiTags, AnotherMaterialGroupBeginsAfresh)
{
    scan("29000003");
    choose("cboMaterialGroup", vm->getHeader()->getMaterialGroups().rows().last().MaterialGroupDescription);
    EXPECT_EQ(shown(), QString("|||"));
}

TEST_F(HiTags, OnlyDonorRepackGetsAWayBackInTheMenu)
{
    back();
    open("HiTagView", {{"callerPage", "PalletValidation"}});
    EXPECT_FALSE(shows("btnMenu"));
    back();
    open("HiTagView", {{"callerPage", "DonorRepack"}});
    tap("btnMenu");
    tap("Donor Repack");
    waitUntil([] { return !Navigator::instance().isOpen("HiTagView"); });
}

TEST_F(HiTags, ThePageMayCloseUnderItsPopup)
{
    scan("29000003");
    tap("btnSave");
    Navigator::instance().pop();
    waitUntil([this] { return !vm; }, "the end of the view model");
    EXPECT_TRUE(changes().isEmpty());
}

namespace
{
struct FaultyHiTags : HiTags {
    void job()
    {
        scan("29000001000001");
        scan("2900003");
        save();
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(told.isEmpty());
        EXPECT_FALSE(told.contains(done("Moved to")));
        if (mishap.path == changePath) {
            EXPECT_EQ(shown(), QString("29000001||0002900003|29000003"));
            EXPECT_EQ(save().message,
                mishap.wasStored ? "Pallet 29000001 has the HiTag 0002900003." : done("Moved to").message);
        } else {
            job();
        }
        EXPECT_EQ(tagOn("29000001"), QString("0002900003"));
        EXPECT_EQ(changes().size(), 1);
    }
};
}

TEST(HiTagFaults, AMoveIsBookedOnceAndNeverShownAsDoneBeforeThat)
{
    withEachFault<FaultyHiTags>();
}
