#include "features/binreceipt/DocketSender.h"

#include "core/async/TaskTimer.h"
#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "design/pages/ErrorPage.h"
#include "features/binreceipt/DocketRequests.h"
#include "server/AskOrLook.h"
#include "server/clients/BinReceiptClient.h"
#include "settings/Settings.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QScopeGuard>

namespace
{
constexpr char DocketSent[] = "Docket data successfully sent.";

QString receiptTitleOf(const BinReceipt_Docket &docket)
{
    return "Bin Receipt " + docket.DocketNumber;
}

/// None unless the answer has a list.
QStringList takenBinsIn(const wire::WsResponseModel &answer)
{
    return QVariant(QJsonDocument::fromJson(answer.WsResult.content()).array().toVariantList()).toStringList();
}

/// What an operator corrects on a docket.
struct Entries {
    QString site, truckCo;
    /// The gang and the day of each bin.
    QMap<QString, std::pair<QString, QDate>> picks;
    bool operator==(const Entries &) const = default;
};

Entries entriesIn(const wire::BinReceipt &receipt)
{
    Entries entries{receipt.ProposedSiteCode, receipt.TruckingCompanyCode};
    for (const wire::BinReceiptBin &bin : receipt.Bins)
        entries.picks[bin.BinNumber] = {bin.PickGangCode, bin.PickDate.toQDate()};
    return entries;
}

struct Arrival {
    /// How many of the docket's bins the central system lacks.
    qsizetype missing = 0;
    /// The docket was corrected since.
    bool isOutdated = false;
};

/// Throws when the central system doesn't say.
QCoro::Task<Arrival> arrivalOf(wire::BinReceipt receipt)
{
    const auto answer = co_await BinReceiptClient().GetDocketDetailsAsync(receipt.DocketNumber);
    if (!answer.ErrorMessage.trimmed().isEmpty())
        throw Exception(answer.ErrorMessage);
    const Entries there = entriesIn(answer.Data.as<wire::BinReceipt>()), here = entriesIn(receipt);
    const auto missing
        = std::ranges::count_if(here.picks.keys(), [&](const QString &bin) { return !there.picks.contains(bin); });
    co_return Arrival{missing, there != here};
}
}

DocketSender::DocketSender(const BinReceiptRules &rules)
    : m_rules(rules.sending)
{
    connect(this, &DocketSender::changedCanShowErrorPopup, this, [this] {
        if (!m_CanShowErrorPopup)
            setIsErrorPopupSmall(false);
    });
}

QCoro::Task<> DocketSender::send(QList<int> receiptIds, QString produceCode)
{
    const bool isOnSite = Settings::APIType() == Constants::eAPIType::OnSite;
    const bool pausesTimer = isOnSite && m_rules.pausesTaskTimer && TaskTimer::instance().isRunning();
    if (pausesTimer)
        TaskTimer::instance().stop();
    const auto atTheEnd = qScopeGuard([=, this] {
        if (pausesTimer)
            TaskTimer::instance().start();
        setCanShowErrorPopup(!m_ErrorCollection.isEmpty());
    });

    m_ErrorCollection.clear();
    for (const int receiptId : std::as_const(receiptIds)) {
        auto whole = co_await BOBinReceipt::GetDocket(receiptId);
        if (whole && whole->docket.ProduceCode.isEmpty()) // an earlier version has left it
            whole->docket.ProduceCode = produceCode;
        if (whole && isOnSite)
            co_await SendToLocalAPI(*whole);
        else if (whole && !co_await SendToCentralAPI(*whole))
            break;
    }
}

QCoro::Task<> DocketSender::SendToLocalAPI(WholeDocket whole)
{
    const QString title = receiptTitleOf(whole.docket);
    if (m_rules.skipsEmptyDockets && whole.bins.isEmpty()) {
        co_await Dialogs::instance().showMessage("No Bins for Docket.\nDocket not sent.", title, "OK");
        co_return;
    }
    const Thrown thrown = co_await errorOf(sendBundle(whole));
    if (thrown && m_rules.alertsFailures) {
        co_await tellOperator(thrown, title);
    } else if (thrown) {
        recordFailure(thrown);
        showFailure(title, errorMessage(thrown));
    }
}

QCoro::Task<> DocketSender::sendBundle(WholeDocket whole)
{
    const QString title = receiptTitleOf(whole.docket);
    wire::BinReceiptRequestBundle bundle = DocketRequests::bundleOf(whole);
    wire::WsResponseModel answer = co_await BinReceiptClient().SendBinReceiptsAsync(bundle);
    while (answer.ErrorMessage.startsWith("**")) {
        if (!co_await Dialogs::instance().confirm(answer.ErrorMessage.mid(3), title, "YES", "NO"))
            co_return;
        bundle.AppendBinsToExistingLoad = true;
        answer = co_await BinReceiptClient().SendBinReceiptsAsync(bundle);
    }
    const QString report = answer.ErrorMessage.trimmed().isEmpty() ? QString() : answer.ErrorMessage;
    if (const QStringList taken = takenBinsIn(answer); !taken.isEmpty())
        co_await takeOff(whole.docket, taken, report);
    else
        BindErrorMessage(report.isEmpty() ? "Docket not sent." : report, title);
}

QCoro::Task<> DocketSender::takeOff(BinReceipt_Docket docket, QStringList takenBins, QString report)
{
    const QString title = receiptTitleOf(docket);
    const BOBinReceipt::Removal removal = co_await BOBinReceipt::RemoveSentBins(docket.ReceiptId, takenBins);
    if (removal.hasMissedOne)
        co_await Dialogs::instance().showMessage("Unable to delete bin from the device", title, "OK");
    if (m_rules.asksToCheckReceipt && removal.bins > 0 && removal.bins != docket.ExpectedQty)
        AddAlreadyReceiptedErrors(
            QString("Bin Count %1 does not match Expected Qty %2:\n").arg(removal.bins).arg(docket.ExpectedQty)
            + report);

    const QString ownWords = removal.isDocketGone ? DocketSent : "Only a part of the docket was accepted.";
    co_await Dialogs::instance().showMessage(report.isEmpty() ? ownWords : report, title, "OK");
    if (m_rules.asksToCheckReceipt && report.contains("has already been receipted on", Qt::CaseInsensitive))
        AddAlreadyReceiptedErrors(report);
}

QCoro::Task<bool> DocketSender::SendToCentralAPI(WholeDocket whole)
{
    const QString title = "Truck Docket " + whole.docket.DocketNumber;
    const wire::BinReceipt receipt = DocketRequests::receiptOf(whole);
    std::optional<Arrival> arrival;
    const auto look = [&]() -> QCoro::Task<bool> {
        arrival = co_await arrivalOf(receipt);
        co_return arrival->missing == 0;
    };
    const auto sent = co_await askOrLook(BinReceiptClient().SetBinReceiptAsync(receipt), {.tells = Asking::Nothing},
        look, [](const wire::WsResponseModel &answer) {
            return Judge::refusedUnless(answer.ErrorMessage.trimmed().isEmpty(), answer); // Result may be unset
        });
    if (sent.outcome == Verdict::Failed) {
        showFailure(title, sent.message);
        co_return false;
    }
    if (sent)
        co_await BOBinReceipt::DeleteDockets({whole.docket.ReceiptId});
    // Two devices may have scanned one truck.
    const QString refusal = sent.message + "\n\n"
        + (arrival ? QString("The docket that was sent lacks %1 of the bins on this device.\n"
                             "Have them scanned at the gate before you delete it here.")
                         .arg(arrival->missing)
                   : "Delete it here only if it was sent from this device.");
    QString success = DocketSent;
    if (arrival && arrival->isOutdated)
        success += "\n\nAn earlier try has sent it. What was changed since is not part of it. Please tell the gate.";
    co_await Dialogs::instance().showMessage(sent ? success : refusal, title, "OK");
    co_return true;
}

void DocketSender::showFailure(const QString &title, const QString &message)
{
    Q_EMIT failed(std::make_exception_ptr(Exception(title + ": " + ErrorPage::serverMessage(message))));
}

void DocketSender::BindErrorMessage(const QString &message, const QString &title)
{
    QStringList lines = QString(message).replace("\r\n", "\n").split('\n', Qt::SkipEmptyParts);
    const QString header = lines.value(0);
    lines.removeAll(header);
    m_ErrorCollection.append({.Title = title, .Header = header, .Message = lines.join('\n')});
}

void DocketSender::AddAlreadyReceiptedErrors(const QString &message)
{
    m_ErrorCollection.append({.Title2 = "Please check the Receipt", .Message2 = QString(message).remove('\r')});
    setIsErrorPopupSmall(true);
    setCanShowErrorPopup(true);
}
