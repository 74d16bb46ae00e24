#pragma once

#include "core/dialogs/DialogResponse.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataAbandon.h"
#include "pallets/rows/GrowerLine.h"
#include "pallets/rows/PalletPack.h"
#include "pallets/ScannedCode.h"
#include "rework/header/LossChoices.h"
#include "rework/header/ReworkHeader.h"
#include "rework/header/ReworkReference.h"
#include "rework/models/RepackType.h"
#include "rework/saving/SavePlan.h"

/// Books what was checked and what was lost on one grower line of one pallet.
class FruitLossViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ReworkHeader *Header READ getHeader CONSTANT)
    PROPERTY(QString, Reference, m_work, Proposal{[] { return ReworkReference::first(); }})
    PROPERTY(DateTime, TransactionDate, m_work, Proposal{DateTime::now})

    /// What stands in the entry. Requests carry the number of the pallet that is shown.
    PROPERTY(QString, PalletNumber, "")
    PROPERTY(QString, Material, "")
    PROPERTY(QString, MarketHolds, "")
    PROPERTY(QString, BlockedHolds, "")
    PROPERTY(QString, InternalHolds, "")
    LIST(GrowerLine, GrowerLines)
    OPTIONAL_PROPERTY(GrowerLine, SelectedGrowerLine)

    LIST(RepackType, RepackTypes)
    OPTIONAL_PROPERTY(RepackType, SelectedRepackType)
    Q_PROPERTY(LossChoices *Losses READ getLosses CONSTANT)
    LIST(MasterdataAbandon, Abandons)
    OPTIONAL_PROPERTY(MasterdataAbandon, SelectedAbandon)
    PROPERTY(QString, Notes, "")
    PROPERTY(bool, IsDonor, false)

    PROPERTY(int, FullPacksChecked, 0)
    PROPERTY(int, FruitPiecesChecked, 0)
    PROPERTY(int, FullPacksLoss, 0)
    PROPERTY(int, FruitPiecesLoss, 0)

    /// Those of the chosen line; all of the pallet until one is chosen.
    LIST(std::shared_ptr<PalletPack>, Packs)
    PROPERTY(bool, IsAllPacksChecked, false)
    PROPERTY(QString, PacksScannedXofY)
    PROPERTY(QString, SeqNumber, "")
    PROPERTY(QString, ScannedPack, "")

    PROPERTY(bool, IsPalletEnabled, false)
    PROPERTY(bool, IsUserSelectionEnabled, false)
    PROPERTY(bool, IsMovementEnabled, false)
    PROPERTY(bool, IsLossPacksEnabled, false)
    PROPERTY(bool, IsSaveEnabled, false)
    /// Part of a save is booked, or may be: it can be saved again or cleared, but not changed.
    PROPERTY(bool, IsSaveUnfinished, false)

public:
    enum RepackTypesIndex { Repack_With_FruitLoss = 1, Repack_With_No_FruitLoss, Fruit_Loss_With_No_Repack };

    FruitLossViewModel();

    ReworkHeader *getHeader() { return &m_header; }
    LossChoices *getLosses() { return &m_losses; }

    QCoro::Task<> Load() override;
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;
    QCoro::Task<bool> AskToLeave() override
    {
        co_return unsavedWork().isEmpty() || co_await confirmLeavingUnsavedWork();
    }

    Q_INVOKABLE void PalletNumber_CompletedCommand(const QString &text);
    /// The operator has tapped the line that is selected now. The same again changes nothing that was entered.
    Q_INVOKABLE void EnableUserSelection();
    /// Fills the checked quantities for the chosen function, and opens the sections that it needs.
    Q_INVOKABLE void IsUserSelectionValid();
    /// What follows from the abandon level for the checked quantities.
    Q_INVOKABLE void AdandonCheck();
    /// The operator has completed a quantity.
    Q_INVOKABLE void IsMovementValid();
    /// A sequence number marks its pack as lost; a pack's own number also takes the mark off again.
    Q_INVOKABLE void PackScannedOrSelected(const QString &text);
    Q_INVOKABLE void SelectDeselectAllPacks(bool value);
    Q_INVOKABLE void SaveTransaction();
    /// A pallet of several lines stays, for the next of them.
    Q_INVOKABLE void ClearAll();

private:
    int function() const { return m_SelectedRepackType->Id; }

    void FormIsValid() const;
    void ValidatePalletScan(const ReworkPallet &pallet) const;
    /// Whether it belongs to what the header says now.
    void checkSiteAndGroup(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> takeAnotherPallet(QString number);
    QCoro::Task<> OnPalletNumber_Completed(QString palletNumber);
    QCoro::Task<std::optional<ReworkPallet>> fetchPallet(QString palletNumber);
    void show(const std::optional<ReworkPallet> &pallet);
    void clearEntries();
    void clearAll(bool withPallet);

    void setChecked(int packs, int pieces);
    void setLost(int packs, int pieces);
    /// Empties a quantity of packs that the line hasn't, and refuses it.
    void checkMovement();
    [[noreturn]] void refuseMorePacks() const;
    void Calculate1000FruitCheck();

    void enterPack(const ScannedCode &code);
    void requireLossFunction() const;
    void mark(const QList<std::shared_ptr<PalletPack>> &packs, bool isLost);
    static QStringList markedAmong(const QList<std::shared_ptr<PalletPack>> &packs);
    bool hasMarkedPartPack() const;
    void loseMarked();
    void countMarks();

    void checkEntries() const;
    QCoro::Task<DialogResponse::DialogActionResult> showAbandonDialog() const;
    QString UserFruitLossCodes() const;
    QStringList lostPacks() const;
    wire::SetRepackPalletRequest lossRequest() const;
    QCoro::Task<bool> planSave();
    QCoro::Task<> SaveFruitLossTransaction();

    ReworkHeader m_header;
    LossChoices m_losses;
    std::optional<ReworkPallet> m_pallet;
    /// A pack keeps its mark while another line is chosen.
    QList<std::shared_ptr<PalletPack>> m_packsAll;
    SavePlan m_plan;
    /// The operator's answer for the save that is planned.
    bool m_extendsOtherGrowers = false;
};
