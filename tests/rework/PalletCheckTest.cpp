#include "rework/pallet/PalletCheck.h"
#include "core/errors/CustomException.h"
#include "core/records/IsoDate.h"
#include "rework/BOReWork.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
using Header = PalletCheck::Header;

Header goodHeader()
{
    return {.PalletNumber = "P1",
        .SiteCode = "HARB",
        .Packs = 3,
        .QuantityFruitOnPallet = 99,
        .FruitPerPack = 33,
        .MaxPacksPerPallet = 20,
        .PalletStatus = "InStore",
        .Variety = "V",
        .GrowingMethod = "C",
        .FruitSize = "30",
        .FruitClass = "1",
        .Material = "M1",
        .PackType = "ABCD1XY",
        .Brand = "B",
        .LabellingIndicator = "L",
        .IsClearedAndNotAwaitingNIRClearance = true,
        .MaterialGroupCode = "Kiwi"};
}

Told refusalOf(const std::function<void()> &check)
{
    try {
        check();
    } catch (const CustomException &refusal) {
        return {refusal.title(), refusal.message()};
    }
    return {};
}

QString weekDate(int daysFromToday)
{
    return IsoDate(DateTime::today().addDays(daysFromToday)).ToString();
}
}

TEST(PalletCheck, EachRuleRefusesWhatBreaksItAndNothingElse)
{
    using Check = const PalletCheck &;
    const Refusal words = "{pallet}: {found}/{wanted}";
    const auto material = [](Check check) { check.sameMaterial(goodHeader(), "Title"); };
    const struct {
        std::function<void(Header &)> change;
        std::function<void(Check)> rule;
        QString says;
    } cases[] = {
        {[](Header &h) { h.IsOwnedByTarsel = true, h.PreloadStatus = "P"; },
            [](Check c) { c.mayBeReworked(PalletCheck::Short); }, "Pallet is owned by Tarsel."},
        {[](Header &h) { h.PreloadStatus = " "; }, [](Check c) { c.mayBeReworked(PalletCheck::Long); },
            "Pallet is preloaded or loaded out - You cannot perform this function with this pallet"},
        {[](Header &h) { h.IsClearedAndNotAwaitingNIRClearance = false; }, [](Check c) { c.cleared(); },
            "Pallet, likely NIR, has a grower line awaiting clearance."},
        {[](Header &h) { h.PalletStatus = "In Store"; }, [](Check c) { c.inStore(); },
            "Pallet is not instore - You cannot perform this function with this pallet"},
        {[](Header &h) { h.LoadoutType = "T"; }, [&](Check c) { c.notOnLoadout(words); }, "P1: T/"},
        {[](Header &h) { h.MaterialGroupCode = "Avo"; }, [&](Check c) { c.materialGroup("kiwi", words); },
            "P1: AVO/KIWI"},
        {[](Header &h) { h.SiteCode = "harb"; }, [&](Check c) { c.site("HARB", words); }, "P1: harb/HARB"},
        {[](Header &h) { h.SiteCode = "harb"; }, [&](Check c) { c.site("HARB", words, Qt::CaseInsensitive); }, {}},
        {[](Header &h) { h.Packs = h.QuantityFruitOnPallet = 0; }, [&](Check c) { c.notEmpty(words); }, "P1: /"},
        {[](Header &h) { h.Packs = 0; }, [&](Check c) { c.notEmpty(words); }, {}},
        {[](Header &h) { h.QuantityFruitOnPallet = 0; }, [&](Check c) { c.hasFruit(words); }, "P1: /"},
        {[](Header &h) { h.Packs = 20; }, [&](Check c) { c.notFull(words); }, "P1: /"},
        {[](Header &h) { h.Packs = 21; }, [&](Check c) { c.notFull(words); }, {}},
        {[](Header &h) { h.FruitPerPack = 0; }, [](Check c) { c.hasFruitPerPack(); },
            "Pallet P1 has no Fruit Per Pack, so its fruit cannot be counted."},
        {[](Header &h) { h.OkUntilDate = weekDate(1); }, [&](Check c) { c.notInDate("in date"); }, "in date"},
        {[](Header &h) { h.OkUntilDate = weekDate(0); }, [&](Check c) { c.notInDate("in date"); }, {}},
        {[](Header &h) { h.OkUntilDate = "soon"; }, [&](Check c) { c.notInDate("in date"); },
            "The Ok Until date \"soon\" of pallet P1 cannot be read."},
        {[](Header &h) { h.MarketHolds = "KR,JP"; },
            [&](Check c) {
                c.noMarketHold({"", "JP"}, words);
            },
            "P1: KR,JP/JP"},
        {[](Header &h) { h.MarketHolds = "KR,JP"; }, [&](Check c) { c.noMarketHold({""}, words); }, {}},
        {[](Header &h) { h.OrderNumber = h.PreAllocatedOrderNumber = "7", h.PreAllocatedStatus = "PA"; },
            [&](Check c) { c.notPreAllocatedElsewhere("8", words); }, "P1: 7/8"},
        {[](Header &h) { h.OrderNumber = "7"; }, [&](Check c) { c.notPreAllocatedElsewhere("8", words); }, {}},
        {[](Header &h) { h.OrderNumber = "7"; }, [&](Check c) { c.notAllocatedElsewhere("8", words); }, "P1: 7/8"},
        {[](Header &h) { h.OrderNumber = "7", h.PreAllocatedOrderNumber = "8"; },
            [&](Check c) { c.notAllocatedElsewhere("8", words); }, {}},
        {[](Header &h) { h.Brand = h.Variety = "X"; }, material, "Brand does not match."},
        {[](Header &h) { h.Variety = h.FruitClass = "X"; }, material, "Variety does not match."},
        {[](Header &h) { h.FruitClass = h.GrowingMethod = "X"; }, material, "FruitClass does not match."},
        {[](Header &h) { h.GrowingMethod = h.FruitSize = "X"; }, material, "Growing Method does not match."},
        {[](Header &h) { h.FruitSize = h.PackType = "XXXX"; }, material, "Fruit Size does not match."},
        {[](Header &h) { h.PackType = h.LabellingIndicator = "ABCE"; }, material, "Pack Style does not match."},
        {[](Header &h) { h.LabellingIndicator = "l"; }, material, "Labelling Indicator does not match."},
        {[](Header &h) { h.PackType = "ZZCDQQQQ"; }, material, {}},
        {[](Header &h) { h.PackType = "AB"; }, material, "The Pack Type \"AB\" of pallet P1 names no Pack Style."},
    };
    for (const auto &[change, rule, says] : cases) {
        Header header = goodHeader();
        EXPECT_EQ(refusalOf([&] { rule(PalletCheck(header, "Title")); }), Told()) << says.toStdString();
        change(header);
        EXPECT_EQ(
            refusalOf([&] { rule(PalletCheck(header, "Title")); }), says.isEmpty() ? Told() : (Told{"Title", says}));
    }
}

TEST(PalletCheck, APalletIsOutOfDateFromTheFirstMomentOfItsDay)
{
    Header header = goodHeader();
    header.OkUntilDate = weekDate(1);
    EXPECT_NO_THROW(PalletCheck(header, {}).notOutOfDate("late"));
    header.OkUntilDate = weekDate(0);
    EXPECT_THROW(PalletCheck(header, {}).notOutOfDate("late"), CustomException);
}

TEST(PalletCheck, AnEnquiredPalletIsRefusedForItsFirstFault)
{
    wire::EnquiryModel pallet{.OwnedByTZ = "True", .LoadedStatus = "LO"};
    pallet.Lines = {{.IsClearedAndNotAwaitingNIRClearance = true}};
    const auto says = [&] { return refusalOf([&] { checkEnquiredPallet(pallet, {"gone", "Title"}); }).message; };
    EXPECT_EQ(says(), "Pallet is owned by Tarsel.");
    pallet.OwnedByTZ = {};
    EXPECT_TRUE(says().contains("awaiting clearance"));
    pallet.Lines = {wire::GrowerLine()};
    EXPECT_EQ(says(), "gone");
    pallet.LoadedStatus = "PL";
    EXPECT_TRUE(says().contains("not instore"));
    pallet.InstoreFruit = 1;
    EXPECT_EQ(says(), QString());
}

TEST(ReworkPallet, PacksAreTiedToLinesAndPoorAnswersAreRefusedInWords)
{
    EXPECT_EQ(refusalOf([] { ReworkPallet::of({}); }), (Told{"Invalid scan", "Pallet has no Header"}));
    EXPECT_EQ(refusalOf([] { ReworkPallet::of(wire::PalletdataModel()); }).message, "Pallet has no Header");

    ReworkPallet pallet = ReworkPallet::of(wire::PalletdataModel{{goodHeader()},
        {{.GrowerLineTransactionID = "7", .Packrun = "a", .Packs = 2, .Fruit = 3},
            {.GrowerLineTransactionID = "seven", .Packrun = "b", .Fruit = 9}}});
    pallet.setPacks({{.PackNumber = "1", .Packrun = "a", .PackStatus = "D"}, {.PackNumber = "2", .Packrun = "c"}});
    EXPECT_EQ(std::tuple(pallet.packs[0].GrowerLineId, pallet.packs[0].IsDeleted), std::tuple(7, true));
    EXPECT_EQ(pallet.packs[1].GrowerLineId, 0);
    EXPECT_TRUE(pallet.lineRows()[1].IsDonorLine);
    EXPECT_EQ(refusalOf([&] { PalletCheck(pallet.header, {}).hasLineIds(pallet.lines); }).message,
        "Grower line b of pallet P1 has no valid id.");

    const GrowerPacksModel left = *pallet.less({{"P1", 7, 0, 5}, {"P2", 7, 1, 0}}).line(7);
    EXPECT_EQ(std::tuple(left.PackCount, left.FruitCount), std::tuple(1, 31));
}

TEST(ReworkPallet, ItsMaterialIsOneLine)
{
    EXPECT_EQ(BOReWork::GetPalletMaterialDescription(goodHeader()), "M1 B V1C 30 ABCD1XY L");
    EXPECT_EQ(BOReWork::GetPalletMaterialDescription(Header()), "     ");
    EXPECT_EQ(BOReWork::GetPalletMaterialDescription({}), "N/A");
}
