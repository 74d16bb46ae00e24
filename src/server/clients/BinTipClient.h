/*
 * Lists packruns and their bins, and puts bins onto a packrun or takes them off again. The listing
 * calls go through askByPost. The four that change something go through post, by way of onto() or
 * off(), which fill the query parameters that tipping and scanning have in common. The public
 * method then adds what is its own and puts appUserName in the body. The finished ApiRequest
 * becomes the task on return, typed by the method's signature.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BinTipRecords.h"
#include "server/records/CommonRecords.h"

/// Bins are tipped onto a packrun, or only scanned where another system tips them. An accepted tip or scan brings all
/// the packrun's bins as its Data.
struct BinTipClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;
    using Number = std::optional<int>;

    QCoro::Task<wire::BinTipGetPackrunsResponseModel> GetPackrunBatchesAsync(Number graderID, int productionFacilityID)
    {
        // The facility is the whole body, a bare number without a name, while the grader goes into
        // the query.
        return askByPost("/api/v4/BinTip/GetPackrunBatches").query("graderID", graderID).body(productionFacilityID);
    }
    QCoro::Task<wire::BinTipGetTippedBinsResponseModel> GetBinsTippedForPackrunAsync(
        Number scheduleItemID, int packrunID)
    {
        // Here the packrun is the bare body; the calls that tip or scan send it as a query
        // parameter.
        return askByPost("/api/v4/BinTip/GetBinsTippedForPackrun")
            .query("scheduleItemID", scheduleItemID)
            .body(packrunID);
    }
    QCoro::Task<wire::BinTipGetTippedBinsResponseModel> GetBinsScannedForPackrunAsync(
        Number scheduleItemID, int packrunID)
    {
        return askByPost("/api/v4/BinTip/GetBinsScannedForPackrun")
            .query("scheduleItemID", scheduleItemID)
            .body(packrunID);
    }

    QCoro::Task<wire::WsResponseModel> ScanBinAsync(QString binNumber, Number graderID, Number packrunID,
        Number packScheduleID, Number batchID, Number siteID, QString appUserName)
    {
        return onto("/api/v4/BinTip/ScanBin", binNumber, graderID, packrunID, packScheduleID, batchID, siteID)
            .body("appUserName", appUserName);
    }
    QCoro::Task<wire::WsResponseModel> TipBinAsync(QString binNumber, Number graderID, Number packrunID,
        Number packScheduleID, Number batchID, Number siteID, std::optional<bool> nonMatchingLot,
        std::optional<bool> skipMatchingLot, Number grossWeight, Number tareWeight, Number fruitWeight,
        QString appUserName)
    {
        // Only a tip carries the lot flags and weights. Number holds an int, so a weight of 412.5
        // passed as a double would arrive as 412.
        return onto("/api/v4/BinTip/TipBin", binNumber, graderID, packrunID, packScheduleID, batchID, siteID)
            .query("nonMatchingLot", nonMatchingLot)
            .query("skipMatchingLot", skipMatchingLot)
            .query("grossWeight", grossWeight)
            .query("tareWeight", tareWeight)
            .query("fruitWeight", fruitWeight)
            .body("appUserName", appUserName);
    }

    QCoro::Task<wire::WsResponseModel> UnTipBinAsync(
        QString binNumber, Number packrunID, Number packScheduleID, QString appUserName)
    {
        return off("/api/v4/BinTip/UnTipBin", binNumber, packrunID, packScheduleID).body("appUserName", appUserName);
    }
    QCoro::Task<wire::WsResponseModel> UnScanBinAsync(
        QString binNumber, Number packrunID, Number packScheduleID, QString appUserName)
    {
        return off("/api/v4/BinTip/UnScanBin", binNumber, packrunID, packScheduleID).body("appUserName", appUserName);
    }

private:
    // Five ids of one type stand side by side, so the compiler can't notice two that are swapped.
    // Keep the order the same here and in both callers.
    ApiRequest onto(const char *path, const QString &binNumber, Number graderID, Number packrunID,
        Number packScheduleID, Number batchID, Number siteID) const
    {
        return post(path)
            .query("binNumber", binNumber)
            .query("graderID", graderID)
            .query("packrunID", packrunID)
            .query("packScheduleID", packScheduleID)
            .query("batchID", batchID)
            .query("siteID", siteID);
    }
    // Taking a bin off needs no grader, batch or site, unlike onto().
    ApiRequest off(const char *path, const QString &binNumber, Number packrunID, Number packScheduleID) const
    {
        return post(path)
            .query("binNumber", binNumber)
            .query("packrunID", packrunID)
            .query("packScheduleID", packScheduleID);
    }
};
