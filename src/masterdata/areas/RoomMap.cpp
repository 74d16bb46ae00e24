#include "core/dialogs/Dialogs.h"
#include "device/DeviceState.h"
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataDryMatter.h"
#include "masterdata/tables/MasterdataFruitGroup.h"
#include "masterdata/tables/MasterdataLoadoutPriority.h"
#include "masterdata/tables/MasterdataMaturityIndicator.h"
#include "masterdata/tables/MasterdataPackrun.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "masterdata/tables/MasterdataProductRestriction.h"
#include "masterdata/tables/MasterdataStackingConfiguration.h"
#include "masterdata/tables/MasterdataStoringCharacteristic.h"
#include "masterdata/tables/MasterdataVarietyGrowMethod.h"
#include "masterdata/tables/RoomMapInternalHold.h"
#include "masterdata/tables/RoomMapLabelIndicator.h"
#include "server/clients/MasterDataRoomMapClient.h"

using RoomMapAnswer = wire::MasterdataRoomMapModel;

static const auto copyMaterialGroup = [](auto &row, const auto &item) { row.MaterialGroup = item.MaterialGroupCode; };

static const Area<RoomMapAnswer> roomMap({.type = Masterdata::RoomMap, .refusals = AreaBase::Ignored},
    {
        into<MasterdataVarietyGrowMethod>(&RoomMapAnswer::VarietyGrowMethods),
        into<MasterdataStackingConfiguration>(&RoomMapAnswer::StackingConfigurations, copyMaterialGroup),
        into<MasterdataPackStyle>(&RoomMapAnswer::PackStyles, copyMaterialGroup),
        into<MasterdataLoadoutPriority>(&RoomMapAnswer::LoadoutPriorities),
        into<MasterdataStoringCharacteristic>(&RoomMapAnswer::StoringCharacteristics),
        into<MasterdataMaturityIndicator>(&RoomMapAnswer::MaturityIndicators),
        into<MasterdataProductRestriction>(&RoomMapAnswer::ProductRestrictions),
        into<MasterdataFruitGroup>(&RoomMapAnswer::FruitGroups,
            [](auto &row, const auto &group) {
                row.FruitGroup = group.VarietyCode + group.FruitClassCode + group.GrowingMethodCode;
            }),
        into<MasterdataBrand>(&RoomMapAnswer::Brands),
        into<MasterdataDryMatter>(&RoomMapAnswer::DryMatters),
        into<RoomMapLabelIndicator>(&RoomMapAnswer::LabellingIndicators,
            [](auto &row, const auto &indicator) {
                row.MaterialGroup = indicator.MaterialGroupCode;
                row.Brand = indicator.BrandCode;
            }),
        into<RoomMapInternalHold>(&RoomMapAnswer::InternalHolds),
        // Packruns of the room map belong to data that are over now.
        [](const auto &, auto &replacement) { replacement.template clear<MasterdataPackrun>(); },
    });

QCoro::Task<> Masterdata::GetRoomMapMasterDataNoUI()
{
    if (DeviceState::instance().isNetworkAvaiable())
        co_await roomMap.download(wholeArea(&MasterDataRoomMapClient::GetMasterdataRoomMapAsync));
}

QCoro::Task<> Masterdata::GetRoomMapMasterData()
{
    const BusyMessage busy("Getting RoomMap Masterdata, please wait...");
    co_await GetRoomMapMasterDataNoUI();
}
