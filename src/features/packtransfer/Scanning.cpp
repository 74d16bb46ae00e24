#include "features/packtransfer/PackTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "pallets/ScannedCode.h"

namespace
{
/// With the pack range on, smaller numbers are quantities.
constexpr int firstRangedSequence = 1000;

void notifyFor(int seconds, const QString &text)
{
    Dialogs::instance().showSnackbar(text, {}, {}, std::chrono::seconds(seconds));
}

/// False when it was found before.
bool markAsFound(PalletPacksModel &pack)
{
    notifyFor(5, QString("Pack %1 found").arg(pack.Sequence));
    return !std::exchange(pack.IsScanned, true);
}
}

void PackTransferViewModel::OnReconcile()
{
    setIsReconcileMode(!m_IsReconcileMode);
}

void PackTransferViewModel::OnClearPacks()
{
    giveUp([this] { return OnClearPacksAsync(); });
}

void PackTransferViewModel::OnClearAllPacks()
{
    giveUp([this]() -> QCoro::Task<> {
        requireFinishedSave();
        if (m_destination) {
            if (co_await confirmDropping("Clear data", "Clear & Remove destination pallet?"))
                clearForNextDestination();
        } else if (m_source.isOpen()) {
            if (co_await confirmDropping("Clear data", "Clear & Remove source pallet?" + moreLabels())) {
                m_source.remove();
                ClearSourcePallet();
            }
        } else if (const QString rest = m_source.carriedOver(); !rest.isEmpty()) {
            if (co_await confirmDropping("Clear data", "Clear & Remove " + rest + '?')) {
                m_source = {};
                showFigures();
            }
        }
    });
}

QCoro::Task<> PackTransferViewModel::OnPackOrSequenceEnterAsync(QString text)
{
    text = text.trimmed();
    if (text.isEmpty())
        throw CustomException("Entered data is empty", "Invalid data");

    if (!Utils::IsDigit(text)) {
        if (!m_IsOrvanesUser || !m_PackTransfers_OrvanesPackRange)
            throw CustomException("The entered item must be Digits only!", "Invalid item");
        if (text.toUpper() != "ALL")
            throw CustomException("The entered item must be Digits only or \"All\"!", "Invalid item");
        text = "0";
    }

    const ScannedCode code(text);
    if (code.kind == ScannedCode::Sequence)
        co_await OnSequenceEnterAsync(text.toInt());
    else if (code.isPack())
        co_await OnPackEnterAsync(code.number);
    else
        throw CustomException("Invalid Scanned Item.\n" + text, "Invalid scan");
}

QCoro::Task<> PackTransferViewModel::OnSequenceEnterAsync(int sequence)
{
    m_packEntry.ClearPackError();
    if (!m_SelectedSourceGrowerLine)
        throw CustomException("Please select the source Packrun line.", "Invalid Source Packrun");
    if (m_PackTransfers_OrvanesPackRange && sequence < firstRangedSequence) {
        co_await takePackRange(sequence);
        co_return;
    }

    std::optional<QString> label;
    co_await m_packEntry.attempt([&]() -> QCoro::Task<> {
        if (m_IsReconcileMode)
            reconcileSequence(sequence);
        else
            label = labelWith(sequence);
        co_return;
    });
    if (label)
        co_await OnPackEnterAsync(*label);
}

/// Nothing when the chooser has opened, or the label is scanned already.
std::optional<QString> PackTransferViewModel::labelWith(int sequence)
{
    const QString title = QString("Sequence %1").arg(sequence);
    const auto label
        = m_packEntry.bySequence(sequence, *m_UnpalletisedPacks, {"Sequence is not in the printed Pack list.", title});
    if (label && label->IsScanned) {
        m_packEntry.markAsScanned({"The Pack for this sequence is already scanned.", title});
        return {};
    }
    m_packEntry.setSequence("");
    return label ? std::optional(label->PackNumber) : std::nullopt;
}

void PackTransferViewModel::reconcileSequence(int sequence)
{
    m_packEntry.setSequence("");
    requireFinishedSave();
    const Refusal unknown("Sequence is not on the source pallet.", "Sequence {sequence}");
    if (const auto pack = m_packEntry.bySequence(sequence, m_source.packs(), unknown))
        markAsFound(*m_source.pack(pack->PackNumber));
}

/// 0 is all that are left.
QCoro::Task<> PackTransferViewModel::takePackRange(int quantity)
{
    QList<PalletPacksModel> labels = *m_UnpalletisedPacks;
    labels.removeIf([](const PalletPacksModel &label) { return label.IsScanned; });
    if (quantity > 0 && quantity < labels.size())
        labels.resize(quantity);

    for (const PalletPacksModel &label : std::as_const(labels)) {
        if (co_await OnPackEnterAsync(label.PackNumber))
            co_return;
        if (m_packEntry.getLastPackStatus() != PackEntry::NoStatus)
            throw CustomException(m_packEntry.getLastPackErrorMessage(), QString("Seq: %1").arg(label.Sequence));
    }
    const QString which = labels.size() < quantity ? "First available" : "All";
    notifyFor(quantity > 0 ? 5 : 10, QString("%1 %2 packs were scanned").arg(which).arg(labels.size()));
    m_packEntry.setSequence("");
}

QCoro::Task<bool> PackTransferViewModel::OnPackEnterAsync(QString packNumber)
{
    bool isFilled = false;
    co_await m_packEntry.attempt([&]() -> QCoro::Task<> {
        isFilled = takePack(packNumber.trimmed());
        co_return;
    });
    m_packEntry.setPackNo("");
    const QString reason = isFilled ? reasonToSave() : QString();
    if (reason.isEmpty())
        co_return false;

    m_packEntry.clearEntries();
    if (m_FruitLoss_AsString.trimmed().isEmpty())
        setFruitLoss_AsString("0");
    notifyFor(10, reason);
    co_await OnSavePacksAsync();
    co_return true;
}

/// True when a new pack was filled. Throws a CustomException, with nothing changed, for one that is refused.
bool PackTransferViewModel::takePack(const QString &packNumber)
{
    if (packNumber.size() != ScannedCode::PackLength)
        throw CustomException("Please enter a 14 digit Pack number", "Invalid Pack number");
    requireFinishedSave();

    const QString title = "Pack number: " + packNumber;
    if (PalletPacksModel *old = m_IsReconcileMode ? m_source.pack(packNumber) : nullptr) {
        if (!markAsFound(*old))
            m_packEntry.markAsScanned({"The Source Pack is already scanned.", title});
        return false;
    }
    const auto label = std::ranges::find(*m_UnpalletisedPacks, packNumber, &PalletPacksModel::PackNumber);
    if (label == m_UnpalletisedPacks->end() && packNumber == m_lastPack)
        return false; // scanned again while the save ran that it has started
    if (label == m_UnpalletisedPacks->end())
        throw CustomException("Cannot find the unpalletised pack " + packNumber + ".", "Invalid Pack Number");
    if (label->IsScanned) {
        m_packEntry.markAsScanned({"The Pack is already scanned.", title});
        return false;
    }
    fillPack(*label);
    return true;
}

void PackTransferViewModel::fillPack(PalletPacksModel &label)
{
    const QString title = "Invalid Pack number";
    const int packs = m_DestinationPalletHeader_ScannedLabels + 1;
    if (!m_SelectedSourceGrowerLine || label.Packrun != m_SelectedSourceGrowerLine->Packrun)
        throw CustomException("The Pack is not from the selected Source Grower line.", title);
    if (!m_destination)
        throw CustomException("Please specify a valid Destination Pallet.", "Error");
    if (m_DestinationPalletPacksOnPallet + packs > m_destination->header.MaxPacksPerPallet)
        throw CustomException(
            "The maximum number of packs per pallet is reached.\nPallet " + m_destination->number() + " is now full.",
            title);
    if (packs > m_DestPallet_GrowerLineMaxPacks)
        throw CustomException("The maximum number of packs per Source Packrun is reached.", title);
    if (!m_source.makePack(label.PackNumber, destFruitPerPack()))
        throw CustomException("Not enough fruit available on the Source Pallet", "Ok");

    label.IsScanned = true;
    m_lastPack = label.PackNumber;
    showFigures();
    SetIsDestinationPalletEnabled();
}

/// What the operator reads when the last pack starts a save; empty when it doesn't.
QString PackTransferViewModel::reasonToSave() const
{
    if (m_FruitPiecesOnSource == 0)
        return "Source  Grower line is now empty.";
    const int packs = m_DestinationPalletPacksOnPallet + m_DestinationPalletHeader_ScannedLabels;
    return packs == m_destination->header.MaxPacksPerPallet ? "Destination pallet is now full. Saving..." : "";
}

void PackTransferViewModel::takeBackScannedPacks()
{
    for (PalletPacksModel &label : *m_UnpalletisedPacks)
        label.IsScanned = false;
    m_source.takeBack();
    setFruitLoss_AsString("");
    showFigures();
}

QString PackTransferViewModel::moreLabels() const
{
    const int labels = m_DestinationPalletHeader_PrintedLabels - m_DestinationPalletHeader_ScannedLabels;
    if (labels == 1)
        return "\n(There is 1 more printed label)";
    return labels > 1 ? QString("\n(There are %1 more printed labels)").arg(labels) : "";
}

QCoro::Task<> PackTransferViewModel::OnClearPacksAsync()
{
    QString question = "Clear all scanned packs?" + moreLabels();
    if (!m_FruitWithoutPacks.isEmpty())
        question.prepend(m_FruitWithoutPacks + "\n\n");
    if (!co_await confirmDropping("Clear Scanned Packs", question))
        co_return;
    const bool wasUnfinished = m_IsSaveUnfinished;
    if (wasUnfinished) {
        const bool keepsPacks = m_plan.isBegun();
        co_await refreshPallets();
        setIsHavePackTransfers(m_IsHavePackTransfers || keepsPacks);
    }
    ClearPacksOnCurrentSourceGrowerLine();
    if (wasUnfinished)
        co_await closeDestinationIfFull();
}

void PackTransferViewModel::ClearPacksOnCurrentSourceGrowerLine()
{
    m_lastPack.clear();
    m_source.forgetScannedPacks();
    m_line.end();
    showFigures();
    SetIsDestinationPalletEnabled();
    setIsRemoveEnabled(true);
    setIsReconcileEnabled(true);
    setIsClearPacksEnabled(false);
    if (!m_destination)
        setIsOptionsEnabled(true);
}
