#include "features/missions/MissionRequestViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "server/clients/MissionRequestClient.h"
#include "server/records/PermissionTypeEnum.h"

static const PageEntry missionPage = workPage<MissionRequestViewModel>("MissionRequestSummary",
    {.orientation = Orientation::Landscape,
        .menu = {
            {.text = "Location", .opens = "SetPalletOrBinLocationMain", .orBack = true},
            {.text = "Preload", .opens = "PreloadMain", .orBack = true},
        }});
static const TileEntry missionTile(PermissionTypeEnum::MissionRequest, {.page = "MissionRequestSummary"});

namespace
{
MissionRequestClientModel rowOf(const wire::MissionModel &mission)
{
    auto row = copyRecord<MissionRequestClientModel>(mission);
    row.PalletQuantityRemaining = row.PalletQuantityRequested - row.PalletQuantityCompleted;
    return row;
}

MissionPalletClientModel rowOf(const wire::MissionPalletModel &pallet)
{
    auto row = copyRecord<MissionPalletClientModel>(pallet);
    row.Status = pallet.Completed.toLower() == "true" ? "Completed" : "In Progress";
    return row;
}

template <class Sent> auto rowsOf(const OptionalList<Sent> &sent)
{
    QList<decltype(rowOf(Sent()))> rows;
    for (const Sent &one : sent)
        rows << rowOf(one);
    return rows;
}

bool isListedBefore(const MissionPalletClientModel &a, const MissionPalletClientModel &b)
{
    using Pallet = MissionPalletClientModel;
    for (const auto field : {&Pallet::Status, &Pallet::CurrentLocation, &Pallet::PalletNumber})
        if (const int order = QString::localeAwareCompare(a.*field, b.*field))
            return order < 0;
    return false;
}
}

MissionRequestViewModel::MissionRequestViewModel()
{
    setTitle("Mission Request");
    connect(this, &MissionRequestViewModel::changedPalletNumber, this, [this] {
        tellOfBegunPlace();
        ResetLocation();
        selectPallet();
    });
}

void MissionRequestViewModel::Start()
{
    enqueue([this] { return GetMasterData(); });
}

QCoro::Task<> MissionRequestViewModel::GetMasterData()
{
    co_await m_header.load(
        [] { return Masterdata::GetLocationsNoUIAsync(Settings::StickyInternalSite()); }, {.title = "Get Masterdata"});
    m_rooms = co_await BOMasterdataLocation::GetLocationRoomsAsync();
    m_rows = co_await BOMasterdataLocation::GetLocationRowsAsync();
}

// The missions

void MissionRequestViewModel::Mission_RefreshedCommand()
{
    lookUp([this](std::stop_token overtaken) { return OnMission_Refreshed(overtaken); });
}

/// Nothing when no answer came. One that brings an error text is told, and counts all the same.
QCoro::Task<std::optional<QList<MissionRequestClientModel>>> MissionRequestViewModel::GetMissionRequestList(
    Coolstore coolstore, Asking asking)
{
    asking.title = "GetMissionRequestList Error";
    const auto list = co_await ask(MissionRequestClient(asking.overtaken)
                                       .GetNonCompletedMissionRequestsBySiteAsync(
                                           coolstore.first, Settings::CurrentUser().UserName, coolstore.second),
        asking);
    co_return list.answer ? std::optional(rowsOf(list->MissionData)) : std::nullopt;
}

QCoro::Task<> MissionRequestViewModel::OnMission_Refreshed(std::stop_token overtaken)
{
    MissionPallet_ClearCommand();
    m_header.requireGroupAndSite();
    const Coolstore askedFor(m_header.groupId(), m_header.siteCode());
    const auto missions = co_await GetMissionRequestList(
        askedFor, {.busy = "Retrieving mission request data, please wait...", .overtaken = overtaken});
    if (overtaken.stop_requested() || (!missions && askedFor == m_listedFor))
        co_return;
    m_listedFor = askedFor;
    m_MissionCollection.replaceRange(missions.value_or(QList<MissionRequestClientModel>()));
    for (const MissionRequestClientModel &mission : m_MissionCollection)
        if (isChosen(mission))
            setSelectedMission(mission);
    forgetPallets();
}

bool MissionRequestViewModel::isChosen(const MissionRequestClientModel &mission) const
{
    return m_SelectedMission && m_SelectedMission->LocationMissionRequestNumber == mission.LocationMissionRequestNumber;
}

/// No line comes, goes or changes its place while the driver works.
void MissionRequestViewModel::takeQuantities(const MissionRequestClientModel &fresh)
{
    const int at = m_MissionCollection.indexIf([&](const MissionRequestClientModel &listed) {
        return listed.LocationMissionRequestNumber == fresh.LocationMissionRequestNumber;
    });
    if (at < 0)
        return;
    m_MissionCollection.change(at, [&](MissionRequestClientModel &listed) {
        listed.PalletQuantityCompleted = fresh.PalletQuantityCompleted;
        listed.PalletQuantityRequested = fresh.PalletQuantityRequested;
        listed.PalletQuantityRemaining = fresh.PalletQuantityRemaining;
    });
    if (isChosen(fresh))
        setSelectedMission(m_MissionCollection[at]);
}

// A mission's pallets

void MissionRequestViewModel::MissionPallet_RefreshedCommand(const MissionRequestClientModel &mission)
{
    setSelectedMission(mission);
    lookUp([this, mission](std::stop_token overtaken) -> QCoro::Task<> {
        MissionPallet_ClearCommand();
        if (!m_worked->mission || m_worked->mission->getRequestNumber() != mission.getRequestNumber())
            forgetPallets();
        setSelectedPalletStatus("All");
        co_await OnMissionDetail_Refreshed(
            mission, {.busy = "Retrieving mission detail data, please wait...", .overtaken = overtaken});
        if (overtaken.stop_requested())
            co_return;
        const auto room = missionsRoom();
        enterRoom(room ? room->RoomCode : "");
        if (const QString why = whyNotMoved(); !why.isEmpty())
            co_await Dialogs::instance().showError(why);
        else if (!room)
            co_await Dialogs::instance().showError("Please select the Room!");
        if (!m_worked->pallets.isEmpty() && isChosen(mission))
            Q_EMIT palletsShown();
    });
}

QCoro::Task<> MissionRequestViewModel::OnMissionDetail_Refreshed(MissionRequestClientModel mission, Asking asking)
{
    if (!m_header.getSelectedMaterialGroup() || !m_header.getSelectedSite())
        co_return;
    asking.title = "GetMissionRequestPalletList Error";
    const auto detail
        = co_await ask(MissionRequestClient(asking.overtaken)
                           .GetMissionRequestDetailByRequestNumberAsync(m_listedFor.first,
                               Settings::CurrentUser().UserName, m_listedFor.second, mission.getRequestNumber()),
            asking);
    if (detail.outcome == Verdict::Overtaken || !isChosen(mission))
        co_return;
    m_worked->mission = mission;
    if (detail.answer)
        m_worked->pallets = rowsOf(detail->MissionPalletData);
    showPallets();
}

/// The move is booked by now, so what fails here must not sound like a failed save. The driver may be at the next
/// pallet.
QCoro::Task<> MissionRequestViewModel::refreshAfterMove()
{
    if (!m_worked->mission || !m_header.getSelectedSite())
        co_return;
    MissionRequestClientModel mission = *m_worked->mission;
    Asking asking{.failureText = "The location is saved, but the lists could not be refreshed. %1"};
    if (const auto missions = co_await GetMissionRequestList(m_listedFor, asking)) {
        for (const MissionRequestClientModel &fresh : *missions)
            takeQuantities(fresh);
    } else {
        asking.tells = Asking::RefusalOnly; // one alert about the network is enough
    }
    co_await OnMissionDetail_Refreshed(mission, asking);
    if (!isChosen(mission))
        co_return;

    // The server no longer lists a mission that is finished.
    mission = *m_SelectedMission;
    if (std::ranges::count_if(m_worked->pallets, &MissionPalletClientModel::isCompleted)
        == mission.PalletQuantityRequested) {
        mission.PalletQuantityCompleted = mission.PalletQuantityRequested;
        mission.PalletQuantityRemaining = 0;
        takeQuantities(mission);
    }
}

void MissionRequestViewModel::PalletStatus_SelectionChangedCommand(const QString &status)
{
    setSelectedPalletStatus(status);
    MissionPallet_ClearCommand();
    showPallets();
}

void MissionRequestViewModel::showPallets()
{
    QList<MissionPalletClientModel> shown = m_worked->pallets;
    if (m_SelectedPalletStatus != "All")
        shown.removeIf([wantsCompleted = m_SelectedPalletStatus == "Completed"](
                           const MissionPalletClientModel &pallet) { return pallet.isCompleted() != wantsCompleted; });
    std::ranges::stable_sort(shown, isListedBefore);
    m_MissionPalletCollection.replaceRange(shown);
    selectPallet();
}

void MissionRequestViewModel::forgetPallets()
{
    MissionPallet_ClearCommand();
    m_work.end();
}

void MissionRequestViewModel::selectPallet()
{
    setSelectedPallet(firstWith(m_MissionPalletCollection, &MissionPalletClientModel::PalletNumber, m_PalletNumber));
}
