#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "features/consolidation/ConsolidationRules.h"
#include "features/consolidation/MoveFruitDialog.h"
#include "features/consolidation/PalletConsolidationViewModel.h"

QCoro::Task<> PalletConsolidationViewModel::OnPackNumber_Completed(QString text)
{
    m_packs.beginEntry();
    m_save.requireNotBegun();
    ConsolidationRules::require(!m_plan.sources().isEmpty(), "Please select which source pallet");
    ConsolidationRules::requireRoomForPack(*m_destination, m_plan);

    const auto pack = co_await m_packs.find(text, m_plan.sourcePacks(), m_header.groupId(), getSourcePalletNumber());
    if (!pack || !m_packs.showAsNew(*pack))
        co_return;
    // Planned first: a pack that is refused stays deleted.
    ConsolidationPlan plan = m_plan;
    plan.stagePack(*pack);
    if (!co_await PackSelection::undelete(*pack, m_header.groupId()))
        co_return;
    m_plan = plan;
    RecountScannedPacks();
}

Line PalletConsolidationViewModel::lineToMove() const
{
    m_save.requireNotBegun();
    ConsolidationRules::require(
        m_SelectedSourcePalletLine.has_value(), "Please select which source pallet line to move.");
    ConsolidationRules::require(m_destination.has_value(), "Please enter destination pallet to move.");
    return *m_SelectedSourcePalletLine;
}

QCoro::Task<> PalletConsolidationViewModel::OnPack_Moved()
{
    const Line line = lineToMove();
    ConsolidationRules::ValidatePackMove(line, *m_destination, m_plan);
    m_plan.stageLine(line);
    RecountScannedPacks();
    co_return;
}

QCoro::Task<> PalletConsolidationViewModel::OnPack_MoveFruit()
{
    const Line line = lineToMove();
    ConsolidationRules::require(line.TotalFruit > 0, "Selected line has no fruit pieces available to move.");
    const auto dialog = std::make_shared<MoveFruitDialog>(line.Packrun, line.Grower, line.TotalFruit,
        ConsolidationRules::CalculateTopUpDefault(*m_destination, line.TotalFruit));
    if (co_await Navigator::instance().showDialog(dialog) != DialogResponse::OK)
        co_return;
    ConsolidationRules::ValidateFruitMove(dialog->FruitToMove(), line, *m_destination, m_plan);
    m_plan.stageFruit(line, dialog->FruitToMove());
    RecountScannedPacks();
}

QCoro::Task<> PalletConsolidationViewModel::OnPackMove_Cleared(QString packNumber)
{
    if (packNumber.isEmpty() && m_save.isBegun())
        co_return co_await abandonSave();
    m_save.requireNotBegun();

    if (packNumber.isEmpty())
        m_plan.clearMoves();
    else
        m_plan.takeBack(packNumber);
    m_packs.beginEntry();
    RecountScannedPacks();
}

QCoro::Task<> PalletConsolidationViewModel::OnPack_ClearedAll()
{
    if (co_await Dialogs::instance().confirmLoss(
            "Are you sure you wish to clear all data?", "Clear All Data", "OK", "Cancel"))
        resetPallets();
}

void PalletConsolidationViewModel::resetPallets()
{
    m_save.clear();
    ResetSourcePallet();
    ResetDestPallet();
}
