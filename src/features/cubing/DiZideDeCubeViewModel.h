#pragma once

#include "features/cubing/CubingViewModel.h"

/// The hi-cube: the destination gets a taller material, and is topped up from the source until it is full.
class DiZideDeCubeViewModel : public CubingViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// What the destination holds and will hold, by packrun.
    LIST(Line, DestLinesGroupBy, Scope::Page)

    PROPERTY(bool, CanShowHoldPopup, Scope::Page, false)
    PROPERTY(bool, CanShowSourceHoldPopup, Scope::Page, false)
    PROPERTY(bool, CanShowDestHoldPopup, Scope::Page, false)
    PROPERTY(QString, SourceInternalHolds, Scope::Page, "")
    PROPERTY(QString, SourceBlockedHolds, Scope::Page, "")
    PROPERTY(QString, SourceMarketHolds, Scope::Page, "")
    PROPERTY(QString, DestInternalHolds, Scope::Page, "")
    PROPERTY(QString, DestBlockedHolds, Scope::Page, "")
    PROPERTY(QString, DestMarketHolds, Scope::Page, "")

public:
    DiZideDeCubeViewModel();

    Q_INVOKABLE void SourcePallet_HoldCommand() { showHolds(true, false); }
    Q_INVOKABLE void DestPallet_HoldCommand() { showHolds(false, true); }
    Q_INVOKABLE void Hold_CloseCommand() { showHolds(false, false); }
    /// Gives up both pallets.
    Q_INVOKABLE void MatributeAttribute_ClearedCommand();

private:
    QCoro::Task<> GetMasterData() override;
    void requireOrder() const override;
    QCoro::Task<> OnOrderNo_Completed(QString text) override;
    QCoro::Task<> OnOrder_Browsed() override;
    QCoro::Task<> loadSource(QString number) override;
    QCoro::Task<> loadDestination(QString number) override;
    void requireFit(const ReworkPallet &pallet, CubingRules::PalletScanned scanned,
        const Optional<CurrentOrder> &order) const override;
    void requireRoomForPack() const override;
    QCoro::Task<> OnPackMove_Saved() override;
    QCoro::Task<> OnPackType_Changed() override;
    PanelControl workingPanel() const override;
    void UpdatePackScannedCount() override;

    QCoro::Task<> BindOrder();
    void showHolds(bool ofSource, bool ofDestination);
    void recheckSourceAgainstOrder();
    QList<Line> destinationByPackrun() const;
    /// Counts what lies loose on the lines too, while there are packs to move.
    int packsOn(const QList<Line> &destination) const;
};
