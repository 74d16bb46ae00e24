/*
 * Handles the condition check of a grower line on a pallet: whether it is due, whether its defects
 * call for donor fruit, and the saving of its result. The first two merely answer; saveCheck
 * writes status and date to the lines, and mayBeChecked later reads that date. After a pass,
 * saveCheck also brings over the donor packs through takeDonorPack, which keeps packs and fruit
 * counts in step on both pallets.
 */
#include "packhouse/areas/quality/Quality.h"
#include "packhouse/areas/rework/Ledger.h"

namespace practice
{
namespace
{
/// So many defective fruit in a sample, and the line needs fruit from a donor.
constexpr int defectsForADonor = 10;
constexpr int daysBetweenChecks = 3;

GrowerLine &needLineOfPackrun(Pallet &pallet, const QString &packrun)
{
    return need(pallet.line(packrun), "Packrun " + packrun + " is not on pallet " + pallet.number);
}

/// What a full pallet has no room for takes the place of defective fruit of the checked line.
void takeDonorPack(SampleData &data, Pallet &donor, Pallet &pallet, const QString &checked, const QString &packNumber)
{
    // The pack goes first, as its packrun is then read from the receiving pallet to find the
    // donor's line that gives the fruit.
    movePacks(donor, pallet, {packNumber});
    GrowerLine &giver = needLineOfPackrun(donor, pallet.pack(packNumber)->packrun);
    // A line with less than a full pack left gives what it has.
    const int fruit = std::min(giver.fruit, donor.material.fruitPerPack);
    // Room is made before the fruit arrives, so the pallet doesn't go over its limit. If it has
    // room for 20 and 33 come, 13 are taken off the checked line; if all fit, the sum is below
    // zero and nothing is lost.
    loseFruit(data, *pallet.line(checked), std::max(0, pallet.fruit() + fruit - pallet.material.fruitPerPallet()));
    moveFruit(data, donor, giver, pallet, fruit);
}
}

static const Route mayBeChecked(
    "GET", "/api/v4/ConditionChecking/CheckPalletIsOkToCCK", [](const Request &request, SampleData &data) {
        const GrowerLine &line = needLineOfPackrun(needPallet(data, request["palletNumber"]), request["packRun"]);
        // The limit is inclusive: a line checked three days ago is still recent, one checked four
        // days ago is not. A line without a check has no valid date and may be checked.
        const bool isRecent = line.checked.isValid() && line.checked >= inDays(-daysBetweenChecks);
        return Json::object({{"result", !isRecent}, {"errorMessage", ""},
            {"wsResult", isRecent ? Json("This grower line was checked in the last three days,") : Json()}});
    });

static const Route needsDonor(
    "GET", "/api/v4/ConditionChecking/DoINeedADonor", [](const Request &request, SampleData &) {
        int defective = 0;
        // Expects pairs such as "A = 4,B = 7", which make 11 and so need a donor. The spaces
        // belong to the separator, and a pair without them counts as 0.
        for (const QString &pair : request["defects"].split(',', Qt::SkipEmptyParts))
            defective += pair.section(" = ", 1).toInt();
        return Json::object({{"errorMessage", ""}, {"doINeedADonor", defective >= defectsForADonor}});
    });

static const Booking saveCheck(
    "POST", "/api/v4/ConditionChecking/SendCCKDataToQM", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        const QJsonValue header = body["header"];
        const int checker = idOf(qualityCheckers(), header["qcPin"].toString());
        // The test for 0 comes first because a missing qcPinID also reads as 0 and would match an
        // unknown pin.
        if (checker == 0 || checker != header["qcPinID"].toInt())
            refuse("The QC pin is not that of this checker");

        Pallet &pallet = needPallet(data, header["palletNumber"].toString());
        const QString packrun = needLineOfPackrun(pallet, header["packrunCode"].toString()).packrun;
        // The result is the text True. A JSON boolean would read as an empty text and count as a
        // fail.
        const bool isPass = header["resultIsPass"].toString() == "True";
        for (GrowerLine &line : pallet.lines) {
            // With autoUpdateAllGrowers, the result of one packrun is written to all lines of the
            // pallet.
            if (line.packrun == packrun || body["autoUpdateAllGrowers"].toBool()) {
                line.checkStatus = isPass ? "P" : "F";
                line.checked = inDays(0);
            }
        }
        // A failed check leaves the donor untouched. What stands before the bar in an entry is the
        // pack number, and all packs come from the same donor pallet.
        if (isPass)
            for (const QString &pack : header["donorPacks"].toString().split(',', Qt::SkipEmptyParts))
                takeDonorPack(
                    data, needPallet(data, header["donorPallet"].toString()), pallet, packrun, pack.section('|', 0, 0));
        return accepted();
    });

// docs/trying-it.md tells what each is for.
static const Samples conditionSamples([](SampleData &data) {
    const Holds notForJapan{.market = {"JP"}};
    const Holds notForKorea{.market = {"KR"}};
    const Material bruno{.number = "722001", .variety = "BR"};
    data.materials << bruno;

    data.addPallet({"22000001"}, {{"10011", 12}});
    Pallet &threeLines = data.addPallet({.number = "22000002", .holds = notForJapan},
        {{"10011", 10, 0, "P"}, {"10021", 4, 0, "", notForJapan}, {"10031", 3, 12}});
    // Checked yesterday, so mayBeChecked answers false for this line.
    threeLines.lines.first().checked = inDays(-1);
    data.addPallet({.number = "22000003", .order = "100002"}, {{"10011", 10}, {"10021", 10}});

    // The first of these pallets has no special settings; the others each depart in one respect:
    // dry matter, a market hold, a date that has passed, or the variety.
    data.addPallet({"22000011"}, {{"10021", 8}, {"10041", 4}});
    data.addPallet({.number = "22000012", .dryMatter = "M"}, {{"10021", 8}});
    data.addPallet({.number = "22000013", .holds = notForKorea}, {{"10021", 8, 0, "", notForKorea}});
    data.addPallet({.number = "22000014", .okUntil = inDays(-5)}, {{"10021", 8}});
    data.addPallet({"22000015", bruno}, {{"10021", 8}});
});
}
