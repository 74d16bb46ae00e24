#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/DeviZuriVudevavo.h"
#include "features/consolidation/ConsolidationRules.h"
#include "features/consolidation/PalletConsolidationViewModel.h"
#include "rework/saving/MoveRequest.h"
#include "rework/saving/ReworkPrinting.h"

namespace
{
struct LabelQuestion {
    QString wire::PalletdataHeader::*ofPallet;
    QString LabelChoices::Codes::*chosen;
    const char *heading;
    const char *text;
};

constexpr LabelQuestion labelQuestions[] = {
    {&wire::PalletdataHeader::PackLabel, &LabelChoices::Codes::packLabel, "Pack Label Selector",
        "Please select the correct Pack Label:"},
    {&wire::PalletdataHeader::CustomerLabel, &LabelChoices::Codes::customerLabel, "Customer Label Selector",
        "Please select the correct Customer Label:"},
    {&wire::PalletdataHeader::PackIndicator, &LabelChoices::Codes::packIndicator, "Pack Indicator Selector",
        "Please select the correct Pack Indicator:"},
};

/// Nothing when the question was taken away unanswered.
QCoro::Task<std::optional<QString>> SelectWithDialog(LabelQuestion question, QString sourceValue, QString destValue)
{
    const auto caption = [](const QString &value) { return value.isEmpty() ? "None" : value; };
    const auto answer = co_await Navigator::instance().showDialog(
        std::make_shared<DeviZuriVudevavo>(question.heading, question.text, caption(sourceValue), caption(destValue)));
    if (answer == DialogResponse::Closed)
        co_return std::nullopt;
    co_return answer == DialogResponse::OK ? sourceValue : destValue;
}

/// The destination with the labels that the packs of this source go with: the chosen ones, or where the two pallets
/// disagree the operator's answer. One that is as `preselected` nobody has chosen.
QCoro::Task<std::optional<wire::PalletdataHeader>> withAgreedLabels(wire::PalletdataHeader source,
    wire::PalletdataHeader destination, LabelChoices::Codes chosen, LabelChoices::Codes preselected)
{
    for (const LabelQuestion &question : labelQuestions) {
        std::optional<QString> label = chosen.*question.chosen;
        if (label == preselected.*question.chosen)
            label = source.*question.ofPallet;
        if (source.*question.ofPallet != destination.*question.ofPallet)
            label = co_await SelectWithDialog(question, source.*question.ofPallet, destination.*question.ofPallet);
        if (!label)
            co_return std::nullopt;
        destination.*question.ofPallet = *label;
    }
    co_return destination;
}
}

QCoro::Task<> PalletConsolidationViewModel::OnPack_Save()
{
    if (!m_save.isBegun() && !co_await planRequests())
        co_return;
    if (!co_await sendRequests())
        co_return;
    co_await Dialogs::instance().showMessage("Pack Move successful");
    co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::Consolidation, m_destination->number());
    resetPallets();
    setAreAllPanelsEnabled(false);
}

void PalletConsolidationViewModel::ValidatePackSave() const
{
    using ConsolidationRules::require;
    require(m_SelectedSourcePallet.has_value(), "Please select which source pallet");
    require(m_header.hasGroup(), "Please select coolsore integration");
    require(m_labels.getSelectedCustomerLabel().has_value(), "Please select customer label");
    require(m_destination.has_value(), "Please select destination pallet");
    require(m_SelectedPackType || m_RepalMaterialSelectedCollection.isEmpty(), "Please select pack type");
    require(m_labels.getSelectedPackIndicator().has_value(), "Please select pack indicator");
    require(m_labels.getSelectedPackLabel().has_value(), "Please select pack label");
    require(m_header.hasTeam(), "Please select rework team");
    require(m_header.hasSite(), "Please select site");
    // The choices may be others by now.
    ConsolidationRules::requireOfHeader(m_plan.sources() + QList{*m_destination}, m_header);
}

/// False when the operator has left a question.
QCoro::Task<bool> PalletConsolidationViewModel::planRequests()
{
    ValidatePackSave();
    const QList<Line> moves = m_plan.requests();
    ConsolidationRules::require(!moves.isEmpty(), "There are no packs or fruit to move.");
    QHash<QStringList, wire::PalletdataHeader> agreed; // by the labels of the source
    const auto labelsOfSource = [this](const Line &move) {
        const wire::PalletdataHeader &source = m_plan.source(move.SourcePalletNumber)->header;
        return QStringList{source.PackLabel, source.CustomerLabel, source.PackIndicator};
    };
    for (const Line &move : moves) {
        if (agreed.contains(labelsOfSource(move)))
            continue;
        const auto destination = co_await withAgreedLabels(m_plan.source(move.SourcePalletNumber)->header,
            m_destination->header, m_labels.codes(), m_preselected->value());
        if (!destination)
            co_return false;
        agreed.insert(labelsOfSource(move), *destination);
    }

    m_save.start(reader(), m_plan.sources());
    for (const Line &move : moves)
        m_save.add(moveRequestOf(m_header, getReference(), move, agreed[labelsOfSource(move)]),
            {.refusal = {"{error}", "PackMove Error"}});
    co_return true;
}

/// False when the operator has been told why the save has stopped.
QCoro::Task<bool> PalletConsolidationViewModel::sendRequests()
{
    std::optional<SaveStopped> stopped;
    try {
        co_await m_save.send({.busy = "Moving pack data, please wait...", .failureTitle = "Oops", .ending = ""});
    } catch (const SaveStopped &stop) {
        stopped = stop;
    }
    setHasUnfinishedSave(m_save.isBegun());
    if (!stopped)
        co_return true;
    co_await Dialogs::instance().showError(stopped->message(), stopped->title());
    if (stopped->reason == SaveStopped::Refused)
        RaiseOnError(stopped->message());
    co_return false;
}

/// Only the server knows what has become of the pallets. One that is used up, full or can't be read leaves the page.
QCoro::Task<> PalletConsolidationViewModel::abandonSave()
{
    if (!co_await AskToClear())
        co_return;
    const QList<ReworkPallet> sources = m_plan.sources();
    const QString destination = m_destination->number();
    resetPallets();
    for (const ReworkPallet &source : sources) {
        // One that is refused doesn't keep the others off the page.
        if (const auto error = co_await errorOf(loadSource(source.number())))
            co_await Dialogs::instance().showError(error, "Pallet " + source.number());
    }
    co_await loadDestination(destination);
}
