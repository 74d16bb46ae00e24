#pragma once

#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataSite.h"
#include "pallets/header/PrinterGroupChoice.h"
#include "rework/header/ReworkReference.h"
#include "server/records/CommonRecords.h"
#include "server/records/EnquiryRecords.h"

/// Shows whether a pack belongs to the pallet that a pallet card names. In the packhouse it also cards a pallet, prints
/// its documents and transfers it to the coolstore (Carding.cpp).
///
/// The screen has three parts, each of one pallet: the current pallet, the pack under check, and the card. The next
/// pallet ends all three.
class PalletValidatorViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope m_shown{m_work}, m_pack{m_work}, m_card{m_work}, m_verdict{m_work};

    /// Else it is the coolstore's mode, which only checks. A change clears the screen.
    PROPERTY(bool, IsPackhouse, Scope::Page, true)
    Q_PROPERTY(PrinterGroupChoice *PrinterGroupsCollection READ printerGroups CONSTANT)
    LIST(MasterdataProductionFacility, ProductionFacilityCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedProductionFacility, Scope::Page)
    LIST(MasterdataSite, SiteCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSite, SelectedSite, Scope::Page)
    PROPERTY(QString, Reference, m_work, Proposal{[] { return ReworkReference::first(); }})
    PROPERTY(bool, IsEnabledTransferAndKeep, Scope::Page, false)
    /// The last look-up was for the pack or the card, which a small display then shows.
    PROPERTY(bool, IsChecking, m_work, [this] { return !m_IsPackhouse; })

    // The current pallet
    PROPERTY(QString, PalletNumber, m_work, "")
    OPTIONAL_PROPERTY(wire::PalletValidationdataHeader, Pallet, m_shown)
    Q_PROPERTY(QString PackCountSummary READ getPackCountSummary NOTIFY changedPallet)
    PROPERTY(QString, PalletStatus, m_shown, "")
    PROPERTY(QString, PalletPacksCount, m_shown, "")
    PROPERTY(QString, PalletPackStatusImage, m_shown, "")
    PROPERTY(QString, PalletMaterialDesc, m_shown, "")
    LIST(wire::PalletValidationdataGrowerlines, LineCollection, m_shown)

    // The pack under check, and the card. What is said of each goes when its number changes.
    PROPERTY(QString, PackNumber, m_work, "")
    PROPERTY(QString, PackPalletNumber, m_pack, "")
    PROPERTY(QString, DestPalletPacksCount, m_pack, "")
    PROPERTY(QString, DestPalletPackStatusImage, m_pack, "")

    PROPERTY(QString, DestPalletNumber, m_work, "")
    PROPERTY(QString, DestPalletCarded, m_card, "")
    PROPERTY(QString, DestPalletOwnedBy, m_card, "")
    PROPERTY(QString, ImageResult, m_verdict, "")
    PROPERTY(QString, ImageBackColor, m_verdict, "transparent")

public:
    PalletValidatorViewModel();
    QCoro::Task<> Load() override;
    void Start() override;

    PrinterGroupChoice *printerGroups() { return &m_printers; }
    QString getPackCountSummary() const;

    /// In the packhouse a pallet is the next one, unless it is carded and a pack is under check: then it is the card.
    bool HandleScan(const QString &text) override;
    /// Takes a pallet or one of its packs.
    Q_INVOKABLE void OnPallet_Completed(const QString &text);
    Q_INVOKABLE void OnPack_Completed(const QString &text);
    Q_INVOKABLE void OnDestPallet_Completed(const QString &text);

    /// Prints the documents of the pallet in the entry, and cards it first if it is still being packed.
    Q_INVOKABLE void Print_PalletCard();
    /// Both transfer the pallet of the card, whatever the check has shown, but not before it has.
    Q_INVOKABLE void OnTransfer_to_Coolstore();
    Q_INVOKABLE void OnTransfer_and_Keep();

private:
    using Header = wire::PalletValidationdataHeader;
    using Transfer = std::function<QCoro::Task<wire::GenericResponse>(QString pallet, int userId, QString userName)>;

    QCoro::Task<> BindSiteAndPrinterGroup();

    void inTurn(const QString &number, Job lookUp);
    QCoro::Task<> route(QString text);
    QCoro::Task<> lookUpPallet(QString number);
    QCoro::Task<> lookUpPack(QString packNumber);
    QCoro::Task<> lookUpCard(QString palletNumber, bool isScanned);
    void showCurrent(const Header &pallet, const QList<wire::PalletValidationdataGrowerlines> &lines);
    void showCarded(const Header &pallet, const QString &packNumber);
    void showPack(const QString &packNumber, const QString &palletNumber, int packs, int fullCount);
    void checkValidity();
    /// What the operator sees of the card and its pack.
    QStringList verdict() const { return {m_DestPalletNumber, m_DestPalletCarded, m_ImageResult}; }

    /// The looked-up one that the entry names; the carded one where it is empty. Without a number there is none.
    Header palletToPrint() const;
    QCoro::Task<bool> ChangePalletStatus(Header pallet);
    QCoro::Task<bool> isCardedByNow(QString palletNumber) const;
    QCoro::Task<> Print_PalletLabel(Header pallet);
    void transfer(bool isKept, Transfer send);
    /// The packhouse goes on owning a pallet that it keeps.
    static QCoro::Task<bool> isInStoreByNow(QString palletNumber, bool isKept);

    PrinterGroupChoice m_printers{PrinterGroups::Tarsel};
    /// The pallet whose material and lines are shown, and the carded one that was looked up last.
    Scoped<Header> m_current{m_shown}, m_carded{m_work};
};
