#include "core/dialogs/Dialogs.h"
#include "database/DatabaseException.h"
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataDefect.h"
#include "masterdata/tables/MasterdataDefectGroup.h"
#include "masterdata/tables/MasterdataDefectToDefectGroup.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "masterdata/tables/MasterdataQCPin.h"
#include "masterdata/tables/MasterdataQMDefect.h"
#include "masterdata/tables/MasterdataQMFruitClass.h"
#include "masterdata/tables/MasterdataQMFruitSize.h"
#include "masterdata/tables/MasterdataQMGrader.h"
#include "masterdata/tables/MasterdataQMGrowerMA.h"
#include "masterdata/tables/MasterdataQMHeader.h"
#include "masterdata/tables/MasterdataQMLookupType.h"
#include "masterdata/tables/MasterdataQMPackrun.h"
#include "masterdata/tables/MasterdataQMPackType.h"
#include "masterdata/tables/MasterdataQMQCPin.h"
#include "masterdata/tables/MasterdataQMRoom.h"
#include "masterdata/tables/MasterdataQMRuleSet.h"
#include "masterdata/tables/MasterdataQMSampleType.h"
#include "masterdata/tables/MasterdataSampleSize.h"
#include "masterdata/tables/MasterdataSampleTeam.h"
#include "masterdata/tables/MasterdataSampleType.h"
#include "masterdata/tables/MasterdataSampleTypeGroup.h"
#include "server/clients/MasterdataClient.h"

using ConditionAnswer = wire::MasterdataConditionCheckingModel;
using SamplingAnswer = wire::MasterdataQMSamplingModel;

static const Area<ConditionAnswer> conditionChecking({.type = Masterdata::ConditionChecking},
    {
        into<MasterdataMarketHold>(&ConditionAnswer::MarketHolds),
        into<MasterdataQCPin>(&ConditionAnswer::QcPins, [](auto &row, const auto &pin) { row.QCPin = pin.QcPinNo; }),
        into<MasterdataDefectGroup>(&ConditionAnswer::DefectGroups),
        into<MasterdataDefect>(&ConditionAnswer::Defects),
        into<MasterdataDefectToDefectGroup>(&ConditionAnswer::DefectToDefectGroups),
        into<MasterdataSampleSize>(&ConditionAnswer::SampleSizes),
        into<MasterdataSampleTypeGroup>(&ConditionAnswer::SampleTypeGroups),
        into<MasterdataSampleType>(&ConditionAnswer::SampleTypes),
        into<MasterdataSampleTeam>(&ConditionAnswer::SampleTeams),
    });

QCoro::Task<> Masterdata::GetConditionCheckingMasterData()
{
    try {
        const QString refusal
            = co_await conditionChecking.exchange(&MasterdataClient::GetMasterdataConditionCheckingAsync);
        if (!refusal.isEmpty())
            throw Exception(refusal);
    } catch (const DatabaseException &error) {
        // The page tells the operator of everything else.
        Crashes::TrackError(error);
        throw;
    }
}

static const Area<SamplingAnswer> sampling({.type = Masterdata::FQSampling},
    {
        into<MasterdataQMHeader>(&SamplingAnswer::Headers),
        into<MasterdataQMSampleType>(&SamplingAnswer::SampleTypes),
        into<MasterdataQMRuleSet>(&SamplingAnswer::RuleSets),
        into<MasterdataQMDefect>(&SamplingAnswer::Defects),
        into<MasterdataQMQCPin>(&SamplingAnswer::QcPins),
        into<MasterdataQMGrowerMA>(&SamplingAnswer::GrowerMAs),
        into<MasterdataQMPackrun>(&SamplingAnswer::Packruns),
        into<MasterdataQMGrader>(&SamplingAnswer::Graders),
        into<MasterdataQMLookupType>(&SamplingAnswer::LookupTypes),
        into<MasterdataQMRoom>(&SamplingAnswer::Rooms),
        into<MasterdataQMFruitClass>(&SamplingAnswer::FruitClasses),
        into<MasterdataQMFruitSize>(&SamplingAnswer::FruitSizes),
        into<MasterdataQMPackType>(&SamplingAnswer::PackTypes),
    });

QCoro::Task<> Masterdata::GetBZSamplingMasterData()
{
    const BusyMessage busy("Getting FQ Sampling Masterdata, please wait...");
    static constexpr int siteId = 1;
    co_await sampling.download([](const QString &hash, auto limit) {
        return MasterdataClient(limit).GetMasterdataQMSamplingAsync(siteId, hash);
    });
}
