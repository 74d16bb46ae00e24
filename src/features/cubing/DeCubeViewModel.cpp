#include "features/cubing/DeCubeViewModel.h"

#include "rework/materials/PackTypeCode.h"
#include "rework/packs/PackProgress.h"
#include "rework/pallet/NewPallet.h"
#include "rework/saving/ReworkPrinting.h"
#include "settings/Settings.h"

namespace
{
bool isFullOfFruit(const wire::PalletdataHeader &pallet)
{
    // A pallet without fruit may not know its packs yet.
    return pallet.Packs
        == (pallet.FruitPerPack > 0 ? pallet.MaxFruitPerPallet / pallet.FruitPerPack : pallet.MaxPacksPerPallet);
}

void requireOrderOf(const wire::PalletdataHeader &pallet, const Optional<CurrentOrder> &order)
{
    if (order && Settings::ValidatePreAllocatedAllocatedOrderAgainstChosenOrder())
        CubingRules::requireOrder(pallet, order->OrderNo);
}
}

DeCubeViewModel::DeCubeViewModel()
    : CubingViewModel({.firstGroup = CoolstoreChoice::DefaultGroup, .firstSite = CoolstoreChoice::OwnOrFirstSite},
        CubeMaterials::Normal)
{
    setTitle("DeCube");
    connect(&m_header, &ReworkHeader::changedSelectedMaterialGroup, this, [this] {
        ResetSourcePallet();
        ResetDestPallet();
    });
    connect(&m_materials, &CubeMaterials::changedSelectedPackType, this, &DeCubeViewModel::UpdatePackScannedCount);
}

bool DeCubeViewModel::awaitsMaterial() const
{
    return m_source && m_source->number() == m_lowered && workingPanel() == MaterialPanel;
}

/// No more packs come off then: a pallet that is scanned is the next source.
bool DeCubeViewModel::awaitsDestination() const
{
    return CubingViewModel::awaitsDestination() && !awaitsMaterial();
}

QString DeCubeViewModel::unsavedWork() const
{
    const QString work = CubingViewModel::unsavedWork();
    return work.isEmpty() && awaitsMaterial() ? "the new material of pallet " + m_lowered : work;
}

QCoro::Task<> DeCubeViewModel::OnOrderNo_Completed(QString text)
{
    m_header.ValidateHeader();
    if (text.isEmpty())
        co_return;
    co_await m_orders.BindOrder();
    m_orders.select(text);
}

QCoro::Task<> DeCubeViewModel::OnOrder_Browsed()
{
    m_header.ValidateHeader();
    co_await m_orders.OnOrder_Browsed();
}

void DeCubeViewModel::ValidatePalletScan(const ReworkPallet &pallet, CubingRules::PalletScanned scanned) const
{
    CubingRules::check(pallet.header).mayBeReworked(PalletCheck::Long);
    // A source brings its own, in place of that of the source before.
    const bool hasOrder = scanned == CubingRules::Destination || !m_orders.isOfPallet();
    requireFit(pallet, scanned, hasOrder ? m_orders.getSelectedOrder() : Optional<CurrentOrder>());
}

void DeCubeViewModel::requireFit(
    const ReworkPallet &pallet, CubingRules::PalletScanned scanned, const Optional<CurrentOrder> &order) const
{
    requireOrderOf(pallet.header, order);
    CubingRules::requireFitForDeCube(pallet, scanned, m_header, order);
}

QCoro::Task<> DeCubeViewModel::loadSource(QString number)
{
    const auto pallet = co_await readPallet(number);
    if (!pallet)
        co_return;
    ValidatePalletScan(*pallet, CubingRules::Source);
    OnDecubePrint(takeFullDestination()); // the source before was left without its material
    if (m_destination)
        CubingRules::requireMatchForDeCube(pallet->header, m_destination->header);
    if (!co_await CheckAndSetPalletOrderAsync(pallet->header) || !co_await takeSource(*pallet))
        co_return;
    m_materials.offerLabelsOfGroup();
    m_materials.presetLabels(pallet->header);
}

QCoro::Task<> DeCubeViewModel::loadDestination(QString number)
{
    const auto pallet = co_await readPallet(number);
    if (!pallet)
        co_return;
    ValidatePalletScan(*pallet, CubingRules::Destination);
    if (!m_source)
        throw CustomException("Please get source pallet info first!", "Validation Failed");
    CubingRules::requireMatchForDeCube(m_source->header, pallet->header);
    if (isFullOfFruit(pallet->header))
        throw CustomException("Destination pallet is full and cannot be topped up.", "Validation Failed");
    takeDestination(*pallet);
}

void DeCubeViewModel::Pallet_CreatedCommand()
{
    runAlone([this] { return OnNewPallet_Created(); });
}

QCoro::Task<> DeCubeViewModel::OnNewPallet_Created()
{
    m_save.requireNotBegun();
    requireNoPacksWaiting();
    ValidateOption();
    if (m_source)
        CubingRules::requireGroupAndSite(m_source->header, m_header);
    const NewPallet pallet{getSelectedSourcePallet(), m_materials.chosenLabels(), m_materials.getSelectedPackType()};
    if (const auto number = co_await pallet.create(m_header, getReference())) {
        ResetDestPallet();
        // It stays in the entry should it not be read: the operator has no label to scan yet.
        setDestPalletNumber(*number);
        co_await loadDestination(*number);
    }
}

void DeCubeViewModel::requireRoomForPack() const
{
    CubingViewModel::requireRoomForPack();
    const RepalMaterial material = m_materials.requireMaterial();
    if (material.FruitPerPack <= 0)
        throw CustomException("Material " + material.Material + " has no Fruit Per Pack, so its height is not known.",
            "Validation Failed");
    if (m_source->header.Packs - m_scanned.size() == packsOfNewMaterial())
        throw CustomException("DeCube pallet is at the correct height, no more packs can be moved.", "Validation");
}

void DeCubeViewModel::requirePlannable(const QList<PalletPacksModel> &packs) const
{
    if (!packs.isEmpty())
        Allocation::ofDeCube(*m_source, packs);
}

QCoro::Task<> DeCubeViewModel::OnPackMove_Saved()
{
    m_lowered = m_source->number();
    co_await sendMoves([this] { return Allocation::ofDeCube(*m_source, m_scanned); });
    if (!awaitsMaterial()) // else it is printed with the source
        OnDecubePrint(takeFullDestination());
}

QCoro::Task<> DeCubeViewModel::OnPackType_Changed()
{
    requireNoPacksWaiting();
    requireProperHeight();
    const wire::PalletdataHeader source = m_source->header;
    if (!co_await changePackType(source))
        co_return;

    QStringList changed = takeFullDestination();
    if (m_materials.getNewPackCategory() != PackTypeCode(source.PackType).packCategory())
        changed << source.PalletNumber;
    ResetSourcePallet();
    OnDecubePrint(changed);
}

void DeCubeViewModel::requireProperHeight() const
{
    const RepalMaterial material = m_materials.requireMaterial();
    const int tooMany = m_source->header.Packs - packsOfNewMaterial();
    if (tooMany > 0 && packsOfNewMaterial() > 0)
        throw CustomException(QString("Pallet %1 has %2 packs, and material %3 takes %4.\n\nPlease move %5 more first.")
                                  .arg(m_source->number())
                                  .arg(m_source->header.Packs)
                                  .arg(material.Material)
                                  .arg(packsOfNewMaterial())
                                  .arg(tooMany),
            "Validation Failed");
}

QStringList DeCubeViewModel::takeFullDestination()
{
    if (!m_destination || !isFullOfFruit(m_destination->header))
        return {};
    const QString number = m_destination->number();
    ResetDestPallet();
    return {number};
}

/// The next de-cube doesn't wait for it.
void DeCubeViewModel::OnDecubePrint(const QStringList &palletNumbers)
{
    launch(nullptr, [palletNumbers]() -> QCoro::Task<> {
        for (const QString &number : palletNumbers)
            co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::HiDeCube, number);
    });
}

void DeCubeViewModel::UpdatePackScannedCount()
{
    CubingViewModel::UpdatePackScannedCount();
    if (!m_source)
        m_materials.forgetLabels();
    m_SourcePalletLineCollection.replaceRange(linesLeft());
    const int remaining = m_source ? m_source->header.Packs - getPackScanned() : 0;
    setPackProgress(m_source ? packProgress(remaining, packsOfNewMaterial()) : "");
    setPackProgressPercentage(packProgressPercentage(std::max(remaining, 0), packsOfNewMaterial()));
}

CubingViewModel::PanelControl DeCubeViewModel::workingPanel() const
{
    // A pack that is scanned after a save has to be saved too, before the material is changed.
    if (!m_scanned.isEmpty() || m_save.isBegun())
        return PacksPanel;
    // All that is left to do is its material, also where its packs came off earlier.
    if (m_source && m_source->header.Packs <= packsOfNewMaterial())
        return MaterialPanel;
    return m_source && m_destination && !isFullOfFruit(m_destination->header) ? PacksPanel : PalletsPanel;
}

QList<Line> DeCubeViewModel::linesLeft() const
{
    if (!m_source)
        return {};
    ReworkPallet left = *m_source;
    for (const Line &move : m_save.isBegun() ? m_unsent : Allocation::ofDeCube(left, m_scanned))
        left.take(Allocation::takenBy(move));

    QList<Line> rows;
    for (const ReworkPalletLineModel &line : left.lineRows())
        rows.append({.Packrun = line.Packrun,
            .Packs = line.Packs,
            .Fruit = line.Fruit,
            .OKUntilDate = line.ExpiryISO,
            .PalletNumber = line.PalletNumber});
    return rows;
}
