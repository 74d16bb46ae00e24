#include "features/binreceipt/BinReceiptNewViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/text/AppResources.h"
#include "device/AudioService.h"
#include "pallets/FieldBinNumber.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "settings/Settings.h"

namespace
{
BinReceiptRules tabletRules()
{
    using Text = AppResources;
    return {.header = {.title = Text::Validation_Failed(),
                .noNumber = Text::Invalid_Docket_Number(),
                .longNumber = Text::Invalid_Docket_Number() + '\n' + Text::Docket_must_have_max_8_characters(),
                .noSite = Text::Invalid_Site(),
                .noTruckingCompany = Text::Invalid_Trucking_Company(),
                .earlyDate = Text::Invalid_Receiving_Date() + '\n'
                    + Text::The_receiving_date_cannot_be_more_than_3_days_prior_to_today(),
                .lateDate = Text::Invalid_Receiving_Date(),
                .noQuantity
                = Text::Invalid_Expected_Quantity() + '\n' + Text::Expected_Quantity_must_be_greater_than_zero(),
                .isBegunByLabel = true},
        .bins = {.pickDateTitle = "Ok",
            .pickedAfterReceipt = "Invalid Pick date.\nThe Pick Date is After the Receiving Date.",
            .needsRow = true},
        .download = {.refusalTitle = "Bin Receipt download from Central ",
            .question = "Are you sure you want to download Dockets?",
            .checksHeader = true,
            .takesLotsFromDetails = true},
        .sending
        = {.skipsEmptyDockets = true, .pausesTaskTimer = true, .asksToCheckReceipt = true, .alertsFailures = true}};
}
}

BinReceiptNewViewModel::BinReceiptNewViewModel()
    : BinReceiptWork(tabletRules())
{
    connect(&m_form, &DocketForm::changedSelectedProduce, this, &BinReceiptNewViewModel::offerTruckCosOfProduce);
    connect(&m_form, &DocketForm::changedSelectedPickingGang, this, [this] {
        const auto &gang = m_form.getSelectedPickingGang();
        if (gang && !m_form.isTakingChoices() && Settings::DefaultPickGangCode().isEmpty())
            Settings::setStickyBinReceiptPickGang(gang->Lookup);
    });
    connect(&m_form, &DocketForm::changedSelectedBinType, this, [this] {
        const auto &type = m_form.getSelectedBinType();
        if (type && !m_form.isTakingChoices() && Settings::DefaultBinTypeCode().isEmpty())
            Settings::setStickyBinReceiptBinType(type->PalletTypeDescription);
    });
    connect(this, &BinReceiptWork::changedIsCentral, this, [this] { m_bins.setIsShowAll(!getIsCentral()); });
    m_card.add([this](bool, Scope::Changes &changes) { changes << [this] { chooseDefaultRoom(); }; });
}

void BinReceiptNewViewModel::Start()
{
    enqueue([this] { return Init(); }, {.title = getTitle()});
}

QCoro::Task<> BinReceiptNewViewModel::Init()
{
    co_await refreshMasterdata({.title = getTitle()});
    const BusyMessage reading("Getting Material Group Masterdata, please wait...");
    co_await m_form.load(false);
    chooseDefaults();
    co_await comeBack();
}

void BinReceiptNewViewModel::chooseDefaults()
{
    chooseDefaultRoom();
    const auto either = [](const QString &fixed, const QString &sticky) { return fixed.isEmpty() ? sticky : fixed; };
    m_form.setSelectedPickingGang(firstWith(m_form.getPickGangs(), &MasterdataPickingGang::Lookup,
        either(Settings::DefaultPickGangCode(), Settings::StickyBinReceiptPickGang())));
    m_form.chooseBinType(either(Settings::DefaultBinTypeCode(), Settings::StickyBinReceiptBinType()));
}

void BinReceiptNewViewModel::offerTruckCosOfProduce()
{
    if (!m_form.getSelectedProduce())
        return;
    QList<MasterdataTruckCompanies> companies; // each once, whatever its roles
    for (const MasterdataTruckCompanies &company : m_form.lists().truckingCompanies)
        if (company.ProduceID == m_form.getSelectedProduce()->ProduceID
            && !firstWith(companies, &MasterdataTruckCompanies::Code, company.Code))
            companies << company;
    m_form.getTruckCos().replaceRange(companies);
    if (const auto &chosen = m_form.getSelectedTruckCo())
        m_form.setSelectedTruckCo(
            firstWith(companies, &MasterdataTruckCompanies::Code, chosen->Code).value_or(*chosen));
    m_form.offerChoices();
}

void BinReceiptNewViewModel::chooseDefaultRoom()
{
    if (const QString room = Settings::DefaultRoomCode(); !room.isEmpty() && !m_form.getSelectedRoom())
        m_form.setSelectedRoom(firstWith(m_form.getRooms(), &MasterdataLocationRoom::RoomCode, room));
}

bool BinReceiptNewViewModel::HandleScan(const QString &text)
{
    const AboutScan about(subjectOf(text));
    if (isLabel(text))
        takeScan([this, text] { return OnProcessScan(text); }, docketOn(text));
    return isLabel(text);
}

void BinReceiptNewViewModel::OnProcessEnvelope(const QString &docketNumber)
{
    takeScan([this, docketNumber] { return takeDocketNumber(docketNumber, Typed); }, docketNumber);
}

QCoro::Task<> BinReceiptNewViewModel::OnProcessScan(QString text)
{
    if (isMarked(text, Settings::DocketNumberPrefix())) {
        co_await takeDocketNumber(text.mid(1), Label);
    } else if (isMarked(text, Settings::PickGangPrefix())) {
        co_await takePickGang(text.mid(1));
    } else if (isMarked(text, Settings::TruckingCompanyPrefix())) {
        co_await chooseTruckCo(text.mid(1));
    } else if (text.size() == FieldBinNumber::Length) {
        co_await takeBin(text);
    } else if (co_await applyQRCode(text, "OnProcessQRCode - Invalid QR Code format" + text.toLower())) {
        co_await saveHeader();
    }
}

QCoro::Task<> BinReceiptNewViewModel::takePickGang(QString lookup)
{
    if (!CheckIfDocketSaved())
        throw CustomException("Please save the Docket before.", "Invalid scan");
    if (!co_await choosePickGang(lookup))
        refuseUnknown("Pick Gang", lookup);
}

QCoro::Task<> BinReceiptNewViewModel::takeBin(QString number)
{
    if (!CheckIfDocketSaved()) {
        const QString refusal = "Please save the Docket before scanning Bins.";
        const DialogRequest *open = Dialogs::instance().current();
        if (!open || open->message != refusal)
            throw CustomException(refusal, "Invalid scan");
        AudioService::PlayDefaultRingtone(); // to dismiss the alert once is enough
        co_return;
    }
    requireLocation();
    if (!getIsCentral() || !co_await tickOff(number))
        co_await receiveBin(number);
}

void BinReceiptNewViewModel::OnProcessSaveDocket()
{
    takeTap([this] { return saveHeader(); });
}

void BinReceiptNewViewModel::OnProcessSaveDocketFinal()
{
    takeTap([this]() -> QCoro::Task<> { co_await finishDocket(); });
}

QCoro::Task<bool> BinReceiptNewViewModel::finishDocket()
{
    ValidateHeader();
    m_form.ValidatePickDate();
    if (!CheckIfDocketSaved())
        throw CustomException("Please save the Docket before.", "Docket Save");
    if (m_bins.getBinCount() == 0)
        throw CustomException("No Bins to save.", "Docket Save");
    requireAllBins();
    if (!co_await ValidateBinScansCentralAsync() || !co_await SaveDocketHeader(true))
        co_return false;
    Dialogs::instance().showToast("Docket successfully saved.");
    co_return true;
}

void BinReceiptNewViewModel::OnProcessShowBatchedDockets()
{
    setSelectedDockets({});
    setIsBatchedDocketsOpen(true);
}

void BinReceiptNewViewModel::OnProcessEditDockets()
{
    setIsBatchedDocketsOpen(false);
    const auto editFirst = [this, selected = selectedReceiptIds()] {
        if (selected.isEmpty())
            throw CustomException("No docket was selected.", "Invalid selection");
        return edit(selected.first());
    };
    takeTap(editFirst, {.title = "Error Edit Docket"});
}

QCoro::Task<> BinReceiptNewViewModel::edit(int receiptId)
{
    if (!co_await leaveDocket())
        co_return;
    if (const auto whole = co_await BOBinReceipt::GetDocket(receiptId)) {
        m_work.end();
        show(*whole);
    } else {
        co_await ReloadDockets();
    }
}

void BinReceiptNewViewModel::OnProcessDeleteDockets()
{
    setIsBatchedDocketsOpen(false);
    const auto deleteSelected = [this, selected = selectedReceiptIds()] {
        if (selected.isEmpty())
            throw CustomException("No docket selected.", "Invalid selection");
        return deleteDockets(selected);
    };
    takeTap(deleteSelected, {.title = "Error deleting Docket"});
}

void BinReceiptNewViewModel::OnProcessSendDockets()
{
    setIsBatchedDocketsOpen(false);
    const auto sendAll = [this]() -> QCoro::Task<> {
        requireDocketsToSend();
        const bool isOpenAgain = getCurrentDocket().isFinalized;
        const bool isAsSaved = unsavedWork().isEmpty() && m_bins.getBinCount() == m_form.getExpectedQty();
        if (isOpenAgain && isAsSaved)
            co_await GoOn();
        else if (isOpenAgain && !co_await finishDocket()) // it is sent as it was corrected
            co_return;
        co_await sendDockets();
    };
    takeTap(sendAll, {.title = "Error Sending data"});
}
