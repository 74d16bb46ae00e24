#include "features/binreceipt/BinReceiptViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "masterdata/BOMasterdataBinReceipts.h"
#include "pallets/FieldBinNumber.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "settings/CurrentSystem.h"

namespace
{
BinReceiptRules handheldRules()
{
    return {.header = {.title = ValidationError,
                .noNumber = "Invalid Docket Number.",
                .longNumber = "Invalid Docket Number.\nDocket must have max 8 characters.",
                .noSite = "Invalid Site.",
                .noTruckingCompany = "Invalid Trucking Company.",
                .earlyDate = "Invalid Receiving date.\nThe receiving date cannot be more than 3 days prior to today",
                .lateDate = "Invalid Receiving date.",
                .noQuantity = "Invalid Expected Quantity."},
        .bins = {.pickedAfterReceipt = "Invalid Pick date.", .sortsLots = true},
        .download = {.refusalTitle = "Bin Receipt ",
            .mismatchTitle = "Central",
            .question = "Are you sure you want to download Docket: {docket}?"},
        .sending = {}};
}

void tellToSendFirst(const QString &before, const QString &after = {})
{
    const QString message = before + "\nThe data must be sent to the Central Server before adding a new one." + after;
    launch(nullptr, [message] { return Dialogs::instance().showMessage(message, "Truck Docket ready to send."); });
}
}

BinReceiptViewModel::BinReceiptViewModel()
    : BinReceiptWork(handheldRules())
{
    connect(&m_form, &DocketForm::changedSelectedProduce, this, &BinReceiptViewModel::chooseStickyBinType);
    connect(&m_form, &DocketForm::changedSelectedPickingGang, this, [this] {
        if (const auto &gang = m_form.getSelectedPickingGang(); gang && !m_form.isTakingChoices())
            Settings::setStickyBinReceiptPickGang(gang->Code);
    });
    // At the gate there is no switch to bring the scanned bins back.
    connect(this, &BinReceiptWork::changedIsCentral, this, [this] { m_bins.setIsShowAll(true); });
}

void BinReceiptViewModel::Start()
{
    enqueue([this]() -> QCoro::Task<> {
        const Asking asking{.title = "Error", .failureText = "Setup: %1", .button = "Ok"};
        co_await refreshMasterdata(asking);
        co_await ask(Setup(), asking);
    });
}

QCoro::Task<> BinReceiptViewModel::Setup()
{
    co_await m_form.load(!m_isOnSite);
    m_form.setSelectedPickingGang(
        firstWith(m_form.getPickGangs(), &MasterdataPickingGang::Code, Settings::StickyBinReceiptPickGang()));
    m_form.setSelectedSite(co_await inBackground(&BOMasterdataBinReceipts::GetDefaultProductionFacility));
    co_await comeBack();
    if (getBinReceiptTabEnabled())
        co_return;
    setMainTabCurrentPage(DocketsTab);
    tellToSendFirst(
        "You have a Truck docket saved on the device.", "\n\nYou will be now directed to a page to send the docket.");
}

void BinReceiptViewModel::chooseStickyBinType()
{
    const QString sticky = Settings::StickyBinReceiptBinType();
    if (sticky.trimmed().isEmpty())
        m_form.setSelectedBinType(firstOf(m_form.getBinTypes()));
    else
        m_form.chooseBinType(sticky);
}

bool BinReceiptViewModel::getBinReceiptTabEnabled() const
{
    return m_isOnSite || std::ranges::all_of(getDockets(), &Utils::isOfOtherSystem, &BOBinReceiptDocket::System);
}

bool BinReceiptViewModel::CanOpenTab(int tab)
{
    if (tab == DocketsTab || getBinReceiptTabEnabled())
        return true;
    tellToSendFirst("You have one Truck docket saved on the device.");
    return false;
}

bool BinReceiptViewModel::HandleScan(const QString &text)
{
    const AboutScan about(subjectOf(text));
    const QString docket = docketOn(text);
    // Behind a job that may lead to the next step, it waits for its turn. In the wrong step a docket is refused: the
    // bins behind its label may be of that.
    const bool isUsed
        = !docket.isEmpty() || (m_MainTabCurrentPage == ReceiptTab && (takes(text) || (getIsBusy() && isLabel(text))));
    if (isUsed)
        takeScan([this, text] { return OnProcessScan(text); }, docket);
    return isUsed;
}

/// Whether the present step has a use for such a label.
bool BinReceiptViewModel::takes(const QString &text) const
{
    const bool isBin = text.size() == FieldBinNumber::Length;
    if (m_CurrentNavPage == HeaderPage)
        return isMarked(text, Settings::DocketNumberPrefix()) || isQRCode(text);
    if (getIsCentral())
        return isBin;
    return m_CurrentNavPage == ScanningPage
        && (isBin || isMarked(text, Settings::PickGangPrefix()) || isMarked(text, Settings::TruckingCompanyPrefix()));
}

QCoro::Task<> BinReceiptViewModel::OnProcessScan(QString text)
{
    if (m_MainTabCurrentPage != ReceiptTab || !takes(text)) {
        Utils::TellUnusedScan(subjectOf(text).number);
    } else if (m_CurrentNavPage == HeaderPage && !isQRCode(text)) {
        co_await takeDocketNumber(text.mid(1), Label);
    } else if (m_CurrentNavPage == HeaderPage) {
        if (co_await applyQRCode(text, "Invalid QR Code format"))
            co_await saveHeader();
    } else if (getIsCentral()) {
        co_await BinReceiptToBeProcessed_OnScan(text);
    } else {
        co_await BinReceipt_OnScan(text);
    }
}

void BinReceiptViewModel::OnProcessBin(const QString &text)
{
    if (!text.isEmpty())
        takeScan([this, text] { return BinReceipt_OnScan(text); });
}

QCoro::Task<> BinReceiptViewModel::BinReceipt_OnScan(QString text)
{
    if (isMarked(text, Settings::PickGangPrefix())) {
        if (!co_await choosePickGang(text.mid(1)))
            Utils::TellUnusedScan(text);
    } else if (isMarked(text, Settings::TruckingCompanyPrefix())) {
        co_await chooseTruckCo(text.mid(1));
    } else {
        requireLocation();
        setItemNumber(text);
        co_await receiveBin(text);
    }
}

void BinReceiptViewModel::OnToBeProcessedBin(const QString &text)
{
    if (!text.isEmpty())
        takeScan([this, text] { return BinReceiptToBeProcessed_OnScan(text); });
}

QCoro::Task<> BinReceiptViewModel::BinReceiptToBeProcessed_OnScan(QString number)
{
    setItemNumber(number);
    if (!co_await tickOff(number))
        throw CustomException("Invalid Bin Number (" + number + ") - to remove.", ValidationError);
}

void BinReceiptViewModel::Next()
{
    takeTap([this] { return NavigateOn(); });
}

void BinReceiptViewModel::Prev()
{
    takeTap([this]() -> QCoro::Task<> {
        setCurrentNavPage(std::max<int>(HeaderPage, m_CurrentNavPage - 1));
        co_return;
    });
}

QCoro::Task<> BinReceiptViewModel::NavigateOn()
{
    if (m_CurrentNavPage == HeaderPage) {
        ValidateHeader();
        co_await SaveDocketHeader(false);
        setCurrentNavPage(ScanningPage);
    } else if (m_CurrentNavPage == ScanningPage) {
        if (!getIsCentral())
            m_form.ValidatePickDate();
        else if (!co_await ValidateBinScansCentralAsync())
            co_return;
        // A bin that is still to come takes the new date, and would hide that the others have another.
        const bool mayComeMore = !getIsCentral() && m_bins.getBinCount() != m_form.getExpectedQty();
        if (mayComeMore && !co_await settlePickDate())
            co_return;
        setCurrentNavPage(LastPage);
    } else {
        requireAllBins();
        if (!getIsCentral() && !co_await ValidateBinScansCentralAsync()) // it was left, and is open again
            co_return;
        // Their place is asked for behind the step that ticks them off.
        if (getCurrentDocket().IsFromOrchard && m_form.getSelectedRoom())
            for (const BinReceipt_Bin &bin : m_bins.tickedWithoutRoom())
                co_await m_bins.tickOff(m_form.inChosenRow(bin));
        if (co_await SaveDocketHeader(true))
            setMainTabCurrentPage(DocketsTab);
    }
}

void BinReceiptViewModel::OnGateSwitchChanged(bool isCentral)
{
    setIsCentral(isCentral);
    if (isCentral)
        OnDocketCompleted(m_form.getDocketNumber());
}

void BinReceiptViewModel::OnDocketCompleted(const QString &docketNumber)
{
    takeScan([this, docketNumber] { return takeDocketNumber(docketNumber, Typed); }, docketNumber);
}

void BinReceiptViewModel::OnDocketEdit()
{
    const auto editFirst = [this] {
        if (getSelectedDockets().isEmpty())
            throw CustomException("No Docket selected.", "Edit Docket");
        return edit(selectedReceiptIds().first());
    };
    takeTap(editFirst, {.title = "Edit Docket"});
}

QCoro::Task<> BinReceiptViewModel::edit(int receiptId)
{
    if (!co_await leaveDocket())
        co_return;
    if (const auto whole = co_await BOBinReceipt::ReopenDocket(receiptId)) {
        m_work.end();
        show(*whole);
        *m_isOpenAgain = whole->bins.size() == whole->docket.ExpectedQty;
        setMainTabCurrentPage(ReceiptTab);
    }
    co_await ReloadDockets();
}

void BinReceiptViewModel::OnDocketDelete()
{
    const auto deleteSelected = [this] {
        if (getSelectedDockets().isEmpty())
            throw CustomException("No Docket selected.", "Delete Dockets");
        return deleteDockets(selectedReceiptIds());
    };
    takeTap(deleteSelected, {.title = "Delete Dockets"});
}

void BinReceiptViewModel::OnSendDockets()
{
    takeTap([this]() -> QCoro::Task<> {
        requireDocketsToSend();
        if (!DeviceState::instance().isInternetAvailable())
            throw CustomException("Please go online and send transaction.", ValidationError);
        co_await sendDockets();
        if (m_isOnSite && m_sender.getErrorCollection().isEmpty()) {
            setMainTabCurrentPage(ReceiptTab);
            setCurrentNavPage(HeaderPage);
        }
    });
}

void BinReceiptViewModel::ShowReport()
{
    const auto openReport = []() -> QCoro::Task<> {
        const std::shared_ptr<Page> report = PageEntry::make("ReportViewerView");
        if (!report)
            throw CustomException("This edition has no reports.", "Report");
        co_await report->load();
        Navigator::instance().pushModal(report);
    };
    runAlone(openReport, {.busy = "Loading report.\nPlease wait ..."});
}
