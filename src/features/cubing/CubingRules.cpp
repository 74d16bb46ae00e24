#include "features/cubing/CubingRules.h"

#include "core/errors/CustomException.h"
#include "rework/materials/PackTypeCode.h"
#include "settings/Settings.h"

namespace CubingRules
{
namespace
{
constexpr auto refusalTitle = "Validation Failed";

[[noreturn]] void refuse(const QString &message)
{
    throw CustomException(message, refusalTitle);
}

/// The grower lines of a pallet, a row of text each, by whether they may go to a market.
struct MarketLines {
    QString restricted;
    QString usable;

    void add(const wire::PalletdataGrowerlines &line, bool isHeld)
    {
        if (!isHeld || line.Packs > 0)
            (isHeld ? restricted : usable)
                += line.Packrun + " - " + QString::number(line.Packs) + " Packs - " + line.MarketHolds + '\n';
    }

    QString mixed(const QString &market) const
    {
        return QString(
            "has Line(s) that contain Market Hold %1 that cannot be used : %2 Pallet has Line(s) that do not "
            "contain Market Hold %1 that can be used : %3")
            .arg(market, restricted, usable);
    }
};

bool isHeldFor(const CurrentOrder &order, const QString &holds)
{
    return !order.Market.isEmpty() && holds.contains(order.Market);
}

void requireLinesForHiCube(const ReworkPallet &pallet, PalletScanned scanned, const CurrentOrder &order)
{
    MarketLines lines;
    for (const wire::PalletdataGrowerlines &line : pallet.growerLines)
        lines.add(line, isHeldFor(order, line.MarketHolds));

    const QString name = scanned == Source ? "Source" : "Destination";
    const QString restricted
        = QString("Pallet %1 cannot be DiZided for Order %2, it has Grower Line(s) that are restricted from %3")
              .arg(name, order.OrderNo, order.Market);
    if (scanned == Destination && !lines.restricted.isEmpty())
        refuse(restricted + ' ' + lines.restricted);
    if (lines.usable.isEmpty())
        refuse(restricted + '\n' + lines.restricted);
    if (!lines.restricted.isEmpty())
        refuse("Pallet " + name + ' ' + lines.mixed(order.Market));
}

/// The pallet's own holds count for all its lines, so they are never of both kinds.
void requireLinesForDeCube(const ReworkPallet &pallet, PalletScanned scanned, const CurrentOrder &order)
{
    MarketLines lines;
    for (const wire::PalletdataGrowerlines &line : pallet.growerLines)
        lines.add(line, isHeldFor(order, pallet.header.MarketHolds));

    const QString beginning = "This pallet cannot be DeCubed for Order " + order.OrderNo;
    const QString ending = order.Market + ' ' + lines.restricted;
    if (scanned == Destination && !lines.restricted.isEmpty())
        refuse(beginning + ", it has Grower Line(s) that are restricted from " + ending);
    if (scanned == Source && lines.usable.isEmpty())
        refuse(beginning + ", it has no Grower Line(s) that are not restricted from " + ending);
}

void requireOverHigh(const Header &pallet)
{
    const QString stacking = PackTypeCode(pallet.PackType).requireWhole().stackingConfiguration();
    if (stacking >= "0" && stacking <= "9")
        return;
    const CustomException refusal(
        "Pallet has a Stacking Configuration of " + stacking + " and cannot be DeCubed.", refusalTitle);
    reportError("DeCube", std::make_exception_ptr(refusal));
    throw refusal;
}

/// A refusal names the first pallet first.
void requireSameFruit(const QString &firstName, const Header &first, const QString &secondName, const Header &second)
{
    const std::pair<QString, QString Header::*> attributes[]
        = {{"Variety", &Header::Variety}, {"Fruit Class", &Header::FruitClass}, {"Fruit Size", &Header::FruitSize},
            {"Grow Method", &Header::GrowingMethod}, {"Brand", &Header::Brand}};
    for (const auto &[name, attribute] : attributes)
        if (first.*attribute != second.*attribute)
            refuse(QString("%1 %2 %3 does not match the %4 %2 %5")
                       .arg(firstName, name, first.*attribute, secondName, second.*attribute));
}
}

PalletCheck check(const Header &pallet)
{
    return {pallet, refusalTitle};
}

void requireGroupAndSite(const Header &pallet, const CoolstoreChoice &header)
{
    if (!header.groupCode().isEmpty())
        check(pallet).materialGroup(header.groupCode(),
            "Pallet has a Material Group of {found} not {wanted} and cannot be reworked, please change the Material "
            "Group to rework this pallet.");
    check(pallet).site(header.siteCode(),
        "Pallet is at {found} not {wanted} and cannot be reworked, please change the Site to rework this pallet.");
}

void requireOrder(const Header &pallet, const QString &orderNo)
{
    check(pallet).notAllocatedElsewhere(orderNo,
        "Pallet is Preallocated/Allocated to Order {found} - You cannot perform this function with this pallet");
}

void requireInDate(const Header &pallet)
{
    if (Settings::DiZidePalletISOCheck())
        check(pallet).notOutOfDate("Pallet is out of date (Ok Until ISO - {found})");
}

void requireAnotherPallet(const QString &number, const QString &other)
{
    if (number == other)
        refuse("Source and Destination Pallet cannot be the same");
}

void requireCountable(const ReworkPallet &source)
{
    PackTypeCode(source.header.PackType).requireWhole();
    check(source.header).hasFruitPerPack().hasLineIds(source.lines);
}

void requireFitForHiCube(const ReworkPallet &pallet, PalletScanned scanned, const CoolstoreChoice &header,
    const Optional<CurrentOrder> &order)
{
    check(pallet.header).mayBeReworked(PalletCheck::Long);
    requireGroupAndSite(pallet.header, header);
    if (order && scanned == Source && Settings::DiZide_AutoPopulateOrderOnPalletScan())
        check(pallet.header)
            .noMarketHold({order->Market},
                "Source Pallet {pallet} is restricted from the specified Market {wanted}.\n Market holds: {found}.\n\n"
                "The source pallet cannot be used to perform this function.");
    if (order && Settings::DiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder())
        requireOrder(pallet.header, order->OrderNo);
    requireInDate(pallet.header);
    check(pallet.header).notOnLoadout("Pallet is not Instore and cannot be DiZided.");
    if (order)
        requireLinesForHiCube(pallet, scanned, *order);
}

void requireMatchForHiCube(const Header &source, const Header &destination, PalletScanned scanned)
{
    requireAnotherPallet(source.PalletNumber, destination.PalletNumber);
    const bool isSource = scanned == Source;
    const Header &pallet = isSource ? source : destination;
    const Header &present = isSource ? destination : source;
    const QString name = isSource ? "Source" : "Destination";
    const QString presentName = isSource ? "Destination" : "Source";

    requireSameFruit(presentName, present, name, pallet);
    check(pallet)
        .same(present, &Header::LabellingIndicator,
            presentName + " Labelling Indicator {wanted} does not match the " + (isSource ? "" : "Destination ")
                + "Labelling Indicator {found}")
        .samePackStyle(present,
            presentName + " Pack Category " + PackTypeCode(present.PackType).packCategory() + " does not match the "
                + name + " Pack Category {found}");
}

void requireFitForDeCube(const ReworkPallet &pallet, PalletScanned scanned, const CoolstoreChoice &header,
    const Optional<CurrentOrder> &order)
{
    requireGroupAndSite(pallet.header, header);
    requireInDate(pallet.header);
    check(pallet.header).notOnLoadout("Pallet is not Instore and cannot be DiZided/Decubed.)");
    if (order)
        requireLinesForDeCube(pallet, scanned, *order);
    if (scanned == Source)
        requireOverHigh(pallet.header);
}

void requireMatchForDeCube(const Header &source, const Header &destination)
{
    requireAnotherPallet(source.PalletNumber, destination.PalletNumber);
    requireSameFruit("Destination", destination, "Source", source);
}
}
