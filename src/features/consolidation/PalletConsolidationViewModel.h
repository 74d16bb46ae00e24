#pragma once

#include "features/consolidation/ConsolidationPlan.h"
#include "rework/header/LabelChoices.h"
#include "rework/materials/RepalMaterial.h"
#include "rework/RestackViewModel.h"

#include <QHash>

/// A source pallet as a row.
struct PalletdataHeaderWithDryMatter {
    RECORD(PalletdataHeaderWithDryMatter)
    FIELD(QString, PalletNumber)
    FIELD(wire::PalletdataHeader, Header)
    /// As the destination's. False while there is none.
    FIELD(bool, IsSameDryMatter)
};

/// Packs, whole lines and single fruit of several part pallets go onto one destination. Nothing moves before the save:
/// all that the page shows and sends follows from one ConsolidationPlan.
class PalletConsolidationViewModel : public RestackViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(LabelChoices *Labels READ labels CONSTANT)
    Scope m_ofSources;

    /// From the first scan of a source until the save. Before that only the first panel is active.
    PROPERTY(bool, AreAllPanelsEnabled, Scope::Page, false)
    /// The operator has tapped the source's header: every pallet that is scanned is a source.
    PROPERTY(bool, IsSourceSelected, m_ofSources, false)

    LIST(PalletdataHeaderWithDryMatter, SourcePalletCollection, Scope::Page)
    OPTIONAL_PROPERTY(PalletdataHeaderWithDryMatter, SelectedSourcePallet, Scope::Page)
    /// What will be left on all sources.
    LIST(Line, SourcePalletLineCollection, Scope::Page)
    OPTIONAL_PROPERTY(Line, SelectedSourcePalletLine, Scope::Page)

    /// What a new pallet may be made of.
    LIST(RepalMaterial, RepalMaterialSelectedCollection, m_ofSources)
    OPTIONAL_PROPERTY(RepalMaterial, SelectedPackType, m_ofSources)

    /// What will be moved.
    LIST(Line, DestLinesGroupBy, Scope::Page)

public:
    PalletConsolidationViewModel();

    LabelChoices *labels() { return &m_labels; }

    void Start() override;
    QString unsavedWork() const override;

    Q_INVOKABLE void SourcePalletNumber_ChangedCommand();
    Q_INVOKABLE void SourcePalletNumber_RemovedCommand(const QString &palletNumber);
    Q_INVOKABLE void Pallet_CreatedCommand();

    Q_INVOKABLE void Pack_MoveCommand();
    Q_INVOKABLE void Pack_MoveFruitCommand();
    Q_INVOKABLE void ScannedPack_ViewCommand();
    Q_INVOKABLE void Pack_ClearAllCommand();
    Q_INVOKABLE void Pack_SaveCommand();

private:
    bool isRoleOpen() const;
    bool awaitsDestination() const override;
    QCoro::Task<> OnPallet_Scanned(QString number) override;
    void ValidateOption() const;
    void showSourceLines();
    /// Shows what follows from the plan and the destination. Comes after every change of either.
    void RecountScannedPacks();

    // Pallets.cpp
    QCoro::Task<> OnSourcePalletNumber_Completed(QString text) override;
    QCoro::Task<> loadSource(QString number);
    QCoro::Task<> takeSource(ReworkPallet pallet);
    /// What a new pallet for the packs of one source may be made of.
    struct Materials {
        QList<RepalMaterial> offered;
        Optional<RepalMaterial> own;
    };
    static Materials materialsFor(
        const wire::PalletdataHeader &source, const QList<wire::PopulateRollingRepalMaterialModel> &valid);
    void takeLabelsAndMaterialOf(const wire::PalletdataHeader &source);
    QCoro::Task<> OnSourcePalletNumber_Removed(QString palletNumber);
    void selectSource(const QString &palletNumber);
    void ResetSourcePallet();
    QCoro::Task<> OnDestPalletNumber_Completed(QString text) override;
    QCoro::Task<> loadDestination(QString number);
    QCoro::Task<> OnNewPallet_Created();
    void takeDestination(const Optional<ReworkPallet> &pallet);
    void ResetDestPallet() { takeDestination({}); }

    // Moving.cpp
    QCoro::Task<> OnPackNumber_Completed(QString text) override;
    QCoro::Task<> OnPack_Moved();
    QCoro::Task<> OnPack_MoveFruit();
    Line lineToMove() const;
    QCoro::Task<> OnPackMove_Cleared(QString packNumber) override;
    QCoro::Task<> OnPack_ClearedAll();
    void resetPallets();

    // Saving.cpp
    QCoro::Task<> OnPack_Save();
    void ValidatePackSave() const;
    QCoro::Task<bool> planRequests();
    QCoro::Task<bool> sendRequests();
    QCoro::Task<> abandonSave();

    LabelChoices m_labels{m_header};

    ConsolidationPlan m_plan;
    /// By the number of the source, as far as the server has named them.
    Scoped<QHash<QString, Materials>> m_materials{m_ofSources};
    /// The labels as a source has brought them. Others that the operator has chosen stay for all sources.
    Scoped<std::optional<LabelChoices::Codes>> m_preselected{m_ofSources};
    /// The one that was accepted or selected last. A new pallet gets its marketer and plant.
    wire::PalletdataHeader m_lastSource;
};
