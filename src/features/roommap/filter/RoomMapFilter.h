#pragma once

#include "features/roommap/data/CSItem.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "server/records/RoomMapRecords.h"

/// Which pallets the map marks: those that meet every criterion for which something is chosen.
struct RoomMapFilter {
    enum OrderAllocationTypeIndex { OnOrder, Allocated, Preallocated, Preloaded };

    QStringList OrdersFilter{}, EnvelopeFilter{}, BrandFilter{}, FruitSizeFilter{}, PackStyleFilter{},
        StackingConfigurationFilter{}, DryMattersFilter{}, MaturityIndicatorFilter{}, StoringCharacteristicFilter{},
        LoadOutPriorityFilter{}, MarketAccessFilter{}, PackrunFilter{}, LabellingIndicatorFilter{},
        InternalHoldFilter{}, MissionRequestNumberFilter{};
    /// One at most.
    QStringList FruitGroupFilter{};
    /// "Part", "Full" or nothing.
    QStringList PartPalletFlag{};
    /// How far the pallets of the chosen orders have come.
    OrderAllocationTypeIndex OrderAllocation = OnOrder;

    bool HasFilters() const;
    /// Without any criterion no pallet does.
    bool matches(const CSItem &pallet) const;
    /// In one line. The orders begin with the words for their allocation, one for each.
    QString summary(const QStringList &allocationWords) const;
    /// Only the criteria; the allocation chooses among the counts of the answer.
    wire::GetRoomStatusRequest statusRequest() const;
    int countOf(const wire::CSRoomStatus &room) const;

    friend bool operator==(const RoomMapFilter &, const RoomMapFilter &) = default;
};

/// All that is known about one criterion: how it is offered, tested, summed up and sent.
struct RoomMapCriterion {
    using Chosen = QStringList RoomMapFilter::*;
    enum Kind { Several, One, Segments };
    enum Source { Masterdata, MasterdataOfGroup, Server };

    Chosen chosen;
    const char *caption;
    const char *automationId;
    /// Its place in the summary, and its words there. "%1" stands for what is chosen, "%2" for the allocation.
    int summaryPlace;
    const char *summary;
    bool (*isMetBy)(const CSItem &pallet, const RoomMapFilter &filter, const QStringList &chosen);
    void (*send)(wire::GetRoomStatusRequest &request, const QStringList &chosen);
    Source source = Server;
    /// What masterdata offers for a material group, or for all. May be called on any thread.
    QStringList (*choices)(const MasterdataCoolstoreIntegration &group) = nullptr;
    Kind kind = Several;

    /// In the order of the popup.
    static const QList<RoomMapCriterion> &all();
};
