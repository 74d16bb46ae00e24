// How both pages fetch a docket that an orchard has sent ahead.

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/binreceipt/BinReceiptWork.h"
#include "features/binreceipt/DocketRequests.h"
#include "server/AskOrLook.h"
#include "server/clients/BinReceiptClient.h"
#include "settings/Settings.h"

#include <QRegularExpression>
#include <QScopeGuard>

namespace
{
struct CentralAnswer {
    QString ErrorMessage;
    std::optional<wire::BinReceipt> receipt;
};

QCoro::Task<CentralAnswer> withReceipt(QCoro::Task<wire::WsResponseModel> request)
{
    const wire::WsResponseModel answer = co_await std::move(request);
    const bool hasReceipt = answer.Data.content().trimmed().startsWith('{');
    co_return CentralAnswer{
        answer.ErrorMessage, hasReceipt ? std::optional(answer.Data.as<wire::BinReceipt>()) : std::nullopt};
}

/// A server may refuse the details of a docket that is claimed, and then names who has it.
bool isClaimedByUser(const CentralAnswer &details)
{
    const QString user = Settings::CurrentUser().UserName;
    if (details.receipt)
        return details.receipt->ProcessedBy == user;
    return details.ErrorMessage.contains(QRegularExpression("\\b" + QRegularExpression::escape(user) + "\\b"));
}
}

QCoro::Task<> BinReceiptWork::DownloadEnvelopeFromCentral(QString docketNumber)
{
    // The docket that stays on screen must not be saved under the number that was asked for.
    const auto ownNumber = qScopeGuard([this] {
        if (CheckIfDocketSaved())
            m_form.setDocketNumber(m_CurrentDocket.DocketNumber);
    });
    if (m_CurrentDocket.IsFromOrchard && !isOtherThanSaved(docketNumber.trimmed()))
        co_return; // it was claimed for this device
    if (const auto whole = co_await claimCentralDocket(docketNumber.trimmed()))
        co_await storeCentralDocket(*whole);
}

QCoro::Task<std::optional<WholeDocket>> BinReceiptWork::claimCentralDocket(QString docketNumber)
{
    const bool wasClaimed = s_unansweredClaims.contains(docketNumber);
    const auto details = co_await ask(withReceipt(BinReceiptClient().GetDocketDetailsAsync(docketNumber)), claiming(),
        [=](const CentralAnswer &answer) {
            const bool isFree = answer.receipt && answer.ErrorMessage.isEmpty();
            return Judge::refusedUnless(isFree || (wasClaimed && isClaimedByUser(answer)), answer);
        });
    if (!details)
        co_return std::nullopt;
    if (wasClaimed && isClaimedByUser(*details))
        co_return DocketRequests::docketOf(s_unansweredClaims.take(docketNumber));
    if (!co_await askToDownload(*details->receipt))
        co_return std::nullopt;

    wire::BinReceipt asked = *details->receipt;
    asked.DocketNumber = docketNumber;
    auto receipt = co_await claim(asked);
    if (!receipt)
        co_return std::nullopt;
    receipt->DocketNumber = docketNumber;
    if (m_rules.download.takesLotsFromDetails)
        receipt->Summary = asked.Summary;
    co_return DocketRequests::docketOf(*receipt);
}

/// The claim can't be repeated. So a docket is taken whatever else the answer says, and without an answer as it was.
QCoro::Task<std::optional<wire::BinReceipt>> BinReceiptWork::claim(wire::BinReceipt details)
{
    const QString number = details.DocketNumber, site = details.ProposedSiteCode;
    details.ReceivingSiteCode = site;
    s_unansweredClaims[number] = details;
    const auto look = [=]() -> QCoro::Task<std::optional<CentralAnswer>> {
        const CentralAnswer now = co_await withReceipt(BinReceiptClient().GetDocketDetailsAsync(number));
        co_return isClaimedByUser(now) ? std::optional(CentralAnswer{{}, details}) : std::nullopt;
    };
    const auto claimed = co_await askOrLook(
        withReceipt(BinReceiptClient().ProcessDocketAsync(number, site, Settings::CurrentUser().UserName)), claiming(),
        look, [](const CentralAnswer &answer) { return Judge::refusedUnless(answer.receipt.has_value(), answer); });
    if (claimed.outcome != Verdict::Failed)
        s_unansweredClaims.remove(number);
    co_return claimed ? claimed->receipt : std::nullopt;
}

Asking BinReceiptWork::claiming() const
{
    return {.title = m_rules.download.refusalTitle, .wordlessRefusal = "The server sent no docket."};
}

QCoro::Task<bool> BinReceiptWork::askToDownload(wire::BinReceipt details)
{
    co_await learn({}, details.TruckingCompanyCode);
    const auto site = m_form.lists().GetProductionFacilityForCode(details.ProposedSiteCode);
    const auto company = m_form.lists().GetTruckCoForCode(details.TruckingCompanyCode);
    if (!site || !company)
        throw CustomException(
            mismatchOf(site ? "Trucking Company" : "ProductionFacility"), m_rules.download.mismatchTitle);
    QString question = QString(m_rules.download.question).replace("{docket}", details.DocketNumber)
        + "\nSite: " + site->Description + "\nTrucking Co: " + company->Description + '\n';
    const int scanned = co_await BOBinReceipt::CountBinsToReplace(details.DocketNumber);
    if (scanned > 0)
        question += QString("It replaces the one on this device, onto which %1 Bins were scanned.").arg(scanned);
    const auto confirm = scanned > 0 ? &Dialogs::confirmLoss : &Dialogs::confirm;
    if (!co_await (Dialogs::instance().*confirm)(question, "Download", "YES", "NO"))
        co_return false;
    // Once claimed, a docket that is refused here would be lost to every device.
    if (m_rules.download.checksHeader)
        m_form.ValidateLoad(details.ReceiptDateTime, details.ExpectedBins);
    co_return true;
}

QCoro::Task<> BinReceiptWork::storeCentralDocket(WholeDocket whole)
{
    const bool isAnother = isOtherThanSaved(whole.docket.DocketNumber);
    co_await dropEmptyDocket();
    if (isAnother)
        m_work.end();
    else
        m_card.end();
    // The truck's temperatures are taken here, not in the orchard.
    whole.docket.TempMin = m_form.getTemperatureMin();
    whole.docket.TempAvg = m_form.getTemperatureAvg();
    whole.docket.TempMax = m_form.getTemperatureMax();
    setCurrentDocket({});
    m_bins.show({});
    m_form.showHeader(whole.docket);
    whole.docket = m_form.withFirstBin(m_form.written({.IsFromOrchard = true}));
    whole = co_await BOBinReceipt::ReplaceDocket(whole);
    setCurrentDocket(whole.docket);
    m_bins.show(whole);
    *m_settled = chosenForAll();
    co_await ReloadDockets();
    if (whole.bins.isEmpty())
        co_return;
    if (!m_form.getSelectedProduce())
        throw CustomException(NoProduceSelected, m_rules.download.mismatchTitle);
    co_await learn(whole.bins.last().PickGang, {});
    if (const QString unknown = m_form.takeChoicesOf(whole.bins.last()); !unknown.isEmpty())
        throw CustomException(mismatchOf(unknown), m_rules.download.mismatchTitle);
}
