#include "features/internationalrework/InternationalDonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "server/Ask.h"
#include "server/clients/InternationalClient.h"
#include "server/clients/ReworkClient.h"
#include "settings/Settings.h"

namespace
{
const QString LossesFailed = "SaveLossesTransaction Error";
const QString NoDonorFailed = "SaveRepackNoFruitLossTransaction Error";
const QString TopUpFailed = "SaveTopUpTransaction Error";
}

void InternationalDonorRepackViewModel::SaveLossesTransaction()
{
    runAlone([this] { return saveLosses(); }, {.title = LossesFailed});
}

QCoro::Task<> InternationalDonorRepackViewModel::saveLosses()
{
    neededSourceNumber();
    ClearPackScan();
    checkLosses();

    const bool hasFruitLoss = isRepackType(WithFruitLoss);
    if (isRepackType(WithoutDonor) || (hasFruitLoss && Settings::InternationalRepackNoDonorRequired())) {
        if (!co_await SaveRepackNoFruitLossTransaction())
            co_return;
    } else if (hasFruitLoss || isRepackType(WithDonor)) {
        // Before the donor's label, which would count as the answer. Lost packs show which pallet is meant.
        if (!hasFruitLoss && !co_await AskToStayWith("pallet " + neededSourceNumber()))
            co_return;
        setIsDonorPalletEnabled(true);
        setIsTopUpEnabled(hasFruitLoss || hasDonor());
    }
    setIsLossesEnabled(false);
}

void InternationalDonorRepackViewModel::checkLosses() const
{
    if (!m_SelectedRepackType)
        refuse("Repack Type is required.");
    neededReasonId();
    if (!isRepackType(WithFruitLoss)) {
        if (!m_packs.marked().isEmpty())
            refuse("No packs can be lost under \"" + m_SelectedRepackType->Description + "\".");
        return;
    }
    if (m_SelectedFruitLossCode.isEmpty())
        throw CustomException("At least one Fruit Loss Code is required.", "Validation Failed.");
    if (m_packs.marked().isEmpty())
        throw CustomException("At least 1 loss pack needs to be scanned.");
}

void InternationalDonorRepackViewModel::SaveTopUp()
{
    const auto save = [this]() -> QCoro::Task<> {
        checkLosses();
        // A donor that was only typed is meant all the same: the losses mustn't go without it.
        if (hasDonor() || !m_DonorPalletNumber.isEmpty())
            co_await SaveTopUpTransaction();
        else if (co_await Dialogs::instance().confirm("Do you want to save the repack without a donor?", getTitle()))
            co_await SaveRepackNoFruitLossTransaction();
    };
    runAlone(save, {.title = TopUpFailed});
}

QCoro::Task<bool> InternationalDonorRepackViewModel::SaveRepackNoFruitLossTransaction()
{
    if (!co_await book(
            {neededSourceNumber(), m_packs.markedNumbers(), {}}, NoDonorFailed, "SaveRepackNoDonorAsync Error"))
        co_return false;
    m_donorPacks.unmarkAll();
    endRepack();
    co_return true;
}

QCoro::Task<> InternationalDonorRepackViewModel::SaveTopUpTransaction()
{
    const Repack repack{neededSourceNumber(), m_packs.markedNumbers(), m_donorPacks.markedNumbers()};
    if (repack.movePacks.isEmpty())
        throw CustomException("At least 1 topup pack needs to be scanned.");
    if (!co_await book(repack, TopUpFailed, TopUpFailed))
        co_return;
    m_donorPacks.removeMarked();
    endRepack();
}

void InternationalDonorRepackViewModel::endRepack()
{
    m_work.end();
    m_packs.unload();
    ClearPackScan();
}

int InternationalDonorRepackViewModel::neededReasonId() const
{
    if (!m_SelectedFruitLossReason)
        refuse("Loss Reason is required.");
    return m_SelectedFruitLossReason->ID;
}

/// In the form that the server knows: "12 ,15 ".
QString InternationalDonorRepackViewModel::GetUserFruitLossCodes() const
{
    QString codes = "";
    for (const QVariant &code : m_SelectedFruitLossCode)
        codes += code.value<MasterdataTZFruitLossCode>().Code + " ,";
    codes.chop(1);
    return codes;
}

QCoro::Task<bool> InternationalDonorRepackViewModel::book(Repack repack, QString title, QString refusalTitle)
{
    const int reasonId = neededReasonId();
    const QString codes = GetUserFruitLossCodes();
    const int userId = Settings::CurrentUser().Id;
    // Not an absent text, which would leave its key out.
    const QString lossPacks = repack.lossPacks.isEmpty() ? "" : repack.lossPacks.join(',');

    if (m_inDoubt && co_await standsInTheBooks(*m_inDoubt)) {
        if (m_inDoubt == repack)
            co_return true;
        endRepack();
        putDonorAway();
        throw CustomException("The repack of pallet " + repack.pallet
            + " has been saved as it was at first. Scan the pallet again for what you have marked since.");
    }
    if (!co_await AskToStayWith("pallet " + repack.pallet))
        co_return false;
    InternationalClient client;
    auto request = repack.movePacks.isEmpty()
        ? client.SaveRepackNoDonorAsync(lossPacks, reasonId, codes, userId, repack.pallet)
        : client.SaveRepackWithFruitLossAsync(
            m_DestPalletNumber, lossPacks, repack.movePacks.join(','), reasonId, codes, userId, repack.pallet);
    const auto saved = co_await ask(std::move(request),
        {.busy = "Saving the repack, please wait", .title = title, .refusalTitle = refusalTitle}, Judge::ByResult);
    if (saved.isInDoubt())
        m_inDoubt = repack;
    co_return bool(saved);
}

/// Whether the pallet has lost and gained just the packs that this repack names. No, when its packs can't tell.
QCoro::Task<bool> InternationalDonorRepackViewModel::standsInTheBooks(Repack repack)
{
    repack.lossPacks.removeIf([this](const QString &number) { return m_packs.byNumber(number)->IsDeleted; });
    if (repack.lossPacks.isEmpty() && repack.movePacks.isEmpty())
        co_return false;
    const wire::PalletPacks answer = co_await ReworkClient().GetPacksForPalletAsync(-1, repack.pallet, false);
    const auto isThere = [&](const QString &number) {
        const auto pack = firstWith(answer.Packs, &wire::Pack::PackNumber, number);
        return pack && pack->PackStatus != "D";
    };
    co_return answer.ErrorMessage.trimmed().isEmpty() && !answer.Packs.isEmpty()
        && std::ranges::none_of(repack.lossPacks, isThere) && std::ranges::all_of(repack.movePacks, isThere);
}
