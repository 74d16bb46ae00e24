#pragma once

#include "database/Rows.h"
#include "database/tables/PalletTemp_AirTemp.h"
#include "database/tables/PalletTemp_Header.h"
#include "database/tables/PalletTemp_Pallets.h"

/// A batch with all that belongs to it.
struct WholeTemperatureBatch {
    PalletTemp_Header header;
    QList<PalletTemp_AirTemp> air;
    QList<PalletTemp_Pallets> pallets;
};

/// The temperature batches that wait on the device. Whatever changes one does so wholly or not at all, and a header's
/// PalletCount is always the number of its readings. Rows come in the order in which they were stored.
class BOPalletTemperature
{
public:
    /// Gives the rows their keys.
    static QCoro::Task<> AddBatch(WholeTemperatureBatch batch);

    static QCoro::Task<QList<PalletTemp_Header>> GetHeaderListAsync() { return Rows<PalletTemp_Header>().listAsync(); }
    /// Of all batches.
    static QCoro::Task<QList<PalletTemp_Pallets>> GetPalletListAsync()
    {
        return Rows<PalletTemp_Pallets>().listAsync();
    }
    static QCoro::Task<std::optional<WholeTemperatureBatch>> GetBatch(int headerId);

    /// Every reading of this pallet in this batch. Answers how many there were.
    static QCoro::Task<int> DeleteBatchPallet(int headerId, QString palletNumber);
    /// With its readings and air samples. Answers 1, or 0 when there is no such batch.
    static QCoro::Task<int> DeleteBatchHeader(int headerId);
};
