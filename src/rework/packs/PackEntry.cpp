#include "rework/packs/PackEntry.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/Refusals.h"
#include "core/dialogs/TellOperator.h"
#include "device/AudioService.h"
#include "device/Notices.h"
#include "rework/BOReWork.h"

PackEntry::PackEntry(OnRefusal onRefusal, OnReading onReading)
    : m_onRefusal(onRefusal)
    , m_onReading(onReading)
{
}

QCoro::Task<> PackEntry::attempt(Job job, QString errorTitle)
{
    ClearPackError();
    dropChoice();
    setIsListOpen(false);
    try {
        co_await job();
    } catch (...) {
        const std::exception_ptr error = std::current_exception();
        recordFailure(error, Caller::current());
        if (m_onRefusal == EmptyEntries)
            clearEntries();
        refuse({errorMessage(error), titleOf(error, errorTitle)});
    }
}

QCoro::Task<PalletPacksModel> PackEntry::byNumber(QString number, QList<PalletPacksModel> packs, Refusal stray)
{
    const auto pack = std::ranges::find(std::as_const(packs), number, &PalletPacksModel::PackNumber);
    if (pack != packs.cend())
        co_return PalletPacksModel(*pack);

    const BusyMessage busy("Getting Pack data.\nPlease wait ...");
    if (const auto pallet = co_await BOReWork::GetPackData(number))
        stray.message += "\n\nPack is on pallet " + pallet->PalletNumber + ".";
    stray.raise({{"pack", number}});
}

std::optional<PalletPacksModel> PackEntry::bySequence(
    int sequence, QList<PalletPacksModel> packs, const Refusal &unknown)
{
    packs.removeIf([&](const PalletPacksModel &pack) { return pack.Sequence != sequence; });
    if (packs.isEmpty())
        unknown.raise({{"sequence", QString::number(sequence)}});
    if (packs.size() == 1)
        return packs.first();

    m_SequencePacks.replaceRange(packs);
    setSelectedSequencePack({});
    setSelectedPackNumber("");
    setShowSequencePacksPopupTitle(QString("Packs for Sequence: %1.").arg(sequence));
    setIsChooserOpen(true);
    RefusalsSince::note(); // no pack is entered before the operator chooses
    return {};
}

void PackEntry::dropChoice()
{
    if (m_IsChooserOpen)
        Utils::TellUnusedScan(QString::number(m_SequencePacks.first().Sequence));
    setIsChooserOpen(false);
}

void PackEntry::preselectFirst()
{
    if (!m_IsChooserOpen)
        return;
    setSelectedSequencePack(m_SequencePacks.first());
    setSelectedPackNumber(m_SequencePacks.first().PackNumber);
}

bool PackEntry::showAsNew(const PalletPacksModel &pack, bool wasEntered)
{
    setPackNo(pack.PackNumber);
    setSequence(QString::number(pack.Sequence));
    if (wasEntered)
        markAsScanned({"Pack is already scanned", "Pack " + pack.PackNumber});
    return !wasEntered;
}

void PackEntry::showList(const QString &title, QList<PalletPacksModel> packs)
{
    if (packs.isEmpty())
        return;
    std::ranges::stable_sort(
        packs, {}, [](const PalletPacksModel &pack) { return std::tie(pack.PalletNumber, pack.Sequence); });
    m_SequencePacks.replaceRange(packs);
    setSelectedSequencePack({});
    setShowSequencePacksPopupTitle(title);
    setIsListOpen(true);
}

void PackEntry::refuse(const Refusal &words)
{
    // Who scans pack after pack looks at them, and the next one takes the colour away again.
    AudioService::PlayDefaultRingtone();
    RefusalsSince::note();
    setStatus(Refused, words);
}

void PackEntry::ShowPackErrorMessage()
{
    if (m_LastPackErrorMessage.trimmed().isEmpty())
        return;
    const Refusal words(m_LastPackErrorMessage, m_LastPackErrorTitle);
    if (m_onReading == ClearStatus)
        ClearPackError();
    launch(nullptr, [words] { return Dialogs::instance().showError(words.message, words.title, "Ok"); });
}

void PackEntry::ProcessSequencePacksPopupAcceptCommand()
{
    setIsChooserOpen(false);
    if (m_SelectedPackNumber.trimmed().isEmpty())
        clearEntries();
    else
        Q_EMIT entered(QString(m_SelectedPackNumber));
}

void PackEntry::setStatus(Status status, const Refusal &words)
{
    setLastPackErrorMessage(words.message);
    setLastPackErrorTitle(words.title);
    setLastPackStatus(status);
}
