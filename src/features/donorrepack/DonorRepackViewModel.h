#pragma once

#include "features/donorrepack/EnteredPacks.h"
#include "rework/header/LabelChoices.h"
#include "rework/models/ReworkMaterial.h"
#include "rework/RepackViewModel.h"

/// Takes the bad packs off one pallet and fills it up again from a donor. Packs are taken in turn; a pallet or a tap
/// that comes while it loads or saves is ignored.
class DonorRepackViewModel : public RepackViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum class NavigationSteps { Start, Validate, Losses, MaterialOrDonorPallet, TopUp };
    Q_ENUM(NavigationSteps)
    /// The Id of a RepackType.
    enum RepackTypesIndex {
        Repack_With_FruitLoss = 1,
        Repack_With_No_FruitLoss,
        NoFruitLoss_With_No_Repack,
        FruitLoss_With_No_Repack,
    };

private:
    Q_PROPERTY(LabelChoices *Labels READ labels CONSTANT)
    Q_PROPERTY(EnteredPacks *ValidatedPacks READ validatedPacks CONSTANT)
    Q_PROPERTY(EnteredPacks *LossPacks READ lossPacks CONSTANT)
    Q_PROPERTY(EnteredPacks *TopUpPacks READ topUpPacks CONSTANT)

    // The piece of work is the pallet. Within it, what comes after a step ends with that one.
    Scope m_validating{m_work};
    Scope m_losing{m_validating};
    Scope m_toppingUp{m_losing};

    // The sections that are open. They follow the step.
    PROPERTY(bool, IsOptionsEnabled, Scope::Page, false)
    PROPERTY(bool, IsRepackPalletEnabled, Scope::Page, false)
    PROPERTY(bool, IsScanPacksEnabled, Scope::Page, false)
    PROPERTY(bool, IsRepackPacksEnabled, Scope::Page, false)
    PROPERTY(bool, IsRepackLossesEnabled, Scope::Page, false)
    PROPERTY(bool, IsChangeMaterialEnabled, Scope::Page, false)
    PROPERTY(bool, IsDonorPalletEnabled, Scope::Page, false)
    PROPERTY(bool, IsTopUpEnabled, Scope::Page, false)
    PROPERTY(bool, IsValidatePacksVisible, Scope::Page, false)
    PROPERTY(bool, IsProgressBarVisible, Scope::Page, false)

    /// What stands in the entry, as DonorPalletNo does. Requests name the pallet that was accepted.
    PROPERTY(QString, ReworkPalletNo, m_work, "")
    PROPERTY(QString, ReworkPallet_MaterialDescription, m_work, "")
    PROPERTY(QString, RepackStatus, m_work, "")
    PROPERTY(QString, CCStatus, m_work, "")
    PROPERTY(QString, InternalHold, m_work, "")
    PROPERTY(QString, BlockedHold, m_work, "")
    PROPERTY(QString, MarketHold, m_work, "")
    LIST(GrowerPacksModel, ReworkPallet_GrowerList, m_work)

    /// The work on this pallet ends with its losses.
    PROPERTY(bool, NoDonorToggled, m_work, false)

    LIST(ReworkMaterial, MatchingMaterialsList, m_work)
    OPTIONAL_PROPERTY(ReworkMaterial, SelectedNewMaterial, m_work)
    PROPERTY(QString, NewMaterialPackType, m_work, "")
    PROPERTY(int, ValidUpdateMaterialCount, m_work, 0)

    PROPERTY(QString, DonorPalletNo, m_toppingUp, "")
    PROPERTY(QString, DonorPallet_MaterialDescription, m_toppingUp, "")

    LIST(PalletPacksModel, CurrentPacksForPopup, m_work)
    PROPERTY(QString, PackPopUpTitle, m_work)
    PROPERTY(QString, PackPopUpPackCount, m_work)
    PROPERTY(bool, IsPackPopUpOpen, m_work, false)
    PROPERTY(int, PopupViewMinHeight, Scope::Page, 600)

public:
    DonorRepackViewModel();

    LabelChoices *labels() { return &m_labels; }
    EnteredPacks *validatedPacks() { return &m_validated; }
    EnteredPacks *lossPacks() { return &m_lost; }
    EnteredPacks *topUpPacks() { return &m_topUp; }
    NavigationSteps dataEnterStep() const { return m_step; }

    QCoro::Task<> Load() override;
    void Start() override;
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;
    /// The top-up goes under the reference of the losses.
    void beginDay() override
    {
        if (m_lost.packs().isEmpty())
            RepackViewModel::beginDay();
    }

    Q_INVOKABLE void OnRepackPalletEnter(const QString &text);
    /// Takes the pallet off the page, and the order that came with it. The step stays.
    Q_INVOKABLE void OnReworkPalletClear();

    /// Lists the packs of the step.
    Q_INVOKABLE void OnShowValidatePallets();
    Q_INVOKABLE void OnValidatePacksAdvance();
    Q_INVOKABLE void OnValidatePacksClear();
    Q_INVOKABLE void OnLossPacksSave();
    Q_INVOKABLE void OnLossPacksClear();

    Q_INVOKABLE void OnUpdateMaterial();

    Q_INVOKABLE void OnDonorPalletEnter(const QString &text);
    /// Shows a pallet as the donor, without a check. One without a number is none.
    void setDonorPallet(const ReworkPallet &donor);
    Q_INVOKABLE void OnTopupSave();
    /// Gives up the donor; without one, ends the work on the pallet.
    Q_INVOKABLE void OnTopupClear();

private:
    bool hasDonor() const { return !m_donor->number().isEmpty(); }
    QCoro::Task<> OnScanAsync(QString text);
    /// Opens the sections of this step.
    void goTo(NavigationSteps step);
    /// Drops the work of this step and of all after it.
    void ClearScreen(NavigationSteps level);
    void startAnew();
    /// Says what each step counts up to. Comes after every change of the pallet or of what was found on it.
    void showTotals();

    // Pallets.cpp
    QCoro::Task<> OnRepackPalletEnterAsync(QString palletNumber);
    /// False when the operator has been told why not.
    QCoro::Task<bool> ValidateBeforeGettingPallet();
    /// Where the settings want one that doesn't come with the pallet.
    void requireOrder();
    /// Whether it belongs to what the header says now.
    void checkGroupAndSite(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<bool> ValidateAfterGettingPalletAsync(wire::PalletdataHeader pallet);
    QCoro::Task<bool> checkOrderAndMarket(wire::PalletdataHeader pallet);
    /// With its market.
    QStringList chosenOrder() const;
    /// Whether the pallet suits what is chosen by now: another coolstore, and then another order, may have been.
    QCoro::Task<bool> stillSuits();
    QCoro::Task<bool> checkAgainstDonor(wire::PalletdataHeader pallet);
    void showPallet(const ReworkPallet &pallet);
    QCoro::Task<> OnDonorPalletEnterAsync(QString text);
    void ValidateAfterGettingDonorPallet(const ReworkPallet &donor) const;
    QCoro::Task<ReworkPallet> ReloadPalletAsync(QString palletNumber) const;
    QCoro::Task<ReworkPallet> ReloadPacksAsync(ReworkPallet pallet) const;

    // Packs.cpp
    /// Null in the steps that take no packs.
    EnteredPacks *packsOfStep();
    QCoro::Task<> OnPackOrSequenceEnterAsync(QString text);
    QCoro::Task<> PackEnterAsync(QString packNumber);
    std::optional<PalletPacksModel> packOfSequence(const QString &text);
    void ProcessPack(const PalletPacksModel &pack);
    void checkLoss(const PalletPacksModel &pack) const;
    QCoro::Task<PalletPacksModel> donorPack(QString packNumber) const;
    void ProcessTopUpPack(const PalletPacksModel &pack);
    void OnRemovePackFromScanList();

    // Materials.cpp
    QCoro::Task<QList<ReworkMaterial>> materialsFor(wire::PalletdataHeader pallet, bool withOtherPackStyles) const;
    void showMaterials(const QList<ReworkMaterial> &materials);
    QCoro::Task<> OnUpdateMaterialAsync();
    wire::SetPalletAttributesRequest materialRequest(const ReworkMaterial &material) const;
    QCoro::Task<bool> changeMaterial(ReworkMaterial material);
    QCoro::Task<> reloadAfterMaterialChange();

    // Saving.cpp
    void startPlan(const ReworkPallet &source, const EnteredPacks &entered);

    void CheckLossPackBeforeSave() const;
    QCoro::Task<> OnLossPacksSaveAsync();
    QCoro::Task<std::optional<bool>> wereAllLinesReworked() const;
    QCoro::Task<> planLosses(bool reportsAllLines);
    QCoro::Task<> reloadReworkPallet();
    void goOnAfterLosses();

    QCoro::Task<> OnTopupSaveAsync();
    wire::MovePackBetweenPalletsRequest moveRequest() const;
    QCoro::Task<> planTopUp();
    QCoro::Task<> reloadDonor();
    QCoro::Task<> reloadToppedUpPallet();
    QCoro::Task<> finishFullPallet();

    LabelChoices m_labels{m_header};

    NavigationSteps m_step = NavigationSteps::Start;
    /// Both as the server last had them.
    Scoped<ReworkPallet> m_pallet{m_work};
    Scoped<ReworkPallet> m_donor{m_toppingUp};
    /// The pallet suits it.
    Scoped<QStringList> m_checkedOrder{m_work};
    EnteredPacks m_validated{m_validating};
    EnteredPacks m_lost{m_losing};
    EnteredPacks m_topUp{m_toppingUp};

    /// The repack type of the losses in the plan, whatever is chosen while that is half sent.
    int m_plannedRepackType = 0;
};
