#pragma once

#include "features/rollingrepack/RollingFruitLossLineSmyModel.h"
#include "features/rollingrepack/Staging.h"
#include "rework/header/LabelChoices.h"
#include "rework/RepackViewModel.h"

/// Empties up to three source pallets onto one destination after another, and books what is left of a source as loss.
/// Scans are taken in turn; a tap that comes while it loads or saves is ignored.
class RollingRepackViewModel : public RepackViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum NavigationStepIndex { SourcePallet, DestinationPallet, MovePacks, FruitLoss };
    Q_ENUM(NavigationStepIndex)

private:
    Q_PROPERTY(LabelChoices *Labels READ labels CONSTANT)
    /// Decides which sections are open.
    PROPERTY(NavigationStepIndex, Step, Scope::Page, SourcePallet)

    LIST(ReworkPalletModel, SourcePalletHeaders, Scope::Page)
    OPTIONAL_PROPERTY(ReworkPalletModel, SelectedSourcePallet, Scope::Page)
    /// Of the source that was taken last.
    PROPERTY(QString, SourcePalletNo, Scope::Page, "")
    PROPERTY(QString, SourcePallet_MaterialDescription, Scope::Page, "")
    PROPERTY(QString, InternalHolds, Scope::Page, "")
    PROPERTY(QString, BlockedHold, Scope::Page, "")
    PROPERTY(QString, MarketHolds, Scope::Page, "")
    LIST(ReworkPalletLineModel, PalletLinesInfo, Scope::Page)
    PROPERTY(QString, ShowPalletLinesInfoTitle, Scope::Page)
    PROPERTY(bool, IsPalletLinesInfoOpen, Scope::Page, false)

    /// What stands in the entry. Requests name the pallet that was accepted.
    PROPERTY(QString, NewPalletNumber, Scope::Page, "")
    PROPERTY(QString, DestinationPallet_MaterialDescription, Scope::Page, "")
    LIST(wire::PopulateRollingRepalMaterialModel, MatchingMaterialsList, Scope::Page)
    OPTIONAL_PROPERTY(wire::PopulateRollingRepalMaterialModel, SelectedNewPalletPackType, Scope::Page)
    PROPERTY(int, DestPalletMaxPacks, Scope::Page, 0)
    PROPERTY(QString, ScannedPackToMoveProgressAsString, Scope::Page, "0 of 0")
    /// In percent.
    PROPERTY(int, MovePackProgress, Scope::Page, 0)
    LIST(GrowerPacksModel, DestPalletLinesSmy, Scope::Page)

    LIST(RollingFruitLossLineSmyModel, FruitLossPalletLines, Scope::Page)
    LIST(GrowerPacksModel, LossPalletLinesSmy, Scope::Page)
    PROPERTY(QString, ScannedPackLossProgressAsString, Scope::Page, "0 of 0")

public:
    RollingRepackViewModel();

    LabelChoices *labels() { return &m_labels; }

    void Start() override;
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    Q_INVOKABLE void OnSourcePalletEnter(const QString &text);
    Q_INVOKABLE void OnShowPalletInfo();
    /// Saves what is staged to move, and opens the loss step for what is left on the pallet.
    Q_INVOKABLE void OnRemoveSourcePallet(const QString &palletNumber);

    Q_INVOKABLE void OnNewPalletEnter(const QString &text);
    Q_INVOKABLE void OnCreateNewPallet();

    Q_INVOKABLE void OnShowPackInfo();
    Q_INVOKABLE void OnSaveMovePacks();
    Q_INVOKABLE void OnClearMovePacks();

    Q_INVOKABLE void OnSaveLossPacks();
    Q_INVOKABLE void OnClearLossPacks();
    /// Takes the pallet off the page without booking anything more.
    Q_INVOKABLE void OnClearAllLossPacks();

private:
    /// The source whose rest is being lost.
    struct LossPallet {
        QString number;
        /// As they were when the step began.
        int packs = 0;
        QList<int> linesWithFruit{};
    };

    bool takesPacks() const { return m_Step == MovePacks || m_Step == FruitLoss; }
    void goTo(NavigationStepIndex step);
    /// To what is needed next, as there is a source and a destination or not.
    void goOn();
    void dropOrderOfLeftPallet();
    /// Shows what follows from the staging and the destination. Comes after every change of either.
    void showCounts();
    QCoro::Task<> OnPalletScan(QString palletNumber);

    // Pallets.cpp
    QCoro::Task<ReworkPallet> readEntered(QString text);
    /// False when the operator has been told why not.
    QCoro::Task<bool> ValidateBeforeGettingPallet();
    /// What stands in its entries. False when the operator has been told why not.
    QCoro::Task<bool> takeOrder();
    /// Whether its packs may go there.
    void checkOrderOfSource(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> ValidateAfterGettingPallet(ReworkPallet pallet);
    void ValidateAfterGettingDestinationPallet(const wire::PalletdataHeader &pallet) const;
    /// Whether it belongs to what the header says now.
    void checkGroupAndSite(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> takeSource(ReworkPallet pallet);
    QCoro::Task<> loadMatchingMaterials(wire::PalletdataHeader pallet);
    QCoro::Task<> takeDestination(wire::PalletdataHeader pallet);
    QCoro::Task<bool> confirmMovingStagedPacksTo(QString palletNumber) const;
    wire::CreateAndGetNewPalletRequest newPalletRequest() const;
    void preselectFrom(const wire::PalletdataHeader &pallet);
    /// Material and labels.
    QStringList choicesForNewPallet() const;
    /// Each box, unless the operator has chosen something else in it.
    void followFirstSource();
    void showSource(const std::optional<wire::PalletdataHeader> &pallet);
    void showSourceDetails(const std::optional<wire::PalletdataHeader> &pallet);
    void showDestination(const std::optional<wire::PalletdataHeader> &pallet);
    void ClearNewPallet();
    QStringList sourceNumbers() const;
    QCoro::Task<> refreshSource(QString palletNumber);
    QCoro::Task<> refreshDestination();
    void RemovePalletFromScreen(QString palletNumber);

    // Packs.cpp
    QCoro::Task<> OnPackOrSequenceEnterAsync(QString text);
    QCoro::Task<> findAndStage(QString number);
    void stage(const PalletPacksModel &pack);
    void OnRemovePackFromScanList();

    // Saving.cpp
    void CheckBeforeSavingLosses() const;
    QCoro::Task<bool> takeHeaderAnew();
    void startPlan();
    void planMoves();
    void planLosses();
    void accept(const PackPayment &payment);
    QCoro::Task<bool> saveMoves();
    QCoro::Task<> refreshSourcesAfterSave();
    QCoro::Task<> closeDestinationIfFull();
    QCoro::Task<bool> confirmLosingAll();
    QCoro::Task<> clearStaged();

    LabelChoices m_labels{m_header};
    /// What the boxes for a new pallet show by themselves. What the operator has chosen in them stays for all new
    /// pallets while there is a source or a destination.
    QStringList m_preselected;

    Staging m_staging;
    /// The sources that a save has changed since they were read.
    QStringList m_touched;
    /// Whose material every further pallet must have, while there is a source.
    std::optional<wire::PalletdataHeader> m_referenceSource;
    /// Its Packs count what has been saved onto it.
    std::optional<wire::PalletdataHeader> m_destination;
    /// There is one exactly in the loss step.
    std::optional<LossPallet> m_loss;
};
