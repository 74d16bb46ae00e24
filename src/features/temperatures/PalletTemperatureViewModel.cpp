#include "features/temperatures/PalletTemperatureViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "core/pages/TileEntry.h"
#include "core/text/NaturalStringComparer.h"
#include "core/text/Utils.h"
#include "database/Rows.h"
#include "design/inputs/SecondTapGuard.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/IQZMasterdataService.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

#include <cmath>

static const PageEntry temperaturePage
    = workPage<PalletTemperatureViewModel>("PalletTemperatureSummary", {.takesScansUnderErrorPage = true});
static const TileEntry temperatureTile(PermissionTypeEnum::PalletTemperature, {.page = "PalletTemperatureSummary"});

namespace
{
constexpr qsizetype LongestTemperature = 4; // in digits alone

QCoro::Task<> downloadTemperatureMasterdata()
{
    const auto service = Services::get<IQZMasterdataService>();
    co_await service->GetMaterialGroupMasterDataNoUI();
    co_await service->GetPalletTemperatureMasterData();
}
}

PalletTemperatureViewModel::PalletTemperatureViewModel()
{
    setTitle("Pallet Temperature");
    connect(this, &PalletTemperatureViewModel::changedSelectedBatch, this,
        &PalletTemperatureViewModel::OnBatchSelectionChangeCommand);
}

QCoro::Task<> PalletTemperatureViewModel::Load()
{
    co_await readChoices(); // the work needn't wait for a slow download
    co_await LoadExistingPalletTemp();
}

void PalletTemperatureViewModel::Start()
{
    if (DeviceState::instance().isInternetAvailable())
        run([this] { return GetMasterData(); }, {.title = getTitle()});
}

QString PalletTemperatureViewModel::unsavedWork() const
{
    return countOf(
        m_ScannedAirTemperatureList.size() + m_ScannedPalletList.size() + isAirTemperatureTyped() + isReadingTyped(),
        "readings");
}

QCoro::Task<> PalletTemperatureViewModel::GetMasterData()
{
    const Thrown failure = co_await errorOf(downloadTemperatureMasterdata());
    co_await readChoices();
    if (failure)
        co_await Dialogs::instance().showError(failure, getTitle());
}

/// What is chosen stays chosen as long as it is offered.
QCoro::Task<> PalletTemperatureViewModel::readChoices()
{
    using Group = MasterdataCoolstoreIntegration;
    using Room = MasterdataLocationRoom;
    const QList<Group> groups = co_await BOMasterdataMaterialGroup::GetCoolstoreIntegrationAsync();
    QList<Room> rooms = co_await BOMasterdataLocation::GetLocationRoomsAsync();
    if (rooms.isEmpty()) // a temperature names its room only in words, and the page downloads none
        rooms = co_await BOMasterdataLocation::GetLocationRoomsAsync("");
    std::ranges::stable_sort(rooms, NaturalStringComparer(), &Room::RoomCode);

    std::optional<Group> group;
    if (const auto &chosen = m_SelectedCoolstoreIntegration)
        group = firstWith(groups, &Group::CoolstoreIntegrationID, chosen->CoolstoreIntegrationID);
    if (const QString code = Settings::DefaultMaterialGroupCode(); !group && !code.isEmpty())
        group = firstWith(groups, &Group::MaterialGroupCode, code);
    m_CoolstoreIntegrationCollection.replaceRange(groups);
    setSelectedCoolstoreIntegration(group);

    std::optional<Room> room;
    if (m_SelectedCoolstoreRoom)
        room = firstWith(rooms, &Room::RoomCode, m_SelectedCoolstoreRoom->RoomCode);
    m_CoolstoreRoomCollection.replaceRange(rooms);
    setSelectedCoolstoreRoom(room);
}

void PalletTemperatureViewModel::tell(const QString &message)
{
    run([this, message] { return Dialogs::instance().showError(message, getTitle()); });
}

bool PalletTemperatureViewModel::isLabel(const QString &text)
{
    return text.size() > LongestTemperature && Utils::IsDigit(text);
}

bool PalletTemperatureViewModel::OnAirTemperature_Completed(QString text)
{
    setAirTemperature("");
    if (isLabel(text))
        return !HandleScan(text);
    if (text.isEmpty() && m_lastSample.isValid() && !m_lastSample.hasExpired(SecondTapGuard::usualMs))
        return true; // the same Return once more
    bool isNumber = true;
    const double temperature = text.isEmpty() ? 0 : QLocale().toDouble(text.trimmed(), &isNumber);
    if (!isNumber || !std::isfinite(temperature)) {
        tell("Please enter number in air temperature!");
        return false;
    }
    m_ScannedAirTemperatureList.append({GetMaxSampleForAirTemperature(), temperature});
    m_lastSample.start();
    return true;
}

int PalletTemperatureViewModel::GetMaxSampleForAirTemperature() const
{
    // Samples are only ever appended, so the last has the highest number.
    return m_ScannedAirTemperatureList.isEmpty() ? 1 : m_ScannedAirTemperatureList.last().Sample + 1;
}

void PalletTemperatureViewModel::OnAirTemperatureDeleteCommand(const QVariant &row)
{
    if (const auto sample = optionalIn<PalletTemperature_ScannedAirTemperature>(row))
        m_ScannedAirTemperatureList.remove(*sample);
}

void PalletTemperatureViewModel::OnPalletNumber_Edited(const QString &text)
{
    setPalletNumber(text);
    setLocation(text == m_pallet->PalletNumber ? m_pallet->Location : "");
}

bool PalletTemperatureViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPallet()) {
        lookUp([this, code](std::stop_token overtaken) { return takePallet(code.number, overtaken); },
            {.title = getTitle(), .opens = code.number});
    } else {
        MissScan(text);
        tell("Invalid Pallet Number.\n" + text);
    }
    return true;
}

QCoro::Task<> PalletTemperatureViewModel::takePallet(QString number, std::stop_token overtaken)
{
    const bool isAnother = !m_pallet->PalletNumber.isEmpty() && m_pallet->PalletNumber != number;
    if (isAnother && !co_await settleReading())
        co_return showPallet(*m_pallet);
    if (overtaken.stop_requested())
        co_return;
    m_steps.setCurrent(1); // a handheld shows the pallet only there
    wire::EnquiryModel pallet{.PalletNumber = number, .LocationRow = "", .LocationColumn = "", .LocationHeight = ""};
    showPallet(pallet);

    Asked<wire::EnquiryModel> asked;
    if (DeviceState::instance().isInternetAvailable())
        asked = co_await ask(EnquiryClient(overtaken).EnquiryAsync(number),
            {.busy = "Get Pallet Data, please wait...", .tells = Asking::Nothing, .overtaken = overtaken});
    if (overtaken.stop_requested())
        co_return;
    // Without an answer the work goes on all the same.
    if (asked && asked.answer)
        pallet = *asked;
    if (pallet.PalletNumber.isEmpty())
        pallet.PalletNumber = number;
    if (pallet.Location.isEmpty())
        pallet.Location = "N.A.";
    showPallet(pallet);
    if (asked.outcome == Verdict::Refused)
        RaiseOnError(asked.message);
    else if (asked.outcome == Verdict::Failed)
        co_await Dialogs::instance().showError(asked.message, getTitle());
}

void PalletTemperatureViewModel::showPallet(const wire::EnquiryModel &pallet)
{
    *m_pallet = pallet;
    setPalletNumber(pallet.PalletNumber);
    setLocation(pallet.Location);
}

/// Adds the temperatures in the entries to their pallet or drops them, as the operator says. False when they say
/// neither.
QCoro::Task<bool> PalletTemperatureViewModel::settleReading()
{
    if (!isReadingTyped())
        co_return true;
    const std::optional<bool> adds = co_await Dialogs::instance().choose(
        "The temperatures of pallet " + m_pallet->PalletNumber + " were not added.\n\nDo you want to add them?",
        getTitle());
    if (adds == true)
        addReading();
    else if (adds == false)
        clearPallet();
    co_return adds.has_value();
}

void PalletTemperatureViewModel::OnPallet_Added()
{
    const bool wasTyped = isReadingTyped();
    runAlone([this, wasTyped]() -> QCoro::Task<> {
        if (m_Location.isEmpty())
            tell("Please enter pallet information to add");
        else if ((!wasTyped || isReadingTyped()) // else the question before another pallet has dealt with it
            && co_await AskToStayWith("pallet " + m_pallet->PalletNumber))
            addReading();
    });
}

void PalletTemperatureViewModel::addReading()
{
    m_ScannedPalletList.append({m_pallet->PalletNumber, m_Internal, m_External, DateTime::now(), m_pallet->LocationRow,
        m_pallet->LocationColumn, m_pallet->LocationHeight});
    clearPallet();
}

void PalletTemperatureViewModel::clearPallet()
{
    m_reading.end();
}

void PalletTemperatureViewModel::OnPalletDeleteCommand(const QVariant &row)
{
    if (const auto reading = optionalIn<PalletTemperature_ScannedPallet>(row))
        m_ScannedPalletList.remove(*reading);
}
