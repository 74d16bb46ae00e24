#include "features/packmaintenance/PackMaintenanceViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/header/FirstWith.h"
#include "pallets/MaterialText.h"
#include "pallets/ScannedCode.h"
#include "pallets/services/PalletImages.h"
#include "rework/pallet/EnquirePallet.h"
#include "rework/pallet/PalletCheck.h"
#include "rework/saving/SavePlan.h"
#include "server/records/PermissionTypeEnum.h"

static const PageEntry maintenancePage = workPage<PackMaintenanceViewModel>(
    "PackMaintenance", {.orientation = Orientation::Landscape, .takesScansUnderErrorPage = true});
static const TileEntry maintenanceTile(PermissionTypeEnum::PackMaintenance, {.page = "PackMaintenance"});

namespace
{
using Self = PackMaintenanceViewModel;
constexpr auto ValidationFailed = "Validation Failed";

void ValidatePalletScan(const wire::EnquiryModel &pallet)
{
    checkEnquiredPallet(pallet, {"Pallet is Dispatched and cannot be modified.", ValidationFailed});
}

bool isBlankOrTotal(const Optional<MaintainedLine> &row)
{
    return row && !row->isPackLine();
}
}

const QList<Self::Option> Self::s_options{
    {Validate, "Validate", Option::PacksToValidate, Option::Open, Option::AtOnce, &Self::ValidateRemainingPacks},
    {Print, "Print", Option::LivePacks, Option::Open, Option::WithMarks, &Self::PrintEANLabelAsync, true},
    {Move, "Move", Option::SourcePacks, Option::WithSourceLine, Option::WithMarks, &Self::MovePacks},
    {Delete, "Delete", Option::LivePacks, Option::Open, Option::WithMarks, &Self::DeleteValidateRemainingPacks, true},
    {Reinstate, "Reinstate", Option::DeletedPacks, Option::Open, Option::WithMarks, &Self::ReinstatePacks},
    {Create, "Create", Option::LivePacks, Option::AsItWas, Option::WithQuantity, &Self::CreatePacks},
};
const Self::Option Self::s_noOption{None, "", Option::LivePacks, Option::Closed, Option::Never, nullptr};

PackMaintenanceViewModel::PackMaintenanceViewModel()
{
    setTitle("Pack Maintenance");
    const auto afterEndOf = [](Scope &scope, std::function<void()> change) {
        scope.add([change](bool hasEnded, Scope::Changes &changes) {
            if (hasEnded)
                changes << change;
        });
    };
    afterEndOf(m_work, [this] { setOption(s_noOption); });
    afterEndOf(m_fromSource, [this] { listPacks(); });
    connect(this, &Self::changedSelectedGrowerLine, this, &Self::followLine);
    connect(this, &Self::changedSelectedSourceGrowerLine, this, &Self::followSourceLine);
    connect(&m_selection, &PackSelection::entered, this, [this](const QString &number) {
        const auto take = [this, number]() -> QCoro::Task<> {
            markTyped(rowOfPack(&PalletPack::PackNumber, number, "Pack Id " + number, "Duplicate pack entered."));
            co_return;
        };
        enqueue(take, {.title = getTitle()});
    });
    connect(this, &Self::changedCreateCount, this, [this] {
        m_isSaveReleased = m_isSaveReleased || m_CreateCount > 0;
        Q_EMIT changedState();
    });
}

QCoro::Task<> PackMaintenanceViewModel::Load()
{
    DefaultSettings::requireProduceAndMaterialGroup();
    if (DeviceState::instance().isInternetAvailable())
        co_await ask(Masterdata::GetPackMaintenanceMasterdata(), {.title = getTitle()});
    co_await m_tarselPrinters.require();
    co_await m_vireloPrinters.require();
}

QString PackMaintenanceViewModel::unsavedWork() const
{
    if (m_CreateCount > 0)
        return QString("the quantity %1").arg(m_CreateCount);
    if (getUserOptions() == Validate && !isPackMissing()) // Save would book nothing
        return {};
    // Also those that aren't listed, such as validated ones.
    return countOf(markedAmong(m_pallet->packs + m_source->packs).size(), "marked packs");
}

// The pallet and the source

bool PackMaintenanceViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPack())
        PackScannedOrSelected(text);
    else if (code.isPallet())
        enqueue(
            [this, number = code.number] {
                return getUserOptions() == Move ? takeSource(number) : takePallet(number, &s_noOption);
            },
            {.title = getTitle(), .opens = code.number});
    return code.isPack() || code.isPallet();
}

void PackMaintenanceViewModel::OnPalletNumber_Completed(const QString &text)
{
    if (!text.isEmpty())
        enqueue([this, text] { return takePallet(ScannedCode(text).number, m_option); },
            {.title = getTitle(), .opens = ScannedCode(text).number});
}

void PackMaintenanceViewModel::OnSourcePalletNumber_Completed(const QString &text)
{
    if (!text.isEmpty())
        enqueue([this, text] { return takeSource(ScannedCode(text).number); }, {.title = getTitle()});
}

/// The pallet's own card hangs among its packs, and an entry may still have the focus when a pack is scanned.
QCoro::Task<bool> PackMaintenanceViewModel::confirmLosingMarks(QString number)
{
    if (co_await AskToGoOnWith("pallet " + number))
        co_return true;
    setPalletNumber(m_pallet->number());
    setSourcePalletNumber(m_source->number());
    co_return false;
}

QCoro::Task<> PackMaintenanceViewModel::takePallet(QString number, const Option *option)
{
    if (!co_await confirmLosingMarks(number))
        co_return;
    m_work.end(); // also of a source, which may not suit this pallet
    const auto record = co_await enquireScannedPallet(this, number);
    if (!record)
        co_return;
    ValidatePalletScan(*record);
    const MaintainedPallet pallet = co_await MaintainedPallet::read(*record, MaintainedPallet::WorkedOn);
    m_work.begin();
    showPallet(pallet);
    setOption(*option);
}

QCoro::Task<> PackMaintenanceViewModel::takeSource(QString number)
{
    if (!co_await confirmLosingMarks(number))
        co_return;
    m_fromSource.end();
    const auto record = co_await enquireScannedPallet(this, number);
    if (!record)
        co_return;
    ValidatePalletScan(*record);
    if (record->PalletNumber == m_pallet->number())
        throw CustomException("Source Pallet cannot be the same as the Destination Pallet.", ValidationFailed);
    if (record->Material != m_pallet->record.Material)
        throw CustomException(
            "Source Pallet Material must be the same as the Destination Pallet Material.", ValidationFailed);
    *m_source = co_await MaintainedPallet::read(*record, MaintainedPallet::Source);
    setSourcePalletNumber(m_source->number());
    m_SourceGrowerLines.replaceRange(m_source->lines);
    listPacks();
}

/// A line that is chosen stays so where the pallet still has it.
void PackMaintenanceViewModel::showPallet(MaintainedPallet pallet)
{
    *m_pallet = std::move(pallet);
    const wire::EnquiryModel &record = m_pallet->record;
    setPalletNumber(record.PalletNumber);
    setMaterial(materialTextOf(record));
    setMarketHolds(record.MarketHolds);
    setBlockedHolds(record.BlockedHolds);
    setInternalHolds(record.InternalHolds);
    setPackStatusImage(packStatusImage(record.PackValidationResult));

    const Optional<MaintainedLine> chosen = m_SelectedGrowerLine;
    m_GrowerLines.replaceRange(m_pallet->lines);
    if (chosen)
        setSelectedGrowerLine(
            firstWith(m_pallet->lines, &MaintainedLine::GrowerLineTransactionID, chosen->GrowerLineTransactionID));
    listPacks();
}

void PackMaintenanceViewModel::ClearAll()
{
    giveUp([this]() -> QCoro::Task<> { co_return m_work.end(); });
}

// Of the two grids, the one that was tapped last says whether a real line is chosen.

void PackMaintenanceViewModel::followLine()
{
    if (m_SelectedGrowerLine && isBlankOrTotal(m_SelectedSourceGrowerLine))
        setSelectedSourceGrowerLine({});
    listPacks();
}

void PackMaintenanceViewModel::followSourceLine()
{
    if (m_SelectedSourceGrowerLine && m_SelectedSourceGrowerLine->isPackLine())
        setSelectedGrowerLine({});
    listPacks();
}

// The options

QStringList PackMaintenanceViewModel::captions()
{
    QStringList captions;
    for (const Option &option : s_options)
        captions << option.caption;
    return captions;
}

void PackMaintenanceViewModel::ChooseOption(const QString &caption)
{
    enqueue([this, caption] { return switchOption(caption); });
}

QCoro::Task<> PackMaintenanceViewModel::switchOption(QString caption)
{
    const auto option
        = std::find_if(s_options.begin(), s_options.end(), [&](const Option &each) { return each.caption == caption; });
    if (option == s_options.end() || !m_pallet->isThere())
        co_return;
    if (&*option == m_option) { // its marks have stayed, to be corrected
        setCheckedOption(caption);
        co_return;
    }
    if (option->needsLine && !m_SelectedGrowerLine)
        throw CustomException("Grower Line must be selected.", "Invalid Selection");
    if (!co_await AskToGoOnWith(caption))
        co_return;
    setOption(*option);
    m_isSaveReleased = option->saves == Option::AtOnce;
    Q_EMIT changedState();
}

void PackMaintenanceViewModel::setOption(const Option &option)
{
    m_option = &option;
    if (option.packsPanel != Option::AsItWas)
        m_isPacksPanelOpen = option.packsPanel == Option::Open;
    for (const auto &pack : markedAmong(m_pallet->packs + m_source->packs))
        pack->setSelected(false);
    setCheckedOption(option.caption);
    if (option.lists == Option::PacksToValidate)
        setSelectedGrowerLine({}); // whose packs would seem to be the only ones that are deleted
    m_entered.end();
    m_isSaveReleased = false;
    listPacks();
}

bool PackMaintenanceViewModel::getIsUserSelectionEnabled() const
{
    return m_pallet->isThere() && !isBlankOrTotal(m_SelectedGrowerLine) && !isBlankOrTotal(m_SelectedSourceGrowerLine);
}

bool PackMaintenanceViewModel::getIsLossPacksEnabled() const
{
    const bool hasItsSourceLine = m_option->packsPanel == Option::WithSourceLine && m_SelectedSourceGrowerLine;
    return getIsUserSelectionEnabled() && (m_isPacksPanelOpen || hasItsSourceLine);
}

bool PackMaintenanceViewModel::getIsSaveEnabled() const
{
    if (!getIsUserSelectionEnabled())
        return false;
    switch (m_option->saves) {
    case Option::Never:
        return false;
    case Option::AtOnce: // a pallet that was typed in afterwards waits for its first mark
        return m_isSaveReleased || std::ranges::any_of(m_pallet->packs, &PalletPack::getSelected);
    case Option::WithQuantity:
        return m_isSaveReleased;
    case Option::WithMarks:
        return !markedPacks().isEmpty();
    }
    return false;
}
