#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/Notices.h"
#include "features/conditioncheck/ConditionCheckViewModel.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"

void ConditionCheckViewModel::PackNumber_CompletedCommand(const QString &text)
{
    enqueue([this, text] { return OnPackNumber_Completed(text); }, {.title = "Oops"});
}

QCoro::Task<> ConditionCheckViewModel::OnPackNumber_Completed(QString itemScan)
{
    setPackNo("");
    setSeqNo("");
    if (const ScannedCode code(itemScan); code.isPack()) {
        if (const auto pack = firstWith(*m_donorPacks, &wire::Pack::PackNumber, code.number))
            co_await takePack(*pack);
        else if (!m_DestPalletNumber.isEmpty())
            co_await refuseStrayPack(itemScan);
        else if (m_IsDonorPalletEnabled)
            throw CustomException("Please scan the Donor Pallet before its packs.", "Invalid Pack");
        else
            Utils::TellUnusedScan(itemScan);
        co_return;
    }

    const auto pack = firstWith(*m_donorPacks, &wire::Pack::Sequence, itemScan.toInt());
    if (pack && ScannedCode(pack->PackNumber).isPack())
        co_return co_await takePack(*pack);
    if (!m_donorPacks->isEmpty())
        setSeqNo("0");
    if (!pack)
        throw CustomException("The Sequence Number you have entered does not belong to a Pack on this Pallet.",
            "Invalid Sequence Number");
}

QCoro::Task<> ConditionCheckViewModel::takePack(wire::Pack pack)
{
    const int entered
        = m_PackScannedCollection.indexIf([&](const Line &row) { return row.PackNumber == pack.PackNumber; });
    if (entered >= 0) {
        if (co_await Dialogs::instance().confirm(
                "Pack " + pack.PackNumber + " has already been entered/scanned, do you wish to remove?",
                "Please confirm"))
            m_PackScannedCollection.removeAt(entered);
        co_return;
    }
    if (pack.PackStatus == "D") {
        const auto undeleted = co_await BOReWork::SetPackAsNotDeleted(m_header.groupId(), pack.PackNumber);
        if (undeleted.outcome == Verdict::Failed)
            co_return;
        // After a refusal it is taken all the same: it stands on the pallet.
        if (undeleted)
            std::ranges::find(*m_donorPacks, pack.PackNumber, &wire::Pack::PackNumber)->PackStatus = "";
    }
    setPackNo(pack.PackNumber);
    setSeqNo(QString::number(pack.Sequence));
    m_PackScannedCollection.append({.Packrun = pack.Packrun,
        .PackNumber = pack.PackNumber,
        .SeqNo = pack.Sequence,
        .SourcePalletNumber = pack.PalletNumber});
}

QCoro::Task<> ConditionCheckViewModel::refuseStrayPack(QString itemScan)
{
    const BusyMessage busy("Retrieving pack data, please wait...");
    const auto answer = co_await EnquiryClient().PackdataFromCoolstoreAsync(itemScan, m_header.groupId());
    const auto &pack = answer.PackData;
    const QString title = "Invalid Pack";
    if (!pack || pack->PalletNumber.isEmpty())
        throw CustomException("Pack does not appear to be attached to a Pallet and cannopt be used.", title);
    throw CustomException(
        QString("Pack %1 has a Packrun of %2, is attached to Pallet %3 and cannot be moved onto Pallet %4")
            .arg(itemScan, pack->Packrun, pack->PalletNumber, m_SourcePalletNumber),
        title);
}
