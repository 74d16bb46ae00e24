#pragma once

#include "database/tables/QMSampleItemTransaction.h"
#include "database/tables/QMSampleTransaction.h"
#include "masterdata/tables/MasterdataQMDefect.h"
#include "masterdata/tables/MasterdataQMFruitClass.h"
#include "masterdata/tables/MasterdataQMFruitSize.h"
#include "masterdata/tables/MasterdataQMGrader.h"
#include "masterdata/tables/MasterdataQMGrowerMA.h"
#include "masterdata/tables/MasterdataQMHeader.h"
#include "masterdata/tables/MasterdataQMPackrun.h"
#include "masterdata/tables/MasterdataQMPackType.h"
#include "masterdata/tables/MasterdataQMQCPin.h"
#include "masterdata/tables/MasterdataQMRuleSet.h"
#include "masterdata/tables/MasterdataQMSampleType.h"

#include <QCoroTask>

/// What the device keeps for fruit quality sampling. Rows come in the order in which they were stored, unless another
/// is named. A sample and its counts are stored, marked and deleted together or not at all.
namespace BOBZSampling
{
/// Sample types and packruns are offered only where the coolstore system provides them.
QCoro::Task<QList<MasterdataQMSampleType>> GetSampleTypesAsync();
QCoro::Task<QList<MasterdataQMPackrun>> GetPackrunsAsync();
QCoro::Task<QList<MasterdataQMRuleSet>> GetRuleSetsAsync();
QCoro::Task<QList<MasterdataQMDefect>> GetDefectsAsync();
QCoro::Task<QList<MasterdataQMGrader>> GetGradersAsync();
QCoro::Task<QList<MasterdataQMFruitClass>> GetFruitClassesAsync();
QCoro::Task<QList<MasterdataQMFruitSize>> GetFruitSizesAsync();
QCoro::Task<QList<MasterdataQMPackType>> GetPackTypesAsync();
/// Of all providers, by grower and then by maturity area.
QCoro::Task<QList<MasterdataQMGrowerMA>> GetGrowerMAsAsync();
QCoro::Task<std::optional<MasterdataQMGrowerMA>> GetGrowerMA(const QString &growerCode, const QString &maCode);
QCoro::Task<std::optional<MasterdataQMHeader>> GetHeaderAsync();
QCoro::Task<std::optional<MasterdataQMQCPin>> GetQCPin(const QString &pinNo);

QCoro::Task<QList<QMSampleTransaction>> GetQMSampleTransactionAsync();
/// All that are pending, or only the one of this local id.
QCoro::Task<QList<QMSampleTransaction>> GetQMSampleUnSubmittedTransaction(std::optional<int> qmSampleId = {});
QCoro::Task<QList<QMSampleItemTransaction>> GetQMSampleItemTransaction(int qmSampleId);

struct DefectCount {
    int defectId = 0;
    int quantity = 0;
};
/// Answers the sample's local id.
QCoro::Task<int> SaveQMSampling(const QMSampleTransaction &sample, const QList<DefectCount> &counts);
/// Does nothing for a sample that the device doesn't have.
QCoro::Task<> MarkAsSent(const QUuid &sampleId, const QString &result);
/// Answers how many samples that were: one or none.
QCoro::Task<int> DeleteSample(int qmSampleId);
}
