#include "features/consolidation/PalletConsolidationViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/header/ReworkReference.h"
#include "rework/packs/PackProgress.h"
#include "rework/pallet/PalletRole.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
const PageEntry consolidationPage = workPage<PalletConsolidationViewModel>("PalletConsolidationSummary",
    {.orientation = Orientation::Landscape,
        .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}},
        .takesScansUnderErrorPage = true});
const TileEntry consolidationTile(PermissionTypeEnum::PalletConsolidation, {.page = "PalletConsolidationSummary"});

QCoro::Task<> downloadConsolidationMasterData()
{
    co_await Masterdata::GetPalletEnquiryMasterDataNoUI();
    co_await Masterdata::GetMaterialGroupMasterDataNoUI();
    co_await Masterdata::GetReworkMasterData();
}

/// The beginning of a number, which somebody has typed before they took the scanner, is no pallet.
bool namesPallet(const QString &entry, bool hasAccepted)
{
    return !entry.isEmpty() && (hasAccepted || ScannedCode(entry).isPallet());
}

/// The row of the same grower line, with the counts that it has now.
Optional<Line> sameLineAmong(const QList<Line> &lines, const Optional<Line> &earlier)
{
    for (const Line &line : lines)
        if (earlier && line.PalletNumber == earlier->PalletNumber
            && line.GrowerLineTransactionID == earlier->GrowerLineTransactionID)
            return line;
    return {};
}

/// Rows that only change their counts stay where they are: the operator has scrolled to them.
void showInPlace(ObservableList<Line> &list, const QList<Line> &rows)
{
    if (list.size() != rows.size())
        return list.replaceRange(rows);
    for (int place = 0; place < rows.size(); ++place)
        if (list[place] != rows[place])
            list.replace(place, rows[place]);
}
}

PalletConsolidationViewModel::PalletConsolidationViewModel()
    : RestackViewModel({.firstGroup = CoolstoreChoice::DefaultGroup})
{
    setTitle("Pallet Consolidation");
}

void PalletConsolidationViewModel::Start()
{
    enqueue([this] { return loadHeader(downloadConsolidationMasterData); });
}

QString PalletConsolidationViewModel::unsavedWork() const
{
    const QString work = RestackViewModel::unsavedWork();
    return work.isEmpty() && !m_plan.movedLines().isEmpty() ? "the fruit that you moved" : work;
}

bool PalletConsolidationViewModel::isRoleOpen() const
{
    return !m_IsSourceSelected && !namesPallet(getDestPalletNumber(), m_destination.has_value());
}

bool PalletConsolidationViewModel::awaitsDestination() const
{
    return isRoleOpen() && namesPallet(getSourcePalletNumber(), !m_plan.sources().isEmpty());
}

/// After a missed label it may be that one, or the next.
QCoro::Task<> PalletConsolidationViewModel::OnPallet_Scanned(QString number)
{
    std::optional<bool> isSource = !awaitsDestination();
    if (const QString missed = missedInWords(); isRoleOpen() && !missed.isEmpty())
        isSource = co_await chooseRole("What is pallet " + number + "?\n\n" + missed, getTitle(), awaitsDestination());
    if (isSource)
        co_await (*isSource ? OnSourcePalletNumber_Completed(number) : OnDestPalletNumber_Completed(number));
}

void PalletConsolidationViewModel::SourcePalletNumber_ChangedCommand()
{
    setSourcePalletNumber(m_SelectedSourcePallet ? m_SelectedSourcePallet->PalletNumber : "");
    if (m_SelectedSourcePalletLine && m_SelectedSourcePalletLine->PalletNumber != getSourcePalletNumber())
        setSelectedSourcePalletLine({}); // it goes out of sight
    showSourceLines();
    if (m_SelectedSourcePallet && m_SelectedSourcePallet->PalletNumber != m_lastSource.PalletNumber)
        takeLabelsAndMaterialOf(m_SelectedSourcePallet->Header);
}

void PalletConsolidationViewModel::SourcePalletNumber_RemovedCommand(const QString &palletNumber)
{
    runAlone(
        [this, palletNumber] { return OnSourcePalletNumber_Removed(palletNumber); }, {.about = palletNumber.toInt()});
}

void PalletConsolidationViewModel::Pallet_CreatedCommand()
{
    runAlone([this] { return OnNewPallet_Created(); });
}

void PalletConsolidationViewModel::Pack_MoveCommand()
{
    runAlone([this] { return OnPack_Moved(); });
}

void PalletConsolidationViewModel::Pack_MoveFruitCommand()
{
    runAlone([this] { return OnPack_MoveFruit(); });
}

void PalletConsolidationViewModel::ScannedPack_ViewCommand()
{
    m_packs.setCanShowScannedPackPopup(getPackScanned() > 0);
}

void PalletConsolidationViewModel::Pack_ClearAllCommand()
{
    giveUp([this] { return OnPack_ClearedAll(); });
}

void PalletConsolidationViewModel::Pack_SaveCommand()
{
    runAlone([this] { return OnPack_Save(); }, {.title = "Pack Save"});
}

void PalletConsolidationViewModel::ValidateOption() const
{
    m_header.ValidateHeader();
    ReworkReference::validate(getReference(), {ReworkReference::Digits, ReworkReference::Number});
}

/// A tablet has room for few: those of the selected source come first.
void PalletConsolidationViewModel::showSourceLines()
{
    QList<Line> lines = m_plan.sourceLines();
    const QString source = m_SelectedSourcePallet ? m_SelectedSourcePallet->PalletNumber : "";
    std::ranges::stable_partition(lines, [&](const Line &line) { return line.PalletNumber == source; });
    const Optional<Line> selected = sameLineAmong(lines, m_SelectedSourcePalletLine);
    showInPlace(m_SourcePalletLineCollection, lines);
    setSelectedSourcePalletLine(selected);
}

void PalletConsolidationViewModel::RecountScannedPacks()
{
    QList<PalletdataHeaderWithDryMatter> sources;
    for (const ReworkPallet &pallet : m_plan.sources())
        sources.append({pallet.number(), pallet.header,
            m_destination && m_destination->header.DryMatter == pallet.header.DryMatter});
    if (sources != m_SourcePalletCollection.rows())
        m_SourcePalletCollection.replaceRange(sources);
    if (m_SelectedSourcePallet)
        setSelectedSourcePallet(
            firstWith(sources, &PalletdataHeaderWithDryMatter::PalletNumber, m_SelectedSourcePallet->PalletNumber));

    showSourceLines();
    showInPlace(m_DestLinesGroupBy, m_plan.movedLines());

    showWork(m_plan.stagedPacks());
    const int packs = m_destination ? m_destination->header.Packs + getPackScanned() : 0;
    const int maximum = m_destination ? m_destination->header.MaxPacksPerPallet : 0;
    setPackProgress(m_destination ? packProgress(packs, maximum) : "");
    setPackProgressPercentage(packProgressPercentage(packs, maximum));
}
