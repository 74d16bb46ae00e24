#include "features/bintransfer/BinTransferViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/Refusals.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/AudioService.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "features/bintransfer/BOMasterdataBinTransfer.h"
#include "masterdata/IQZMasterdataService.h"
#include "pallets/FieldBinNumber.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/BinTransferClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry binTransferPage
    = workPage<BinTransferViewModel>("BinTransferSummary", {.takesScansUnderErrorPage = true});
static const TileEntry binTransferTile(PermissionTypeEnum::BinTransfer, {.page = "BinTransferSummary"});

namespace
{
/// Throws all that the docket lacks, in one error.
void validateTransfer(const wire::BinTransferRequestModel &docket)
{
    const std::pair<bool, const char *> rules[] = {
        {!docket.DocketNumber.trimmed().isEmpty(), "Docket Number is required"},
        {docket.SourceSiteID != 0, "Site From is required"},
        {docket.DestinationSiteID != 0, "Site To is required"},
        {docket.TruckCompanyID != 0, "Truck Company is required"},
        {!docket.BinList.isEmpty(), "Scanned Bin is required"},
    };
    QString broken;
    for (const auto &[holds, message] : rules)
        if (!holds)
            broken += QString(message) + '\n';
    if (!broken.isEmpty())
        throw Exception("Validation Failed..!!\n" + broken);
}

Judge::Refusal refusalOfTransfer(const wire::BinTransferResponseModel &answer)
{
    return answer.Errmsg.isEmpty() && !answer.Errmsg.isNull() ? Judge::Refusal() : answer.Errmsg;
}

QCoro::Task<> downloadTransferLists()
{
    const auto masterdata = Services::get<IQZMasterdataService>();
    co_await masterdata->GetBinReceipts(); // brings the trucking companies
    co_await masterdata->GetBinTransfer();
}
}

BinTransferViewModel::BinTransferViewModel()
{
    setTitle("Bin Transfer");
    for (const auto changed :
        {&BinTransferViewModel::changedSelectedTransferType, &BinTransferViewModel::changedSelectedSiteFrom})
        connect(this, changed, this, &BinTransferViewModel::listReceivers);
    connect(this, &BinTransferViewModel::changedDocketNumber, this, &BinTransferViewModel::noteOpened);
}

// The docket

void BinTransferViewModel::Start()
{
    run([this] { return GetMasterData(); }, {.title = getTitle()});
}

QCoro::Task<> BinTransferViewModel::GetMasterData()
{
    if (DeviceState::instance().isInternetAvailable())
        co_await ask(downloadTransferLists(), {.title = getTitle()});
    co_await BindData();
}

QCoro::Task<> BinTransferViewModel::BindData()
{
    using Lists = BOMasterdataBinTransfer;
    m_SiteCollection.replaceRange(co_await Lists::GetProductionFacilitiesAsync());
    if (!setSelectedSiteFrom(firstWith(m_SiteCollection, &MasterdataProductionFacility::IsDefault, true)))
        listReceivers();
    if (const auto kiwi = co_await Lists::GetProduceAsync("KIWI"))
        m_TruckingCompaniesCollection.replaceRange(
            co_await Lists::GetTruckingCompaniesAsync(kiwi->ProduceID, Constants::TruckingCompanyRole::Bins));
    m_ThirdPartyCollection.replaceRange(co_await Lists::GetThirdPartiesAsync());
}

void BinTransferViewModel::listReceivers()
{
    setSelectedSiteTo({});
    if (!m_SelectedSiteFrom || getIsLoadout())
        return;
    QList<MasterdataProductionFacility> sites = m_SiteCollection.rows();
    sites.removeIf([this](const MasterdataProductionFacility &site) {
        return site.ID == m_SelectedSiteFrom->ID || site.Internal != (m_SelectedTransferType == Internal);
    });
    m_ReceivingSiteCollection.replaceRange(sites);
}

void BinTransferViewModel::ProcessClear()
{
    giveUp([this]() -> QCoro::Task<> {
        if (co_await AskToGoOnWith("an empty docket"))
            m_work.end();
    });
}

QString BinTransferViewModel::unsavedWork() const
{
    return countOf(m_BinsCollection.size(), "scanned bins");
}

// Its bins

bool BinTransferViewModel::HandleScan(const QString &text)
{
    if (text.size() == FieldBinNumber::Length) {
        m_steps.setCurrent(BinsStep); // on a handheld the list may be out of sight
        ProcessAddBin(text);
        return true;
    }
    const bool mayBeNextDocket = text.size() <= ScannedCode::LongestDocket; // and no misread bin or pack
    enqueue([this, text] { return takeDocketNumber(text); }, {.opens = mayBeNextDocket ? text : QString()});
    return true;
}

/// It may be a misread bin, while the operator looks at the truck.
QCoro::Task<> BinTransferViewModel::takeDocketNumber(QString number)
{
    const bool replacesAnother = !m_DocketNumber.trimmed().isEmpty() && m_DocketNumber != number;
    const bool hasBins = !m_BinsCollection.isEmpty();
    if (replacesAnother || (hasBins && m_DocketNumber != number))
        AudioService::PlayDefaultRingtone();
    const QString question = hasBins ? "Docket %2 with " + unsavedWork() + " isn't sent yet.\nIs %1 its right number?"
                                     : "%1 is no bin number.\nIs it the Docket Number, in place of %2?";
    if (replacesAnother && !co_await Dialogs::instance().confirm(question.arg(number, m_DocketNumber), getTitle())) {
        if (hasBins)
            RefusalsSince::note(); // the next bin may be that docket's
        co_return;
    }
    Dialogs::instance().showToast("The Docket Number is now " + number); // its entry may be out of sight
    setDocketNumber(number);
}

void BinTransferViewModel::ProcessAddBin(const QString &number)
{
    setBinNumber("");
    if (!number.isEmpty())
        enqueue([this, number] { return addBin(number); });
}

int BinTransferViewModel::placeOf(const QString &bin) const
{
    return m_BinsCollection.indexIf([&](const BinTransferBin &row) { return row.BinNumber == bin; });
}

QCoro::Task<> BinTransferViewModel::addBin(QString number)
{
    if (number.size() != FieldBinNumber::Length)
        throw CustomException("Invalid Bin Number!", getTitle());
    if (placeOf(number) < 0 && !co_await AskToStayWith("docket " + m_DocketNumber))
        co_return;
    if (m_BinsCollection.isEmpty())
        m_bins.begin();
    if (placeOf(number) < 0)
        m_BinsCollection.append({.BinNumber = number, .BinLot = FieldBinNumber::lotOf(number)});
    else if (co_await Dialogs::instance().confirm(
                 "Bin " + number + ": Do you want to remove it?", "Bin Already Scanned?"))
        ProcessDeleteBin(number);
}

void BinTransferViewModel::ProcessDeleteBin(const QString &number)
{
    if (const int place = placeOf(number); place >= 0)
        m_BinsCollection.removeAt(place);
}

// Sending

void BinTransferViewModel::ProcessSend()
{
    runAlone([this] { return send(); }, {.onFailure = JobOptions::ErrorPage});
}

wire::BinTransferRequestModel BinTransferViewModel::request() const
{
    const auto idOf = [](const auto &chosen) { return chosen ? chosen->ID : 0; };
    const auto nameOf = [](const auto &chosen) { return chosen ? chosen->Description : ""; };
    QStringList bins;
    for (const BinTransferBin &bin : m_BinsCollection)
        bins << bin.BinNumber;
    return {.DocketNumber = m_DocketNumber,
        .SourceSiteID = idOf(m_SelectedSiteFrom),
        .SourceSite = nameOf(m_SelectedSiteFrom),
        .DestinationSiteID = m_SelectedSiteTo ? idOf(m_SelectedSiteTo) : idOf(m_SelectedThirdParty),
        .DestinationSite = m_SelectedSiteTo ? nameOf(m_SelectedSiteTo) : nameOf(m_SelectedThirdParty),
        .TruckCompanyID = idOf(m_SelectedTruckingCompany),
        .TruckCompany = m_SelectedTruckingCompany ? m_SelectedTruckingCompany->Code : "",
        .ScanDate = m_LoadDate,
        .TransferType = m_SelectedTransferType,
        .Note = m_Note,
        .BinList = bins,
        .AppUserID = Settings::CurrentUser().Id,
        .DeviceName = DeviceInfo::current().name,
        .CreateXML = m_SelectedTransferType == External};
}

QCoro::Task<> BinTransferViewModel::send()
{
    const wire::BinTransferRequestModel docket = request();
    validateTransfer(docket);
    const auto sent = co_await ask(BinTransferClient().SendAsync(docket),
        {.busy = "Sending Bin Data, please wait...", .tells = Asking::Nothing}, refusalOfTransfer);

    if (sent.outcome == Verdict::Failed) {
        RaiseOnError(sent.error, false);
    } else if (sent.outcome == Verdict::Refused) {
        if (sent->Info)
            markBins(sent->Info->BinScannedList);
        co_await Dialogs::instance().showError(sent.message, getTitle());
    } else {
        m_work.end();
        m_steps.setCurrent(DetailsStep);
        if (!sent->MessageToUser.isEmpty())
            co_await Dialogs::instance().showMessage(sent->MessageToUser, getTitle(), "OK");
        co_await Dialogs::instance().showMessage("Save Successfully", getTitle(), "OK");
    }
}

void BinTransferViewModel::markBins(const QList<wire::BinScannedModel> &verdicts)
{
    for (const wire::BinScannedModel &verdict : verdicts)
        if (const int place = placeOf(verdict.Bin); place >= 0)
            m_BinsCollection.change(place, [&](BinTransferBin &bin) {
                bin.Remark = verdict.Success;
                bin.IsValid = verdict.Success.isEmpty() || verdict.Success == "Y";
            });
}
