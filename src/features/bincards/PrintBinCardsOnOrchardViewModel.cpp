#include "features/bincards/PrintBinCardsOnOrchardViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "core/Services.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "features/bincards/BOGrowerBinCardPrint.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/clients/InfieldBinCardPrintingClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry binCardsPage
    = workPage<PrintBinCardsOnOrchardViewModel>("PrintBinCardsOnOrchardView", {.orientation = Orientation::Landscape});
static const TileEntry binCardsTile(PermissionTypeEnum::BinPrintCardsOnOrchard, {.page = "PrintBinCardsOnOrchardView"});

namespace
{
constexpr auto loadingCardData = "Loading data.\nPlease wait ...";
constexpr auto offLineExplanation = "When starting, this screen requires network access \n"
                                    "to refresh its master data.\n"
                                    "The device has no network access and will be switched \n"
                                    "to Off-Site mode.\n"
                                    "\n"
                                    "In this mode one could only print Bin Cards for those growers \n"
                                    "set while in On-Line mode.";

QString wordsOfRefusal(const wire::WsResponseModel &answer)
{
    return answer.ErrorMessage.trimmed().isEmpty() ? Asking().wordlessRefusal : answer.ErrorMessage;
}
}

PrintBinCardsOnOrchardViewModel::PrintBinCardsOnOrchardViewModel()
    : m_printService(Services::get<IBTPrintService>())
{
    using Self = PrintBinCardsOnOrchardViewModel;
    const QString title = "Print Bin Cards On Orchard";
    setTitle(DeviceState::instance().isNetworkAvaiable() ? title : title + " (Off-Line mode)");
    connect(this, &Self::changedSelectedProduce, this, &Self::followProduce);
    connect(this, &Self::changedSelectedPackhouse, this, &Self::rememberPackhouse);
    connect(this, &Self::changedSelectedGrower, this, &Self::RefreshFilteredMAs);
    connect(this, &Self::changedSelectedMaturityArea, this, &Self::RefreshFilteredBinLots);
    connect(this, &Self::changedMaxBinCards, this, &Self::holdCounts);
    connect(this, &Self::changedBinCardsToPrint, this, &Self::holdCounts);
}

// Starting

void PrintBinCardsOnOrchardViewModel::Start()
{
    if (m_isInitialized)
        return;
    if (m_BinCardPrinters.isEmpty())
        enqueue([this]() -> QCoro::Task<> { co_return listPrinters(); });
    runAlone([this] { return OnInitializeScreenAsync(); }, {.busy = loadingCardData, .title = "Initialization Error"});
}

void PrintBinCardsOnOrchardViewModel::listPrinters()
{
    setBinCardPrinters({NoPrinter});
    if (m_printService)
        setBinCardPrinters(m_BinCardPrinters + m_printService->GetDeviceList());
    if (const QString usual = Settings::DefaultOffSiteBinCardPrinter(); m_BinCardPrinters.contains(usual))
        setSelectedPrinterName(usual);
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::OnInitializeScreenAsync()
{
    m_isOnLine = DeviceState::instance().isNetworkAvaiable();
    const bool hasFailed = m_isOnLine && !co_await download();
    if (!m_isOnLine)
        co_await Dialogs::instance().showError(offLineExplanation, "Connectivity error");
    InitializeScreen();
    co_await readPrintList();
    setCurrentTabPage(m_isOnLine ? SetupTab : PrintTab);
    m_isInitialized = !hasFailed;
}

/// False when it has failed, which the operator knows by then.
QCoro::Task<bool> PrintBinCardsOnOrchardViewModel::download()
{
    const Asking asking{.title = "Initializing screen", .button = "Ok"};
    co_return co_await ask(Masterdata::GetMasterdataBinCardPrinting(), asking)
        && co_await ask(downloadGrowers(), asking);
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::downloadGrowers()
{
    const BusyMessage busy("Getting Masterdata, please wait...");
    const wire::WsResponseModel answer = co_await InfieldBinCardPrintingClient().GetLiveGrowerBinDataAsync();
    if (!answer.Result)
        throw CustomException(wordsOfRefusal(answer), "Error");
    const auto growers = answer.Data.as<QList<wire::GrowerApi>>();
    co_await BOGrowerBinCardPrint::RemoveRangesOfEarlierDays();
    m_allGrowerBinPrints = co_await BOGrowerBinCardPrint::GetGrowerList(growers);
}

void PrintBinCardsOnOrchardViewModel::InitializeScreen()
{
    const QString sticky = Settings::StickyProduce();
    m_Produces.replaceRange(BOMasterdataMaterialGroup::GetProduce());
    if (const QString code = sticky.isEmpty() ? Settings::DefaultProduceCode() : sticky; !code.isEmpty())
        setSelectedProduce(firstWith(m_Produces, &MasterdataProduce::ProduceCode, code));
    m_Packhouses.replaceRange(BOMasterdataBinCardPrinting::GetProductionFacilities());
    if (const QString code = Settings::StickyProductionFacility(); !code.isEmpty())
        setSelectedPackhouse(firstWith(m_Packhouses, &MasterdataProductionFacility::Code, code));

    QStringList growers;
    for (const BinCardRow &lot : std::as_const(m_allGrowerBinPrints))
        growers << lot->getGrowerCode();
    growers.removeDuplicates();
    setGrowers(growers);
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::readPrintList()
{
    m_GrowersReadyToPrint.replaceRange(co_await BOGrowerBinCardPrint::GetGrowersReadyToPrint());
    setSelectedBinLotProductionAreaToPrint(nullptr);
}

bool PrintBinCardsOnOrchardViewModel::HandleScan(const QString &text)
{
    Utils::TellUnusedScan(text);
    return true;
}

// Choosing

void PrintBinCardsOnOrchardViewModel::followProduce()
{
    setSelectedPickingGang({});
    if (!m_SelectedProduce)
        return;
    Settings::setStickyProduce(m_SelectedProduce->ProduceCode);
    m_PickingGangs.replaceRange(BOMasterdataBinCardPrinting::GetPickingGangs(m_SelectedProduce->ProduceID));
}

void PrintBinCardsOnOrchardViewModel::rememberPackhouse() const
{
    if (m_SelectedPackhouse)
        Settings::setStickyProductionFacility(m_SelectedPackhouse->Code);
}

void PrintBinCardsOnOrchardViewModel::holdCounts()
{
    setMaxBinCards(std::max(1, m_MaxBinCards));
    setBinCardsToPrint(std::clamp(m_BinCardsToPrint, 1, m_MaxBinCards));
}

void PrintBinCardsOnOrchardViewModel::RefreshFilteredMAs()
{
    setSelectedMaturityArea({});
    QStringList areas;
    for (const BinCardRow &lot : std::as_const(m_allGrowerBinPrints))
        if (lot->getGrowerCode() == m_SelectedGrower)
            areas << lot->getMaturityAreaCode();
    areas.removeDuplicates();
    setMaturityAreas(areas);
}

void PrintBinCardsOnOrchardViewModel::RefreshFilteredBinLots()
{
    QList<BinCardRow> lots = m_allGrowerBinPrints;
    lots.removeIf([this](const BinCardRow &lot) {
        return lot->getGrowerCode() != m_SelectedGrower || lot->getMaturityAreaCode() != m_SelectedMaturityArea;
    });
    m_BinLots.replaceRange(lots);
}

// Ranges

void PrintBinCardsOnOrchardViewModel::RequestBinCardNumberRange()
{
    runAlone([this] { return OnRequestBinCardNumberRangeAsync(); });
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::OnRequestBinCardNumberRangeAsync()
{
    QList<BinCardRow> lots = m_BinLots.rows();
    lots.removeIf([](const BinCardRow &lot) { return lot->getNewRequest() <= 0; });
    if (lots.isEmpty())
        throw CustomException("No new Bin Card range specified.\nProcess cancelled.", "Nothing to request");

    QStringList refusals;
    std::exception_ptr failure;
    try {
        for (const BinCardRow &lot : std::as_const(lots))
            if (const auto refusal = co_await requestRange(lot))
                refusals << *refusal;
    } catch (...) {
        failure = std::current_exception();
    }
    if (!refusals.isEmpty())
        co_await Dialogs::instance().showError(refusals.join('\n'), "Error");
    if (failure)
        std::rethrow_exception(failure);
}

QCoro::Task<std::optional<QString>> PrintBinCardsOnOrchardViewModel::requestRange(BinCardRow lot)
{
    const int cards = lot->getNewRequest();
    const BusyMessage busy("Updating BinCard range for BinLot: " + lot->getBinLotCode() + ",\nPlease wait...");
    const wire::WsResponseModel answer
        = co_await InfieldBinCardPrintingClient().UpdateBinLotBinCardCountAsync(lot->getBinLotCode(), cards);
    if (!answer.Result)
        co_return wordsOfRefusal(answer);

    const int firstCard = answer.Data.as<int>() - cards;
    co_await BOGrowerBinCardPrint::ReplaceRange(*lot, firstCard, cards);
    lot->setDateRequested(DateTime::today());
    lot->setCardsRequested(cards);
    lot->setCardsStartRange(firstCard);
    lot->setCardsPrinted(0);
    lot->setCardsPrintedByBinlot(0);
    lot->setNewRequest(0);
    co_return std::nullopt;
}

void PrintBinCardsOnOrchardViewModel::ClearGrowerWithZeroQty()
{
    runAlone([this] { return OnClearGrowerWithZeroQtyAsync(); });
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::OnClearGrowerWithZeroQtyAsync()
{
    co_await BOGrowerBinCardPrint::RemoveGrowerWithNoQtyToPrint();
    co_await readPrintList();
    for (const BinCardRow &lot : std::as_const(m_allGrowerBinPrints)) {
        if (lot->getCardsToGo() == 0) {
            lot->setCardsRequested(0);
            lot->setCardsPrintedByBinlot(0);
        }
    }
    Dialogs::instance().showToast("List cleared.", std::chrono::milliseconds(2500));
}

// The two tabs

void PrintBinCardsOnOrchardViewModel::NavigateToPrintBinCardPage()
{
    runAlone([this]() -> QCoro::Task<> {
        co_await readPrintList();
        if (!m_GrowersReadyToPrint.isEmpty())
            setCurrentTabPage(PrintTab);
        else
            co_await Dialogs::instance().showError("No BinLot Bin Cards selected to print for today.\n"
                                                   "Please request a Bin Card Number Range before printing.",
                "Invalid selection", "Ok");
    });
}

void PrintBinCardsOnOrchardViewModel::NavigateToFirstPage()
{
    if (m_isOnLine)
        setCurrentTabPage(SetupTab);
}
