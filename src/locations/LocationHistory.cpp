/*
 * Fetches where items have been put and opens a popup with the list, either for this device's own
 * moves or for those of one pallet. Both ways turn the fetched records into LocationModel lines
 * through a placeOf overload and end in show(), which fills the list before it opens the popup.
 * The device's moves keep the order in which they were fetched, while a pallet's moves are sorted
 * here. As the fetching is awaited before show(), an exception leaves the properties as they were.
 */
#include "locations/LocationHistory.h"

#include "core/errors/CustomException.h"
#include "locations/BOLocationTransaction.h"
#include "server/Ask.h"
#include "server/clients/RoomMapClient.h"
#include "server/TimeLimit.h"

#include <QSet>

namespace
{
constexpr std::chrono::seconds AnswerLimit{20};

LocationModel placeOf(const LocationTransactionHistory &move)
{
    LocationModel place;
    place.ItemNumber = move.ItemNumber;
    place.LocationRoom = move.Room;
    place.LocationRow = move.Row;
    place.LocationColumn = QString::number(move.Column);
    place.LocationHeight = move.Height;
    place.LocationTime = move.LocationDateTime;
    place.LocationTimeAsString = move.LocationDateTime.format("G");
    place.Username = move.AppUser;
    return place;
}

LocationModel placeOf(const wire::PalletLocationTransaction &move, LocationHistory::Form form)
{
    const QString &room = move.LocationRoomCode;
    const QString &row = move.LocationRowCode;
    const bool isTidied = form == LocationHistory::Tidied;
    // Cuts the room off a row code that repeats it: room "C1" with row "C1B" leaves "B". Row "C1"
    // in room "C1" becomes empty in the plain form but stays "C1" in the tidied one. A blank room
    // doesn't count as a prefix.
    const bool rowNamesRoom = !room.trimmed().isEmpty() && row.startsWith(room) && !(isTidied && row == room);
    LocationModel place;
    place.LocationRoom = room;
    place.LocationRow = rowNamesRoom ? row.mid(room.size()) : row;
    place.LocationColumn = move.LocationColumn;
    place.LocationHeight = move.LocationHeight;
    place.LocationTime = move.LocationTime;
    place.LocationTimeAsString = move.LocationTimeAsString;
    place.Username = move.Username;
    if (isTidied)
        place.SiteCode = move.CoolstoreCode;
    return place;
}

QList<LocationModel> withoutRepeats(const QList<LocationModel> &places)
{
    QList<LocationModel> kept;
    QSet<std::pair<QString, QString>> seen;
    for (const LocationModel &place : places) {
        // Two moves are repeats when they read the same on screen, so the formatted time is
        // compared and not the exact one.
        const std::pair line(place.LocationAsString(), place.LocationTimeAsString);
        if (!seen.contains(line))
            kept << place;
        seen << line;
    }
    return kept;
}

QCoro::Task<QList<wire::PalletLocationTransaction>> lastMovesOf(LocationHistory::Pallet pallet)
{
    wire::GetPalletsLastLocationTransactionsRequest request;
    request.CoolstoreIntegrationId = pallet.coolstoreIntegrationId;
    request.ProduceCode = pallet.produceCode;
    request.LstPallets = {pallet.number};
    request.TransactionAmount = Settings::MaxLocationHistory();
    const TimeLimit limit(AnswerLimit);
    // An answer that carries an error text counts as refused although the call itself came
    // through, and ends in the exception below.
    const auto answer = co_await ask(RoomMapClient(limit.token()).GetPalletsLastLocationTransactionsAsync(request),
        {.tells = Asking::Nothing},
        [](const auto &answer) { return Judge::refusedUnless(answer.ErrorMessage.trimmed().isEmpty(), answer); });
    if (!answer)
        throw CustomException(answer.message, "Error getting Location Trans.");
    co_return QList<wire::PalletLocationTransaction>(answer->PalletLocations);
}
}

QCoro::Task<> LocationHistory::showDevice(QString title)
{
    QList<LocationModel> places;
    for (const auto &move : co_await BOLocationTransaction::GetLocationTransactionHistoryAsync())
        places << placeOf(move);
    show(places, title, false);
}

QCoro::Task<> LocationHistory::showPallet(Pallet pallet, QString title, Form form)
{
    QList<LocationModel> places;
    for (const auto &move : co_await lastMovesOf(pallet))
        places << placeOf(move, form);
    // Has to come before withoutRepeats, which keeps the first of equal lines. Being stable, it
    // leaves moves of the same time in the server's order.
    std::ranges::stable_sort(places, std::greater(), &LocationModel::LocationTime);
    show(form == Tidied ? withoutRepeats(places) : places, title, true);
}

void LocationHistory::show(const QList<LocationModel> &places, const QString &title, bool isOfOneItem)
{
    m_PalletLocationHistory.replaceRange(places);
    setIsItemNumberHiddenInLocationPopup(isOfOneItem);
    setShowPalletLocationTitle(title);
    setIsOpen(true);
}
