#include "features/internationalloadouts/LoadoutsViewModel.h"

#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "core/text/AppResources.h"
#include "core/text/Utils.h"
#include "design/pages/WorkPage.h"
#include "device/Crashes.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "pallets/header/FirstWith.h"
#include "pallets/loads/ScannedAgain.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/InternationalClient.h"
#include "server/clients/MasterdataClient.h"
#include "server/DataParts.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

namespace
{
template <bool IsLandscape> struct LoadoutsForm : LoadoutsViewModel {
    LoadoutsForm()
        : LoadoutsViewModel(IsLandscape)
    {
    }
};

const WorkPage::Options withEnquiry{.menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}}};
const PageEntry portrait = workPage<LoadoutsForm<false>>("LoadoutsPortrait", withEnquiry);
const PageEntry landscape = workPage<LoadoutsForm<true>>("LoadoutsLandscape", withEnquiry);
const TileEntry portraitTile(PermissionTypeEnum::InternationalLoadouts, {.page = "LoadoutsPortrait"});
const TileEntry landscapeTile(PermissionTypeEnum::InternationalLoadouts,
    {.page = "LoadoutsLandscape", .when = [] { return DeviceInfo::current().idiom != DeviceInfo::Phone; }});

const QString ServerSays = "Tarsel Error: ";
const QString MiscShipmentType = "0008";
const QString ListOfPallets = "the list of pallets, which stay on the envelope";

Judge::Refusal byResultOfTarsel(const wire::WsResponseModel &answer)
{
    if (answer.Result)
        return {};
    return ServerSays + (answer.ErrorMessage.isEmpty() ? Asking().wordlessRefusal : answer.ErrorMessage);
}

DataParts neededParts(const wire::WsResponseModel &answer, int count)
{
    if (const auto parts = DataParts::of(answer.Data, count))
        return *parts;
    throw Exception("The server's answer could not be read. Please try again.");
}

QStringList stepTitles(bool isLandscape)
{
    if (isLandscape)
        return {AppResources::LDetails(), AppResources::Loadout()};
    return {AppResources::LDetails(), AppResources::Pallets(), AppResources::Loadout()};
}
}

LoadoutsViewModel::LoadoutsViewModel(bool isLandscape)
    : m_isLandscape(isLandscape)
    , m_steps(stepTitles(isLandscape), this)
{
    setTitle("Loadouts");
}

void LoadoutsViewModel::Start()
{
    if (DeviceState::instance().isInternetAvailable())
        run([this] { return GetMasterData(); }, {.title = getTitle()});
}

QCoro::Task<> LoadoutsViewModel::GetMasterData()
{
    const auto masterdata = co_await ask(MasterdataClient().GetMasterdataInternationalLoadoutsAsync(""),
        {.busy = AppResources::Getting_International_Masterdata__please_wait(),
            .title = getTitle(),
            .tells = Asking::FailureOnly});
    if (masterdata.outcome == Verdict::Refused)
        Crashes::TrackError(Exception(masterdata.message));
    if (!masterdata)
        co_return;
    QList<loadouts::TruckCompany> companies;
    for (const wire::TruckCompanyModel &company : masterdata->TruckCompanies)
        companies << loadouts::TruckCompany{company.Id, company.Code, company.Description};
    m_TruckCompanies.replaceRange(companies);
    setSelectedTruckCompany(defaultTruckCompany());
}

std::optional<loadouts::TruckCompany> LoadoutsViewModel::defaultTruckCompany() const
{
    const int row = m_TruckCompanies.indexIf(
        [](const loadouts::TruckCompany &company) { return company.Code.toLower() == "default"; });
    return row < 0 ? std::nullopt : std::optional(m_TruckCompanies[row]);
}

// The order and its envelope

void LoadoutsViewModel::GetLoadoutData(const QString &orderNumber)
{
    const auto open = [this, orderNumber]() -> QCoro::Task<> {
        const auto order
            = co_await ask(InternationalClient().GetLoadoutDataAsync(orderNumber.isNull() ? "" : orderNumber),
                {.busy = AppResources::Getting_Loadout_Data__please_wait(),
                    .title = "Get Loadout Data",
                    .failureText = ServerSays + "%1"},
                Judge::ByResult);
        if (!order)
            co_return;
        const bool isFirst = m_OrderId == 0; // what was entered before it is for this one
        const bool isAnother = order->OrderId != m_OrderId;
        if (isAnother && !co_await AskToGoOnWith("order " + order->OrderNumber, isFirst ? "" : unsavedWork()))
            co_return;
        if (isAnother) {
            m_work.begin();
            if (m_saved.contains(order->OrderId))
                showSaved(m_saved[order->OrderId]);
        }
        showOrder(*order);
    };
    enqueue(open, {.opens = orderNumber});
}

void LoadoutsViewModel::showOrder(const wire::InternationalLoadoutsModel &order)
{
    setOrderId(order.OrderId);
    setOrderNumber(order.OrderNumber);
    setLoadoutDateTime(DateTime::now());
    setShipment(order.Shipment);
    setLoadPort(order.LoadPort);
    setDestPort(order.DestPort);
    setIsMiscOrder(order.ShipmentType == MiscShipmentType);
    QList<loadouts::OrderLine> lines;
    for (const wire::LoadoutOrderLine &line : order.OrderLines)
        lines << copyRecord<loadouts::OrderLine>(line);
    m_OrderLines.replaceRange(lines);
    countPallets();
}

void LoadoutsViewModel::CreateEnvelope()
{
    const auto create = [this]() -> QCoro::Task<> {
        if (m_OrderNumber.isEmpty())
            throw CustomException("Order Number is required");
        if (!m_Pallets.isEmpty() && !co_await AskToGoOnWith("a new envelope", ListOfPallets))
            co_return;
        const auto answer
            = co_await ask(InternationalClient().CreateEnvelopeAsync(Settings::CurrentUser().UserName, m_OrderId),
                {.busy = "Creating Envelope, please wait...", .title = "Create Envelope"}, byResultOfTarsel);
        if (!answer)
            co_return;
        const DataParts envelope = neededParts(*answer, 2);
        showEnvelope(envelope.id, envelope.parts[1]);
    };
    runAlone(create, {.title = "Create Envelope"});
}

/// The listed pallets are those of one envelope, and go with it.
void LoadoutsViewModel::showEnvelope(int id, const QString &number)
{
    setEnvelopeNumber(number);
    if (setEnvelopeId(id)) {
        m_Pallets.clear();
        countPallets();
    }
}

/// The commit sends all of it again. What was entered since then counts.
void LoadoutsViewModel::showSaved(const wire::InternationalLoadoutsModel &load)
{
    showEnvelope(load.EnvelopeId, load.EnvelopeNumber);
    if (!unsavedWork().isEmpty())
        return;
    *m_cameBack = load;
    setSelectedTruckCompany(firstWith(m_TruckCompanies, &loadouts::TruckCompany::TruckCompanyId, load.TruckCompanyId));
    setTruckNumber(load.TruckNumber);
    setContainerNumber(load.ContainerNumber);
    setPermanentSeal(load.PermanentSealNumber);
    setTareWeight(load.TareWeight.toDouble());
    setTempLoggerDoor(load.TempLoggerDoor);
    setTempLoggerCoolstore(load.TempLoggerCoolstore);
    setTempLoggerOptional(load.TempLoggerOptional);
}

// Pallets

bool LoadoutsViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    const bool isPallet = code.isPallet() && Utils::IsDigit(code.number); // a seal may be as long
    if (!isPallet)
        return false;
    PreloadPallet(code.number);
    return true;
}

void LoadoutsViewModel::PreloadPallet(const QString &palletNumber)
{
    enqueue([=, this] { return preload(palletNumber); }, {.title = "Preload Pallet"});
}

QCoro::Task<> LoadoutsViewModel::preload(QString palletNumber)
{
    if (m_EnvelopeId == 0)
        throw CustomException("No Envelope has been created.");
    const auto listed = firstWith(m_Pallets, &loadouts::Pallet::PalletNumber, palletNumber);
    if (!co_await (listed ? confirmRemovingPallet(palletNumber) : AskToStayWith("order " + m_OrderNumber)))
        co_return;
    const auto answer
        = co_await ask(InternationalClient().PreloadPalletAsync(palletNumber, listed ? listed->PalletId : -1,
                           Settings::CurrentUser().UserName, listed.has_value(), m_EnvelopeId),
            {.title = "Preload Pallet"}, byResultOfTarsel);
    if (!answer)
        co_return;
    if (listed) {
        m_Pallets.remove(*listed);
    } else {
        const auto [id, parts] = neededParts(*answer, 5);
        m_Pallets.append({.PalletNumber = palletNumber,
            .PalletId = id,
            .Material = parts[2],
            .Size = parts[3],
            .PackType = parts[4]});
    }
    countPallets();
    const int stepOfPallets = m_isLandscape ? 0 : 1;
    if (m_steps.getCurrent() != stepOfPallets)
        Dialogs::instance().showToast(
            QString("Pallet %1 is %2: %3").arg(palletNumber, listed ? "off the load" : "loaded", m_XofY));
}

/// A pallet counts on the first line of its material and on the total, as far as the order has them.
void LoadoutsViewModel::countPallets()
{
    QHash<QString, int> uncounted;
    for (const loadouts::Pallet &pallet : m_Pallets)
        ++uncounted[pallet.Material];
    const int total = m_OrderLines.indexIf([](const loadouts::OrderLine &line) { return line.Description == "TOTAL"; });
    for (int row = 0; row < m_OrderLines.size(); ++row) {
        const int loaded = row == total ? m_Pallets.size() : uncounted.take(m_OrderLines[row].Material);
        m_OrderLines.change(row, [&](loadouts::OrderLine &line) { line.ToLoad = line.Required - loaded; });
    }
    setXofY(QString("%1/%2").arg(m_Pallets.size()).arg(total < 0 ? 0 : m_OrderLines[total].Required));
}

// Saving and committing

void LoadoutsViewModel::Next()
{
    if (m_steps.getEnabledNextButton())
        m_steps.setCurrent(m_steps.getCurrent() + 1);
    else
        runAlone([this] { return CommitLoad(); }, {.title = "Commit Load"});
}

void LoadoutsViewModel::PreloadButtonPressed()
{
    runAlone([this] { return PreloadLoad(); }, {.title = "Preload Load"});
}

wire::InternationalLoadoutsModel LoadoutsViewModel::loadRequest() const
{
    const Decimal tareWeight = Decimal::fromDouble(m_TareWeight);
    return {.OrderId = m_OrderId,
        .EnvelopeId = m_EnvelopeId,
        .OrderNumber = m_OrderNumber,
        .EnvelopeNumber = m_EnvelopeNumber,
        .LoadoutDateTime = m_LoadoutDateTime,
        .TruckCompanyId = m_SelectedTruckCompany ? m_SelectedTruckCompany->TruckCompanyId : -1,
        .TruckNumber = m_TruckNumber,
        .ContainerNumber = m_ContainerNumber,
        .PermanentSealNumber = m_PermanentSeal,
        // A whole weight travels as 2200.0.
        .TareWeight = Decimal::fromString(tareWeight.format(std::max(1, tareWeight.scale()))).value(),
        .TempLoggerDoor = m_TempLoggerDoor,
        .TempLoggerCoolstore = m_TempLoggerCoolstore,
        .TempLoggerOptional = m_TempLoggerOptional,
        .Username = Settings::CurrentUser().UserName};
}

QCoro::Task<> LoadoutsViewModel::PreloadLoad()
{
    const auto load = loadRequest();
    if (!co_await ask(InternationalClient().PreloadLoadAsync(load),
            {.busy = "Preloading Load, please wait...", .title = "Preload Load"}, byResultOfTarsel))
        co_return;
    m_saved[load.OrderId] = load;
    co_await ResetAfterSave(AppResources::Loadout_has_been_successfully_saved());
}

void LoadoutsViewModel::CommitIsValid() const
{
    const auto require = [this](bool isGiven, const QString &refusal) {
        if (m_IsMiscOrder && !isGiven)
            throw CustomException(refusal, AppResources::Validation_Failed());
    };
    require(!m_ContainerNumber.isEmpty(), "Container Number is a required field.");
    require(!m_PermanentSeal.isEmpty(), "Permanent Seal is a required field.");
    require(m_TareWeight != 0, "Tare Weight is a required field.");
}

QCoro::Task<> LoadoutsViewModel::CommitLoad()
{
    CommitIsValid();
    if (!co_await ask(InternationalClient().CommitLoadAsync(loadRequest()),
            {.busy = AppResources::Comitting_Load__please_wait(), .title = "Commit Load"}, byResultOfTarsel))
        co_return;
    m_saved.remove(m_OrderId);
    co_await ResetAfterSave(AppResources::Loadout_has_been_successfully_committed());
}

QCoro::Task<> LoadoutsViewModel::ResetAfterSave(QString success)
{
    m_work.end();
    setIsMiscOrder(true); // until an order says otherwise
    m_steps.restart();
    co_await Dialogs::instance().showMessage(success, AppResources::Loadout(), AppResources::Ok());
}

QString LoadoutsViewModel::unsavedWork() const
{
    const auto entered = [](const wire::InternationalLoadoutsModel &load) {
        return std::tie(load.TruckNumber, load.ContainerNumber, load.PermanentSealNumber, load.TareWeight,
            load.TempLoggerDoor, load.TempLoggerCoolstore, load.TempLoggerOptional);
    };
    if (entered(loadRequest()) != entered(*m_cameBack))
        return "what you entered for the load";
    return m_Pallets.isEmpty() ? "" : ListOfPallets;
}
