#pragma once

#include "features/cubing/CubingViewModel.h"

/// The de-cube: packs come off an over-high source until it has its proper height, and it gets the material for that.
/// A destination that isn't full stays for the next source.
class DeCubeViewModel : public CubingViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// What will be left on the source.
    LIST(Line, SourcePalletLineCollection, Scope::Page)

public:
    DeCubeViewModel();

    QString unsavedWork() const override;
    Q_INVOKABLE void Pallet_CreatedCommand();

private:
    bool awaitsDestination() const override;
    QCoro::Task<> OnOrderNo_Completed(QString text) override;
    QCoro::Task<> OnOrder_Browsed() override;
    QCoro::Task<> loadSource(QString number) override;
    QCoro::Task<> loadDestination(QString number) override;
    void requireFit(const ReworkPallet &pallet, CubingRules::PalletScanned scanned,
        const Optional<CurrentOrder> &order) const override;
    void requireRoomForPack() const override;
    void requirePlannable(const QList<PalletPacksModel> &packs) const override;
    QCoro::Task<> OnPackMove_Saved() override;
    QCoro::Task<> OnPackType_Changed() override;
    PanelControl workingPanel() const override;
    void UpdatePackScannedCount() override;

    /// The source has come down, and keeps the material of a hi-cube until that is changed.
    bool awaitsMaterial() const;
    void ValidatePalletScan(const ReworkPallet &pallet, CubingRules::PalletScanned scanned) const;
    QCoro::Task<> OnNewPallet_Created();
    /// Takes it off the page, and answers with its number, or nothing.
    QStringList takeFullDestination();
    void OnDecubePrint(const QStringList &palletNumbers);
    /// Throws a CustomException when more packs have to come off before the material is changed.
    void requireProperHeight() const;
    QList<Line> linesLeft() const;

    /// The source whose packs came off here.
    QString m_lowered;
};
