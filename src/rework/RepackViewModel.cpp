#include "rework/RepackViewModel.h"

#include "masterdata/Masterdata.h"
#include "rework/BOReWork.h"
#include "settings/Settings.h"

RepackViewModel::RepackViewModel(const Rules &rules)
    : m_firstReference(rules.reference)
    , m_header(rules.header, rules.teams)
    , m_orders(
          *this, [this](Job job) { enqueue(std::move(job)); }, m_header, rules.orders)
    , m_losses(m_header, rules.losses)
    , m_packEntry(rules.onRefusal, rules.onReading)
{
    m_RepackTypes.replaceRange(rules.repackTypes);
    setSelectedRepackType(m_RepackTypes.first());
}

QCoro::Task<> RepackViewModel::loadHeader(QString busy)
{
    if (m_isHeaderLoaded)
        co_return;
    co_await m_header.load([] { return Masterdata::GetReworkMasterData(); },
        {.busy = busy, .title = "Initializing screen", .button = "Ok"});
    m_isHeaderLoaded = true;
}

void RepackViewModel::checkBeforeSaving() const
{
    m_header.CheckForValidHeader();
    if (m_ReferenceNo.trimmed().isEmpty())
        throw CustomException("Please specify a valid Reference No.", "Invalid Reference Number");
}

wire::SetRepackPalletRequest RepackViewModel::lossRequestFor(const QString &palletNumber) const
{
    const QStringList codes = m_losses.codes();
    return {.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = m_ReferenceNo,
        .RepackTeam = m_header.teamCode(),
        .ReworkFunctionEnum = repackType(),
        .PalletNumber = palletNumber,
        .LossReason = m_losses.reason(),
        .LossCodes = codes.isEmpty() ? "" : codes.join('|'),
        .AbandonCode = "N",
        .ReasonNote = "",
        .AutoLocateWarmRoomCode = "",
        .AutoLocateWarmRowCode = "",
        .DefaultFruitLossCode = Settings::Repack_DefaultFruitLossCode(),
        .OtherPallet = "",
        .OrderNumber = m_orders.getSelectedOrderCode(),
        .TransactionDateTime = DateTime::now()};
}
