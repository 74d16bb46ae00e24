/*
 * Carries the bin counts of a row to the server and back, with the same BinAuditSummaryData in the
 * request and in the answer.
 */
#pragma once

#include "core/records/Record.h"

// Bins counted in a room.
namespace wire
{
struct BinAuditSummaryData {
    RECORD(BinAuditSummaryData)
    FIELD(int, Yard)
    FIELD(int, Tally)
    FIELD(int, Actual)
    FIELD(QString, Row)
    FIELD(DateTime, PickDate)
    FIELD(QString, Temp)
};

// Room, row and site stand once for the whole list, though each count has its own Row too.
struct BinAuditSendRequest {
    PLAIN_RECORD(BinAuditSendRequest)
    FIELD(QString, RoomCode)
    FIELD(QString, RowCode)
    FIELD(QString, SiteCode)
    FIELD(int, AppUserId)
    LIST_FIELD(wire::BinAuditSummaryData, BinAudits)
};

struct BinAuditSummaryResponse {
    PLAIN_RECORD(BinAuditSummaryResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::BinAuditSummaryData, BinAudits)
};
}
