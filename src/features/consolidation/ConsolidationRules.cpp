#include "features/consolidation/ConsolidationRules.h"

#include "core/errors/CustomException.h"
#include "pallets/header/CoolstoreChoice.h"
#include "rework/materials/PackTypeCode.h"
#include "rework/pallet/PalletCheck.h"

namespace ConsolidationRules
{
namespace
{
using Header = wire::PalletdataHeader;

constexpr auto refusalTitle = "Validation Failed";
constexpr auto wrongSite = "Pallet is located at an incorrect Site : {found}";
constexpr auto bothSourceAndDestination = "Destination pallet can't be the same as the source";

/// What all pallets of one consolidation have in common.
constexpr std::pair<const char *, QString Header::*> sharedAttributes[] = {
    {"Brand", &Header::Brand},
    {"Size", &Header::FruitSize},
    {"Variety", &Header::Variety},
    {"Pack Style", &Header::PackStyle},
    {"Labelling Indicator", &Header::LabellingIndicator},
    {"Growing Method", &Header::GrowingMethod},
    {"Class", &Header::FruitClass},
};
}

void require(bool holds, const QString &message)
{
    if (!holds)
        throw CustomException(message, refusalTitle);
}

void requireOfHeader(const QList<ReworkPallet> &sources, const CoolstoreChoice &header)
{
    for (const ReworkPallet &source : sources)
        PalletCheck(source.header, refusalTitle)
            .materialGroup(
                header.groupCode(), "Pallet has incorrect Material Group : " + source.header.MaterialGroupCode)
            .site(header.siteCode(), wrongSite);
}

void requireFitAsSource(const ReworkPallet &pallet, const CoolstoreChoice &header, const QList<ReworkPallet> &sources,
    const Optional<ReworkPallet> &destination)
{
    const PalletCheck check(pallet.header, refusalTitle);
    check.mayBeReworked(PalletCheck::Long);
    requireOfHeader({pallet}, header);
    for (const ReworkPallet &present : destination ? QList{*destination} : sources)
        for (const auto &[name, attribute] : sharedAttributes)
            check.same(present.header, attribute, "Scanned pallet doesn't match current source pallets.");
    check
        .notEmpty(
            QString("Pallet has a Pack Quantity of %1 and cannot be used as a Source Pallet.").arg(pallet.header.Packs))
        .refuseIf(destination && destination->number() == pallet.number(), bothSourceAndDestination)
        .hasFruitPerPack()
        .hasLineIds(pallet.lines);
    PackTypeCode(pallet.header.PackType).requireWhole();
}

void requireFitAsDestination(
    const ReworkPallet &pallet, const CoolstoreChoice &header, const QList<ReworkPallet> &sources)
{
    const PalletCheck check(pallet.header, refusalTitle);
    check.mayBeReworked(PalletCheck::Long);
    for (const auto &[name, attribute] : sharedAttributes)
        for (const ReworkPallet &source : sources)
            check.same(source.header, attribute,
                QString("Scanned pallet has a %1 of {found} which does not match the existing source pallet, if you "
                        "are changing Brand/Size/Variety/Pack Style/Labelling Indicator/Growing Method/Class you must "
                        "press the 'Clear' button to proceed.")
                    .arg(name));
    check.site(header.siteCode(), wrongSite).notFull("Destination Pallet is Full and cannot be Repaled.");
    for (const ReworkPallet &source : sources)
        check.refuseIf(source.number() == pallet.number(), bothSourceAndDestination);
}

void requireRoomForPack(const ReworkPallet &destination, const ConsolidationPlan &plan)
{
    require(destination.header.Packs + plan.stagedPacks().size() != destination.header.MaxPacksPerPallet,
        "Pallet is full, no more packs can be moved.");
}

void ValidatePackMove(const Line &line, const ReworkPallet &destination, const ConsolidationPlan &plan)
{
    qsizetype packs = plan.stagedPacks().size();
    for (const GrowerPacksModel &own : destination.lines)
        packs += own.PackCount;
    require(packs + line.Packs <= destination.header.MaxPacksPerPallet,
        QString("Moving %1 packs onto the destination pallet with %2 would over fill it.").arg(line.Packs).arg(packs));
    require(line.Packs != 0, QString("You cannot move %1 packs onto the destination pallet.").arg(line.Packs));
}

void ValidateFruitMove(
    int fruitToMove, const Line &line, const ReworkPallet &destination, const ConsolidationPlan &plan)
{
    require(fruitToMove > 0, "Please enter at least one fruit piece to move.");
    require(fruitToMove <= line.TotalFruit,
        QString("Source line has only %1 fruit pieces available.").arg(line.TotalFruit));
    int fruit = plan.stagedFruit(destination.header.FruitPerPack);
    for (const GrowerPacksModel &own : destination.lines)
        fruit += own.totalFruit(destination.header.FruitPerPack);
    require(fruit + fruitToMove <= destination.header.MaxFruitPerPallet,
        QString("Moving %1 fruit pieces onto the destination pallet would over fill it.").arg(fruitToMove));
}

int CalculateTopUpDefault(const ReworkPallet &destination, int availableFruit)
{
    QList<int> gaps;
    for (const GrowerPacksModel &line : destination.lines)
        if (line.FruitCount > 0 && line.FruitCount < destination.header.FruitPerPack)
            gaps << destination.header.FruitPerPack - line.FruitCount;
    return gaps.size() == 1 && gaps.first() <= availableFruit ? gaps.first() : 0;
}
}
