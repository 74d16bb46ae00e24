#pragma once

#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataSite.h"
#include "pallets/header/PrinterGroupChoice.h"
#include "server/records/CommonRecords.h"
#include "server/records/EnquiryRecords.h"

/// Shows whether a pack belongs to the pallet that a pallet card names. In the packhouse it also cards a pallet, prints
/// its documents and transfers it to the coolstore (Carding.cpp).
///
/// The screen has three parts, each of one pallet: the current pallet, the pack under check, and the card.
class PalletValidatorViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// Else it is the coolstore's mode, which only checks. A change clears the screen.
    PROPERTY(bool, IsPackhouse, true)
    Q_PROPERTY(PrinterGroupChoice *PrinterGroupsCollection READ printerGroups CONSTANT)
    LIST(MasterdataProductionFacility, ProductionFacilityCollection)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedProductionFacility)
    LIST(MasterdataSite, SiteCollection)
    OPTIONAL_PROPERTY(MasterdataSite, SelectedSite)
    PROPERTY(QString, Reference, "")
    PROPERTY(bool, IsEnabledTransferAndKeep, false)
    /// The last look-up was for the pack or the card, which a small display then shows.
    PROPERTY(bool, IsChecking, false)

    // The current pallet
    PROPERTY(QString, PalletNumber, "")
    OPTIONAL_PROPERTY(wire::PalletValidationdataHeader, Pallet)
    Q_PROPERTY(QString PackCountSummary READ getPackCountSummary NOTIFY changedPallet)
    PROPERTY(QString, PalletStatus, "")
    PROPERTY(QString, PalletPacksCount, "")
    PROPERTY(QString, PalletPackStatusImage, "")
    PROPERTY(QString, PalletMaterialDesc, "")
    LIST(wire::PalletValidationdataGrowerlines, LineCollection)

    // The pack under check, and the card. What is said of each goes when its number changes.
    PROPERTY(QString, PackNumber, "")
    PROPERTY(QString, PackPalletNumber, "")
    PROPERTY(QString, DestPalletPacksCount, "")
    PROPERTY(QString, DestPalletPackStatusImage, "")

    PROPERTY(QString, DestPalletNumber, "")
    PROPERTY(QString, DestPalletCarded, "")
    PROPERTY(QString, DestPalletOwnedBy, "")
    PROPERTY(QString, ImageResult, "")
    PROPERTY(QString, ImageBackColor, "transparent")

public:
    PalletValidatorViewModel();
    QCoro::Task<> Load() override;
    void Start() override;

    PrinterGroupChoice *printerGroups() { return &m_printers; }
    QString getPackCountSummary() const;

    /// In the packhouse the first pallet is the current one and further ones are cards.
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
    void ClearScreen();
    void clearCurrentPallet();
    void forgetPack();
    void forgetCard();
    void clearVerdict();

    void inTurn(Job lookUp);
    QCoro::Task<> route(QString text);
    QCoro::Task<> lookUpPallet(QString number);
    QCoro::Task<> lookUpPack(QString packNumber);
    QCoro::Task<> lookUpCard(QString palletNumber);
    void showCurrent(const Header &pallet, const QList<wire::PalletValidationdataGrowerlines> &lines);
    void showCarded(const Header &pallet, const QString &packNumber);
    void showPack(const QString &packNumber, const QString &palletNumber, int packs, int fullCount);
    void checkValidity();
    /// What the operator sees of the card and its pack.
    QStringList verdict() const { return {m_DestPalletNumber, m_DestPalletCarded, m_ImageResult}; }

    /// The looked-up one that the entry names; the carded one where it is empty.
    std::optional<Header> palletToPrint() const;
    QCoro::Task<bool> ChangePalletStatus(Header pallet);
    QCoro::Task<bool> isCardedByNow(QString palletNumber) const;
    QCoro::Task<> Print_PalletLabel(Header pallet);
    void transfer(bool isKept, Transfer send);
    /// The packhouse goes on owning a pallet that it keeps.
    static QCoro::Task<bool> isInStoreByNow(QString palletNumber, bool isKept);

    PrinterGroupChoice m_printers{PrinterGroups::Tarsel};
    /// The pallet whose material and lines are shown, and the carded one that was looked up last.
    std::optional<Header> m_current, m_carded;
};
