#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataTZMarket.h"
#include "pallets/header/FirstWith.h"
#include "pallets/rows/CCKGrowerLine.h"
#include "server/records/EnquiryRecords.h"

/// What the condition checks and the donor repack abroad have in common: the options, the masterdata, and the pallet
/// that is looked up and shown with its holds.
class InternationalPalletViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

protected:
    /// Ends before the rest of the work where the pallet alone is let go.
    Scope m_pallet{m_work};

private:
    static QString referenceOfToday();

    PROPERTY(QString, Reference, m_work, Proposal{referenceOfToday})
    LIST(MasterdataTZMarket, MarketHolds, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTZMarket, SelectedMarketHold, Scope::Page)

    /// What stands in the entry. No request names it: they name the Source.
    PROPERTY(QString, PalletNumber, m_pallet, "")
    /// The pallet that is loaded.
    OPTIONAL_PROPERTY(wire::PalletdataHeader, Source, m_pallet)
    PROPERTY(QString, SourceMaterial, m_pallet, "")
    LIST(std::shared_ptr<CCKGrowerLine>, SourceGrowerLines, m_pallet)

    // What the HoldPopup takes
    PROPERTY(bool, CanShowHoldPopup, m_pallet, false)
    PROPERTY(bool, CanShowSourceHoldPopup, m_pallet, false)
    PROPERTY(bool, CanShowDestHoldPopup, m_pallet, false)
    PROPERTY(QString, SourcePalletNumber, m_pallet, "")
    PROPERTY(QString, SourceMarketHolds, m_pallet, "")
    PROPERTY(QString, SourceBlockedHolds, m_pallet, "")
    PROPERTY(QString, SourceInternalHolds, m_pallet, "")
    PROPERTY(int, PopupHeightRequest, Scope::Page, 400)
    PROPERTY(int, PopupWidthRequest, Scope::Page, 800)

public:
    void Start() override;

    /// Looks a typed pallet up, also while another is loaded.
    Q_INVOKABLE void PalletNumber_CompletedCommand(const QString &text);
    Q_INVOKABLE void SourcePallet_HoldCommand() { showHolds(true); }
    Q_INVOKABLE void Hold_CloseCommand() { setCanShowHoldPopup(false); }

protected:
    struct FoundPallet {
        wire::PalletdataHeader header;
        QList<wire::PalletdataGrowerlines> lines;
    };
    /// Where the pages differ in their look-up.
    struct LookUpRules {
        QString noReference, referenceNotNumeric, noPalletNumber;
        /// An answer without a pallet and without a reason goes to the error page; else nothing is said.
        bool tellsOfNoHeader = false;
    };

    explicit InternationalPalletViewModel(const QString &title);

    /// Fills the lists from the device's tables, keeping what is chosen. An override calls this.
    virtual void fillLists();
    /// Runs in turn.
    virtual QCoro::Task<> OnPalletNumber_Completed(QString number) = 0;

    /// Looks a scanned pallet up, unless one is held when its turn comes. Emptying the entry lets go of a pallet.
    void scanUnlessHeld(const QString &number);
    /// Says why a scanned pallet didn't take the place of the held one.
    virtual void tellOfHeld(const QString &scanned) const;
    /// Absent when there is none, which the operator then knows. Throws what the form lacks.
    QCoro::Task<std::optional<FoundPallet>> EnquiryByPallet(QString number, LookUpRules rules);
    bool isHeldForMarket(const wire::PalletdataHeader &header) const;
    void showSource(const FoundPallet &pallet);
    void showHolds(bool ofSource);
    /// Throws while no pallet is loaded, or the entry was emptied.
    QString neededSourceNumber() const;
    [[noreturn]] static void refuse(const QString &why);

    /// The row of a fresh list that stands for the one that was chosen.
    template <class Row> static std::optional<Row> stillChosen(const Optional<Row> &chosen, const QList<Row> &rows)
    {
        return chosen ? firstWith(rows, &Row::ID, chosen->ID) : std::nullopt;
    }

private:
    void FormIsValid(const QString &number, const LookUpRules &rules) const;
};
