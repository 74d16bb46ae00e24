#include "features/cubing/DiZideDeCubeViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "rework/materials/PackTypeCode.h"
#include "rework/packs/PackProgress.h"
#include "rework/saving/ReworkPrinting.h"
#include "settings/Settings.h"

namespace
{
bool isOfNormalHeight(const wire::PalletdataHeader &pallet)
{
    return PackTypeCode(pallet.PackType).stackingConfiguration() == "N";
}
}

DiZideDeCubeViewModel::DiZideDeCubeViewModel()
    : CubingViewModel({.firstGroup = CoolstoreChoice::DefaultOrFirstGroup,
                          .firstSite = CoolstoreChoice::OwnOrFirstSite,
                          .remembersSite = CoolstoreChoice::Nowhere},
        CubeMaterials::HiCube, {.forgetsTeam = true})
{
    setTitle("DiZide");
    UpdatePackScannedCount();
}

QCoro::Task<> DiZideDeCubeViewModel::GetMasterData()
{
    co_await CubingViewModel::GetMasterData();
    co_await m_materials.offerLabelsOfAllGroups();
}

void DiZideDeCubeViewModel::requireOrder() const
{
    if (Settings::DiZide_ForceOrderMarketSelection() && m_orders.getOrderNo().isEmpty())
        throw CustomException("Please select a valid Order/Market before scanning a pallet.", "Invalid selection");
}

QCoro::Task<> DiZideDeCubeViewModel::BindOrder()
{
    if (!m_header.hasGroup())
        return Dialogs::instance().showError("Material Group is required.", "Validation Failed", "Ok");
    if (!m_header.hasSite())
        return Dialogs::instance().showError("Please select Site", {}, "Ok");
    return m_orders.BindOrder();
}

QCoro::Task<> DiZideDeCubeViewModel::OnOrderNo_Completed(QString text)
{
    if (text.isEmpty())
        co_return;
    co_await BindOrder();
    m_orders.select(text);
}

QCoro::Task<> DiZideDeCubeViewModel::OnOrder_Browsed()
{
    co_await BindOrder();
    m_orders.setCanShowPopup(true);
}

void DiZideDeCubeViewModel::requireFit(
    const ReworkPallet &pallet, CubingRules::PalletScanned scanned, const Optional<CurrentOrder> &order) const
{
    CubingRules::requireFitForHiCube(pallet, scanned, m_header, order);
}

QCoro::Task<> DiZideDeCubeViewModel::loadSource(QString number)
{
    const auto pallet = co_await readPallet(number);
    if (!pallet)
        co_return;
    requireFit(*pallet, CubingRules::Source, m_orders.getSelectedOrder());
    if (m_destination)
        CubingRules::requireMatchForHiCube(pallet->header, m_destination->header, CubingRules::Source);
    if (pallet->header.Packs == 0) {
        ResetSourcePallet();
        throw CustomException("Pallet " + number + " has no packs.", "Validation Failed");
    }
    co_await takeSource(*pallet);
}

QCoro::Task<> DiZideDeCubeViewModel::loadDestination(QString number)
{
    const auto pallet = co_await readPallet(number);
    if (!pallet)
        co_return;
    const wire::PalletdataHeader &header = pallet->header;
    if (m_destination && m_destination->number() != number)
        ResetDestPallet(); // its order gives way to that of the next one, also should that be refused
    if (!co_await CheckAndSetPalletOrderAsync(header))
        co_return ResetDestPallet();
    requireFit(*pallet, CubingRules::Destination, m_orders.getSelectedOrder());
    if (m_source)
        CubingRules::requireMatchForHiCube(m_source->header, header, CubingRules::Destination);
    if (!isOfNormalHeight(header) && header.Packs >= header.MaxPacksPerPallet) {
        ResetDestPallet();
        throw CustomException("Destination Pallet is already a full DiZide.", "Validation Failed");
    }
    takeDestination(*pallet);
    m_materials.presetLabels(header);
    recheckSourceAgainstOrder();
}

/// It may have come with the destination, or been typed after the source was scanned.
void DiZideDeCubeViewModel::recheckSourceAgainstOrder()
{
    if (!m_source || !m_orders.getSelectedOrder() || m_source->lines.isEmpty())
        return;
    try {
        requireFit(*m_source, CubingRules::Source, m_orders.getSelectedOrder());
    } catch (const CustomException &) {
        ResetSourcePallet();
        throw;
    }
}

CubingViewModel::PanelControl DiZideDeCubeViewModel::workingPanel() const
{
    if (!m_source || !m_destination)
        return PalletsPanel;
    return isOfNormalHeight(m_destination->header) ? MaterialPanel : PacksPanel;
}

void DiZideDeCubeViewModel::showHolds(bool ofSource, bool ofDestination)
{
    const auto source = getSelectedSourcePallet().value_or(wire::PalletdataHeader());
    const auto destination = getSelectedDestPallet().value_or(wire::PalletdataHeader());
    setSourceInternalHolds(source.InternalHolds);
    setSourceBlockedHolds(source.BlockedHolds);
    setSourceMarketHolds(source.MarketHolds);
    setDestInternalHolds(destination.InternalHolds);
    setDestBlockedHolds(destination.BlockedHolds);
    setDestMarketHolds(destination.MarketHolds);
    setCanShowSourceHoldPopup(ofSource);
    setCanShowDestHoldPopup(ofDestination);
    setCanShowHoldPopup(ofSource || ofDestination);
}

void DiZideDeCubeViewModel::MatributeAttribute_ClearedCommand()
{
    giveUp([this]() -> QCoro::Task<> {
        m_save.requireNotBegun();
        if (!m_scanned.isEmpty()
            && !co_await Dialogs::instance().confirmLoss(
                "The packs that you have scanned are not saved yet.\n\nDo you want to "
                "give them up with the pallets?",
                "Unsaved Packs"))
            co_return;
        ResetSourcePallet();
        ResetDestPallet();
        co_return;
    });
}

void DiZideDeCubeViewModel::requireRoomForPack() const
{
    if (workingPanel() == MaterialPanel && isDestinationFull())
        throw CustomException("Pallet " + m_destination->number()
                + " has no room yet.\n\nPlease save its new material first, then scan the pack again.",
            "Validation");
    CubingViewModel::requireRoomForPack();
}

QCoro::Task<> DiZideDeCubeViewModel::OnPackType_Changed()
{
    if (!m_destination)
        throw CustomException("Please select destination pallet to proceed.", "Validation Failed");
    const auto changed = co_await changePackType(m_destination->header);
    if (!changed)
        co_return;

    // Should it not be read now, it is taller all the same, and keeps the packs that were scanned early.
    m_destination->header = *changed;
    int &maximum = m_destination->header.MaxPacksPerPallet;
    maximum = std::max(maximum, packsOfNewMaterial());
    UpdatePackScannedCount();
    co_await afterSave(loadDestination(m_destination->number()));
}

QCoro::Task<> DiZideDeCubeViewModel::OnPackMove_Saved()
{
    co_await sendMoves([this] { return Allocation::ofHiCube(*m_source, m_scanned); });

    if (m_destination->isFull())
        co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::HiDeCube, m_destination->number());
    ResetDestPallet();
    if (m_source->header.Packs == 0)
        ResetSourcePallet();
    else
        co_await afterSave(loadSource(m_source->number()));
}

void DiZideDeCubeViewModel::UpdatePackScannedCount()
{
    CubingViewModel::UpdatePackScannedCount();
    m_DestLinesGroupBy.replaceRange(destinationByPackrun());
    if (!m_destination) {
        m_materials.forgetLabels();
        setPackProgress(packProgress(0, 0));
        setPackProgressPercentage("0%");
        return;
    }
    const wire::PalletdataHeader &header = m_destination->header;
    const int packs = m_scanned.isEmpty() ? header.Packs : packsOn(m_DestLinesGroupBy.rows());
    setPackProgress(packProgress(packs, header.MaxPacksPerPallet));
    setPackProgressPercentage(packProgressPercentage(header.Packs > 0 ? packs : 0, header.MaxPacksPerPallet));
}

QList<Line> DiZideDeCubeViewModel::destinationByPackrun() const
{
    if (!m_destination)
        return {};
    QList<Line> lines;
    for (const GrowerPacksModel &line : m_destination->lines)
        lines.append({.Packrun = line.Packrun, .Packs = line.PackCount, .Fruit = line.FruitCount});
    for (const PalletPacksModel &pack : m_scanned)
        lines.append({.Packrun = pack.Packrun, .Packs = 1});
    return Allocation::summedBy(&Line::Packrun, lines);
}

int DiZideDeCubeViewModel::packsOn(const QList<Line> &destination) const
{
    int packs = 0;
    int fruit = 0;
    for (const Line &line : destination) {
        packs += line.Packs;
        fruit += line.Fruit;
    }
    return packs + std::max(fruit, 0) / m_source->header.FruitPerPack;
}
