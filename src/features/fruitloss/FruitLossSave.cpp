#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/YesNoDialog.h"
#include "features/fruitloss/FruitLossViewModel.h"
#include "rework/BOReWork.h"

#include <QScopeGuard>

void FruitLossViewModel::SaveTransaction()
{
    runAlone([this] { return SaveFruitLossTransaction(); }, {.title = "Save Error"});
}

QCoro::Task<> FruitLossViewModel::SaveFruitLossTransaction()
{
    if (!m_plan.isBegun() && !co_await planSave())
        co_return;
    {
        const auto ended = qScopeGuard([this] { setIsSaveUnfinished(m_plan.isBegun()); });
        co_await m_plan.send({.busy = "Saving Grower Line Transaction, please wait..."});
    }
    co_await Dialogs::instance().showMessage("Transaction Success", "Transaction Success", "OK");
    if (m_extendsOtherGrowers || m_GrowerLines.size() == 1)
        co_return m_work.end();
    auto others = *m_packsAll;
    others.removeIf([this](const auto &pack) { return m_Packs.rows().contains(pack); });
    const QStringList marksOfOtherLines = markedAmong(others);
    const auto ofOtherLines = *m_ofOtherLines;
    co_await afterSave(OnPalletNumber_Completed(m_pallet->number()));
    for (const auto &pack : std::as_const(*m_packsAll))
        pack->setSelected(marksOfOtherLines.contains(pack->PackNumber));
    if (!m_GrowerLines.isEmpty())
        *m_ofOtherLines = ofOtherLines;
    loseMarked();
}

/// False when the operator has left the question.
QCoro::Task<bool> FruitLossViewModel::planSave()
{
    checkEntries();
    checkMovement();
    FormIsValid();
    checkSiteAndGroup(m_pallet->header);
    if (!co_await AskToStayWith("pallet " + m_pallet->number()))
        co_return false;
    const auto answer = co_await showAbandonDialog();
    if (answer == DialogResponse::Closed)
        co_return false;
    m_extendsOtherGrowers = answer == DialogResponse::OK;
    m_plan.start({m_header.groupId(), PalletReader::Enquiry}, {*m_pallet});
    m_plan.add(lossRequest(), {.refusal = {"{error}", "Error saving Fruit Losses"}});
    co_return true;
}

void FruitLossViewModel::checkEntries() const
{
    const auto require = [](bool holds, const QString &message) {
        if (!holds)
            throw CustomException(message, "Validation Failure");
    };
    require(!m_losses.codes().isEmpty(), "At least 1 Fruit Loss Code required.");
    require(m_SelectedGrowerLine.has_value(), "Grower Line is required.");
    require(m_header.hasSite(), "Coolstore is required.");
    require(m_header.hasTeam(), "Rework Team is required.");
    require(m_SelectedRepackType.has_value(), "Function is required.");
    require(m_losses.getSelectedFruitLossReason().has_value(), "Loss Reason is required.");
    require(m_SelectedAbandon.has_value(), "Abandon is required.");
    require(std::min({m_FullPacksChecked, m_FruitPiecesChecked, m_FullPacksLoss, m_FruitPiecesLoss}) >= 0,
        "Quantities cannot be negative.");
    if (function() != Fruit_Loss_With_No_Repack)
        require(m_FullPacksChecked > 0 || m_FruitPiecesChecked > 0,
            "At least 1 Pack or Fruit Piece must be entered for Repack.");
    if (function() != Repack_With_No_FruitLoss)
        require(m_FullPacksLoss > 0 || m_FruitPiecesLoss > 0,
            "At least 1 Pack or Fruit Piece must be entered for Fruit Loss.");
    if (m_FullPacksLoss + m_FruitPiecesLoss > 0)
        requireLossFunction();
    const int marked = int(markedAmong(m_Packs.rows()).size());
    require(marked <= m_FullPacksLoss + (m_FruitPiecesLoss > 0 ? 1 : 0),
        QString("The marked packs (%1) are more than the lost ones (%2).").arg(marked).arg(m_FullPacksLoss));
}

QCoro::Task<DialogResponse::DialogActionResult> FruitLossViewModel::showAbandonDialog() const
{
    QString otherGrowers;
    for (const GrowerLine &line : m_GrowerLines)
        if (line.Grower != m_SelectedGrowerLine->Grower)
            otherGrowers += line.Packrun + "\r\n";
    if (m_SelectedAbandon->Code == "N" || otherGrowers.isEmpty())
        co_return DialogResponse::Cancelled;
    const auto question = std::make_shared<YesNoDialog>("Amend Expiry Date for the following Grower Line(s)?",
        otherGrowers, "Yes", "No", ControlType::JexButtonType::Primary, true);
    co_return co_await Navigator::instance().showDialog(question);
}

/// "Z |A ": the server gets a blank after each code.
QString FruitLossViewModel::UserFruitLossCodes() const
{
    return m_losses.codes().join(" |") + ' ';
}

/// The marked packs and, with the last fruit of their packrun, all others.
QStringList FruitLossViewModel::lostPacks() const
{
    const GrowerLine &line = *m_SelectedGrowerLine;
    QStringList packs = markedAmong(m_Packs.rows());
    const ReworkPallet left
        = m_pallet->less({{line.PalletNumber, line.GrowerLineTransactionID, m_FullPacksLoss, m_FruitPiecesLoss}});
    for (const PalletPacksModel &pack : left.packsWithoutFruit())
        if (pack.Packrun == line.Packrun && !packs.contains(pack.PackNumber))
            packs << pack.PackNumber;
    return packs;
}

wire::SetRepackPalletRequest FruitLossViewModel::lossRequest() const
{
    const GrowerLine line = *m_SelectedGrowerLine;
    const QTime now = QTime::currentTime();
    return {.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = m_Reference,
        .RepackTeam = m_header.teamCode(),
        .ReworkFunctionEnum = function(),
        .PalletNumber = line.PalletNumber,
        .GrowerLineTransactionId = QString::number(line.GrowerLineTransactionID),
        .PackNumbers = lostPacks(),
        .CountPacksChecked = m_FullPacksChecked,
        .CountPackLoss = m_FullPacksLoss,
        .CountFruitChecked = m_FruitPiecesChecked,
        .CountFruitLoss = m_FruitPiecesLoss,
        .LossReason = m_losses.reason(),
        .LossCodes = UserFruitLossCodes(),
        .AbandonCode = m_SelectedAbandon->Code,
        .ReasonNote = m_Notes,
        .IsDonor = m_IsDonor,
        .Packrun = line.Packrun,
        .ExtendOtherGrowers = m_extendsOtherGrowers,
        .TransactionDateTime = DateTime(m_TransactionDate.toQDate(), QTime(now.hour(), now.minute(), now.second()))};
}
