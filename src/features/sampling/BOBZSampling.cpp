/*
 * Reads the master data for fruit quality sampling and stores, marks and deletes samples with
 * their defect counts in the local database. The read functions each build a query and hand back
 * its task. The writing functions run as one block under DatabaseAsync::write, with a transaction
 * that is committed as the last database step. A sample's counts hang on its local QMSampleId, so
 * the sample has to be inserted before them.
 */
#include "features/sampling/BOBZSampling.h"

#include "database/Rows.h"

namespace
{
template <class Row> QCoro::Task<QList<Row>> rowsOfCoolstoreSystem()
{
    QList<Row> rows = co_await Rows<Row>().listAsync();
    // The filter works on the loaded rows, not in the query. The provider's name need only contain
    // the text, but upper and lower case must match.
    rows.removeIf([](const Row &row) { return !row.SystemDataProviderName.contains("Virelo"); });
    co_return rows;
}

// Reading, marking and deleting counts all start from this query, so they agree on which rows
// belong to a sample.
Rows<QMSampleItemTransaction> countsOf(int qmSampleId)
{
    return Rows<QMSampleItemTransaction>().where(&QMSampleItemTransaction::QMSampleId, qmSampleId);
}
}

QCoro::Task<QList<MasterdataQMSampleType>> BOBZSampling::GetSampleTypesAsync()
{
    return rowsOfCoolstoreSystem<MasterdataQMSampleType>();
}

QCoro::Task<QList<MasterdataQMPackrun>> BOBZSampling::GetPackrunsAsync()
{
    return rowsOfCoolstoreSystem<MasterdataQMPackrun>();
}

QCoro::Task<QList<MasterdataQMRuleSet>> BOBZSampling::GetRuleSetsAsync()
{
    return Rows<MasterdataQMRuleSet>().listAsync();
}

QCoro::Task<QList<MasterdataQMDefect>> BOBZSampling::GetDefectsAsync()
{
    return Rows<MasterdataQMDefect>().listAsync();
}

QCoro::Task<QList<MasterdataQMGrader>> BOBZSampling::GetGradersAsync()
{
    return Rows<MasterdataQMGrader>().listAsync();
}

QCoro::Task<QList<MasterdataQMFruitClass>> BOBZSampling::GetFruitClassesAsync()
{
    return Rows<MasterdataQMFruitClass>().listAsync();
}

QCoro::Task<QList<MasterdataQMFruitSize>> BOBZSampling::GetFruitSizesAsync()
{
    return Rows<MasterdataQMFruitSize>().listAsync();
}

QCoro::Task<QList<MasterdataQMPackType>> BOBZSampling::GetPackTypesAsync()
{
    return Rows<MasterdataQMPackType>().listAsync();
}

QCoro::Task<QList<MasterdataQMGrowerMA>> BOBZSampling::GetGrowerMAsAsync()
{
    using Area = MasterdataQMGrowerMA;
    return Rows<Area>().orderBy(&Area::GrowerCode).orderBy(&Area::MaturityCode).listAsync();
}

QCoro::Task<std::optional<MasterdataQMGrowerMA>> BOBZSampling::GetGrowerMA(
    const QString &growerCode, const QString &maCode)
{
    using Area = MasterdataQMGrowerMA;
    return Rows<Area>().where(&Area::GrowerCode, growerCode).where(&Area::MaturityCode, maCode).firstAsync();
}

QCoro::Task<std::optional<MasterdataQMHeader>> BOBZSampling::GetHeaderAsync()
{
    return Rows<MasterdataQMHeader>().firstAsync();
}

QCoro::Task<std::optional<MasterdataQMQCPin>> BOBZSampling::GetQCPin(const QString &pinNo)
{
    // The pin is matched against the Barcode column.
    return Rows<MasterdataQMQCPin>().where(&MasterdataQMQCPin::Barcode, pinNo).firstAsync();
}

QCoro::Task<QList<QMSampleTransaction>> BOBZSampling::GetQMSampleTransactionAsync()
{
    return Rows<QMSampleTransaction>().listAsync();
}

QCoro::Task<QList<QMSampleTransaction>> BOBZSampling::GetQMSampleUnSubmittedTransaction(std::optional<int> qmSampleId)
{
    const auto pending = Rows<QMSampleTransaction>().where(&QMSampleTransaction::IsSent, false);
    // The id narrows the pending samples further, so the id of a sample already sent gives an
    // empty list.
    return (qmSampleId ? pending.where(&QMSampleTransaction::QMSampleId, *qmSampleId) : pending).listAsync();
}

QCoro::Task<QList<QMSampleItemTransaction>> BOBZSampling::GetQMSampleItemTransaction(int qmSampleId)
{
    return countsOf(qmSampleId).listAsync();
}

QCoro::Task<int> BOBZSampling::SaveQMSampling(const QMSampleTransaction &sample, const QList<DefectCount> &counts)
{
    // Both arguments are captured by copy, since the block may run after the caller's references
    // have ended.
    return DatabaseAsync::write([sample, counts] {
        Transaction transaction;
        // The insert needs an object it can change. Its QMSampleId is read afterwards for the
        // counts and for the answer.
        QMSampleTransaction stored = sample;
        Database::insert(stored);
        for (const DefectCount &count : counts) {
            // Each count carries both keys of its sample: the local id, by which countsOf finds
            // it, and the SampleId.
            QMSampleItemTransaction item{.QMSampleId = stored.QMSampleId,
                .DefectId = count.defectId,
                .DefectQty = count.quantity,
                .CreatedDate = DateTime::now(),
                .SampleId = stored.SampleId};
            Database::insert(item);
        }
        transaction.commit();
        return stored.QMSampleId;
    });
}

QCoro::Task<> BOBZSampling::MarkAsSent(const QUuid &sampleId, const QString &result)
{
    return DatabaseAsync::write([sampleId, result] {
        Transaction transaction;
        auto sample = Rows<QMSampleTransaction>().where(&QMSampleTransaction::SampleId, sampleId).first();
        // Leaving here skips the commit, and nothing has been written yet.
        if (!sample)
            return;
        // Both dates get the same instant, because the clock is read once.
        sample->SubmittedDate = sample->SentDate = DateTime::now();
        sample->Result = result;
        sample->IsSent = true;
        Database::update(*sample);
        // The caller knows the sample by its SampleId, but the counts are found by the local id of
        // the row just read. They are marked in the same transaction, so a sample can't be sent
        // with its counts still pending.
        countsOf(sample->QMSampleId).set(&QMSampleItemTransaction::IsSent, true);
        transaction.commit();
    });
}

QCoro::Task<int> BOBZSampling::DeleteSample(int qmSampleId)
{
    return DatabaseAsync::write([qmSampleId] {
        Transaction transaction;
        // Only the sample rows are counted: deleting a sample with three defect counts answers 1,
        // and an unknown id answers 0.
        const int deleted = Rows<QMSampleTransaction>().where(&QMSampleTransaction::QMSampleId, qmSampleId).remove();
        countsOf(qmSampleId).remove();
        transaction.commit();
        return deleted;
    });
}
