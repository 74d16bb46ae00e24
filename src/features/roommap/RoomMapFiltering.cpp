#include "features/roommap/RoomMapDiaNewViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "server/api/ApiModels.h"
#include "server/clients/MissionRequestClient.h"
#include "server/clients/RoomMapClient.h"
#include "settings/Settings.h"

#include <QCoroTimer>

// The filter in force, what the server counts by it, and the choices that only the server knows.

void RoomMapDiaNewViewModel::OnFilterPopupShow()
{
    alone([this]() -> QCoro::Task<> {
        m_criteria.ClonePopupFilters(currentFilter);
        m_criteria.setIsOpen(true);
        co_return;
    });
}

void RoomMapDiaNewViewModel::OnRefreshFilters()
{
    m_criteria.setIsOpen(false);
    inTurn([this, filter = m_criteria.filter()] { return UpdateUIOnFilterChangeAsync(filter); },
        {.title = "Error refreshing filters"});
}

void RoomMapDiaNewViewModel::OnFilterPopupClear()
{
    inTurn([this] { return UpdateUIOnFilterChangeAsync({}); }, {.title = "Error refreshing filters"});
}

void RoomMapDiaNewViewModel::setFilter(const RoomMapFilter &filter)
{
    currentFilter = filter;
    setFilterCriteriaHR(filter.summary(m_words.allocations));
    m_drawing.mark(filter);
}

void RoomMapDiaNewViewModel::dropCriteriaOfGroup()
{
    RoomMapFilter filter = currentFilter;
    for (const RoomMapCriterion &criterion : RoomMapCriterion::all())
        if (criterion.source == RoomMapCriterion::MasterdataOfGroup)
            (filter.*criterion.chosen).clear();
    setFilter(filter);
    m_criteria.ClonePopupFilters(filter);
}

QCoro::Task<> RoomMapDiaNewViewModel::UpdateUIOnFilterChangeAsync(RoomMapFilter filter)
{
    std::exchange(m_bars, {}).request_stop();
    setFilter(filter);
    if (Settings::IsAutoUpdateRoomStatus())
        co_await GetAndUpdateFilteredRoomStatusAsync();
    else if (!filter.HasFilters())
        showRoomStatus({});
}

// The rooms' counts and bars

QCoro::Task<> RoomMapDiaNewViewModel::GetAndUpdateFilteredRoomStatusAsync()
{
    if (!currentFilter.HasFilters() || !m_SelectedCoolstore) {
        showRoomStatus({});
        updateBars();
        co_return;
    }
    const RoomMapScope about = scope();
    wire::GetRoomStatusRequest request = currentFilter.statusRequest();
    request.CoolstoreIntegrationId = about.coolstoreIntegrationId;
    request.ProduceCode = about.produceCode;
    request.CoolstoreCode = about.coolstoreCode;
    request.CoolstoreSupplierCode = m_SelectedCoolstore->SupplierCode;
    const auto unlessNoneIsFound = [](const wire::GetRoomStatusResult &answer) {
        const bool isNoneFound
            = answer.Rooms.isAbsent() || answer.ErrorMessage.contains("NO DATA FOUND", Qt::CaseInsensitive);
        return Judge::refusedUnless(answer.Result || isNoneFound, answer);
    };
    const auto status = co_await ask(RoomMapClient(about.closed).GetRoomStatusAsync(request),
        {.busy = m_words.updatingMap, .tells = Asking::Nothing, .overtaken = about.closed}, unlessNoneIsFound);
    showRoomStatus(status && status->Result ? QList(status->Rooms) : QList<wire::CSRoomStatus>());
    co_await tellErrorResponse(status);
}

void RoomMapDiaNewViewModel::showRoomStatus(const QList<wire::CSRoomStatus> &statuses)
{
    m_rooms.showCounts(statuses, [this](const wire::CSRoomStatus &room) { return currentFilter.countOf(room); });
    if (currentFilter.HasFilters())
        m_rooms.showWeightings(statuses);
}

void RoomMapDiaNewViewModel::updateBars()
{
    launch(shared_from_this(), [this]() -> QCoro::Task<> {
        const Verdict verdict = co_await GetRoomVarietyCompositionsByCoolstoreCode({.tells = Asking::Nothing});
        if (verdict.outcome == Verdict::Refused)
            throw Exception(verdict.message);
    });
}

QCoro::Task<Verdict> RoomMapDiaNewViewModel::GetRoomVarietyCompositionsByCoolstoreCode(Asking asking)
{
    if (!m_SelectedCoolstore || currentFilter.HasFilters()
        || isClosed()) // under a filter the bars are about its pallets
        co_return Verdict();
    std::exchange(m_bars, {}).request_stop();
    asking.overtaken = m_bars.get_token();
    const auto answer = co_await ask(
        RoomMapClient(asking.overtaken).GetRoomVarietyCompositionsByCoolstoreCodeAsync(m_SelectedCoolstore->Code),
        asking);
    if (answer)
        m_rooms.showCompositions(answer->Data.as<QList<api::VarietyComposition>>());
    co_return Verdict(answer);
}

QCoro::Task<> RoomMapDiaNewViewModel::tellErrorResponse(Verdict verdict)
{
    if (!verdict && verdict.outcome != Verdict::Overtaken && !IsLoading)
        co_await Dialogs::instance().showError(
            RoomMapHelper::ParseAndGetErrorMessage(verdict.message), "Error response", "Ok");
}

// What the server offers

void RoomMapDiaNewViewModel::reloadAfterPause(Job reload, JobOptions options)
{
    const auto pause = [this, reload, options]() -> QCoro::Task<> {
        co_await QCoro::sleepFor(std::chrono::seconds(2));
        inTurn(reload, options);
    };
    run(pause, options); // scans and taps don't wait for the pause
}

void RoomMapDiaNewViewModel::OnOrdersRefreshTapped()
{
    reloadAfterPause([this] { return RefreshOpenOrders(); },
        {.busy = "Loading Open Orders.\nPlease wait ...", .title = "Error Refresh Open Orders"});
}

void RoomMapDiaNewViewModel::OnRefreshOpenOrders()
{
    alone([this] { return RefreshOpenOrders(); }, {.title = "Error Refresh Open Orders"});
}

QCoro::Task<> RoomMapDiaNewViewModel::RefreshOpenOrders()
{
    checkBeforeRefresh();
    if (!co_await needNetwork("Unable to get Order data."))
        co_return;
    const auto [groupId, produce, site, closed] = scope();
    const auto answer = co_await ask(RoomMapClient(closed).GetOpenOrdersForSiteAsync(groupId, site, produce),
        {.tells = Asking::Nothing, .overtaken = closed}, Judge::ByResult);
    if (answer)
        offerOrders(answer->Orders);
    co_await tellErrorResponse(answer);
}

void RoomMapDiaNewViewModel::offerOrders(const QList<wire::RoomMapOrder> &orders)
{
    QStringList choices{" "};
    for (const wire::RoomMapOrder &order : orders)
        choices << order.OrderNumber + u' ' + order.ShipName;
    choices.removeDuplicates();
    m_criteria.field(&RoomMapFilter::OrdersFilter).offer(choices);
}

void RoomMapDiaNewViewModel::OnRefreshPackruns()
{
    alone([this] { return RefreshPackruns(); }, {.title = "Error Refresh Packruns"});
}

QCoro::Task<> RoomMapDiaNewViewModel::RefreshPackruns()
{
    const QString produce = Settings::DefaultProduceCode();
    if (!co_await needNetwork("Unable to get Packrun data.")
        || (IsLoading && (!m_SelectedCoolstore || isBlankText(produce))))
        co_return;
    if (!m_SelectedCoolstore)
        throw CustomException("Invalid current Coolstore.", "Invalid selection");
    if (isBlankText(produce))
        throw CustomException(
            "Invalid current Produce.\nPlease set it up in the Application Settings.", "Invalid selection");
    const RoomMapScope about = scope();
    const wire::GetPackrunsForCoolstoreRequest request{.CoolstoreIntegrationId = about.coolstoreIntegrationId,
        .CoolstoreCode = about.coolstoreCode,
        .ProduceCode = produce};
    const auto answer = co_await ask(RoomMapClient(about.closed).GetPackrunsForCoolstoreAsync(request),
        {.tells = Asking::Nothing, .overtaken = about.closed}, Judge::ByResult);
    if (answer)
        m_criteria.field(&RoomMapFilter::PackrunFilter).offer(QStringList{" "} + answer->Packruns);
    co_await tellErrorResponse(answer);
}

void RoomMapDiaNewViewModel::OnEnvelopesRefreshTapped()
{
    reloadAfterPause([this] { return GetEnvelopes(); },
        {.busy = "Loading Open Envelopes.\nPlease wait ...", .title = "Invalid selection"});
}

QCoro::Task<> RoomMapDiaNewViewModel::GetEnvelopes()
{
    RoomMapFilterField &field = m_criteria.field(&RoomMapFilter::EnvelopeFilter);
    field.offer({});
    if (!m_SelectedCoolstore)
        co_return;
    const auto [groupId, produce, site, closed] = scope();
    const auto answer = co_await ask(
        RoomMapClient(closed).GetEnvelopesForCoolstoreAsync(groupId, site, Settings::CurrentUser().UserName),
        {.title = "Invalid selection", .button = "Ok", .tells = Asking::FailureOnly, .overtaken = closed},
        Judge::ByResult);
    if (!answer)
        co_return;
    QStringList numbers = QString::fromUtf8(answer->Data.content()).split(',', Qt::SkipEmptyParts);
    numbers.removeDuplicates();
    field.offer(numbers);
}

void RoomMapDiaNewViewModel::OnMissionRequestsRefreshTapped()
{
    reloadAfterPause([this] { return GetMissionRequestNumbers(); }, {});
}

QCoro::Task<> RoomMapDiaNewViewModel::GetMissionRequestNumbers()
{
    RoomMapFilterField &field = m_criteria.field(&RoomMapFilter::MissionRequestNumberFilter);
    field.offer({});
    if (!m_SelectedCoolstore)
        co_return;
    const auto [groupId, produce, site, closed] = scope();
    const auto answer = co_await ask(MissionRequestClient(closed).GetNonCompletedMissionRequestsBySiteAsync(
                                         groupId, Settings::CurrentUser().UserName, site),
        {.tells = Asking::Nothing, .overtaken = closed}, Judge::AnyAnswer);
    if (answer) {
        QStringList numbers;
        for (const wire::MissionModel &mission : answer->MissionData)
            numbers << QString::number(mission.LocationMissionRequestNumber, 'f', QLocale::FloatingPointShortest);
        numbers.removeDuplicates();
        field.offer(numbers);
    }
    co_await tellErrorResponse(answer);
}
