/*
 * Receives, locates, looks up and sends out items held in the logistics partner's store. The
 * lookups go through askByPost and the calls that act go through post, so a new method should be
 * sorted by what it does, as both kinds are POSTs. Single values travel in the query, even where
 * there is no body at all; only lists of items make up a body.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BrenmoLogisticsRecords.h"
#include "server/records/CommonRecords.h"

/// The store of the logistics partner. Only the ErrorMessage of an answer tells whether it accepts.
struct BrenmoLogisticsClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// Receives the items on a docket.
    QCoro::Task<wire::WsResponseModel> SendBrenmoLocationToTarselAsync(
        QString docketNumber, std::optional<int> produceId, std::optional<int> facilityId, QList<wire::ReceiptItem> lst)
    {
        // The body is the bare list, so the docket and both ids have to go beside it in the query.
        return post("/api/v4/BrenmoLogistics/SendBrenmoLocationToTarsel")
            .query("docketNumber", docketNumber)
            .query("produceId", produceId)
            .query("facilityId", facilityId)
            .body(lst);
    }
    /// Transfers the items on a docket out.
    QCoro::Task<wire::WsResponseModel> LoadoutBrenmoItemAsync(QString docketNumber, QList<wire::TransferItem> lst)
    {
        return post("/api/v4/BrenmoLogistics/LoadoutBrenmoItem").query("docketNumber", docketNumber).body(lst);
    }
    QCoro::Task<wire::WsResponseModel> BrenmoItemEnquiryAsync(QString itemNumber)
    {
        return askByPost("/api/v4/BrenmoLogistics/BrenmoItemEnquiry").query("itemNumber", itemNumber);
    }
    QCoro::Task<wire::WsResponseModel> LocateBrenmoItemAsync(
        QString itemNumber, std::optional<int> roomId, std::optional<int> rowId, QString col)
    {
        // Room and row are numeric ids, but the column is text.
        return post("/api/v4/BrenmoLogistics/LocateBrenmoItem")
            .query("itemNumber", itemNumber)
            .query("roomId", roomId)
            .query("rowId", rowId)
            .query("col", col);
    }
    /// Of a return. Where this docket holds pallets already, the answer has them instead.
    QCoro::Task<wire::GetBrenmoNextFreeValidDocketReturnData> GetBrenmoNextFreeValidDocketNumberAsync(
        QString docketNumberWithPrefix)
    {
        // The prefix is part of the one string that is sent; nothing here adds it or cuts it off.
        return askByPost("/api/v4/BrenmoLogistics/GetBrenmoNextFreeValidDocketNumber")
            .query("docketNumberWithPrefix", docketNumberWithPrefix);
    }
    QCoro::Task<wire::WsResponseModel> SendBrenmoReturnToCoolstoreReceiptAsync(QString docketNumber,
        std::optional<int> produceId, QString coolstoreCode, QString truckNumber, QString docketDate,
        QList<wire::TransferItem> lst)
    {
        // The date is text and goes out as given, so its format is up to the caller.
        return post("/api/v4/BrenmoLogistics/SendBrenmoReturnToCoolstoreReceipt")
            .query("docketNumber", docketNumber)
            .query("produceId", produceId)
            .query("coolstoreCode", coolstoreCode)
            .query("truckNumber", truckNumber)
            .query("docketDate", docketDate)
            .body(lst);
    }
    QCoro::Task<wire::WsResponseModel> PrintReturnToCoolstoreReceiptAsync(QString docketNumber)
    {
        // Sends the docket number alone, without the items.
        return post("/api/v4/BrenmoLogistics/PrintReturnToCoolstoreReceipt").query("docketNumber", docketNumber);
    }
};
