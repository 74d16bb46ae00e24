#pragma once

#include "database/tables/LocationTransaction.h"
#include "features/roommap/data/CSRoom.h"

#include <QCoroTask>

/// The rooms of a site and their rows, by code, capitals first.
namespace BORoomMap
{
/// Only those whose storage method is known.
QCoro::Task<QList<CSRoom>> GetCSRoomsAsync(QString site);
QCoro::Task<QList<CSRow>> GetCSRowsForRoom(CSRoom room);
/// Those of this device that the server hasn't answered, in the order in which they were made.
QCoro::Task<QList<LocationTransaction>> GetMovesUnderWay();
}
