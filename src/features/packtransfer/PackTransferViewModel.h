#pragma once

#include "core/dialogs/DialogResponse.h"
#include "features/packtransfer/PackTransferMaterials.h"
#include "features/packtransfer/PackTransferSource.h"
#include "masterdata/tables/MasterdataPackTransferReason.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "rework/RepackViewModel.h"

/// Packs the fruit of one source line after another into packs of another style: their labels are printed, scanned onto
/// the destination, and saved with the line's loss. A tap, or the scan of a pallet, that comes while it waits for the
/// server is ignored. Packs all count, also those that are scanned under the alert about their printed labels.
class PackTransferViewModel : public RepackViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(PackTransferMaterials *Materials READ materials CONSTANT)

    PROPERTY(bool, IsOptionsEnabled, true)
    PROPERTY(bool, IsSourcePalletEnabled, true)
    PROPERTY(bool, IsSourcePalletGridEnabled, true)
    PROPERTY(bool, IsDestPalletIndicatorEnabled, false)
    PROPERTY(bool, IsDestinationPalletEnabled, false)
    PROPERTY(bool, IsScanPacksEnabled, false)
    PROPERTY(bool, IsFruitLossEnabled, false)
    PROPERTY(bool, IsRemoveEnabled, false)
    PROPERTY(bool, IsClearPacksEnabled, false)
    PROPERTY(bool, IsReconcileEnabled, false)
    PROPERTY(bool, IsSaveEnabled, false)
    /// A saved line has kept packs that nobody has counted.
    PROPERTY(bool, IsHavePackTransfers, false)
    /// Something of the last save is booked or may be. It can be finished or cleared, not changed.
    PROPERTY(bool, IsSaveUnfinished, false)
    /// Says so while the last save has moved fruit, or may have, and not its packs.
    PROPERTY(QString, FruitWithoutPacks, "")

    /// What stands in the two entries. Requests name the pallets that were accepted.
    PROPERTY(QString, SourcePalletNo, "")
    PROPERTY(QString, NewPalletNumber, "")

    // What showFigures() keeps true
    LIST(PackTransferPalletLineModel, SourcePallet_GrowerLines)
    OPTIONAL_PROPERTY(PackTransferPalletLineModel, SelectedSourceGrowerLine)
    PROPERTY(QString, SourcePallet_MaterialDescription, "")
    PROPERTY(QString, SourcePallet_PackStyle, "")
    PROPERTY(QString, SourceFruitPerPackHR)
    PROPERTY(int, SourcePallet_RemainingFruit, 0)
    PROPERTY(QString, DestinationPallet_MaterialDescription, "")
    PROPERTY(QString, DestinationPallet_PackStyle, "")
    PROPERTY(QString, DestFruitPerPackHR)
    /// One source pack as destination packs and fruit.
    PROPERTY(QString, DestConverion_PackFruitHR)
    PROPERTY(int, DestinationPalletPacksOnPallet, 0)
    PROPERTY(double, DestPallet_GrowerLineMaxPacks, 0)
    PROPERTY(QString, DestPallet_GrowerLineMaxFruit)
    PROPERTY(int, DestinationPalletHeader_PrintedLabels, 0)
    PROPERTY(int, DestinationPalletHeader_ScannedLabels, 0)
    PROPERTY(int, FruitPiecesOnSource, 0)

    PROPERTY(int, DestinationPalletPartPackFruit, 0)
    PROPERTY(int, LabelQtyToPrint, 0)
    /// Scans mark the source packs that are still there; the save deletes the line's others.
    PROPERTY(bool, IsReconcileMode, false)
    PROPERTY(bool, IsOrvanesUser, false)
    /// A number below 1000 is how many labels to take, not a sequence.
    PROPERTY(bool, PackTransfers_OrvanesPackRange, false)

    PROPERTY(bool, IsPackTransferReasonRequired, false)
    LIST(MasterdataPackTransferReason, PackTransferReasons)
    OPTIONAL_PROPERTY(MasterdataPackTransferReason, SelectedPackTransferReason)
    /// Save is open while it holds a number.
    PROPERTY(QString, FruitLoss_AsString, "")

public:
    enum RepackTypesIndex { WithRepack = 1, NoRepack = 2 };

    PackTransferViewModel();

    PackTransferMaterials *materials() { return &m_materials; }

    void Start() override;
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;
    /// Also asks whether a source that packs were taken from may stay as it is.
    QCoro::Task<bool> AskToLeave() override;

    Q_INVOKABLE void OnSourcePalletEnter(const QString &text);
    /// Drops the labels of the line before. A line that is carried over can't be chosen.
    Q_INVOKABLE void OnChooseSourceGrowerLine(int growerLineId);
    Q_INVOKABLE void OnNewPalletEnter(const QString &text);
    Q_INVOKABLE void OnCreateNewPallet();

    /// "1", "5" and "10" add so many; any other step asks for as many as fit.
    Q_INVOKABLE void OnAddLabelsToPrint(const QString &step);
    Q_INVOKABLE void OnPrintLabels();

    /// Takes only whole numbers and the blank text.
    Q_INVOKABLE void OnFruitLossEdited(const QString &text);
    Q_INVOKABLE void OnReconcile();
    Q_INVOKABLE void OnSavePacks();
    Q_INVOKABLE void OnClearPacks();
    /// Takes the destination off the page or, without one, the source.
    Q_INVOKABLE void OnClearAllPacks();

private:
    int destFruitPerPack() const { return m_destination ? m_destination->header.FruitPerPack : 0; }
    int FruitLoss_FruitPieces() const { return m_FruitLoss_AsString.toInt(); }
    static QCoro::Task<DialogResponse::DialogActionResult> askOperator(
        QString title, QString text, QString first = "Yes", QString second = "No", bool hasCross = false);
    static QCoro::Task<bool> confirm(QString title, QString text);
    static QCoro::Task<bool> confirmDropping(QString title, QString text);

    QCoro::Task<> OnInitializeScreenAsync();
    QCoro::Task<> askWhetherReasonIsRequired();
    void SetPackTransferReason();
    QCoro::Task<> OnScan(QString text);
    /// Shows what follows from the source, the destination and the labels. Comes after every change of one.
    void showFigures();

    // Source.cpp
    void ValidateBeforeScaningPallet() const;
    QCoro::Task<> enterSource(QString palletNumber);
    QCoro::Task<> CheckForMarketSuitabilityAsync(wire::PalletdataHeader pallet);
    void checkFurtherSource(const ReworkPallet &pallet) const;
    QCoro::Task<QList<MaterialRow>> readMaterials(wire::PalletdataHeader pallet) const;
    void takeSource(const ReworkPallet &pallet, const QList<MaterialRow> &materials);
    void ClearSourcePallet();
    void ClearSourcePalletAttributes();
    void removeSource();

    // Destination.cpp
    QCoro::Task<> enterDestination(QString palletNumber);
    void CheckIfCanScanDestinationPallet() const;
    void checkSiteOfDestination(const wire::PalletdataHeader &pallet) const;
    void ValidateAfterGettingDestinationPallet(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> OnCreateNewPalletAsync();
    wire::CreateAndGetNewPalletRequest newPalletRequest() const;
    void showDestination(const Optional<ReworkPallet> &pallet);
    void ClearDestPalletAttributes();
    /// The next one may be of another material, unless labels are left.
    void clearForNextDestination();
    void SetIsDestinationPalletEnabled();
    void SetReadyForScanningOnExistingDestPallet();
    /// With the packs that are scanned, and a part pack as a whole one.
    bool IsDestinationPalletFull() const;

    // Labels.cpp
    void CheckIfOkToSetLabelsToPrint() const;
    void CheckIfOkToPrint() const;
    int labelsAfter(const QString &step) const;
    QCoro::Task<> OnPrintLabelsAsync();
    QCoro::Task<QList<PalletPacksModel>> createPacks() const;
    QCoro::Task<bool> printLabelsOf(QList<PalletPacksModel> packs) const;

    // Scanning.cpp
    QCoro::Task<> OnPackOrSequenceEnterAsync(QString text);
    QCoro::Task<> OnSequenceEnterAsync(int sequence);
    std::optional<QString> labelWith(int sequence);
    void reconcileSequence(int sequence);
    QCoro::Task<> takePackRange(int quantity);
    /// True when the pack has led to a save.
    QCoro::Task<bool> OnPackEnterAsync(QString packNumber);
    bool takePack(const QString &packNumber);
    void fillPack(PalletPacksModel &label);
    QString reasonToSave() const;
    /// Their fruit goes back to its lines, and the loss that was typed for them goes. Their labels can be scanned
    /// again.
    void takeBackScannedPacks();
    /// Names the labels that are printed and not scanned, in a line of its own; empty without any.
    QString moreLabels() const;
    QCoro::Task<> OnClearPacksAsync();
    void ClearPacksOnCurrentSourceGrowerLine();

    // Saving.cpp
    void requireFinishedSave() const;
    QCoro::Task<> OnSavePacksAsync();
    void ValidateBeforeSave() const;
    bool isWholeRemainingLoss() const { return FruitLoss_FruitPieces() == m_SourcePallet_RemainingFruit; }
    QCoro::Task<bool> confirmLoss() const;
    void planSave();
    using SourceLines = QList<wire::PackTransfer_SourcePalletLine>;
    SourceLines sourcePalletLines(const PackTransferSource::Line &line) const;
    wire::PackTransfer_SaveTransferRequest transferRequest(const SourceLines &lines) const;
    QStringList uselessPacks(const PackTransferSource::Line &line) const;
    void planDeletions(const PackTransferSource::Line &line, const SourceLines &taken);
    QCoro::Task<> refreshPallets();
    QString fruitWithoutPacks() const;
    /// What is told about those whose line is finished.
    QString dropUselessLabels();
    QCoro::Task<> carryOver(bool isUsedUp);
    QCoro::Task<> closeDestinationIfFull();
    void endSave();

    PackTransferMaterials m_materials;
    Optional<MasterdataPrinterGroup> m_SelectedPrinterGroup;
    bool m_knowsReasonRequirement = false;

    PackTransferSource m_source;
    /// Of the material group that the source was read for.
    int m_sourceGroupId = 0;
    Optional<ReworkPallet> m_destination;
    /// The labels that were printed for the chosen line and are not saved yet.
    QList<PalletPacksModel> m_UnpalletisedPacks;
    /// The whole plan is booked, and the pallets have not been read since.
    bool m_awaitsRefresh = false;
};
