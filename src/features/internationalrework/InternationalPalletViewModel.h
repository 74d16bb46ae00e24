#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataMarketHold.h"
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
    PROPERTY(QString, Reference, "")
    LIST(MasterdataMarketHold, MarketHolds)
    OPTIONAL_PROPERTY(MasterdataMarketHold, SelectedMarketHold)

    /// What stands in the entry. No request names it: they name the Source.
    PROPERTY(QString, PalletNumber, "")
    /// The pallet that is loaded.
    OPTIONAL_PROPERTY(wire::PalletdataHeader, Source)
    PROPERTY(QString, SourceMaterial, "")
    LIST(std::shared_ptr<CCKGrowerLine>, SourceGrowerLines)

    // What the HoldPopup takes
    PROPERTY(bool, CanShowHoldPopup, false)
    PROPERTY(bool, CanShowSourceHoldPopup, false)
    PROPERTY(bool, CanShowDestHoldPopup, false)
    PROPERTY(QString, SourcePalletNumber, "")
    PROPERTY(QString, SourceMarketHolds, "")
    PROPERTY(QString, SourceBlockedHolds, "")
    PROPERTY(QString, SourceInternalHolds, "")
    PROPERTY(int, PopupHeightRequest, 400)
    PROPERTY(int, PopupWidthRequest, 800)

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
    /// Nothing takes the loaded pallet away.
    void showSource(const std::optional<FoundPallet> &pallet);
    void showHolds(bool ofSource);
    /// Throws while no pallet is loaded.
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
