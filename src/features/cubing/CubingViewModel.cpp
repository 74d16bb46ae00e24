#include "features/cubing/CubingViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "device/Notices.h"
#include "masterdata/Masterdata.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/header/ReworkReference.h"
#include "rework/saving/MoveRequest.h"
#include "settings/Settings.h"

#include <QScopeGuard>

namespace
{
QCoro::Task<> downloadCubingMasterData()
{
    co_await Masterdata::GetMaterialGroupMasterDataNoUI();
    co_await Masterdata::GetReworkMasterData();
}
}

CubingViewModel::CubingViewModel(
    const CoolstoreChoice::Rules &headerRules, CubeMaterials::Height height, const ReworkHeader::TeamRules &teamRules)
    : RestackViewModel(headerRules, teamRules)
    , m_materials(height, m_header)
{
}

void CubingViewModel::Start()
{
    enqueue([this] { return GetMasterData(); });
}

QCoro::Task<> CubingViewModel::GetMasterData()
{
    return loadHeader(downloadCubingMasterData);
}

bool CubingViewModel::awaitsDestination() const
{
    return m_source && !getSourcePalletNumber().isEmpty();
}

void CubingViewModel::OrderNo_CompletedCommand(const QString &text)
{
    enqueue([this, text] { return OnOrderNo_Completed(text); });
}

void CubingViewModel::Order_BrowsedCommand()
{
    runAlone([this] { return OnOrder_Browsed(); });
}

void CubingViewModel::PackMove_SavedCommand()
{
    runAlone([this]() -> QCoro::Task<> {
        if (m_destination && getDestPalletNumber().trimmed().isEmpty()) // emptied: nothing shows where the packs go
            co_return co_await OnDestPalletNumber_Completed("");
        if (m_scanned.isEmpty() && !m_save.isBegun())
            throw CustomException("There are no packs to move.");
        co_await OnPackMove_Saved();
    });
}

void CubingViewModel::PackType_ChangedCommand()
{
    runAlone([this]() -> QCoro::Task<> {
        m_save.requireNotBegun();
        requireSource();
        co_await OnPackType_Changed();
    });
}

void CubingViewModel::ValidateOption() const
{
    m_header.ValidateHeader();
    ReworkReference::validate(getReference(), {ReworkReference::Digits, ReworkReference::Number});
}

// Pallets

QCoro::Task<> CubingViewModel::OnSourcePalletNumber_Completed(QString text)
{
    const auto nameAccepted = qScopeGuard([this] { nameAcceptedPallets(); });
    const QString number = ScannedCode(text.trimmed()).number;
    m_save.requireNotBegun();
    if (!m_scanned.isEmpty() && number == m_source->number())
        co_return; // typed without Return before its packs were scanned
    requireNoPacksWaiting();
    const bool isReplaced = m_source && number != m_source->number();
    if (isReplaced && !unsavedWork().isEmpty()
        && !co_await AskToGoOnWith(number.isEmpty() ? "an empty source" : "pallet " + number))
        co_return;
    if (number.isEmpty())
        co_return ResetSourcePallet();
    co_await checkOptions();
    co_await loadSource(number);
}

QCoro::Task<> CubingViewModel::OnDestPalletNumber_Completed(QString text)
{
    const auto nameAccepted = qScopeGuard([this] { nameAcceptedPallets(); });
    const QString number = ScannedCode(text.trimmed()).number;
    m_save.requireNotBegun();
    const bool isSource = m_source && m_source->number() == number; // its label was scanned again
    const bool isReplaced = m_destination && m_destination->number() != number && !isSource;
    if (isReplaced)
        requireNoPacksWaiting();
    if (number.isEmpty())
        co_return ResetDestPallet();
    if (!m_destination)
        setDestPalletNumber(""); // should it be refused, there is none to name
    co_await checkOptions();
    if (m_source)
        CubingRules::requireAnotherPallet(number, m_source->number());
    co_await loadDestination(number);
    if (isReplaced && m_destination && m_destination->number() == number)
        Utils::ShowSnackbar("Destination Pallet: " + number); // its panel may be out of sight
}

QCoro::Task<> CubingViewModel::checkOptions()
{
    m_header.ValidateHeader();
    requireOrder();
    ValidateOption();
    return takeTypedOrder();
}

/// The order is the one that its entry names, also where that was not finished with Return: its market decides which
/// pallets fit.
QCoro::Task<> CubingViewModel::takeTypedOrder()
{
    const QString number = m_orders.getOrderNo();
    const auto isTaken = [&] {
        const auto &order = m_orders.getSelectedOrder();
        return number == (order ? order->OrderNo : "");
    };
    if (isTaken())
        co_return;
    if (!number.isEmpty())
        co_await m_orders.BindOrder();
    m_orders.select(number);
    if (isTaken())
        co_return;
    const QString &failure = m_orders.failure();
    throw CustomException(
        "Order " + number + (failure.isEmpty() ? " is not an Open Order." : " could not be checked.\n\n" + failure),
        "Validation Failed");
}

QCoro::Task<> CubingViewModel::requireFitOfPallets()
{
    co_await takeTypedOrder(); // a row of the list may only have been looked at
    // A pallet's own order was judged with that pallet.
    const auto order = m_orders.isOfPallet() ? Optional<CurrentOrder>() : m_orders.getSelectedOrder();
    requireFit(*m_source, CubingRules::Source, order);
    requireFit(*m_destination, CubingRules::Destination, order);
}

/// They lie on the destination by now, and would never be booked once the page has another pallet.
void CubingViewModel::requireNoPacksWaiting() const
{
    if (!m_scanned.isEmpty())
        throw CustomException("The packs that you have scanned are not saved yet.\n\nPlease save or clear them, then "
                              "take another pallet.",
            "Unsaved Packs");
}

/// It would refuse the next one.
void CubingViewModel::dropOrderOfLeftPallet()
{
    const auto hasOrder = [this](const Optional<ReworkPallet> &pallet) {
        return pallet && pallet->header.OrderNumber == m_orders.getOrderNo();
    };
    if (m_orders.isOfPallet() && !hasOrder(m_source) && !hasOrder(m_destination))
        m_orders.clear();
}

/// After a refusal an entry mustn't name another pallet than the one that the page works on.
void CubingViewModel::nameAcceptedPallets()
{
    dropOrderOfLeftPallet();
    if (m_source)
        setSourcePalletNumber(m_source->number());
    if (m_destination)
        setDestPalletNumber(m_destination->number());
}

QCoro::Task<bool> CubingViewModel::CheckAndSetPalletOrderAsync(wire::PalletdataHeader pallet)
{
    if (!Settings::DiZide_AutoPopulateOrderOnPalletScan() || co_await m_orders.takeOrderOfPallet(pallet.OrderNumber))
        co_return true;
    co_await Dialogs::instance().showError(
        ("Pallet's Order " + pallet.OrderNumber + " cannot be found. Cannot use this pallet.\n\n" + m_orders.failure())
            .trimmed(),
        "Validation Failed", "Ok");
    co_return false;
}

QCoro::Task<bool> CubingViewModel::takeSource(ReworkPallet pallet)
{
    CubingRules::requireCountable(pallet);
    const auto valid
        = co_await BOReWork::GetValidMaterials(pallet.number(), pallet.header.Material, m_header.groupId(), false);
    const auto withPacks = co_await readPacks(pallet);
    if (!withPacks)
        co_return false;

    if (!m_source || m_source->number() != pallet.number())
        m_work.begin();
    m_source = *withPacks;
    m_scanned.clear();
    m_packs.beginEntry();
    setSourcePalletNumber(pallet.number());
    m_materials.offer(pallet.header,
        valid.ErrorMessage.isEmpty() ? QList<MaterialRow>(valid.MaterialData) : QList<MaterialRow>(),
        valid.ErrorMessage);
    UpdatePackScannedCount();
    co_return true;
}

void CubingViewModel::takeDestination(const Optional<ReworkPallet> &pallet)
{
    noteOpened();
    if (!pallet || !m_destination || pallet->number() != m_destination->number()) {
        m_work.begin();
        m_scanned.clear();
        m_packs.beginEntry();
    }
    m_destination = pallet;
    setDestPalletNumber(pallet ? pallet->number() : "");
    UpdatePackScannedCount();
}

void CubingViewModel::ResetSourcePallet()
{
    m_source.reset();
    m_scanned.clear();
    m_packs.beginEntry();
    m_materials.forgetSource();
    setSourcePalletNumber("");
    UpdatePackScannedCount();
}

// Packs

void CubingViewModel::requireSource() const
{
    if (!m_source)
        throw CustomException("Please get source pallet info first!", "Validation Failed");
}

bool CubingViewModel::isDestinationFull() const
{
    return m_destination->header.Packs + m_scanned.size() == m_destination->header.MaxPacksPerPallet;
}

void CubingViewModel::requireRoomForPack() const
{
    requireSource();
    if (isDestinationFull())
        throw CustomException("Pallet is full, no more packs can be moved.", "Validation");
}

QCoro::Task<> CubingViewModel::OnPackNumber_Completed(QString text)
{
    m_packs.beginEntry();
    m_save.requireNotBegun();
    requireRoomForPack();
    co_await requireFitOfPallets();

    const auto pack = co_await m_packs.find(text, m_source->packs, m_header.groupId(), m_source->number());
    if (!pack)
        co_return;
    if (pack->IsDeleted) {
        // A pack that is going to be refused stays deleted.
        requirePlannable(m_scanned + QList{*pack});
        if (!co_await PackSelection::undelete(*pack, m_header.groupId()))
            co_return;
        m_source->pack(pack->PackNumber)->IsDeleted = false;
    }
    if (!m_packs.showAsNew(*pack))
        co_return;
    requirePlannable(m_scanned + QList{*pack});
    m_scanned << *pack;
    UpdatePackScannedCount();
}

QCoro::Task<> CubingViewModel::OnPackMove_Cleared(QString packNumber)
{
    if (packNumber.isEmpty() && m_save.isBegun())
        co_return co_await abandonSave();
    m_save.requireNotBegun();

    QList<PalletPacksModel> left = m_scanned;
    left.removeIf([&](const PalletPacksModel &pack) { return packNumber.isEmpty() || pack.PackNumber == packNumber; });
    requirePlannable(left);
    m_scanned = left;
    m_packs.beginEntry();
    UpdatePackScannedCount();
}

int CubingViewModel::packsOfNewMaterial() const
{
    const auto &material = m_materials.getSelectedPackType();
    return material && material->FruitPerPack > 0 ? material->FruitPerPallet / material->FruitPerPack : 0;
}

void CubingViewModel::UpdatePackScannedCount()
{
    dropOrderOfLeftPallet();
    const int scanned = int(m_scanned.size());
    setSelectedSourcePallet(headerOf(m_source));
    setSourcePalletPacks(m_source ? QString::number(m_source->header.Packs - scanned) : "");
    setDestPalletPacks(m_destination ? QString::number(m_destination->header.Packs + scanned) : "");
    setIsSameDryMatter(m_source && m_destination && m_source->header.DryMatter == m_destination->header.DryMatter);
    showWork(m_scanned);
    setActivePanel(workingPanel());
}

// Saving

QCoro::Task<> CubingViewModel::sendMoves(std::function<QList<Line>()> allocate)
{
    if (!m_save.isBegun()) {
        ValidateOption();
        co_await requireFitOfPallets();
        m_unsent = allocate();
        m_save.start(reader(), {*m_source});
        for (const Line &move : std::as_const(m_unsent))
            m_save.add(moveRequestOf(m_header, getReference(), move, m_destination->header),
                {.refusal = {"{error}", "PackMove Error"},
                    .onAccepted = [this] { countAsDone(m_unsent.takeFirst()); }});
    }
    {
        const auto recount = qScopeGuard([this] { UpdatePackScannedCount(); });
        co_await m_save.send({.busy = "Moving pack data, please wait...", .failureTitle = "Oops", .ending = ""});
    }
    m_source->markDeleted(m_save.deletedPacks());
    m_packs.beginEntry();
    co_await Dialogs::instance().showMessage("Pack Move successful");
}

void CubingViewModel::countAsDone(const Line &move)
{
    const auto isMoved = [&](const PalletPacksModel &pack) { return move.PackNumberList.contains(pack.PackNumber); };
    const int packs = int(m_scanned.removeIf(isMoved));
    m_source->packs.removeIf(isMoved);
    m_source->take(Allocation::takenBy(move));
    m_source->header.Packs -= packs;
    m_destination->header.Packs += packs;
    m_destination->lines.append({.Packrun = move.Packrun, .PackCount = move.Packs, .FruitCount = move.Fruit});
}

/// Only the server knows what has become of the pallets, so one that can't be read leaves the page.
QCoro::Task<> CubingViewModel::abandonSave()
{
    if (!co_await AskToClear())
        co_return;
    const QString source = m_source->number();
    const QString destination = m_destination->number();
    m_save.clear();
    ResetSourcePallet();
    ResetDestPallet();
    co_await loadSource(source);
    if (m_source)
        co_await loadDestination(destination);
}

QCoro::Task<Optional<wire::PalletdataHeader>> CubingViewModel::changePackType(wire::PalletdataHeader pallet)
{
    const RepalMaterial material = m_materials.requireMaterial();
    ValidateOption();
    CubingRules::requireGroupAndSite(pallet, m_header);
    const wire::PalletdataHeader shown = pallet;
    pallet = m_materials.relabelled(pallet);
    pallet.Material = material.Material;
    pallet.PackType = material.PackType;
    pallet.LabellingIndicator = material.LabellingIndicator;
    const wire::SetPalletAttributesRequest request{.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = getReference(),
        .ReworkTeam = m_header.teamCode(),
        .PalletNumber = pallet.PalletNumber,
        .MaterialNumber = pallet.Material,
        .PackType = pallet.PackType,
        .Plant = m_source->header.RuzPlant,
        .CustomerLabel = pallet.CustomerLabel,
        .PackLabel = pallet.PackLabel,
        .SubBrand = pallet.SubBrand,
        .ConditioningIndicator = "N",
        .LabellingIndicator = pallet.LabellingIndicator,
        .PackIndicator = pallet.PackIndicator,
        .TemperatureIndicator = "N",
        .TrialPackagingIndicator = pallet.TrialPackingIndicator,
        .PcReference = getReference(),
        .PcNote = "N",
        .PcNote2 = ""};
    const auto changed = co_await ask(BOReWork::SetPalletAttributes(request, shown, reader()),
        {.busy = "Changing pack type data, please wait...", .title = "Oops", .tells = Asking::FailureOnly});
    if (changed.outcome == Verdict::Refused)
        RaiseOnError(changed.message);
    else if (changed)
        co_await Dialogs::instance().showMessage("Changed pack type successfully");
    if (changed.outcome == Verdict::Refused && changed->isOutdated) {
        const bool isSource = m_source->number() == pallet.PalletNumber;
        co_await (isSource ? loadSource(pallet.PalletNumber) : loadDestination(pallet.PalletNumber));
        if (const auto &now = isSource ? m_source : m_destination)
            m_materials.chooseAgain(pallet, shown, now->header);
    }
    if (!changed)
        co_return std::nullopt;
    co_return pallet;
}
