#pragma once

#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataInternalHold.h"
#include "pallets/header/CoolstoreChoice.h"
#include "pallets/rows/GrowerLine.h"

/// Puts internal holds on a pallet and lifts them, all in one save.
class PalletInternalHoldsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(CoolstoreChoice *Header READ header CONSTANT)

    /// What stands in the entry. A save is for the pallet that is shown, and first takes another one that stands here.
    PROPERTY(QString, PalletNumber, m_work, "")
    PROPERTY(QString, ShownPalletNumber, m_work, "")
    PROPERTY(QString, Material, m_work, "")
    PROPERTY(QString, PackCount, m_work, "")
    PROPERTY(QString, OkUntilISO, m_work, "")
    LIST(GrowerLine, GrowerLines, m_work)
    /// The codes of the holds that the pallet has.
    PROPERTY(QString, InternalHoldsString, m_work, "")

    /// Every hold there is. One that IsSelected is on the pallet: only such a one IsRemoved, only another IsAdded.
    LIST(MasterdataInternalHold, InternalHolds, Scope::Page)
    PROPERTY(QString, InternalHoldsAdded, m_work, "")
    PROPERTY(QString, InternalHoldsRemoved, m_work, "")

public:
    PalletInternalHoldsViewModel() { setTitle("Pallet Internal Holds"); }
    QCoro::Task<> Load() override;
    CoolstoreChoice *header() { return &m_header; }

    QString unsavedWork() const override;
    /// Takes pallets. All else gives the sound of an error.
    bool HandleScan(const QString &text) override;
    Q_INVOKABLE void OnPalletNumber_Completed(const QString &text);

    /// The operator has worked a switch of this hold: a tick that makes no sense springs back.
    Q_INVOKABLE void OnHoldSwitched(int holdId);
    /// Takes all ticks back.
    Q_INVOKABLE void ClearAllHolds();
    Q_INVOKABLE void SetPalletInternalHolds();

private:
    QCoro::Task<> takePallet(QString number);
    void show(const wire::EnquiryModel &pallet);
    void markHolds(const QStringList &onPallet);
    QCoro::Task<> confirmBlocking(int row);
    QStringList codesWith(bool MasterdataInternalHold::*tick) const;
    void RefreshHolds();

    QCoro::Task<> save();
    QCoro::Task<> reload();

    CoolstoreChoice m_header{{.remembersSite = CoolstoreChoice::Nowhere}};
    /// Without a number while none is shown.
    Scoped<wire::EnquiryModel> m_pallet{m_work};
};
