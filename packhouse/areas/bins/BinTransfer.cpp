/*
 * Moves field bins from one site to another on a numbered docket. Validation and sending share
 * verdictOnBin, so a bin judged good by the one is good for the other as long as nothing changes
 * in between. Sending checks the docket and its bins first and only then moves them, so a refused
 * docket moves nothing. Afterwards the docket number is kept as used. The bins that are tipped or
 * scanned in BinTips stay where they are.
 */
#include "packhouse/areas/bins/FieldBins.h"
#include "packhouse/Route.h"

using namespace practice;

namespace
{
struct BinDockets {
    QStringList used{"290001"};
};

/// "Y", or why the bin can't leave this site.
QString verdictOnBin(const QString &number, int site, SampleData &data)
{
    // The order matters: the later checks need a bin that exists, and a tipped bin is reported as
    // tipped wherever it is. The site of a bin must be a known one, because its name is read
    // without a check.
    const FieldBin *bin = data.fieldBin(number);
    if (!bin)
        return "Bin does not exist.";
    if (data.own<BinTips>().isEmptied(number))
        return "Bin has been tipped.";
    if (idOf(data.sites, bin->site) != site)
        return "Bin is not at the sending site: it is at " + findIn(data.sites, &Site::code, bin->site)->name + '.';
    return "Y";
}

QString refusalOfBins(const QStringList &bins, int site, SampleData &data)
{
    const auto refused
        = std::ranges::count_if(bins, [&](const QString &bin) { return verdictOnBin(bin, site, data) != "Y"; });
    // One bad bin among three gives "1 of 3 bins cannot be transferred." An empty list has no bad
    // bin and passes.
    return refused == 0 ? "" : QString("%1 of %2 bins cannot be transferred.").arg(refused).arg(bins.size());
}

Json answerOnBins(const QString &refusal, const QStringList &bins, int site, SampleData &data)
{
    // The verdicts are given even when the docket itself is refused, so isSuccess can be false
    // while every bin says Y. The yard is the lot at the front of the number: 2901 for 2901000003.
    const auto describe = [&](const QString &bin) {
        return Json::object({{"bin", bin}, {"yard", bin.left(4)}, {"success", verdictOnBin(bin, site, data)}});
    };
    return Json::object({{"isSuccess", refusal.isEmpty()}, {"errmsg", refusal},
        {"info", Json::object({{"binScannedList", Json::array(bins, describe)}})}});
}

QStringList binListOf(const Request &request)
{
    // A missing list becomes an empty one.
    return request.json()["binList"].toVariant().toStringList();
}

QString refusalOfDocket(const Request &request, SampleData &data)
{
    const QJsonValue docket = request.json();
    const QString number = docket["docketNumber"].toString();
    const int from = docket["sourceSiteID"].toInt(), to = docket["destinationSiteID"].toInt();
    if (data.own<BinDockets>().used.contains(number))
        return "Docket " + number + " has already been used.";
    // This has to come before the site is looked up by its number, which counts from 1.
    if (to < 1 || to > data.sites.size() || to == from)
        return "The bins cannot go to this site.";
    // Type 1 goes with an external site, and any other type with one that is not external.
    if (data.sites[to - 1].isExternal != (docket["transferType"].toInt() == 1))
        return "The transfer type does not fit the receiving site.";
    return refusalOfBins(binListOf(request), from, data);
}
}

static const Samples binTransferSamples([](SampleData &data) {
    for (int card = 1; card <= 6; ++card)
        data.fieldBins << FieldBin{.number = "290100000" + QString::number(card), .docket = "290001", .lot = 2901};
    // This bin stands at RIVR, so it is refused when another site sends it.
    data.fieldBins << FieldBin{.number = "2901000007", .docket = "290001", .lot = 2901, .site = "RIVR"};
    data.otherNumbers << "290001";
});

// No Booking: a refusal has words on each bin.
static const Route transferBins("POST", "/api/v4/BinTransfer/Send", [](const Request &request, SampleData &data) {
    const QJsonValue docket = request.json();
    const QStringList bins = binListOf(request);
    if (const QString refusal = refusalOfDocket(request, data); !refusal.isEmpty())
        return answerOnBins(refusal, bins, docket["sourceSiteID"].toInt(), data);

    // Neither this index nor the bins below need a check of their own, because refusalOfDocket has
    // let them through.
    const Site &destination = data.sites[docket["destinationSiteID"].toInt() - 1];
    for (const QString &number : bins) {
        FieldBin &bin = *data.fieldBin(number);
        bin.site = destination.code;
        bin.place = {};
        bin.moved = QDateTime::currentDateTime();
    }
    data.own<BinDockets>().used << docket["docketNumber"].toString();
    enterInJournal(request, data);
    return Json::object({{"isSuccess", true}, {"errmsg", ""},
        {"messageToUser", destination.isExternal ? destination.name + " has been advised." : QString()}});
});

static const Route validateBins(
    "POST", "/api/v4/BinTransfer/ValidateNSSBins", [](const Request &request, SampleData &data) {
        const QStringList bins = binListOf(request);
        const int site = request.json()["productionFacilityID"].toInt();
        return answerOnBins(refusalOfBins(bins, site, data), bins, site, data);
    });
