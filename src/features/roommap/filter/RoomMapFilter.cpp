#include "features/roommap/filter/RoomMapFilter.h"

#include "features/roommap/data/BOMasterdataRoomMap.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataFruitGroup.h"
#include "masterdata/tables/MasterdataFruitSize.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "masterdata/tables/MasterdataStackingConfiguration.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"

#include <QMap>

namespace criteria
{
using Filter = RoomMapFilter;
using Request = wire::GetRoomStatusRequest;
using Group = MasterdataCoolstoreIntegration;
using enum RoomMapCriterion::Source;
using enum RoomMapCriterion::Kind;
using namespace BOMasterdataRoomMap;

QList<int> numbersAmong(const QStringList &texts)
{
    QList<int> numbers;
    for (const QString &text : texts) {
        bool isNumber = false;
        if (const int number = text.toInt(&isNumber); isNumber)
            numbers << number;
    }
    return numbers;
}

/// A priority that is no number stands in the summary, and nowhere else.
bool isSet(const RoomMapCriterion &criterion, const Filter &filter)
{
    const QStringList &chosen = filter.*criterion.chosen;
    return !chosen.isEmpty() && (criterion.chosen != &Filter::LoadOutPriorityFilter || !numbersAmong(chosen).isEmpty());
}

// How a pallet meets them

template <QString CSItem::*code> bool is(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    return chosen.contains(pallet.*code);
}

template <QString CSItem::*codes> bool hasOne(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    return !isBlankText(pallet.*codes)
        && std::ranges::any_of((pallet.*codes).split(','), [&](const QString &code) { return chosen.contains(code); });
}

template <int from, int length> bool packTypeHas(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    return pallet.PackType.size() >= from + length && chosen.contains(pallet.PackType.sliced(from, length));
}

bool hasAllMarkets(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    const QStringList markets = pallet.MarketHolds.split(',');
    return std::ranges::all_of(chosen, [&](const QString &market) { return markets.contains(market); });
}

bool isOnOrder(const CSItem &pallet, const Filter &filter, const QStringList &chosen)
{
    static const QStringList statusOf{"", "A", "PA", "P"};
    const bool isAny = filter.OrderAllocation == Filter::OnOrder;
    return !isBlankText(pallet.OrderNumber) && chosen.contains(pallet.OrderNumber)
        && (isAny ? !pallet.LOStatus.isEmpty() : pallet.LOStatus == statusOf[filter.OrderAllocation]);
}

bool isOfFruitGroup(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    return chosen.contains(QString(pallet.Variety + pallet.FruitClass + pallet.GrowMethod));
}

bool isAsFull(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    return chosen.first() == (pallet.PartPalletFlag ? u"Part" : u"Full");
}

bool hasPriority(const CSItem &pallet, const Filter &, const QStringList &chosen)
{
    return numbersAmong(chosen).contains(pallet.LoadoutPriority);
}

// How they are sent and offered

template <OptionalList<QString> Request::*list> void as(Request &request, const QStringList &chosen)
{
    request.*list = chosen;
}

template <QStringList (*read)()> QStringList ofAllGroups(const Group &)
{
    return read();
}

template <class Row> bool isListed(const Group &group, int number, int Row::*id, QString Row::*code)
{
    const auto row = Rows<Row>().where(id, number).first();
    const QString owner = row ? (*row).*code : "";
    return row && (owner == group.MaterialGroupCode || !BOMasterdataMaterialGroup::GetMaterialGroupByCode(owner));
}

/// Some lists name a group by its own number, others by that of its integration, which may be another group's own.
template <auto id, auto code, QStringList (*read)(int)> QStringList ofGroup(const Group &group)
{
    if (group.CoolstoreIntegrationID <= 0)
        return read(-1);
    for (const int number : {group.CoolstoreIntegrationID, group.MaterialGroupID})
        if (isListed(group, number, id, code))
            return read(number);
    return {};
}

QStringList fruitGroups(int groupId)
{
    return GetFruitGroupForCombo(groupId, true);
}

QList<RoomMapCriterion> table()
{
    return {
        {&Filter::OrdersFilter, "Order", "cboOrders", 3, "%2[%1]", isOnOrder, as<&Request::LstOrders>},
        {&Filter::EnvelopeFilter, "Envelopes", "cboEnvelopes", 17, "Envelope=[%1]", hasOne<&CSItem::EnvelopeNumber>,
            as<&Request::LstEnvelopeNumbers>},
        {&Filter::FruitGroupFilter, "Fruit Group", "cboFruitGroup", 1, "FruitGroup=%1", isOfFruitGroup,
            [](Request &request, const QStringList &chosen) { request.FruitGroup = chosen.value(0, ""); },
            MasterdataOfGroup,
            ofGroup<&MasterdataFruitGroup::MaterialGroupId, &MasterdataFruitGroup::MaterialGroupCode, fruitGroups>,
            One},
        {&Filter::BrandFilter, "Brand", "cboBrand", 2, "Brands=[%1]", is<&CSItem::Brand>, as<&Request::LstBrandCodes>,
            MasterdataOfGroup,
            ofGroup<&MasterdataBrand::MaterialGroupId, &MasterdataBrand::MaterialGroupCode, GetBrandsForCombo>},
        {&Filter::PartPalletFlag, "Pallet Status", "segPalletStatus", 13, "%1 Pallets", isAsFull,
            [](Request &request, const QStringList &chosen) { request.PartPalletFlag = chosen.value(0, "All"); },
            Masterdata,
            [](const Group &) {
                return QStringList{"All", "Part", "Full"};
            },
            Segments},
        {&Filter::FruitSizeFilter, "Fruit Size", "cboFruitSize", 4, "Sizes=[%1]", is<&CSItem::FruitSize>,
            as<&Request::LstFruitSizes>, MasterdataOfGroup,
            ofGroup<&MasterdataFruitSize::MaterialGroupID, &MasterdataFruitSize::MaterialGroup,
                BOMasterdataPalletEnquiry::GetFruitSizesForCombo>},
        {&Filter::PackStyleFilter, "Pack Style", "cboPackStyle", 5, "PackStyles=[%1]", packTypeHas<2, 2>,
            as<&Request::LstPackStyles>, MasterdataOfGroup,
            ofGroup<&MasterdataPackStyle::MaterialGroupId, &MasterdataPackStyle::MaterialGroup, GetPackStylesForCombo>},
        {&Filter::StackingConfigurationFilter, "Stacking Configuration", "cboStackConfig", 6, "StackConfig=[%1]",
            packTypeHas<1, 1>, as<&Request::LstStackingConfigurations>, MasterdataOfGroup,
            ofGroup<&MasterdataStackingConfiguration::MaterialGroupId, &MasterdataStackingConfiguration::MaterialGroup,
                GetStackingConfigurationsForCombo>},
        {&Filter::DryMattersFilter, "Dry Matter", "cboDryMatter", 7, "DryMatter=[%1]", is<&CSItem::DryMatter>,
            as<&Request::LstDryMatters>, Masterdata, ofAllGroups<GetDryMattersForCombo>},
        {&Filter::MaturityIndicatorFilter, "Maturity Indicator", "cboMaturityIndr", 8, "Maturity Indr.=[%1]",
            is<&CSItem::MaturityIndicator>, as<&Request::LstMaturityIndicators>, Masterdata,
            ofAllGroups<GetMaturityIndicatorsForCombo>},
        {&Filter::StoringCharacteristicFilter, "Storing Characteristic", "cboStoreChar", 9, "StoringChar=[%1]",
            is<&CSItem::StoringCharacteristic>, as<&Request::LstStoringCharacteristics>, Masterdata,
            ofAllGroups<GetStoringCharacteristicForCombo>},
        {&Filter::LoadOutPriorityFilter, "LoadOut Priority", "cboLOP", 10, "LOP=[%1]", hasPriority,
            [](Request &request, const QStringList &chosen) { request.LstLoadOutPriorities = numbersAmong(chosen); },
            Masterdata, ofAllGroups<GetLOPForCombo>},
        {&Filter::MarketAccessFilter, "OK Market Access", "cboMarket", 11, "Market=[%1]", hasAllMarkets,
            as<&Request::LstMarketAccess>, Masterdata, ofAllGroups<GetMarketAccessForCombo>},
        {&Filter::PackrunFilter, "Packrun", "cboPackrun", 12, "Packrun=[%1]", hasOne<&CSItem::Packruns>,
            as<&Request::LstPackruns>},
        {&Filter::LabellingIndicatorFilter, "Labelling Indicator", "cboLabellingIndicator", 14,
            "LabellingIndicator=[%1]", hasOne<&CSItem::LabellingIndicator>, as<&Request::LstLabellingIndicators>,
            Masterdata, ofAllGroups<GetLabellingIndicatorsForCombo>},
        {&Filter::InternalHoldFilter, "Internal Hold(s)", "cboInternalHolds", 15, "InternalHold=[%1]",
            hasOne<&CSItem::InternalHolds>, as<&Request::LstInternalHolds>, Masterdata,
            ofAllGroups<GetInternalHoldsForCombo>},
        {&Filter::MissionRequestNumberFilter, "Mission Request Numbers", "cboMissionRequestNumbers", 16,
            "MissionRequestNumber=[%1]", hasOne<&CSItem::MissionRequestNumber>, as<&Request::LstMissionRequestNumbers>},
    };
}
}

const QList<RoomMapCriterion> &RoomMapCriterion::all()
{
    static const QList<RoomMapCriterion> table = criteria::table();
    return table;
}

bool RoomMapFilter::HasFilters() const
{
    return std::ranges::any_of(
        RoomMapCriterion::all(), [this](const auto &one) { return criteria::isSet(one, *this); });
}

bool RoomMapFilter::matches(const CSItem &pallet) const
{
    bool hasFilters = false;
    for (const RoomMapCriterion &criterion : RoomMapCriterion::all()) {
        if (!criteria::isSet(criterion, *this))
            continue;
        if (!criterion.isMetBy(pallet, *this, this->*criterion.chosen))
            return false;
        hasFilters = true;
    }
    return hasFilters;
}

QString RoomMapFilter::summary(const QStringList &allocationWords) const
{
    QMap<int, QString> blocks;
    for (const RoomMapCriterion &criterion : RoomMapCriterion::all())
        if (const QStringList &chosen = this->*criterion.chosen; !chosen.isEmpty())
            blocks[criterion.summaryPlace] = QString(criterion.summary)
                                                 .replace("%2", allocationWords[OrderAllocation])
                                                 .replace("%1", chosen.join(','));
    return HasFilters() ? blocks.values().join(", ") : "";
}

wire::GetRoomStatusRequest RoomMapFilter::statusRequest() const
{
    wire::GetRoomStatusRequest request;
    request.ErrorMessage = "";
    for (const RoomMapCriterion &criterion : RoomMapCriterion::all())
        criterion.send(request, this->*criterion.chosen);
    return request;
}

int RoomMapFilter::countOf(const wire::CSRoomStatus &room) const
{
    return std::array{room.Qty, room.QtyAllocated, room.QtyPreAllocated, room.QtyPreloaded}[OrderAllocation];
}
