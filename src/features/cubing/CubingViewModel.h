#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/cubing/Allocation.h"
#include "features/cubing/CubeMaterials.h"
#include "rework/header/ReworkHeader.h"
#include "rework/orders/OrderBrowser.h"
#include "rework/packs/PackSelection.h"
#include "rework/saving/SavePlan.h"

/// What a hi-cube and a de-cube share: packs are scanned off one source onto one destination, and one of the two gets
/// another material. Scans and taps are handled in turn.
///
/// The pallets are kept as the server has them, so a move counts on both as soon as it is accepted. All that the page
/// shows follows from them and the packs that wait to be saved.
class CubingViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum PanelControl { PalletsPanel, MaterialPanel, PacksPanel };
    Q_ENUM(PanelControl)

private:
    Q_PROPERTY(ReworkHeader *Header READ header CONSTANT)
    Q_PROPERTY(OrderBrowser *Orders READ orders CONSTANT)
    Q_PROPERTY(CubeMaterials *Materials READ materials CONSTANT)
    Q_PROPERTY(PackSelection *Packs READ packs CONSTANT)

    PROPERTY(PanelControl, ActivePanel, PalletsPanel)
    PROPERTY(QString, Reference, "")

    /// What stands in the entries. Requests name the pallets that were accepted.
    PROPERTY(QString, SourcePalletNumber, "")
    PROPERTY(QString, DestPalletNumber, "")
    OPTIONAL_PROPERTY(wire::PalletdataHeader, SelectedSourcePallet)
    OPTIONAL_PROPERTY(wire::PalletdataHeader, SelectedDestPallet)
    /// As they will be after the save.
    PROPERTY(QString, SourcePalletPacks, "")
    PROPERTY(QString, DestPalletPacks, "")
    PROPERTY(bool, IsSameDryMatter, false)

    PROPERTY(int, PackScanned, 0)
    PROPERTY(QString, PackProgress, "")
    PROPERTY(QString, PackProgressPercentage, "0%")
    /// Part of a save is booked: it can be finished or cleared, and nothing else.
    PROPERTY(bool, HasUnfinishedSave, false)

public:
    ReworkHeader *header() { return &m_header; }
    OrderBrowser *orders() { return &m_orders; }
    CubeMaterials *materials() { return &m_materials; }
    PackSelection *packs() { return &m_packs; }

    void Start() override;
    void HandleScan(const QString &text) override;
    QCoro::Task<bool> BeforeNavigateBackAsync(std::shared_ptr<Page> page) override;

    Q_INVOKABLE void OrderNo_CompletedCommand(const QString &text);
    Q_INVOKABLE void Order_BrowsedCommand();
    Q_INVOKABLE void SourcePalletNumber_CompletedCommand(const QString &text);
    Q_INVOKABLE void DestPalletNumber_CompletedCommand(const QString &text);
    /// The empty text takes back all packs.
    Q_INVOKABLE void PackMove_ClearedCommand(const QString &packNumber);
    Q_INVOKABLE void PackMove_SavedCommand();
    Q_INVOKABLE void PackType_ChangedCommand();

protected:
    CubingViewModel(const CoolstoreChoice::Rules &headerRules, CubeMaterials::Height height);

    // What each page does in its own way. All of it runs within a job.
    virtual QCoro::Task<> GetMasterData();
    virtual void ValidateOption() const = 0;
    virtual QCoro::Task<> OnOrderNo_Completed(QString text) = 0;
    virtual QCoro::Task<> OnOrder_Browsed() = 0;
    virtual QCoro::Task<> loadSource(QString number) = 0;
    virtual QCoro::Task<> loadDestination(QString number) = 0;
    /// Throws a CustomException when no further pack may be scanned.
    virtual void requireRoomForPack() const;
    /// Throws a CustomException when these can't be the packs that wait to be saved.
    virtual void requirePlannable(const QList<PalletPacksModel> &) const { }
    virtual QCoro::Task<> OnPackMove_Saved() = 0;
    virtual QCoro::Task<> OnPackType_Changed() = 0;
    /// Shows what follows from the pallets and the packs. Comes after every change of either.
    virtual void UpdatePackScannedCount();

    void EnableDisableMainPanels(PanelControl panel);
    PanelControl step() const { return m_step; }

    /// Nothing when the operator has been told why.
    QCoro::Task<std::optional<ReworkPallet>> EnquiryByPallet(QString number);
    /// Takes the pallet's own order where the device is set to that. False, and told, when that order isn't open.
    QCoro::Task<bool> CheckAndSetPalletOrderAsync(wire::PalletdataHeader pallet);
    /// Reads its materials and packs. False, with the page as it was, when the operator has been told why it can't.
    QCoro::Task<bool> takeSource(ReworkPallet pallet);
    void takeDestination(const Optional<ReworkPallet> &pallet);
    /// Both drop the packs that were scanned.
    void ResetSourcePallet();
    void ResetDestPallet() { takeDestination({}); }

    /// Sends the moves, or what is left of an unfinished save. They carry the material and labels of `as`.
    QCoro::Task<> sendMoves(std::function<QList<Line>()> allocate, wire::PalletdataHeader as);
    /// Gives the pallet the material and labels that are chosen, and tells how that went.
    QCoro::Task<bool> changePackType(wire::PalletdataHeader pallet);

    ReworkHeader m_header;
    OrderBrowser m_orders{m_header};
    CubeMaterials m_materials;
    PackSelection m_packs;

    Optional<ReworkPallet> m_source;
    Optional<ReworkPallet> m_destination;
    /// The packs that wait to be saved, in the order of their scans.
    QList<PalletPacksModel> m_scanned;
    SavePlan m_plan;
    /// What is left of an unfinished save.
    QList<Line> m_unsent;

private:
    QCoro::Task<> OnSourcePalletNumber_Completed(QString text);
    QCoro::Task<> OnDestPalletNumber_Completed(QString text);
    void nameAcceptedPallets();
    QCoro::Task<> OnPackNumber_Completed(QString text);
    QCoro::Task<> OnPackMove_Cleared(QString packNumber);
    QCoro::Task<> abandonSave();
    void countAsDone(const Line &move);

    PanelControl m_step = PalletsPanel;
};
