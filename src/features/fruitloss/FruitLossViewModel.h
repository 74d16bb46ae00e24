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

    // The piece of work is the pallet. Packs keep their marks while another of its lines is chosen.
    Scope m_line{m_work};

    PROPERTY(QString, Reference, m_work, Proposal{[] { return ReworkReference::first(); }})
    PROPERTY(DateTime, TransactionDate, m_work, Proposal{DateTime::now})

    /// What stands in the entry. Requests carry the number of the pallet that is shown.
    PROPERTY(QString, PalletNumber, m_work, "")
    PROPERTY(QString, Material, m_work, "")
    PROPERTY(QString, MarketHolds, m_work, "")
    PROPERTY(QString, BlockedHolds, m_work, "")
    PROPERTY(QString, InternalHolds, m_work, "")
    LIST(GrowerLine, GrowerLines, m_work)
    OPTIONAL_PROPERTY(GrowerLine, SelectedGrowerLine, m_work)

    LIST(RepackType, RepackTypes, Scope::Page)
    OPTIONAL_PROPERTY(RepackType, SelectedRepackType, Scope::Page)
    Q_PROPERTY(LossChoices *Losses READ getLosses CONSTANT)
    LIST(MasterdataAbandon, Abandons, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataAbandon, SelectedAbandon, m_line, MasterdataAbandon{"N", "Nothing"})
    PROPERTY(QString, Notes, m_line, "")
    PROPERTY(bool, IsDonor, m_line, false)

    PROPERTY(int, FullPacksChecked, m_line, 0)
    PROPERTY(int, FruitPiecesChecked, m_line, 0)
    PROPERTY(int, FullPacksLoss, m_line, 0)
    PROPERTY(int, FruitPiecesLoss, m_line, 0)

    /// Those of the chosen line; all of the pallet until one is chosen.
    LIST(std::shared_ptr<PalletPack>, Packs, m_work)
    PROPERTY(bool, IsAllPacksChecked, m_line, false)
    PROPERTY(QString, PacksScannedXofY, m_work, "Scanned 0 of 0")
    PROPERTY(QString, SeqNumber, m_line, "")
    PROPERTY(QString, ScannedPack, m_line, "")

    PROPERTY(bool, IsPalletEnabled, Scope::Page, false)
    PROPERTY(bool, IsUserSelectionEnabled, m_work, false)
    PROPERTY(bool, IsMovementEnabled, m_line, false)
    PROPERTY(bool, IsLossPacksEnabled, m_line, false)
    PROPERTY(bool, IsSaveEnabled, m_line, false)
    /// Part of a save is booked, or may be: it can be saved again or cleared, but not changed.
    PROPERTY(bool, IsSaveUnfinished, Scope::Page, false)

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
    /// What was entered for the one before stays with that.
    Q_INVOKABLE void ChooseGrowerLine(const GrowerLine &line);
    /// The operator has tapped the line that is selected now. A second tap changes nothing that was entered.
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

Q_SIGNALS:
    /// And so marked, or no longer. A pack that is tapped needn't be shown.
    void packScanned();

private:
    int function() const { return m_SelectedRepackType ? m_SelectedRepackType->Id : 0; }

    void FormIsValid() const;
    void ValidatePalletScan(const ReworkPallet &pallet) const;
    /// Whether it belongs to what the header says now.
    void checkSiteAndGroup(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> takeAnotherPallet(QString number);
    QCoro::Task<> OnPalletNumber_Completed(QString palletNumber);
    QCoro::Task<std::optional<ReworkPallet>> fetchPallet(QString palletNumber);
    void show(const ReworkPallet &pallet);

    /// All that is entered for a line.
    struct Entries {
        Optional<RepackType> function;
        QVariantList codes;
        Optional<MasterdataFruitLossReason> reason;
        Optional<MasterdataAbandon> abandon;
        QString notes;
        bool isDonor = false;
        int packsChecked = 0, piecesChecked = 0, packsLost = 0, piecesLost = 0;
        QStringList marked;
    };
    Entries entries() const;
    void enterAgain(const Entries &entries);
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
    Scoped<ReworkPallet> m_pallet{m_work};
    Scoped<QList<std::shared_ptr<PalletPack>>> m_packsAll{m_work};
    /// By GrowerLineTransactionID. The chosen line has its entries on screen.
    Scoped<QHash<int, Entries>> m_ofOtherLines{m_work};
    SavePlan m_plan;
    /// The operator's answer for the save that is planned.
    bool m_extendsOtherGrowers = false;
};
