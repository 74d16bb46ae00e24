/*
 * Downloads the markets, repack types, fruit loss reasons and codes, sample sizes and defect
 * groups of the international back end, each list into its own table. The fillings need no
 * conversion of their own here.
 */
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataRepackType.h"
#include "masterdata/tables/MasterdataTZDefectGroup.h"
#include "masterdata/tables/MasterdataTZFruitLossCode.h"
#include "masterdata/tables/MasterdataTZFruitLossReason.h"
#include "masterdata/tables/MasterdataTZMarket.h"
#include "masterdata/tables/MasterdataTZSampleSize.h"
#include "server/clients/MasterdataClient.h"

using InternationalAnswer = wire::MasterdataInternationalModel;

static const Area<InternationalAnswer> international({.type = Masterdata::International, .refusals = AreaBase::Ignored},
    {
        into<MasterdataTZMarket>(&InternationalAnswer::Markets),
        into<MasterdataRepackType>(&InternationalAnswer::RepackTypes),
        into<MasterdataTZFruitLossReason>(&InternationalAnswer::FruitLossReasons),
        into<MasterdataTZFruitLossCode>(&InternationalAnswer::FruitLossCodes),
        into<MasterdataTZSampleSize>(&InternationalAnswer::SampleSizes),
        into<MasterdataTZDefectGroup>(&InternationalAnswer::DefectGroups),
    });

QCoro::Task<> Masterdata::GetInternationalMasterData()
{
    // The task goes straight to the caller, who must await it to learn of a failure; no message is
    // shown meanwhile.
    return international.download(&MasterdataClient::GetMasterdataInternationalAsync);
}
