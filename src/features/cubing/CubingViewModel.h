#pragma once

#include "features/cubing/Allocation.h"
#include "features/cubing/CubeMaterials.h"
#include "features/cubing/CubingRules.h"
#include "rework/orders/OrderBrowser.h"
#include "rework/RestackViewModel.h"

/// What a hi-cube and a de-cube share: packs are scanned off one source onto one destination, and one of the two gets
/// another material.
///
/// The pallets are kept as the server has them, so a move counts on both as soon as it is accepted. All that the page
/// shows follows from them and the packs that wait to be saved.
class CubingViewModel : public RestackViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum PanelControl { PalletsPanel, MaterialPanel, PacksPanel };
    Q_ENUM(PanelControl)

private:
    Q_PROPERTY(OrderBrowser *Orders READ orders CONSTANT)
    Q_PROPERTY(CubeMaterials *Materials READ materials CONSTANT)

    PROPERTY(PanelControl, ActivePanel, Scope::Page, PalletsPanel)

    OPTIONAL_PROPERTY(wire::PalletdataHeader, SelectedSourcePallet, Scope::Page)
    /// As they will be after the save.
    PROPERTY(QString, SourcePalletPacks, Scope::Page, "")
    PROPERTY(QString, DestPalletPacks, Scope::Page, "")

public:
    OrderBrowser *orders() { return &m_orders; }
    CubeMaterials *materials() { return &m_materials; }

    void Start() override;

    Q_INVOKABLE void OrderNo_CompletedCommand(const QString &text);
    Q_INVOKABLE void Order_BrowsedCommand();
    Q_INVOKABLE void PackMove_SavedCommand();
    Q_INVOKABLE void PackType_ChangedCommand();

protected:
    CubingViewModel(const CoolstoreChoice::Rules &headerRules, CubeMaterials::Height height,
        const ReworkHeader::TeamRules &teamRules = {});

    // What each page does in its own way. All of it runs within a job.
    virtual QCoro::Task<> GetMasterData();
    /// Throws a CustomException when no pallet may be taken without an order, and there is none.
    virtual void requireOrder() const { }
    virtual QCoro::Task<> OnOrderNo_Completed(QString text) = 0;
    virtual QCoro::Task<> OnOrder_Browsed() = 0;
    virtual QCoro::Task<> loadSource(QString number) = 0;
    virtual QCoro::Task<> loadDestination(QString number) = 0;
    /// Throws a CustomException when the pallet can't be taken for this group, coolstore and order.
    virtual void requireFit(
        const ReworkPallet &pallet, CubingRules::PalletScanned scanned, const Optional<CurrentOrder> &order) const = 0;
    /// Throws a CustomException when no further pack may be scanned.
    virtual void requireRoomForPack() const;
    /// Throws a CustomException when these can't be the packs that wait to be saved.
    virtual void requirePlannable(const QList<PalletPacksModel> &) const { }
    /// There are packs to save, or the rest of a save.
    virtual QCoro::Task<> OnPackMove_Saved() = 0;
    virtual QCoro::Task<> OnPackType_Changed() = 0;
    /// Where the work goes on: it follows from the pallets and the packs alone.
    virtual PanelControl workingPanel() const = 0;
    /// Shows what follows from the pallets and the packs. Comes after every change of either.
    virtual void UpdatePackScannedCount();

    /// Throws a CustomException when something is missing that goes with every request.
    void ValidateOption() const;
    bool awaitsDestination() const override;
    /// Takes the pallet's own order where the device is set to that. False, and told, when that order isn't open.
    QCoro::Task<bool> CheckAndSetPalletOrderAsync(wire::PalletdataHeader pallet);
    /// Reads its materials and packs. False, with the page as it was, when the operator has been told why it can't.
    QCoro::Task<bool> takeSource(ReworkPallet pallet);
    void requireNoPacksWaiting() const;
    /// Throws a CustomException when there is none.
    void requireSource() const;
    bool isDestinationFull() const;
    /// Keeps the packs that were scanned when it is the same one, read anew.
    void takeDestination(const Optional<ReworkPallet> &pallet);
    /// The packs that a pallet of the new material holds; 0 where that isn't known.
    int packsOfNewMaterial() const;
    /// Both drop the packs that were scanned.
    void ResetSourcePallet();
    void ResetDestPallet() { takeDestination({}); }

    /// Sends the moves, or what is left of an unfinished save. They carry the destination's material and labels.
    QCoro::Task<> sendMoves(std::function<QList<Line>()> allocate);
    /// Gives the pallet the material and labels that are chosen, and tells how that went. Answers with the pallet as it
    /// is then.
    QCoro::Task<Optional<wire::PalletdataHeader>> changePackType(wire::PalletdataHeader pallet);

    OrderBrowser m_orders{m_header};
    CubeMaterials m_materials;

    Optional<ReworkPallet> m_source;
    /// The packs that wait to be saved, in the order of their scans.
    QList<PalletPacksModel> m_scanned;
    /// What is left of an unfinished save.
    QList<Line> m_unsent;

private:
    QCoro::Task<> OnSourcePalletNumber_Completed(QString text) override;
    QCoro::Task<> OnDestPalletNumber_Completed(QString text) override;
    void nameAcceptedPallets();
    void dropOrderOfLeftPallet();
    QCoro::Task<> checkOptions();
    QCoro::Task<> takeTypedOrder();
    /// The choices may be others than at the scans.
    QCoro::Task<> requireFitOfPallets();
    QCoro::Task<> OnPackNumber_Completed(QString text) override;
    QCoro::Task<> OnPackMove_Cleared(QString packNumber) override;
    QCoro::Task<> abandonSave();
    void countAsDone(const Line &move);
};
