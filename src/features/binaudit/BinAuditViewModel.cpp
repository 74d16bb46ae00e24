#include "features/binaudit/BinAuditViewModel.h"

#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/inputs/Numbers.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/IQZMasterdataService.h"
#include "masterdata/Masterdata.h"
#include "server/clients/BinAuditClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "server/SharedRecord.h"
#include "settings/Settings.h"

#include <QCollator>

static const PageEntry binAuditPage
    = workPage<BinAuditViewModel>("BinAuditSummary", {.orientation = Orientation::Landscape});
static const TileEntry binAuditTile(PermissionTypeEnum::BinAudit, {.page = "BinAuditSummary"});

namespace
{
constexpr auto wholeRoom = "NONE";

QString countInWords(const wire::BinAuditSummaryData &line)
{
    const QString bins = QString("%1 %2").arg(line.Actual).arg(line.Actual == 1 ? "bin" : "bins");
    return line.Temp.isEmpty() ? bins : bins + ", " + line.Temp + " °C";
}

/// Temperatures are shown and typed in the language of the device, and sent as Numbers::toWire writes them.
QList<wire::BinAuditSummaryData> withTemperatures(
    QList<wire::BinAuditSummaryData> lines, QString (*write)(const QString &))
{
    for (wire::BinAuditSummaryData &line : lines)
        line.Temp = write(line.Temp);
    return lines;
}

void requireForLine(bool holds, const QString &otherwise)
{
    if (!holds)
        throw CustomException(otherwise, "Validation Failed");
}
}

BinAuditViewModel::BinAuditViewModel()
{
    setTitle("Bin Audit");
    connect(this, &BinAuditViewModel::changedSelectedRoom, this, &BinAuditViewModel::followRoom);
    connect(&m_AuditCollection, &ObservableListModel::countChanged, this, &BinAuditViewModel::forgetLineThatIsGone);
}

QCoro::Task<> BinAuditViewModel::Load()
{
    co_await ask(Services::get<IQZMasterdataService>()->GetPalletLoadPreloadMasterData(), {.title = getTitle()});
    QList<MasterdataLocationRoom> rooms = co_await BOMasterdataLocation::GetLocationRoomsForBinReceiptLocationAsync();
    if (rooms.isEmpty() && DeviceState::instance().isInternetAvailable()) {
        // The room map may have left those of another site.
        co_await ask(Masterdata::GetLocationsNoUIAsync(Settings::StickyInternalSite()), {.title = getTitle()});
        rooms = co_await BOMasterdataLocation::GetLocationRoomsForBinReceiptLocationAsync();
    }
    m_RoomCollection.replaceRange(rooms);
}

bool BinAuditViewModel::HandleScan(const QString &text)
{
    Utils::TellUnusedScan(text);
    return true;
}

/// On a handheld the arrow looks as if it led from the form to the lines.
QString BinAuditViewModel::unsavedWork() const
{
    return areLinesChanged() ? "what you changed on the lines" : enteredLine();
}

void BinAuditViewModel::followRoom()
{
    if (!m_SelectedRoom)
        return;
    QList<MasterdataLocationRow> rows = BOMasterdataLocation::GetLocationRowsForRoomId(m_SelectedRoom->RoomID);
    std::ranges::stable_sort(rows, QCollator(), &MasterdataLocationRow::RowCode);
    rows.prepend({.RowCode = wholeRoom});
    m_RowCollection.replaceRange(rows);
    setSelectedRow(rows.first());
}

// The server's lines

void BinAuditViewModel::OnBinAudit_Refreshed()
{
    runAlone([this] { return refresh(); });
}

QCoro::Task<> BinAuditViewModel::refresh()
{
    if (!co_await AskToGoOnWith("a new search"))
        co_return;
    const QString room = roomCode(), rowCode = chosenRow();
    const auto found = co_await ask(
        BinAuditClient().GetSummaryDataAsync(Settings::CurrentUser().Id, Settings::StickyInternalSite(), room, rowCode),
        {.busy = "Retrieving Bin Audit Summary data, please wait...", .title = "GetValidMaterials Error"},
        Judge::ByEmptyErrorMessage);
    if (!found)
        co_return;
    QList<Line> lines = withTemperatures(found->BinAudits, Numbers::fromWire);
    std::ranges::stable_sort(lines, {}, [](const Line &line) { return std::pair(line.Yard, line.PickDate); });
    m_work.end();
    m_AuditCollection.replaceRange(lines);
    *m_received = lines;
    *m_auditedRoom = lines.isEmpty() ? "" : room;
    *m_searchedRow = rowCode;
}

void BinAuditViewModel::OnBinAudit_Send()
{
    runAlone([this] { return send(); });
}

QCoro::Task<> BinAuditViewModel::send()
{
    // An audit without lines may tell the server that the room is empty, and the last one has left none.
    if (m_AuditCollection.isEmpty() && m_received->isEmpty())
        throw CustomException("There is nothing to send.", "Validation Failed");
    const auto look = [room = *m_auditedRoom, row = *m_searchedRow](std::stop_token limit) {
        return BinAuditClient(limit).GetSummaryDataAsync(
            Settings::CurrentUser().Id, Settings::StickyInternalSite(), room, row);
    };
    if (const auto now = co_await readAgain(look, Judge::ByEmptyErrorMessage))
        join(withTemperatures(now->BinAudits, Numbers::fromWire));
    const wire::BinAuditSendRequest audit{.RoomCode = *m_auditedRoom,
        .RowCode = "",
        .SiteCode = Settings::StickyInternalSite(),
        .AppUserId = Settings::CurrentUser().Id,
        .BinAudits = withTemperatures(m_AuditCollection.rows(), Numbers::toWire)};
    const Verdict answered = co_await ask(BinAuditClient().SendBinAuditAsync(audit),
        {.busy = "Sending Bin Audit Summary data, please wait...", .title = "Bin Audit Send Data Error"},
        Judge::ByEmptyErrorMessage);
    if (answered.isInDoubt())
        *m_unanswered << m_AuditCollection.rows();
    if (answered)
        m_work.end();
}

void BinAuditViewModel::join(QList<Line> now)
{
    const auto keyOf = [](const Line &line) { return std::tuple(line.Row, line.Yard, line.PickDate.date()); };
    QList<Line> here = m_AuditCollection.rows();
    *m_received = withArrived(*m_received, std::exchange(*m_unanswered, {}), now, keyOf, &Line::Actual, &Line::Temp);
    // Of a lot that isn't listed here, and that nobody has counted, this audit must not say that there is none.
    now.removeIf([&](const Line &line) {
        const auto isIn
            = [&](const QList<Line> &lines) { return std::ranges::find(lines, keyOf(line), keyOf) != lines.end(); };
        return line.Actual == 0 && line.Temp.isEmpty() && !isIn(here) && !isIn(*m_received);
    });
    QStringList countedTwice;
    for (const Line &line : std::as_const(now)) {
        const auto read = std::ranges::find(std::as_const(*m_received), keyOf(line), keyOf);
        const auto own = std::ranges::find(here, keyOf(line), keyOf);
        const Line before = read == m_received->cend() ? Line{.Temp = ""} : *read;
        // What wasn't entered here is as it is now. Of a line that was deleted here, all was.
        const auto isToldOf = [&](auto Line::*entry) {
            const bool isNews = line.*entry != before.*entry;
            if (own == here.end())
                return isNews && read != m_received->cend();
            if ((*own).*entry == before.*entry)
                (*own).*entry = line.*entry;
            return isNews && (*own).*entry != line.*entry;
        };
        if (own != here.end())
            own->Tally = line.Tally;
        const bool isCount = isToldOf(&Line::Actual), isTemperature = isToldOf(&Line::Temp);
        if (!isCount && !isTemperature)
            continue;
        countedTwice << QString("Lot %1 in %2: %3").arg(line.Yard).arg(line.Row).arg(countInWords(line));
        if (own == here.end()) // to be checked, too
            here << line;
    }
    m_AuditCollection.replaceRange(joined(*m_received, here, now, keyOf));
    *m_received = now;
    if (!countedTwice.isEmpty())
        throw CustomException("Another device has counted the same.\n\n" + countedTwice.join('\n')
                + "\n\nPlease check your lines, and send again.",
            "Changed Meanwhile");
}

// One line

void BinAuditViewModel::SelectLine(const QVariant &line)
{
    setSelectedBinAudit(optionalIn<Line>(line));
    setIsEnabledEditDelete(m_SelectedBinAudit.has_value());
}

void BinAuditViewModel::forgetLineThatIsGone()
{
    if (m_SelectedBinAudit && !m_AuditCollection.contains(*m_SelectedBinAudit))
        SelectLine({});
}

void BinAuditViewModel::OnBinAudit_Added()
{
    runAlone([this]() -> QCoro::Task<> {
        requireRoomOfAudit();
        if (!co_await AskToGoOnWith("a new line", enteredLine()))
            co_return;
        fillForm({});
        setIsEnabledSecondPanel(true);
    });
}

void BinAuditViewModel::requireRoomOfAudit() const
{
    requireForLine(m_SelectedRoom.has_value(), "Room is required.");
    const bool isBegun = !m_AuditCollection.isEmpty() || !m_received->isEmpty();
    requireForLine(!isBegun || roomCode() == *m_auditedRoom,
        areLinesChanged() ? "Please send the audit of room " + *m_auditedRoom + " first."
                          : "Please search room " + roomCode() + " first.");
}

void BinAuditViewModel::OnBinAudit_Edited()
{
    if (!m_SelectedBinAudit)
        return;
    runAlone([this, line = *m_SelectedBinAudit]() -> QCoro::Task<> {
        if (!co_await AskToGoOnWith(QString("the line of lot %1").arg(line.Yard), enteredLine()))
            co_return;
        fillForm(line);
        setIsEnabledSecondPanel(true);
        setIsEnabledEditDelete(false);
    });
}

void BinAuditViewModel::OnBinAudit_Deleted()
{
    const std::optional<Line> line = m_SelectedBinAudit;
    SelectLine({});
    if (!line)
        return;
    m_AuditCollection.remove(*line);
}

void BinAuditViewModel::OnBinAudit_Saved()
{
    runAlone([this]() -> QCoro::Task<> { co_return saveForm(); });
}

QString BinAuditViewModel::enteredLine() const
{
    const Line &before = *m_lineBefore;
    const bool isChanged = std::tie(m_Yard, m_PickDate, m_Tally, m_Actual, m_Temp)
        != std::tie(before.Yard, before.PickDate, before.Tally, before.Actual, before.Temp);
    return m_IsEnabledSecondPanel && isChanged ? "the line that you are entering" : QString();
}

void BinAuditViewModel::fillForm(const std::optional<Line> &edited)
{
    m_line.begin();
    *m_edited = edited;
    *m_placeAtOpening = chosenPlace();
    const Line line = edited.value_or(Line{.PickDate = DateTime::today(), .Temp = ""});
    *m_lineBefore = line;
    setYard(line.Yard);
    setPickDate(line.PickDate);
    setTally(line.Tally);
    setActual(line.Actual);
    setTemp(line.Temp);
}

QString BinAuditViewModel::chosenRow() const
{
    return m_SelectedRoom && m_SelectedRow ? roomCode() + m_SelectedRow->RowCode : wholeRoom;
}

QString BinAuditViewModel::chosenPlace() const
{
    return m_SelectedRow && m_SelectedRow->RowCode != wholeRoom ? roomCode() + m_SelectedRow->RowCode : roomCode();
}

void BinAuditViewModel::saveForm()
{
    constexpr qsizetype lotLength = 4;
    requireForLine(m_Yard != 0, "Bin Lot is required.");
    requireForLine(QString::number(m_Yard).size() == lotLength, "Valid Bin Lot is required.");
    if (!*m_edited)
        requireRoomOfAudit();

    if (m_AuditCollection.isEmpty() && m_received->isEmpty()) {
        *m_auditedRoom = roomCode();
        *m_searchedRow = chosenRow();
    }
    const QString place = chosenPlace();
    const bool staysWhereItWas = *m_edited && (!m_SelectedRoom || place == *m_placeAtOpening);
    if (*m_edited)
        m_AuditCollection.remove(**m_edited);
    m_AuditCollection.append({.Yard = m_Yard,
        .Tally = m_Tally,
        .Actual = m_Actual,
        .Row = staysWhereItWas ? (*m_edited)->Row : place,
        .PickDate = m_PickDate,
        .Temp = m_Temp});
    m_line.end();
}
