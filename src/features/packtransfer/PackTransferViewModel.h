#pragma once

#include "core/dialogs/DialogResponse.h"
#include "features/packtransfer/PackTransferMaterials.h"
#include "features/packtransfer/PackTransferSource.h"
#include "masterdata/tables/MasterdataPackTransferReason.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "rework/header/ReworkReference.h"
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

    /// Within the source, which is the piece of work: what is entered for one of its lines.
    Scope m_line{m_work};

    PROPERTY(bool, IsOptionsEnabled, m_work, true)
    PROPERTY(bool, IsDestinationPalletEnabled, Scope::Page, false)
    PROPERTY(bool, IsRemoveEnabled, Scope::Page, false)
    PROPERTY(bool, IsClearPacksEnabled, Scope::Page, false)
    PROPERTY(bool, IsReconcileEnabled, Scope::Page, false)
    Q_PROPERTY(bool IsSaveEnabled READ getIsSaveEnabled NOTIFY changedFruitLoss_AsString)
    /// A saved line has kept packs that nobody has counted.
    PROPERTY(bool, IsHavePackTransfers, Scope::Page, false)

    /// What stands in the two entries. Requests name the pallets that were accepted.
    PROPERTY(QString, SourcePalletNo, m_work, "")
    PROPERTY(QString, NewPalletNumber, Scope::Page, "")
    PROPERTY(int, DestinationPalletPartPackFruit, Scope::Page, 0)

    // What showFigures() keeps true
    PROPERTY(bool, IsSourcePalletEnabled, Scope::Page, true)
    PROPERTY(bool, IsSourcePalletGridEnabled, Scope::Page, true)
    PROPERTY(bool, IsDestPalletIndicatorEnabled, Scope::Page, false)
    PROPERTY(bool, IsScanPacksEnabled, Scope::Page, false)
    PROPERTY(bool, IsFruitLossEnabled, Scope::Page, false)
    /// Something of the last save is booked or may be. It can be finished or cleared, not changed.
    PROPERTY(bool, IsSaveUnfinished, Scope::Page, false)
    /// Says so while the last save has moved fruit, or may have, and not its packs.
    PROPERTY(QString, FruitWithoutPacks, Scope::Page, "")
    LIST(PackTransferPalletLineModel, SourcePallet_GrowerLines, Scope::Page)
    OPTIONAL_PROPERTY(PackTransferPalletLineModel, SelectedSourceGrowerLine, Scope::Page)
    PROPERTY(QString, SourcePallet_MaterialDescription, Scope::Page, "")
    PROPERTY(QString, SourcePallet_PackStyle, Scope::Page, "")
    PROPERTY(QString, SourceFruitPerPackHR, Scope::Page)
    PROPERTY(int, SourcePallet_RemainingFruit, Scope::Page, 0)
    PROPERTY(QString, DestinationPallet_MaterialDescription, Scope::Page, "")
    PROPERTY(QString, DestinationPallet_PackStyle, Scope::Page, "")
    PROPERTY(QString, DestFruitPerPackHR, Scope::Page)
    /// One source pack as destination packs and fruit.
    PROPERTY(QString, DestConverion_PackFruitHR, Scope::Page)
    PROPERTY(int, DestinationPalletPacksOnPallet, Scope::Page, 0)
    PROPERTY(double, DestPallet_GrowerLineMaxPacks, Scope::Page, 0)
    PROPERTY(QString, DestPallet_GrowerLineMaxFruit, Scope::Page)
    PROPERTY(int, DestinationPalletHeader_PrintedLabels, Scope::Page, 0)
    PROPERTY(int, DestinationPalletHeader_ScannedLabels, Scope::Page, 0)
    PROPERTY(int, FruitPiecesOnSource, Scope::Page, 0)

    PROPERTY(int, LabelQtyToPrint, m_line, 0)
    /// Scans mark the source packs that are still there; the save deletes the line's others.
    PROPERTY(bool, IsReconcileMode, m_line, false)
    PROPERTY(QString, FruitLoss_AsString, m_line, "")
    PROPERTY(bool, IsOrvanesUser, Scope::Page, false)
    /// A number below 1000 is how many labels to take, not a sequence.
    PROPERTY(bool, PackTransfers_OrvanesPackRange, Scope::Page, false)

    PROPERTY(bool, IsPackTransferReasonRequired, Scope::Page, false)
    LIST(MasterdataPackTransferReason, PackTransferReasons, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPackTransferReason, SelectedPackTransferReason, Scope::Page)

public:
    enum RepackTypesIndex { WithRepack = 1, NoRepack = 2 };

    PackTransferViewModel();

    PackTransferMaterials *materials() { return &m_materials; }
    bool getIsSaveEnabled() const { return ReworkReference::isNumber(m_FruitLoss_AsString); }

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
    /// Takes the destination off the page or, without one, the source; without both, what is carried over.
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
    /// Where the settings want one.
    void requireMarket();
    /// Also of the fruit that goes along with it, and of what the destination holds.
    QCoro::Task<> CheckForMarketSuitabilityAsync(ReworkPallet source);
    /// Whether all fruit on the page may go to the market that is chosen by now. False when the operator has been told
    /// why not.
    QCoro::Task<bool> stillSuitsMarket();
    static void checkMarketHolds(const QList<ReworkPallet> &pallets, const QStringList &markets);
    void checkFurtherSource(const ReworkPallet &pallet) const;
    QCoro::Task<QList<MaterialRow>> readMaterials(wire::PalletdataHeader pallet) const;
    void takeSource(const ReworkPallet &pallet, const QList<MaterialRow> &materials);
    void ClearSourcePallet();

    // Destination.cpp
    QCoro::Task<> enterDestination(QString palletNumber);
    void CheckIfCanScanDestinationPallet() const;
    void checkSiteOfDestination(const wire::PalletdataHeader &pallet) const;
    void ValidateAfterGettingDestinationPallet(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> OnCreateNewPalletAsync();
    wire::CreateAndGetNewPalletRequest newPalletRequest() const;
    /// The packs that were scanned onto the one before are taken back.
    void showDestination(const Optional<ReworkPallet> &pallet);
    /// The next one may be of another material, unless labels are left.
    void clearForNextDestination();
    void SetIsDestinationPalletEnabled();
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
    Scoped<int> m_sourceGroupId{m_work};
    Optional<ReworkPallet> m_destination;
    /// All fruit on the page may go there.
    QStringList m_checkedMarkets;
    /// The labels that were printed for the chosen line and are not saved yet.
    Scoped<QList<PalletPacksModel>> m_UnpalletisedPacks{m_line};
    /// The label that was taken last, also when it is saved by now.
    QString m_lastPack;
    /// The whole plan is booked, and the pallets have not been read since.
    bool m_awaitsRefresh = false;
};
