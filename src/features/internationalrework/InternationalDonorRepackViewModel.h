#pragma once

#include "device/DeviceInfo.h"
#include "features/internationalrework/InternationalPalletViewModel.h"
#include "features/internationalrework/MarkedPacks.h"
#include "masterdata/tables/MasterdataMaterial.h"
#include "masterdata/tables/MasterdataRepackType.h"
#include "masterdata/tables/MasterdataTZFruitLossCode.h"
#include "masterdata/tables/MasterdataTZFruitLossReason.h"
#include "rework/packs/PackEntry.h"

/// The donor repack abroad: the packs that a pallet loses are marked, and the repack is saved at once, or after packs
/// of a donor were marked to top it up. The donor stays for the next pallet. Nothing is sent before the save, which is
/// one request (DonorRepackSaves.cpp).
class InternationalDonorRepackViewModel : public InternationalPalletViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The donor, which stays for the next pallet.
    Scope m_topUp;

    /// What the pallet's material may be changed to. No page offers that.
    LIST(MasterdataMaterial, Materials, m_work)

    /// Follows the repack type and the work.
    PROPERTY(bool, IsScanPacksEnabled, Scope::Page, false)
    Q_PROPERTY(PackEntry *PackScan READ packScan CONSTANT)

    PROPERTY(bool, IsLossesEnabled, m_work, false)
    LIST(MasterdataRepackType, RepackTypes, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataRepackType, SelectedRepackType, Scope::Page)
    LIST(MasterdataTZFruitLossReason, FruitLossReasons, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTZFruitLossReason, SelectedFruitLossReason, Scope::Page)
    LIST(MasterdataTZFruitLossCode, FruitLossCodes, Scope::Page)
    /// Of FruitLossCodes, in the order in which they were chosen.
    PROPERTY(QVariantList, SelectedFruitLossCode, m_work)
    Q_PROPERTY(MarkedPacks *Packs READ packs CONSTANT)

    /// While it is set, a pallet that is looked up is the donor, and packs are the donor's.
    PROPERTY(bool, IsDonorPalletEnabled, m_work, false)
    /// What stands in the entry.
    PROPERTY(QString, DonorPalletNumber, m_topUp, "")
    PROPERTY(QString, DonorMaterial, m_topUp, "")
    PROPERTY(QString, DestPalletNumber, m_topUp, "")
    PROPERTY(QString, DestMarketHolds, m_topUp, "")
    PROPERTY(QString, DestBlockedHolds, m_topUp, "")
    PROPERTY(QString, DestInternalHolds, m_topUp, "")
    PROPERTY(bool, IsTopUpEnabled, m_work, false)
    Q_PROPERTY(MarkedPacks *DonorPacks READ donorPacks CONSTANT)

    // What the ShowPacksPopup takes
    PROPERTY(bool, IsPacksPopupOpen, m_work, false)
    PROPERTY(QString, PackPopUpTitle, m_work)
    LIST(PalletPacksModel, CurrentPacksForPopup, m_work)
    PROPERTY(int, PopupViewMinHeight, Scope::Page, DeviceInfo::IsSmallDevice() ? 450 : 600)

public:
    InternationalDonorRepackViewModel();

    PackEntry *packScan() { return &m_packScan; }
    MarkedPacks *packs() { return &m_packs; }
    MarkedPacks *donorPacks() { return &m_donorPacks; }
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    Q_INVOKABLE void OnShowScannedLossPacks() { showPacks("Loss Pack list", m_packs); }
    Q_INVOKABLE void OnShowScannedTopUpPacks() { showPacks("Top Up Pack list", m_donorPacks); }
    Q_INVOKABLE void DonorPallet_HoldCommand() { showHolds(false); }

    /// Saves the repack or turns to the donor, as the repack type has it.
    Q_INVOKABLE void SaveLossesTransaction();
    /// Forgets the losses. While packs are the donor's, it leads back to the losses instead, and all marks stay.
    Q_INVOKABLE void ClearMiddlePanel();
    /// With the donor's packs; without a donor only the losses.
    Q_INVOKABLE void SaveTopUp();
    /// Puts the donor away.
    Q_INVOKABLE void ClearRightPanel();

private:
    enum RepackTypeId { WithFruitLoss = 1, WithoutDonor = 2, WithDonor = 3 };

    /// What one save does to the packs.
    struct Repack {
        QString pallet;
        QStringList lossPacks, movePacks;
        friend bool operator==(const Repack &, const Repack &) = default;
    };

    void fillLists() override;
    bool hasDonor() const { return !m_DestPalletNumber.isEmpty(); }
    bool isRepackType(RepackTypeId id) const { return m_SelectedRepackType && m_SelectedRepackType->ID == id; }

    QCoro::Task<> OnPalletNumber_Completed(QString number) override;
    QCoro::Task<> loadSource(FoundPallet pallet, QString scanned);
    void checkSource(const wire::PalletdataHeader &header);
    /// A donor that stayed from the last pallet is put away when it doesn't fit this one, if the operator agrees.
    QCoro::Task<bool> mayUseDonor(wire::PalletdataHeader source);
    QCoro::Task<> loadDonor(FoundPallet pallet, QString scanned);
    void checkDonor(const wire::PalletdataHeader &header) const;
    void showDonor(const wire::PalletdataHeader &donor);
    void putDonorAway();
    void tellOfHeld(const QString &scanned) const override;

    /// A pallet's own label hangs among its packs: scanned once more, it costs no mark. False when the marks stay.
    QCoro::Task<bool> mayReplaceMarks(QString loaded, QString next);
    MarkedPacks &currentPacks() { return m_IsDonorPalletEnabled ? m_donorPacks : m_packs; }
    /// A pack's number or its sequence.
    void PackScannedOrSelected(const QString &value);
    void RemoveDuplicatePack(const QString &packNumber);
    void markBySequence(const QString &seqNumber);
    void toggleByNumber(const QString &packNumber);
    void showPacks(const QString &title, const MarkedPacks &packs);
    void ClearPackScan();
    void ClearLossData();
    void openLosses();

    QCoro::Task<> saveLosses();
    /// Throws what a repack of this type lacks.
    void checkLosses() const;
    int neededReasonId() const;
    QString GetUserFruitLossCodes() const;
    QCoro::Task<bool> SaveRepackNoFruitLossTransaction();
    QCoro::Task<> SaveTopUpTransaction();
    QCoro::Task<bool> book(Repack repack, QString title, QString refusalTitle);
    QCoro::Task<bool> standsInTheBooks(Repack repack);
    void endRepack();

    PackEntry m_packScan;
    MarkedPacks m_packs{this};
    MarkedPacks m_donorPacks{this};
    Scoped<wire::PalletdataHeader> m_donor{m_topUp};
    /// Was sent, and never answered.
    std::optional<Repack> m_inDoubt;
};
