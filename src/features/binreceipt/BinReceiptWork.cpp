#include "features/binreceipt/BinReceiptWork.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "core/text/AppResources.h"
#include "device/AudioService.h"
#include "device/DeviceState.h"
#include "masterdata/Masterdata.h"
#include "server/Ask.h"
#include "settings/CurrentSystem.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

namespace
{
QCoro::Task<> downloadReceiptMasterdata()
{
    co_await Masterdata::GetMaterialGroupMasterdata();
    co_await Masterdata::GetLocations(Settings::StickyInternalSite());
    co_await Masterdata::GetBinReceipts();
}

QCoro::Task<> showRefusal(CustomException refusal)
{
    return Dialogs::instance().showError(refusal.message(), refusal.title(), "Ok");
}
}

BinReceiptWork::BinReceiptWork(BinReceiptRules rules)
    : m_rules(std::move(rules))
    , m_isOnSite(Settings::APIType() != Constants::eAPIType::OffSite)
    , m_hasCentral(!Utils::isBackend(BackendTypeEnum::International))
{
    setTitle(AppResources::Bin_Receipts());
    connect(this, &BinReceiptWork::changedIsCentral, this, [this] {
        if (!m_IsCentral)
            enqueue([this] { return resumeDocket(); });
    });
    connect(&m_bins, &DocketBins::changedBinValidatedCount, this, &BinReceiptWork::showProgress);
    connect(&m_form, &DocketForm::changedExpectedQty, this, &BinReceiptWork::showProgress);
    connect(&m_sender, &DocketSender::failed, this,
        [this](const std::exception_ptr &error) { RaiseOnError(error, false); });
}

void BinReceiptWork::takeScan(Job job, const QString &docket)
{
    const auto tellingRefusals = [job]() -> QCoro::Task<> {
        try {
            co_await job();
        } catch (const CustomException &refusal) {
            launch(nullptr, [refusal] { return showRefusal(refusal); });
        } catch (...) {
            // An alert, since the error page would cover the bins, and a sound for the operator who looks at them.
            AudioService::PlayDefaultRingtone();
            launch(nullptr, [error = std::current_exception()] { return tellOperator(error, "Error"); });
        }
    };
    enqueue(tellingRefusals, {.opens = docket});
}

void BinReceiptWork::takeTap(Job job, JobOptions options)
{
    const auto tellingRefusals = [job]() -> QCoro::Task<> {
        std::optional<CustomException> refusal;
        try {
            co_await job();
        } catch (const CustomException &thrown) {
            refusal = thrown;
        }
        if (refusal)
            co_await showRefusal(*refusal);
    };
    runAlone(tellingRefusals, std::move(options));
}

QCoro::Task<> BinReceiptWork::refreshMasterdata(Asking asking)
{
    if (DeviceState::instance().isInternetAvailable())
        co_await ask(downloadReceiptMasterdata(), asking);
}

QCoro::Task<> BinReceiptWork::learn(QString gang, QString truckCo)
{
    const bool isKnown
        = (gang.isEmpty() || m_form.gangOf(gang)) && (truckCo.isEmpty() || m_form.lists().GetTruckCoForCode(truckCo));
    if (isKnown || !DeviceState::instance().isInternetAvailable())
        co_return;
    co_await Masterdata::GetBinReceipts();
    co_await m_form.renewLists();
}

void BinReceiptWork::showProgress()
{
    const int expected = m_form.getExpectedQty();
    setProgressValue(expected > 0 ? m_bins.getBinValidatedCount() * 100 / expected : 0);
}

void BinReceiptWork::show(const WholeDocket &whole)
{
    setIsCentral(false); // what a central docket lacks is ticked off here as well
    m_card.end();
    setCurrentDocket(whole.docket);
    setValidBinLot(whole.docket.BinLot);
    m_form.show(whole);
    m_bins.show(whole);
    *m_settled = chosenForAll();
}

QCoro::Task<> BinReceiptWork::comeBack()
{
    co_await ReloadDockets();
    if (const auto open = co_await BOBinReceipt::GetFirstDocket()) {
        show(*open);
        if (!open->docket.IsFromOrchard)
            m_form.keepChoices();
    }
}

QCoro::Task<> BinReceiptWork::GoOn()
{
    m_work.end();
    co_await resumeDocket();
}

QCoro::Task<> BinReceiptWork::resumeDocket()
{
    if (m_IsCentral || CheckIfDocketSaved() || !m_form.getDocketNumber().isEmpty() || !unsavedWork().isEmpty())
        co_return;
    if (const auto open = co_await BOBinReceipt::GetFirstDocket(); open && !open->bins.isEmpty()) {
        show(*open);
        m_form.keepSite();
    }
}

QString BinReceiptWork::unsavedWork() const
{
    BinReceipt_Docket entered = m_form.written(m_CurrentDocket);
    if (entered.DocketNumber.trimmed().isEmpty()) // so that another one may follow
        entered.DocketNumber = m_CurrentDocket.DocketNumber;
    if (m_bins.getBinCount() == 0)
        entered = m_form.withFirstBin(entered);
    if (entered.ReceivedDate.date() == m_CurrentDocket.ReceivedDate.date())
        entered.ReceivedDate = m_CurrentDocket.ReceivedDate; // it takes the present time
    const bool isBegun = CheckIfDocketSaved() || entered.ExpectedQty > 0 || !m_form.getDocketNotes().isEmpty();
    // On any other docket they are for the next bin, or already for the next truck.
    const bool isCorrected = (m_CurrentDocket.isFinalized || *m_isOpenAgain)
        && (hasOtherPickDate() || hasOther(BinFields::PickGang) || hasOther(BinFields::Location));
    return isCorrected || (isBegun && entered != m_CurrentDocket) ? "what you entered for the docket" : QString();
}

void BinReceiptWork::beginDay()
{
    if (CheckIfDocketSaved())
        return;
    if (!unsavedWork().isEmpty())
        m_form.keepPickDate();
    m_form.renewDates();
}

QCoro::Task<bool> BinReceiptWork::leaveDocket()
{
    if (!co_await AskToGoOnWith("another docket"))
        co_return false;
    co_await dropEmptyDocket();
    co_return true;
}

/// Its header was saved under a wrong number. Left on the device, it would be resumed in place of the docket that
/// follows it, and no list would show it.
QCoro::Task<> BinReceiptWork::dropEmptyDocket()
{
    if (!CheckIfDocketSaved() || m_CurrentDocket.isFinalized || m_bins.getBinCount() > 0)
        co_return;
    co_await BOBinReceipt::DeleteDockets({m_CurrentDocket.ReceiptId});
    setCurrentDocket({});
}

bool BinReceiptWork::isOtherThanSaved(const QString &docketNumber) const
{
    return CheckIfDocketSaved() && docketNumber.compare(m_CurrentDocket.DocketNumber, Qt::CaseInsensitive) != 0;
}

bool BinReceiptWork::hasBinsOfOtherThan(const QString &docketNumber) const
{
    return m_bins.getBinCount() > 0 && isOtherThanSaved(docketNumber);
}

QCoro::Task<std::optional<bool>> BinReceiptWork::askToLeaveDocket()
{
    const bool isSaved = CheckIfDocketSaved();
    return Dialogs::instance().choose(
        QString("It appears you are partway through scanning existing Docket %1, %2 of %3 Bins scannned.\n"
                "Do you wish to create a new Docket?")
            .arg(isSaved ? m_CurrentDocket.DocketNumber : m_form.getDocketNumber())
            .arg(m_bins.getBinValidatedCount())
            .arg(isSaved ? m_CurrentDocket.ExpectedQty : m_form.getExpectedQty()),
        "Create New Docket");
}

void BinReceiptWork::ValidateHeader()
{
    if (!CheckIfDocketSaved())
        m_form.renewDates();
    m_form.ValidateHeader();
}

QCoro::Task<> BinReceiptWork::saveHeader()
{
    ValidateHeader();
    if (co_await SaveDocketHeader(false))
        Dialogs::instance().showToast("Docket header successfully saved.");
}

QCoro::Task<bool> BinReceiptWork::SaveDocketHeader(bool finalize)
{
    BinReceipt_Docket docket = m_form.written(m_CurrentDocket);
    docket.BinLot = m_ValidBinLot;
    docket = m_form.withFirstBin(docket);
    docket.isFinalized |= finalize;
    // Else it is open for the bins that it lacks.
    const bool isDone = docket.isFinalized && m_bins.getBinCount() == docket.ExpectedQty;
    if (isDone
        && (!co_await settlePickDate() || !co_await settle(BinFields::PickGang, "Pick Gang")
            || !co_await settle(BinFields::Location, "Location")))
        co_return false;
    co_await store(docket);
    if (isDone)
        co_await GoOn();
    co_return true;
}

QCoro::Task<> BinReceiptWork::store(BinReceipt_Docket docket)
{
    setCurrentDocket(co_await BOBinReceipt::SaveDocket(docket));
    if (docket.isFinalized)
        co_await ReloadDockets();
}

void BinReceiptWork::requireAllBins() const
{
    if (m_bins.getBinCount() != m_form.getExpectedQty())
        throw CustomException(QString("Incomplete number of bins scanned.\nScanned = %1 while Expected is %2")
                                  .arg(m_bins.getBinCount())
                                  .arg(m_form.getExpectedQty()),
            ValidationError);
}

bool BinReceiptWork::hasOtherPickDate() const
{
    return m_bins.lastPickDate().value_or(m_form.getPickDate()).date() != m_form.getPickDate().date();
}

QCoro::Task<bool> BinReceiptWork::settlePickDate()
{
    if (!hasOtherPickDate())
        co_return true;
    m_form.ValidatePickDate();
    const DateTime chosen = m_form.getPickDate(), booked = *m_bins.lastPickDate();
    const auto isMeant = co_await Dialogs::instance().choose(
        QString("The last bins have the pick date %1.\n\nDo you want to change it to %2?")
            .arg(booked.format("d MMMM"), chosen.format("d MMMM")),
        "Pick Date");
    if (isMeant == true) {
        co_await m_bins.changePickDate(booked, chosen);
        m_form.choosePickDateForNext(booked);
    }
    co_return isMeant.has_value();
}

BinReceipt_Bin BinReceiptWork::chosenForAll() const
{
    const bool isOfOrchard = m_CurrentDocket.IsFromOrchard || !m_ValidBinLot.isEmpty(); // or of the bin card
    auto chosen = copyRecord<BinReceipt_Bin>(m_form.withFirstBin({}));
    if (const auto &gang = m_form.getSelectedPickingGang(); gang && !isOfOrchard)
        chosen.PickGang = gang->Lookup;
    return chosen;
}

bool BinReceiptWork::hasOther(const BinFields &fields) const
{
    const auto booked = m_bins.textOfAll(fields);
    const QString chosen = fields.textOf(chosenForAll());
    return booked && !chosen.isEmpty() && chosen != booked && chosen != fields.textOf(*m_settled);
}

QCoro::Task<bool> BinReceiptWork::settle(BinFields fields, QString title)
{
    if (!hasOther(fields))
        co_return true;
    const BinReceipt_Bin chosen = chosenForAll();
    const QString booked = *m_bins.textOfAll(fields), name = title.toLower();
    const int count = m_bins.getBinValidatedCount();
    const QString bins = count == 1 ? "The bin has" : QString("All %1 bins have").arg(count);
    const auto isMeant = co_await Dialogs::instance().choose(
        QString("%1 %2. Do you want to change it to %3?")
            .arg(bins, booked.isEmpty() ? "no " + name : "the " + name + ' ' + booked, fields.textOf(chosen)),
        title);
    if (isMeant == true) {
        if (fields == BinFields::Location)
            m_form.requireRow();
        co_await m_bins.changeAll(fields, chosen);
    } else if (isMeant == false) {
        fields.copy(chosen, *m_settled);
    }
    co_return isMeant.has_value();
}

QCoro::Task<bool> BinReceiptWork::ValidateBinScansCentralAsync()
{
    if (m_bins.getBinValidatedCount() == m_bins.getBinCount())
        co_return true;
    co_return co_await Dialogs::instance().confirm(
        QString("There are %1 bins scanned on the docket\nand %2 are validated.\n\nDo you wish to continue?")
            .arg(m_bins.getBinCount())
            .arg(m_bins.getBinValidatedCount()),
        "Bin scan validation");
}

QCoro::Task<> BinReceiptWork::ReloadDockets()
{
    const QList<BinReceipt_Docket> dockets = co_await BOBinReceipt::GetDockets();
    QList<BOBinReceiptDocket> cards;
    for (const BinReceipt_Docket &docket : dockets) {
        BOBinReceiptDocket &card = cards.emplaceBack(copyRecord<BOBinReceiptDocket>(docket));
        card.AllNotes = docket.ProblemLoadNote + docket.Comments;
        card.MReceivingSite = m_form.lists().GetProductionFacilityForCode(docket.ReceivingSite);
        card.MTruckingCompany = m_form.lists().GetTruckCoForCode(docket.TruckingCompany);
    }
    setSelectedDockets({});
    m_Dockets.replaceRange(cards);
}

QCoro::Task<std::optional<int>> BinReceiptWork::findOther(QString docketNumber) const
{
    return BOBinReceipt::FindDocket(docketNumber, m_CurrentDocket.ReceiptId);
}

QCoro::Task<bool> BinReceiptWork::askToEdit()
{
    return Dialogs::instance().confirm("Do you want to edit the docket?", "Docket exists on this device");
}

QList<int> BinReceiptWork::selectedReceiptIds() const
{
    QList<int> receiptIds;
    for (const QVariant &docket : m_SelectedDockets)
        receiptIds << docket.value<BOBinReceiptDocket>().ReceiptId;
    return receiptIds;
}

QCoro::Task<> BinReceiptWork::deleteDockets(QList<int> receiptIds)
{
    if (!co_await Dialogs::instance().confirmLoss(
            "Are you sure you want to delete selected Dockets?", "Delete Dockets", "YES", "NO"))
        co_return;
    co_await BOBinReceipt::DeleteDockets(receiptIds);
    if (receiptIds.contains(m_CurrentDocket.ReceiptId))
        co_await GoOn();
    co_await ReloadDockets();
}

void BinReceiptWork::requireDocketsToSend() const
{
    if (m_Dockets.isEmpty())
        throw CustomException("No Dockets to send.", ValidationError);
    if (!m_form.getSelectedProduce())
        throw CustomException(NoProduceSelected, ValidationError);
}

QCoro::Task<> BinReceiptWork::sendDockets()
{
    QList<int> receiptIds;
    QStringList waiting;
    for (const BOBinReceiptDocket &docket : m_Dockets)
        if (Utils::isOfOtherSystem(docket.System))
            waiting << "Docket " + docket.DocketNumber + " is sent when this device works for " + docket.System
                    + " again.";
        else
            receiptIds << docket.ReceiptId;
    if (!waiting.isEmpty())
        co_await Dialogs::instance().showError(waiting.join('\n'), getTitle());
    const BusyMessage submitting("Submitting Data, please wait...");
    const Thrown thrown = co_await errorOf(m_sender.send(receiptIds, m_form.getSelectedProduce()->ProduceCode));
    if (thrown)
        RaiseOnError(thrown);
    co_await ReloadDockets();
}
