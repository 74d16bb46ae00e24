#include "features/temperatures/BOPalletTemperature.h"

namespace
{
Rows<PalletTemp_Header> headerOf(int headerId)
{
    return Rows<PalletTemp_Header>().where(&PalletTemp_Header::Id, headerId);
}

template <class Row> Rows<Row> ofBatch(int headerId)
{
    return Rows<Row>().where(&Row::HeaderId, headerId);
}

template <class Row> void addToBatch(QList<Row> rows, int headerId)
{
    for (Row &row : rows)
        row.HeaderId = headerId;
    Database::insertAll(rows);
}
}

QCoro::Task<> BOPalletTemperature::AddBatch(WholeTemperatureBatch batch)
{
    return DatabaseAsync::write([batch] {
        PalletTemp_Header header = batch.header;
        header.PalletCount = int(batch.pallets.size());
        Transaction transaction;
        Database::insert(header);
        addToBatch(batch.air, header.Id);
        addToBatch(batch.pallets, header.Id);
        transaction.commit();
    });
}

QCoro::Task<std::optional<WholeTemperatureBatch>> BOPalletTemperature::GetBatch(int headerId)
{
    // On the writer's thread nothing can change between the three questions.
    return DatabaseAsync::write([=]() -> std::optional<WholeTemperatureBatch> {
        const auto header = headerOf(headerId).first();
        if (!header)
            return std::nullopt;
        return WholeTemperatureBatch{
            *header, ofBatch<PalletTemp_AirTemp>(headerId).list(), ofBatch<PalletTemp_Pallets>(headerId).list()};
    });
}

QCoro::Task<int> BOPalletTemperature::DeleteBatchPallet(int headerId, QString palletNumber)
{
    return DatabaseAsync::write([=] {
        const auto pallets = ofBatch<PalletTemp_Pallets>(headerId);
        Transaction transaction;
        const int deleted = pallets.where(&PalletTemp_Pallets::PalletNumber, palletNumber).remove();
        headerOf(headerId).set(&PalletTemp_Header::PalletCount, pallets.count());
        transaction.commit();
        return deleted;
    });
}

QCoro::Task<int> BOPalletTemperature::DeleteBatchHeader(int headerId)
{
    return DatabaseAsync::write([=] {
        Transaction transaction;
        ofBatch<PalletTemp_AirTemp>(headerId).remove();
        ofBatch<PalletTemp_Pallets>(headerId).remove();
        const int deleted = headerOf(headerId).remove();
        transaction.commit();
        return deleted;
    });
}
