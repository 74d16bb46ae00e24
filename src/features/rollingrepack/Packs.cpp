#include "features/rollingrepack/RollingRepackViewModel.h"

#include "core/text/Utils.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"

QCoro::Task<> RollingRepackViewModel::OnPackOrSequenceEnterAsync(QString text)
{
    text = text.trimmed();
    const ScannedCode code(text);
    if (text.isEmpty())
        throw CustomException("Entered data is empty", "Invalid data");
    if (!Utils::IsDigit(text))
        throw CustomException("The entered item must be Digits only!", "Invalid item");
    if (!code.isPack() && code.kind != ScannedCode::Sequence)
        throw CustomException("Invalid Scanned Item.\n" + text, "Oops");
    if (!takesPacks())
        throw CustomException("Cannot process Packs at this stage.\nMake sure there is a valid Destination Pallet",
            "Cannot process Packs");
    co_await m_packEntry.attempt([&] { return findAndStage(code.number); });
}

QCoro::Task<> RollingRepackViewModel::findAndStage(QString number)
{
    m_plan.requireNotBegun();
    if (!m_loss && m_destination && !co_await AskToStayWith("pallet " + m_destination->PalletNumber))
        co_return;
    QList<PalletPacksModel> packs = m_staging.packs();
    if (ScannedCode(number).isPack()) {
        const Refusal stray{m_loss ? "Cannot find this pack on any of the Source Pallets."
                                   : "Cannot find this pack on the Destination Pallet.",
            "Invalid Pack Number {pack}"};
        co_return stage(co_await PackEntry::byNumber(number, packs, stray));
    }

    packs.removeIf([this](const PalletPacksModel &pack) {
        return pack.IsScanned || pack.IsLoss || (m_loss && pack.PalletNumber != m_loss->number);
    });
    const Refusal unknown{
        "Pack sequence {sequence} cannot be found amongst any of the Source Pallets", "Invalid sequence"};
    if (const auto pack = m_packEntry.bySequence(number.toInt(), packs, unknown))
        stage(*pack);
}

void RollingRepackViewModel::stage(const PalletPacksModel &pack)
{
    if (!m_packEntry.showAsNew(pack, pack.IsScanned || pack.IsLoss))
        return;
    if (m_loss) {
        if (pack.PalletNumber != m_loss->number)
            throw CustomException("Only packs of pallet " + m_loss->number + " can be lost now.\n\nPack is on pallet "
                    + pack.PalletNumber + ".",
                "Invalid Pack Number " + pack.PackNumber);
        if (!m_loss->linesWithFruit.contains(pack.GrowerLineId))
            throw CustomException(
                "Pallet " + pack.PalletNumber + " has no fruit of Packrun " + pack.Packrun + " to lose.", "Error");
        m_staging.stage(pack, Staging::Loss);
    } else {
        m_staging.checkLineLimit(pack);
        if (!m_destination || m_destination->Packs + m_staging.staged().size() >= m_destination->MaxPacksPerPallet)
            throw CustomException("Unable to scan more packs.", "Destination Pallet is full");
        m_staging.stage(pack, Staging::Move);
    }
    showCounts();
}

void RollingRepackViewModel::OnRemovePackFromScanList()
{
    const QString number = m_packEntry.getPackNo().trimmed();
    if (number.isEmpty())
        return;
    runAlone([this, number] {
        return m_packEntry.attempt([this, number]() -> QCoro::Task<> {
            m_plan.requireNotBegun();
            if (!firstWith(m_staging.staged(), &PalletPacksModel::PackNumber, number))
                throw CustomException(
                    m_loss ? "Pack is not in the Scanned Loss Pack list" : "Pack is not in the Scanned Pack list",
                    "Pack " + number);
            m_staging.takeOff(number);
            showCounts();
            co_return;
        });
    });
}

void RollingRepackViewModel::OnShowPackInfo()
{
    m_packEntry.showList(m_loss ? "Loss Packs list" : "Move Packs list", m_staging.staged());
}
