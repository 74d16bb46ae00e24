/*
 * Tells which bin lots the growers have and grants numbers for new bin cards. The listing turns
 * the flat list of lots into a tree of growers, one maturity area each, and their lots. A grant
 * raises the issued count in the same book, so the next listing shows it as cardsPrinted. Closed
 * lots are listed as well and are refused only when cards are asked for.
 */
#include "packhouse/areas/bins/FieldBins.h"
#include "packhouse/Route.h"

using namespace practice;

static const Samples binCardSamples([](SampleData &data) {
    data.own<BinCardLots>().lots = {
        {.code = "2985", .grower = "G102", .productionAreas = "R1", .issued = 120},
        {.code = "2981", .grower = "G101"},
        {.code = "2982", .grower = "G101", .productionAreas = "B1", .issued = 40},
        {.code = "2983", .grower = "G101", .productionAreas = "B2,B3"},
        {.code = "2984", .grower = "G101", .productionAreas = "B4", .isClosed = true},
    };
});

static const Route growersWithLots(
    "GET", "/api/v4/InfieldBinCardPrinting/GetLiveGrowerBinData", [](const Request &, SampleData &data) {
        const QList<BinCardLots::Lot> &all = data.own<BinCardLots>().lots;
        QStringList growers;
        for (const BinCardLots::Lot &lot : all)
            growers << lot.grower;
        // The first mention of a grower decides the order, so the samples give G102 before G101.
        growers.removeDuplicates();

        const auto describeLot = [](const BinCardLots::Lot &lot) {
            return Json::object(
                {{"binLotCode", lot.code}, {"productionArea", lot.productionAreas}, {"cardsPrinted", lot.issued}});
        };
        const auto describeGrower = [&](const QString &code) {
            QList<BinCardLots::Lot> lots = all;
            lots.removeIf([&](const BinCardLots::Lot &lot) { return lot.grower != code; });
            // The grower is looked up without a check, so a lot may only name a grower that stands
            // in data.growers.
            const Json area
                = Json::object({{"maturityAreaCode", findIn(data.growers, &Grower::code, code)->maturityArea},
                    {"varietyCode", "HW"}, {"growingMethodCode", "CK"}, {"binLots", Json::array(lots, describeLot)}});
            return Json::object({{"growerCode", code}, {"maturityAreas", Json::array(QList{area})}});
        };
        return Json::object({{"result", true}, {"errorMessage", ""}, {"data", Json::array(growers, describeGrower)}});
    });

static const Booking grantCards(
    "POST", "/api/v4/InfieldBinCardPrinting/UpdateBinLotBinCardCount", [](const Request &request, SampleData &data) {
        const QString code = request["binLot"];
        const int cards = request["cardCount"].toInt();
        BinCardLots::Lot &lot = need(findIn(data.own<BinCardLots>().lots, &BinCardLots::Lot::code, code),
            "Bin lot " + code + " does not exist.");
        if (lot.isClosed)
            refuse("Bin lot " + code + " is closed.");
        // A lot can issue 9999 cards at most: with 120 issued, up to 9879 more are granted. Text
        // that is no number reads as 0 and is refused here too. Subtracting keeps a huge count
        // from overflowing the sum.
        if (cards < 1 || cards > 9999 - lot.issued)
            refuse("Bin lot " + code + " has no room for so many cards.");
        lot.issued += cards;
        // The answer is the number after the last one granted. When 40 are issued and 10 are asked
        // for, cards 41 to 50 are granted and 51 is returned.
        return Json::object({{"result", true}, {"errorMessage", ""}, {"data", lot.issued + 1}});
    });
