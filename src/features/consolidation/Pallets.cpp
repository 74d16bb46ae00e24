#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "features/consolidation/ConsolidationRules.h"
#include "features/consolidation/PalletConsolidationViewModel.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/materials/MaterialFilter.h"
#include "rework/pallet/NewPallet.h"

#include <QScopeGuard>

// Whether a scanned pallet is a source or the destination goes by the entries. So after a refusal, an entry names the
// pallet that the page works on again, or none.

// Sources

QCoro::Task<> PalletConsolidationViewModel::OnSourcePalletNumber_Completed(QString text)
{
    const auto nameSelected = qScopeGuard([this] { SourcePalletNumber_ChangedCommand(); });
    m_save.requireNotBegun();
    if (text.trimmed().isEmpty()) {
        if (co_await AskToGoOnWith("an empty source"))
            ResetSourcePallet();
        co_return;
    }
    ValidateOption();
    co_await loadSource(palletNumberIn(text));
}

QCoro::Task<> PalletConsolidationViewModel::loadSource(QString number)
{
    const auto read = co_await readPallet(number);
    if (read.error && titleOf(read.error, "") == "Invalid Pallet")
        RaiseOnError(QString("Pallet Number = '%1', Length = %2 \r\n %3")
                         .arg(number, QString::number(number.size()), read.message));
    if (!read)
        co_return;

    setAreAllPanelsEnabled(true);
    const ReworkPallet pallet = *read;
    ConsolidationRules::requireFitAsSource(pallet, m_header, m_plan.sources(), m_destination);
    if (!m_plan.source(pallet.number()))
        co_await takeSource(pallet);
    else if (co_await Dialogs::instance().confirm(
                 "Pallet already scanned for source. \r\n Do you want to remove it?", "Pallet Already Scanned?"))
        co_await OnSourcePalletNumber_Removed(pallet.number());
}

/// Without its materials or its packs it is a source all the same: single fruit can still be moved.
QCoro::Task<> PalletConsolidationViewModel::takeSource(ReworkPallet pallet)
{
    const auto valid
        = co_await ask(BOReWork::GetValidMaterials(pallet.number(), pallet.header.Material, m_header.groupId(), false),
            {.title = "Oops", .refusalTitle = "GetValidMaterials Error"});
    const auto withPacks = co_await readPacks(pallet);
    if (valid)
        m_materials->insert(pallet.number(), materialsFor(pallet.header, valid->MaterialData));
    if (m_plan.sources().isEmpty() && !m_destination)
        m_work.begin();
    m_plan.addSource(withPacks ? *withPacks : pallet);
    noteOpened();
    takeLabelsAndMaterialOf(pallet.header);
    selectSource(pallet.number());
}

PalletConsolidationViewModel::Materials PalletConsolidationViewModel::materialsFor(
    const wire::PalletdataHeader &source, const QList<MaterialRow> &valid)
{
    const QList<MaterialRow> offered
        = MaterialFilter()
              .like(source,
                  {&MaterialRow::LabellingIndicator, &MaterialRow::PackManufacturer, &MaterialRow::PackGraphic,
                      &MaterialRow::Brand, &MaterialRow::FruitSize, &MaterialRow::Variety, &MaterialRow::PackStyle,
                      &MaterialRow::GrowingMethod, &MaterialRow::FruitClass})
              .apply(valid);
    QList<RepalMaterial> materials;
    for (const MaterialRow &row : offered)
        materials << RepalMaterial::from(row);

    const auto own = firstOf(
        MaterialFilter().like(source, {&MaterialRow::Material, &MaterialRow::PackDescription}).apply(offered));
    return {materials, own ? Optional<RepalMaterial>(RepalMaterial::from(*own)) : std::nullopt};
}

void PalletConsolidationViewModel::takeLabelsAndMaterialOf(const wire::PalletdataHeader &source)
{
    m_lastSource = source;
    if (!*m_preselected || *m_preselected == m_labels.codes()) {
        m_labels.choose({source.PackLabel, source.PackIndicator, source.CustomerLabel});
        *m_preselected = m_labels.codes();
    }
    const Materials materials = m_materials->value(source.PalletNumber);
    m_RepalMaterialSelectedCollection.replaceRange(materials.offered);
    setSelectedPackType(materials.own);
}

QCoro::Task<> PalletConsolidationViewModel::OnSourcePalletNumber_Removed(QString palletNumber)
{
    m_save.requireNotBegun();
    const bool isUsed = firstWith(m_plan.movedLines(), &Line::SourcePalletNumber, palletNumber).has_value();
    if (!co_await AskToGoOnWith("its removal", isUsed ? "what you moved off pallet " + palletNumber : ""))
        co_return;
    m_plan.removeSource(palletNumber);
    m_packs.beginEntry();
    const QString selected = m_SelectedSourcePallet ? m_SelectedSourcePallet->PalletNumber : "";
    selectSource(m_plan.source(selected) ? selected : m_plan.sources().value(0).number());
}

void PalletConsolidationViewModel::selectSource(const QString &palletNumber)
{
    RecountScannedPacks();
    setSelectedSourcePallet(
        firstWith(m_SourcePalletCollection, &PalletdataHeaderWithDryMatter::PalletNumber, palletNumber));
    SourcePalletNumber_ChangedCommand();
}

void PalletConsolidationViewModel::ResetSourcePallet()
{
    m_plan = {};
    m_packs.beginEntry();
    m_ofSources.end();
    takeLabelsAndMaterialOf({});
    selectSource({});
}

// The destination

QCoro::Task<> PalletConsolidationViewModel::OnDestPalletNumber_Completed(QString text)
{
    const auto nameAccepted
        = qScopeGuard([this] { setDestPalletNumber(m_destination ? m_destination->number() : ""); });
    m_save.requireNotBegun();
    if (text.trimmed().isEmpty()) {
        if (co_await AskToGoOnWith("an empty destination"))
            ResetDestPallet();
        co_return;
    }
    ValidateOption();
    co_await loadDestination(palletNumberIn(text));
}

QCoro::Task<> PalletConsolidationViewModel::loadDestination(QString number)
{
    const auto read = co_await readPallet(number);
    if (!read)
        co_return;
    const ReworkPallet pallet = *read;
    ConsolidationRules::requireFitAsDestination(pallet, m_header, m_plan.sources());
    const bool isAnother = m_destination && m_destination->number() != pallet.number();
    if (!isAnother || co_await AskToGoOnWith("pallet " + pallet.number()))
        takeDestination(pallet);
}

QCoro::Task<> PalletConsolidationViewModel::OnNewPallet_Created()
{
    m_save.requireNotBegun();
    ValidateOption();
    ConsolidationRules::requireOfHeader(m_plan.sources(), m_header);
    if (!co_await AskToGoOnWith("a new pallet"))
        co_return;
    NewPallet pallet{std::nullopt, m_labels.codes(), m_SelectedPackType};
    if (m_SelectedSourcePallet) {
        pallet.source = m_SelectedSourcePallet->Header;
        pallet.source->Marketer = m_lastSource.Marketer;
        pallet.source->RuzPlant = m_lastSource.RuzPlant;
    }
    const auto number = co_await pallet.create(m_header, getReference());
    if (!number)
        co_return;
    ResetDestPallet(); // as the operator has agreed
    // It stays in the entry should it not be read: the operator has no label to scan yet.
    setDestPalletNumber(*number);
    co_await loadDestination(*number);
}

void PalletConsolidationViewModel::takeDestination(const Optional<ReworkPallet> &pallet)
{
    noteOpened();
    if (!pallet || !m_destination || pallet->number() != m_destination->number()) {
        m_plan.clearMoves();
        m_packs.beginEntry();
    }
    if (m_plan.sources().isEmpty())
        m_work.begin();
    m_destination = pallet;
    setDestPalletNumber(pallet ? pallet->number() : "");
    setIsSameDryMatter(pallet && pallet->header.DryMatter == m_lastSource.DryMatter);
    RecountScannedPacks();
}
