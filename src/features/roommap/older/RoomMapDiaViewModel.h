#pragma once

#include "features/roommap/RoomMapDiaNewViewModel.h"

/// An earlier form of the room map, which no tile opens. It knows only pallets, draws every room around a middle aisle,
/// shares its site and material group with the other pages, and lists the rooms that the device has.
class RoomMapDiaViewModel : public RoomMapDiaNewViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    RoomMapDiaViewModel();

protected:
    QCoro::Task<> InitializeBaseAsync() override;
    QCoro::Task<> OnMaterialGroupChange() override;
    QCoro::Task<> OnSiteChange() override;
    CSRoom asDrawn(const CSRoom &room) const override;
    Forget forgetting() const override;
    QString codeOnLabel(const QString &rest) const override { return rest; }
    void showRoomStatus(const QList<wire::CSRoomStatus> &statuses) override;
    QCoro::Task<Verdict> GetRoomVarietyCompositionsByCoolstoreCode(Asking) override { co_return Verdict(); }
    void offerOrders(const QList<wire::RoomMapOrder> &orders) override;
    QCoro::Task<bool> OnScanAsync(QString scan) override;
    QCoro::Task<> OnRowTappedAsync(CSRow row) override;
    QCoro::Task<> OnRowLongTappedAsync(CSRow row) override;
    QCoro::Task<> OnLocationTappedAsync(CSLocation location) override;
    QCoro::Task<> showLastLocations(QString title) override;

    /// At the site in use, whichever is selected.
    LocationTransaction moveAtOwnSite(const ItemPlace &place) const;
    QCoro::Task<> putIntoBulkRow(CSRow row);

    int materialGroupId() const
    {
        return getSelectedMaterialGroup() ? getSelectedMaterialGroup()->MaterialGroupID : -1;
    }
};
