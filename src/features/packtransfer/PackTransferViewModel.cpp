#include "features/packtransfer/PackTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/pages/TileEntry.h"
#include "design/dialogs/YesNoDialog.h"
#include "design/pages/WorkPage.h"
#include "device/Notices.h"
#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"
#include "pallets/printing/ChosenPrinterGroup.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

#include <cmath>

namespace
{
const PageEntry packTransferPage = workPage<PackTransferViewModel>(
    "PackTransferViewMain", {.orientation = Orientation::Landscape, .takesScansUnderErrorPage = true});
const TileEntry packTransferTile(PermissionTypeEnum::PackTransfer,
    {.page = "PackTransferViewMain", .busyText = "Loading Pack Transfer,", .busyFor = std::chrono::milliseconds(200)});

constexpr auto loadingData = "Loading data.\nPlease wait ...";
/// As many characters as its entry keeps.
constexpr int referenceLength = 6;

QString materialOf(const Optional<wire::PalletdataHeader> &pallet)
{
    return pallet ? BOReWork::GetPalletMaterialDescription(pallet) : "";
}

/// To two decimals, halves to even.
double packsFilledBy(int fruit, int fruitPerPack)
{
    return fruitPerPack > 0 ? std::nearbyint(100.0 * fruit / fruitPerPack) / 100 : 0;
}
}

PackTransferViewModel::PackTransferViewModel()
    : RepackViewModel(
        {.header = {.keepsSite = true, .addsExternalSitesLater = true, .remembersSite = ReworkHeader::InStickyTempSite},
            .teams = {.forgetsTeam = true, .noTeams = ReworkHeader::Snackbar},
            .orders = {.checkHeader = [this] { m_header.CheckIfValidHeaderData(); },
                .headerTitle = "Error",
                .typedOrderLoads = OrderChoice::WhenEmpty,
                .refusesBlankOrder = false,
                .typedMarket = OrderChoice::UnknownIsEmptied,
                .lyingPopup = {600, 600}},
            .repackTypes = {{WithRepack, "With REK"}, {NoRepack, "No REK"}},
            .onRefusal = PackEntry::KeepEntries,
            .onReading = PackEntry::KeepStatus,
            .reference = [] { return ReworkReference::first(Utils::LongYear).left(referenceLength); }})
{
    using Self = PackTransferViewModel;
    setTitle("Pack Transfers");
    setIsOrvanesUser(Utils::IsOrvanesUser());
    showFigures();

    connect(&m_header, &ReworkHeader::changedSelectedMaterialGroup, this, [this] {
        m_materials.ResetMaterialIndicators();
        SetIsDestinationPalletEnabled();
        m_knowsReasonRequirement = false;
    });
    connect(this, &Self::changedSelectedPackTransferReason, this, [this] {
        if (m_knowsReasonRequirement)
            Settings::setStickyPackTransferReason(
                m_SelectedPackTransferReason ? m_SelectedPackTransferReason->Code : "");
    });
    connect(
        &m_materials, &PackTransferMaterials::changedSelectedValidMaterial, this, &Self::SetIsDestinationPalletEnabled);
    connect(&m_packEntry, &PackEntry::entered, this, [this](const QString &text) {
        if (ScannedCode(text).isPallet()) // scanned while the entry waited for the next pack
            HandleScan(text);
        else
            enqueue([this, text] { return OnPackOrSequenceEnterAsync(text); });
    });
    connect(&m_packEntry, &PackEntry::takeOffRequested, this,
        [this] { runAlone([] { return Dialogs::instance().showError("Not implemented.", "Error"); }); });
}

void PackTransferViewModel::Start()
{
    if (!m_knowsReasonRequirement)
        runAlone([this] { return OnInitializeScreenAsync(); }, {.title = "Initializing screen"});
}

bool PackTransferViewModel::HandleScan(const QString &text)
{
    const QString scan = text.trimmed();
    const ScannedCode code(scan);
    if (!code.isPallet() && !code.isPack() && code.kind != ScannedCode::Sequence)
        return false;
    // A source that is scanned twice mustn't be tried as the destination. Under an alert, it is the next one.
    if (code.isPallet() && getIsBusy() && !Dialogs::instance().current())
        Utils::TellUnusedScan(scan);
    else
        enqueue([this, scan] { return OnScan(scan); });
    return true;
}

/// Fruit that is carried over stays booked on its pallet.
QString PackTransferViewModel::unsavedWork() const
{
    const int scanned = m_DestinationPalletHeader_ScannedLabels;
    if (scanned > 0 && !m_awaitsRefresh)
        return countOf(scanned, "scanned packs");
    return countOf(m_DestinationPalletHeader_PrintedLabels - scanned, "printed labels");
}

QCoro::Task<bool> PackTransferViewModel::AskToLeave()
{
    const auto waiting = busy();
    const QString question = "\nDo you want to continue and navigate to the main menu?";
    const QString lost = m_FruitWithoutPacks.isEmpty()
        ? "There are unsaved Pack Transfer transaction\nAll the transactions since the last Save will be lost."
        : m_FruitWithoutPacks;
    if (!unsavedWork().isEmpty() && !co_await confirmDropping("Warning", lost + moreLabels() + '\n' + question))
        co_return false;
    if (!m_IsHavePackTransfers)
        co_return true;
    const auto answer = co_await askOperator("Warning",
        "Due to the pack transfer, the surce pallet needs to be reconciled e.g. empty packs to be deleted" + question,
        "No", "Yes");
    co_return answer == DialogResponse::Cancelled;
}

void PackTransferViewModel::OnFruitLossEdited(const QString &text)
{
    if (text.trimmed().isEmpty() || ReworkReference::isNumber(text))
        setFruitLoss_AsString(text);
}

QCoro::Task<DialogResponse::DialogActionResult> PackTransferViewModel::askOperator(
    QString title, QString text, QString first, QString second, bool hasCross)
{
    return Navigator::instance().showDialog(
        std::make_shared<YesNoDialog>(title, text, first, second, ControlType::JexButtonType::Primary, hasCross));
}

QCoro::Task<bool> PackTransferViewModel::confirm(QString title, QString text)
{
    co_return co_await askOperator(title, text) == DialogResponse::OK;
}

QCoro::Task<bool> PackTransferViewModel::confirmDropping(QString title, QString text)
{
    const auto question
        = std::make_shared<YesNoDialog>(title, text, "Yes", "No", ControlType::JexButtonType::Delete, false);
    co_return co_await Navigator::instance().showDialog(question) == DialogResponse::OK;
}

QCoro::Task<> PackTransferViewModel::OnInitializeScreenAsync()
{
    co_await loadHeader(loadingData);
    m_SelectedPrinterGroup = co_await chosenPrinterGroup();
    co_await askWhetherReasonIsRequired();
}

QCoro::Task<> PackTransferViewModel::askWhetherReasonIsRequired()
{
    if (!m_knowsReasonRequirement && m_header.hasGroup()) {
        const BusyMessage loading(loadingData);
        setIsPackTransferReasonRequired(co_await BOReWork::CheckIfPackTransferReasonRequired(m_header.groupId()));
        SetPackTransferReason();
    }
    m_knowsReasonRequirement = true;
}

void PackTransferViewModel::SetPackTransferReason()
{
    if (!m_IsPackTransferReasonRequired)
        return;
    m_PackTransferReasons.replaceRange(BOMasterdataRework::GetPackTransferReason(m_header.groupId()));
    const QString sticky = Settings::StickyPackTransferReason();
    const auto remembered = firstWith(m_PackTransferReasons, &MasterdataPackTransferReason::Code, sticky);
    setSelectedPackTransferReason(remembered ? remembered : firstOf(m_PackTransferReasons));
    if (m_SelectedPackTransferReason && sticky.trimmed().isEmpty())
        Settings::setStickyPackTransferReason(m_SelectedPackTransferReason->Code);
}

QCoro::Task<> PackTransferViewModel::OnScan(QString text)
{
    const ScannedCode code(text);
    if (code.isPack() || code.kind == ScannedCode::Sequence)
        co_return co_await OnPackOrSequenceEnterAsync(text);
    ValidateBeforeScaningPallet();
    co_await (m_source.isOpen() ? enterDestination(code.number) : enterSource(code.number));
}

void PackTransferViewModel::showFigures()
{
    const auto source = m_source.header();
    if (!m_destination && !(m_source.isOpen() && source->OrderNumber == m_orders.getSelectedOrderCode()))
        m_orders.dropOrderOfPallet();

    const int sourcePack = source ? source->FruitPerPack : 0;
    const qsizetype labels = m_UnpalletisedPacks->size();
    const int scanned = int(std::ranges::count(*m_UnpalletisedPacks, true, &PalletPacksModel::IsScanned));
    const bool isUntouched = !m_destination && labels == 0;
    setIsSourcePalletEnabled(!m_source.isOpen() || isUntouched);
    setIsSourcePalletGridEnabled(labels == 0);
    setIsDestPalletIndicatorEnabled(m_source.isOpen() && isUntouched);
    setIsScanPacksEnabled(m_destination.has_value());
    setIsFruitLossEnabled(scanned > 0);
    setIsSaveUnfinished(m_plan.isBegun() || m_awaitsRefresh);
    setFruitWithoutPacks(fruitWithoutPacks());

    m_SourcePallet_GrowerLines.replaceRange(m_source.lines());
    setSelectedSourceGrowerLine(m_source.chosen());
    setSourcePallet_MaterialDescription(materialOf(source));
    setSourcePallet_PackStyle(source ? source->PackStyle : "");
    setSourceFruitPerPackHR(QString("%1 Fruit/Pack").arg(sourcePack));
    setSourcePallet_RemainingFruit(m_source.remainingFruit());

    const int pack = destFruitPerPack();
    setDestinationPallet_MaterialDescription(m_destination ? materialOf(m_destination->header) : "");
    setDestinationPallet_PackStyle(m_destination ? m_destination->header.PackStyle : "");
    setDestFruitPerPackHR(QString("%1 Fruit/Pack").arg(pack));
    setDestConverion_PackFruitHR(
        source && pack > 0 ? QString("%1 %2").arg(sourcePack / pack).arg(sourcePack % pack) : "0");
    setDestinationPalletPacksOnPallet(m_destination ? m_destination->header.Packs : 0);

    const int fruit = m_source.fruitOfChosenLine();
    setDestPallet_GrowerLineMaxPacks(packsFilledBy(fruit, pack));
    setDestPallet_GrowerLineMaxFruit(QString("Total Fruit: %1").arg(fruit));
    setDestinationPalletHeader_PrintedLabels(int(labels));
    setDestinationPalletHeader_ScannedLabels(scanned);
    setFruitPiecesOnSource(std::max(0, fruit - scanned * pack));

    if (!m_source.isOpen() && !m_destination) {
        setIsRemoveEnabled(!m_source.carriedOver().isEmpty());
        setIsClearPacksEnabled(false);
    }
}
