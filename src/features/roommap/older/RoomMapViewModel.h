#pragma once

#include "features/roommap/older/RoomMapDiaViewModel.h"

/// A state of allocation, or an open order, to filter by.
struct RoomMapFilterValue {
    RECORD(RoomMapFilterValue)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

/// The first form of the room map, which no tile opens. Its filter is one order and three lists that count at once, and
/// the side view of a row is a page of its own.
class RoomMapViewModel : public RoomMapDiaViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(RoomMapFilterField *FruitSizes READ fruitSizes CONSTANT)
    Q_PROPERTY(RoomMapFilterField *PackStyles READ packStyles CONSTANT)
    Q_PROPERTY(RoomMapFilterField *StackingConfigurations READ stackingConfigurations CONSTANT)
    LIST(RoomMapFilterValue, FilterTypes, Scope::Page)
    OPTIONAL_PROPERTY(RoomMapFilterValue, SelectedFilterType, Scope::Page)
    LIST(RoomMapFilterValue, FilterValues, Scope::Page)
    OPTIONAL_PROPERTY(RoomMapFilterValue, SelectedFilterValue, Scope::Page)

public:
    RoomMapViewModel();

    bool BeforeNavigateBack(Page *) override { return !getIsBusy(); }

    /// From a location's card, which may have outlived its row.
    Q_INVOKABLE void OnLocationCardTapped(const QString &locationName);
    Q_INVOKABLE void OnLocationCardLongTapped(const QString &locationName);

    RoomMapFilterField *fruitSizes() const { return &m_criteria.field(&RoomMapFilter::FruitSizeFilter); }
    RoomMapFilterField *packStyles() const { return &m_criteria.field(&RoomMapFilter::PackStyleFilter); }
    RoomMapFilterField *stackingConfigurations() const
    {
        return &m_criteria.field(&RoomMapFilter::StackingConfigurationFilter);
    }

protected:
    /// It needs no network to start.
    QCoro::Task<> InitAsync() override;
    QCoro::Task<> InitializeBaseAsync() override;
    QCoro::Task<> OnMaterialGroupChange() override;
    void CheckForValidCS() const override;
    void checkBeforeRefresh() const override;
    /// It colours neither varieties nor sizes.
    QCoro::Task<> loadColours() override { co_return; }
    RoomMapScope scope() const override;
    /// Its rows show at once, and are filled when the server has answered.
    QCoro::Task<> OnRoomSelectedAsync(CSRoom room) override;
    QCoro::Task<> RefreshAsync() override;
    void showRoomStatus(const QList<wire::CSRoomStatus> &statuses) override;
    void offerOrders(const QList<wire::RoomMapOrder> &orders) override;
    QCoro::Task<bool> OnScanAsync(QString scan) override;
    QCoro::Task<> OnRowTappedAsync(CSRow row) override;
    QCoro::Task<> OnRowLongTappedAsync(CSRow row) override;
    QCoro::Task<> OnLocationTappedAsync(CSLocation location) override;

private:
    void filterByOrder();
    QCoro::Task<> describeChoices();
    /// Otherwise it tells the operator, under this title.
    bool isInOpenRow(const QString &locationName, const QString &title);
};
