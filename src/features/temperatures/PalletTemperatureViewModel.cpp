#include "features/temperatures/PalletTemperatureViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "core/pages/TileEntry.h"
#include "core/text/NaturalStringComparer.h"
#include "core/text/Utils.h"
#include "database/Rows.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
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

QCoro::Task<bool> PalletTemperatureViewModel::BeforeNavigateBackAsync(std::shared_ptr<Page>)
{
    setIsDirty(!m_ScannedAirTemperatureList.isEmpty() || !m_ScannedPalletList.isEmpty());
    return AskToCancel();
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
    // Whichever site's: a temperature names its room only in words, and the page downloads none.
    QList<Room> rooms = co_await Rows<Room>().listAsync();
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
    setSelectedCoolstoreRoom(room ? room : firstOf(rooms));
}

void PalletTemperatureViewModel::tell(const QString &message)
{
    run([this, message] { return Dialogs::instance().showMessage(message, getTitle(), "OK"); });
}

bool PalletTemperatureViewModel::TakesAsScan(const QString &text)
{
    const bool isLabel = text.size() > LongestTemperature && Utils::IsDigit(text); // also a misread one
    if (isLabel)
        HandleScan(text);
    return isLabel;
}

void PalletTemperatureViewModel::OnAirTemperature_Completed(const QString &text)
{
    bool isNumber = false;
    const double temperature = QLocale().toDouble(text.trimmed(), &isNumber);
    const bool isScan = TakesAsScan(text);
    if (!isScan && isNumber && std::isfinite(temperature))
        m_ScannedAirTemperatureList.append({GetMaxSampleForAirTemperature(), temperature});
    else if (!isScan)
        tell("Please enter number in air temperature!");
    setAirTemperature("0");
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
    m_awaitedPallet.clear();
    showUnplaced(text);
}

bool PalletTemperatureViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (!code.isPallet()) { // the temperatures typed next would be those of the pallet before
        tell("Invalid Pallet Number.\n" + text);
        return true;
    }
    if (!m_PalletNumber.isEmpty() && code.number != m_PalletNumber) {
        setInternal({}); // they were taken of the pallet before, which nobody has added
        setExternal({});
    }
    m_steps.setCurrent(1); // a handheld shows the pallet only there
    OnPallet_Completed(text);
    return true;
}

void PalletTemperatureViewModel::OnPallet_Completed(const QString &text)
{
    const ScannedCode code(text);
    if (!code.isPallet())
        return;
    m_awaitedPallet = code.number;
    showUnplaced(code.number);
    lookUp([this, code](std::stop_token overtaken) { return GetPalletDetail(code.number, overtaken); },
        {.title = getTitle()});
}

QCoro::Task<> PalletTemperatureViewModel::GetPalletDetail(QString number, std::stop_token overtaken)
{
    Asked<wire::EnquiryModel> pallet;
    if (DeviceState::instance().isInternetAvailable())
        pallet = co_await ask(EnquiryClient(overtaken).EnquiryAsync(number),
            {.busy = "Get Pallet Data, please wait...", .tells = Asking::Nothing, .overtaken = overtaken});
    if (overtaken.stop_requested() || m_awaitedPallet != number)
        co_return;
    m_awaitedPallet.clear();

    // Without an answer the work goes on all the same.
    showPlaced(pallet && pallet.answer ? *pallet : wire::EnquiryModel());
    if (pallet.outcome == Verdict::Refused)
        RaiseOnError(pallet.message);
    else if (pallet.outcome == Verdict::Failed)
        co_await Dialogs::instance().showError(pallet.message, getTitle());
}

void PalletTemperatureViewModel::showUnplaced(const QString &number)
{
    setPalletNumber(number);
    setLocation("");
    setLocationRoom("");
    setLocationRow("");
    setLocationColumn("");
    setLocationHeight("");
}

void PalletTemperatureViewModel::showPlaced(const wire::EnquiryModel &pallet)
{
    if (!pallet.PalletNumber.isEmpty())
        setPalletNumber(pallet.PalletNumber);
    setLocation(pallet.Location.isEmpty() ? "N.A." : pallet.Location);
    setLocationRoom(pallet.LocationRoom);
    setLocationRow(pallet.LocationRow);
    setLocationColumn(pallet.LocationColumn);
    setLocationHeight(pallet.LocationHeight);
}

void PalletTemperatureViewModel::OnPallet_Added()
{
    if (m_PalletNumber.isEmpty() || m_Location.isEmpty())
        return tell("Please enter pallet information to add");
    m_ScannedPalletList.append(
        {m_PalletNumber, m_Internal, m_External, DateTime::now(), m_LocationRow, m_LocationColumn, m_LocationHeight});
    setInternal({});
    setExternal({});
    showUnplaced("");
}

void PalletTemperatureViewModel::OnPalletDeleteCommand(const QVariant &row)
{
    if (const auto reading = optionalIn<PalletTemperature_ScannedPallet>(row))
        m_ScannedPalletList.remove(*reading);
}
