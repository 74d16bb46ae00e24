#include "core/dialogs/Dialogs.h"
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataConditioningIndicator.h"
#include "masterdata/tables/MasterdataCustomerLabel.h"
#include "masterdata/tables/MasterdataFruitLossCode.h"
#include "masterdata/tables/MasterdataFruitLossReason.h"
#include "masterdata/tables/MasterdataLabelIndicator.h"
#include "masterdata/tables/MasterdataMarketer.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "masterdata/tables/MasterdataPackIndicator.h"
#include "masterdata/tables/MasterdataPackLabel.h"
#include "masterdata/tables/MasterdataPackManufacturer.h"
#include "masterdata/tables/MasterdataPackTransferReason.h"
#include "masterdata/tables/MasterdataPalletBase.h"
#include "masterdata/tables/MasterdataPlant.h"
#include "masterdata/tables/MasterdataReworkTeam.h"
#include "masterdata/tables/MasterdataSubBrand.h"
#include "masterdata/tables/MasterdataTemperatureIndicator.h"
#include "masterdata/tables/MasterdataTrialPackIndicator.h"
#include "masterdata/tables/MasterdataValidBrand.h"
#include "server/clients/MasterdataClient.h"

using ReworkAnswer = wire::MasterdataReworkModel;

// The server has wider numbers than the tables: their lower half counts.
static const Area<ReworkAnswer> rework({.type = Masterdata::Rework, .refusals = AreaBase::Ignored},
    {
        into<MasterdataPackManufacturer>(&ReworkAnswer::PackManufacturers),
        into<MasterdataMarketHold>(&ReworkAnswer::MarketHolds),
        into<MasterdataMarketer>(&ReworkAnswer::Marketers),
        into<MasterdataReworkTeam>(&ReworkAnswer::ReworkTeams),
        into<MasterdataBrand>(&ReworkAnswer::Brands),
        into<MasterdataSubBrand>(&ReworkAnswer::SubBrands),
        into<MasterdataValidBrand>(&ReworkAnswer::ValidBrands),
        into<MasterdataCustomerLabel>(&ReworkAnswer::CustomerLabels),
        into<MasterdataPackLabel>(&ReworkAnswer::PackLabels),
        into<MasterdataLabelIndicator>(&ReworkAnswer::LabelIndicators,
            [](auto &row, const auto &indicator) { row.ProduceId = int(indicator.ProduceId); }),
        into<MasterdataPackIndicator>(&ReworkAnswer::PackIndicators),
        into<MasterdataTrialPackIndicator>(&ReworkAnswer::TrialPackIndicators),
        into<MasterdataPlant>(&ReworkAnswer::Plants),
        into<MasterdataConditioningIndicator>(&ReworkAnswer::ConditioningIndicators),
        into<MasterdataTemperatureIndicator>(&ReworkAnswer::TemperatureIndicators),
        into<MasterdataFruitLossCode>(
            &ReworkAnswer::FruitLossCodes, [](auto &row, const auto &code) { row.LossCodeId = int(code.LossCodeId); }),
        into<MasterdataFruitLossReason>(&ReworkAnswer::FruitLossReasons),
        into<MasterdataPalletBase>(&ReworkAnswer::PalletBases),
        into<MasterdataPackTransferReason>(&ReworkAnswer::PackTransferReasons,
            [](auto &row, const auto &reason) {
                row.Id = reason.PackTransferReasonId;
                row.Code = reason.PackTransferReasonCode;
                row.Description = reason.PackTransferReasonDescription;
            }),
    });

QCoro::Task<> Masterdata::GetReworkMasterData()
{
    return rework.download(&MasterdataClient::GetMasterdataReworkAsync);
}

QCoro::Task<QString> Masterdata::GetReworkMasterDataWithProgress(std::shared_ptr<BusyMessage> progress)
{
    if (progress)
        progress->setText("Getting Rework Group Masterdata,\r\nPlease wait...");
    return rework.exchange(&MasterdataClient::GetMasterdataReworkAsync);
}

QCoro::Task<QString> Masterdata::GetReworkMasterDataWithError()
{
    try {
        co_await GetReworkMasterData();
        co_return QString();
    } catch (...) {
        co_return errorMessage(std::current_exception());
    }
}
