#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/RadidarRecords.h"

/// Sleeves of radidar wood, the bins that hold them, and their labels.
struct RadidarClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::PrintResponse> PrintRadidarBinLabelAsync(QString binNumber)
    {
        return post("/api/v4/Radidar/PrintRadidarBinLabel").query("binNumber", binNumber);
    }
    /// For a sleeve: the bin that holds it, listing that sleeve alone.
    QCoro::Task<wire::GetBinDetailResponse> BinOrSleeveDetailAsync(QString itemNo)
    {
        return get("/api/v4/Radidar/BinOrSleeveDetail").query("itemNo", itemNo);
    }
    QCoro::Task<wire::CreateNewBinResponse> CreateBinAsync() { return post("/api/v4/Radidar/CreateBin"); }
    QCoro::Task<wire::GetBinDetailResponse> AddSleeveToBinAsync(QString sleeveNumber, QString binNumber)
    {
        return post("/api/v4/Radidar/AddSleeveToBin").query("sleeveNumber", sleeveNumber).query("binNumber", binNumber);
    }
    QCoro::Task<wire::GetBinDetailResponse> RemoveSleeveFromBinAsync(QString sleeveNumber, QString binNumber)
    {
        return post("/api/v4/Radidar/RemoveSleeveFromBin")
            .query("sleeveNumber", sleeveNumber)
            .query("binNumber", binNumber);
    }
    QCoro::Task<wire::GetOrchardResponse> GetAllOrchardsAsync() { return get("/api/v4/Radidar/GetAllOrchards"); }
    QCoro::Task<wire::GetMaterialMasterdataResponse> GetMaterialsAsync() { return get("/api/v4/Radidar/GetMaterials"); }
    /// The answer names the sleeves that could not be booked; all others were.
    QCoro::Task<wire::SaveDispatchResponse> SaveDispatchAsync(wire::SaveDispatchRequest request)
    {
        return post("/api/v4/Radidar/SaveDispatch").body(request);
    }
    QCoro::Task<wire::GetBinDetailResponse> MoveSleeveAsync(QString sleeveNumber, QString binNumber)
    {
        return post("/api/v4/Radidar/MoveSleeve").query("sleeveNumber", sleeveNumber).query("binNumber", binNumber);
    }
    /// The answer's data holds the bins that could not be located; all others were.
    QCoro::Task<wire::WsResponseModel> LocateBinsAsync(QList<wire::RadidarBinLocation> binTransactions)
    {
        return post("/api/v4/Radidar/LocateBins").body(binTransactions);
    }
    QCoro::Task<wire::WsResponseModel> PrintSleeveLabelAsync(wire::RadidarSleeveLabel label)
    {
        return post("/api/v4/Radidar/PrintSleeveLabel").body(label);
    }
    QCoro::Task<wire::WsResponseModel> ReprintSleeveLabelsAsync(QStringList sleeves)
    {
        return post("/api/v4/Radidar/ReprintSleeveLabels").body(sleeves);
    }
};
