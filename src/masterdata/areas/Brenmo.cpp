/*
 * Downloads the coolstores, facilities, produce, rooms and rows of the partner's store and turns
 * their texts into typed columns. The lambdas given to the fillings set the fields whose name or
 * type differs, and numberFrom and flagFrom do the conversion. Both throw on a text they cannot
 * read, so a malformed value ends the filling instead of being stored as 0 or false.
 */
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataBrenmoCoolstore.h"
#include "masterdata/tables/MasterdataBrenmoFacility.h"
#include "masterdata/tables/MasterdataBrenmoProduce.h"
#include "masterdata/tables/MasterdataBrenmoRoom.h"
#include "masterdata/tables/MasterdataBrenmoRow.h"
#include "server/clients/MasterdataClient.h"

using BrenmoAnswer = wire::MasterdataBrenmoModel;

namespace
{
// The partner's store writes numbers and flags as texts.

int numberFrom(const QString &text)
{
    bool isNumber = false;
    // Spaces around the number are allowed: " 12 " gives 12. An empty text, "1.5" or a number too
    // large for int leaves isNumber false; toInt then returns 0, which must not pass for a real
    // value.
    const int number = text.trimmed().toInt(&isNumber);
    if (!isNumber)
        throw Exception(QString("\"%1\" stands where a number must.").arg(text));
    return number;
}

bool flagFrom(const QString &text)
{
    const QString flag = text.trimmed().toLower();
    // Capitals do not matter, so "True" passes, but "1", "yes" and an empty text are refused
    // rather than read as false.
    if (flag != "true" && flag != "false")
        throw Exception(QString("\"%1\" stands where true or false must.").arg(text));
    return flag == "true";
}

const auto copyId = [](auto &row, const auto &item) { row.Id = numberFrom(item.Id); };

const Area<BrenmoAnswer> brenmo({.type = Masterdata::Brenmo},
    {
        into<MasterdataBrenmoCoolstore>(&BrenmoAnswer::Coolstores,
            [](auto &row, const auto &coolstore) {
                row.MaterialGroupID = numberFrom(coolstore.MaterialGroupID);
                row.CoolstoreIntegrationID = numberFrom(coolstore.CoolstoreIntegrationID);
            }),
        into<MasterdataBrenmoFacility>(&BrenmoAnswer::Facilities,
            [](auto &row, const auto &facility) {
                row.Id = numberFrom(facility.Id);
                row.Code = facility.BrenmoFacilityCode;
                row.Description = facility.BrenmoFacilityDescription;
            }),
        into<MasterdataBrenmoProduce>(&BrenmoAnswer::Produces, copyId),
        into<MasterdataBrenmoRoom>(&BrenmoAnswer::Rooms, copyId),
        into<MasterdataBrenmoRow>(&BrenmoAnswer::Rows,
            [](auto &row, const auto &from) {
                row.Id = numberFrom(from.Id);
                row.LocationRoomID = numberFrom(from.LocationRoomID);
                // Unlike UsePositions, this flag comes as a number: "1" gives true, and another
                // number such as "0" or "2" gives false.
                row.UseLevels = numberFrom(from.UseLevels) == 1;
                row.UsePositions = flagFrom(from.UsePositions);
                row.MaxPositions = numberFrom(from.MaxPositions);
            }),
    });
}

QCoro::Task<> Masterdata::GetBrenmoMasterdata()
{
    return brenmo.download(&MasterdataClient::GetMasterdataBrenmoAsync);
}
