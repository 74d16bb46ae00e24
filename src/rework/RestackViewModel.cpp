#include "rework/RestackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "device/Notices.h"
#include "pallets/ScannedCode.h"

RestackViewModel::RestackViewModel(const CoolstoreChoice::Rules &headerRules, const ReworkHeader::TeamRules &teamRules)
    : m_header(headerRules, teamRules)
{
    connect(&m_packs, &PackSelection::entered, this, [this](const QString &text) {
        if (ScannedCode(text).isPallet()) // scanned while the entry waited for the next pack
            HandleScan(text);
        else
            enqueue([this, text, timesTold = m_timesTold] { return takePack(text, timesTold); });
    });
    connect(&m_packs, &PackSelection::takeBackRequested, this, &RestackViewModel::PackMove_ClearedCommand);
}

QCoro::Task<> RestackViewModel::loadHeader(Job download)
{
    return m_header.load(std::move(download), {.busy = "Loading data, please wait...", .title = "Oops"});
}

bool RestackViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPack())
        m_packs.PackNumber_CompletedCommand(text);
    else if (code.isPallet())
        // Decided when its turn has come: the scan before it may be the first source.
        enqueue([this, number = code.number] { return OnPallet_Scanned(number); }, {.opens = code.number});
    else if (code.isCutPack())
        Utils::TellUnusedScan(text);
    return code.isPack() || code.isPallet() || code.isCutPack();
}

QCoro::Task<> RestackViewModel::OnPallet_Scanned(QString number)
{
    return awaitsDestination() ? OnDestPalletNumber_Completed(number) : OnSourcePalletNumber_Completed(number);
}

QCoro::Task<> RestackViewModel::takePack(QString text, int timesTold)
{
    // A missed label may have been that of the next destination, where one would take the place of the last.
    if (m_destination) {
        if (!awaitsDestination() || co_await AskToStayWith("pallet " + m_destination->number()))
            co_await OnPackNumber_Completed(text);
        co_return;
    }
    m_packs.beginEntry();
    if (timesTold < m_timesTold) // they have read it since this scan
        co_return Utils::TellUnusedScan(text);
    co_await Dialogs::instance().showError("Please select destination pallet to proceed.", "Validation Failed");
    ++m_timesTold;
}

QString RestackViewModel::unsavedWork() const
{
    return m_save.isBegun() ? SavePlan::Unconfirmed : countOf(getPackScanned(), "scanned packs");
}

QCoro::Task<bool> RestackViewModel::AskToClear() const
{
    return Dialogs::instance().confirmLoss(
        "Not saved: " + unsavedWork() + '.', "Are you sure you want to clear?", "Clear", "Keep");
}

void RestackViewModel::SourcePalletNumber_CompletedCommand(const QString &text)
{
    enqueue([this, text] { return OnSourcePalletNumber_Completed(text); }, {.opens = palletNumberIn(text)});
}

void RestackViewModel::DestPalletNumber_CompletedCommand(const QString &text)
{
    enqueue([this, text] { return OnDestPalletNumber_Completed(text); }, {.opens = palletNumberIn(text)});
}

void RestackViewModel::PackMove_ClearedCommand(const QString &packNumber)
{
    enqueue([this, packNumber] { return OnPackMove_Cleared(packNumber); });
}

QCoro::Task<Asked<ReworkPallet>> RestackViewModel::readPallet(QString number) const
{
    return ask(reader().read(number, {"{error}", "Invalid Pallet"}),
        {.busy = "Retrieving pallet data, please wait...", .title = "Oops"}, Judge::AnyAnswer);
}

QCoro::Task<Asked<ReworkPallet>> RestackViewModel::readPacks(ReworkPallet pallet) const
{
    const QString title = "EnquiryByPack Error";
    return ask(reader().withPacks(pallet, PalletReader::WithDeletedPacks, {}, {"{error}", title}),
        {.busy = "Retrieving pack data, please wait...", .title = title}, Judge::AnyAnswer);
}

void RestackViewModel::showWork(const QList<PalletPacksModel> &waiting)
{
    setSelectedDestPallet(headerOf(m_destination));
    setPackScanned(int(waiting.size()));
    setHasUnfinishedSave(m_save.isBegun());
    m_packs.showScanned(waiting);
}
