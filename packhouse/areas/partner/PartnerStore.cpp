/*
 * Runs the logistics partner's books: which pallets it holds, where they stand and on which docket
 * they came or went back. An item becomes InStore through receive, and from there transfer makes
 * it Transferred and sendBack makes it Returned, while locate just changes its place. All handlers
 * share the one PartnerStore in the sample data, and items there are keyed by the number of a
 * pallet that must exist in the general data. Handlers that change something or print are a
 * Booking, those that merely answer are a Route. Ids in requests are turned into codes by withId
 * and placeOf before anything is stored.
 */
#include "packhouse/areas/partner/PartnerStore.h"

#include "packhouse/Route.h"

#include <QJsonArray>

using namespace practice;
using Item = PartnerStore::Item;

// Of the twenty pallets, 32000111 to 32000117 get an entry in the partner's books. The others
// count as NeverReceived and are there to be received.
static const Samples samples([](SampleData &data) {
    for (int number = 32000101; number <= 32000120; ++number)
        data.addPallet({.number = QString::number(number)}, {{"10021", 2}});
    // With an order on it, the enquiry for this pallet also has an order number and the picklist
    // type Export.
    data.pallet("32000111")->order = "100002";

    auto &store = data.own<PartnerStore>();
    // The values follow the order of the fields in Item: state, place, docket, facility, received.
    // The transfer docket stays empty.
    const auto add = [&](const char *number, Item::State state, const Place &place = {}) {
        store.items[number] = {state, place, "3200000100", "Partner's dock", inDays(-5)};
    };
    add("32000111", Item::InStore, {"BR1", "2", 4});
    add("32000112", Item::InStore, {"BR1", "1", 7});
    add("32000113", Item::InStore, {"BR2", "3", 1});
    // A room without a row, the same kind of place that placeOf gives for a row id below 1.
    add("32000114", Item::InStore, {"BR2", ""});
    add("32000115", Item::Transferred);
    add("32000116", Item::Returned);
    add("32000117", Item::Returned);
    const QString day = inDays(-1).toString(Qt::ISODate), scanned = day + "T15:20:00";
    // The docket lists exactly the two items marked Returned above. The two must agree, since
    // sendBack uses the list to find what to put in store again.
    store.returns[PartnerStore::FirstReturn]
        = {idOf(store.produces, "KIWI"), "HILL", "4217", day, {{"32000116", scanned}, {"32000117", scanned}}};
});

static Json accepted()
{
    return Json::object({{"result", true}, {"errorMessage", ""}});
}

// Ids are places in the list counted from 1, so id 1 is list[0]. With two rooms, 0 and 3 are both
// refused, and the range is tested before the element is touched.
template <class T> static const T &withId(const QList<T> &list, int id, const QString &kind)
{
    return need(id >= 1 && id <= list.size() ? &list[id - 1] : nullptr, QString("There is no %1 %2").arg(kind).arg(id));
}

static const Pallet &palletOf(SampleData &data, const QString &number)
{
    return need(data.pallet(number), "There is no pallet " + number);
}

// The pallet is looked up first, so an unknown number is refused before items[] could enter it.
// For a pallet the partner never had, items[] does add an entry, but as NeverReceived, which means
// the same as having none. Callers change the item through the returned reference.
static Item &itemInStore(SampleData &data, const QString &number)
{
    Item &item = data.own<PartnerStore>().items[palletOf(data, number).number];
    if (item.state != Item::InStore)
        refuse(QString("Item %1 is not in store").arg(number));
    return item;
}

static QString docketOf(const Request &request)
{
    if (request["docketNumber"].isEmpty())
        refuse("The docket has no number");
    return request["docketNumber"];
}

/// Ids below 1 name no row.
static Place placeOf(const PartnerStore &store, int roomId, int rowId, int column)
{
    const QString room = withId(store.rooms, roomId, "room").code;
    const auto row = rowId > 0 ? withId(store.rows, rowId, "row") : PartnerStore::Row{room, {}, 0};
    const Place place{room, row.code, column};
    // Row ids run across all rooms, so the row must also belong to the room asked for: room 1 with
    // row 3 is refused, as that row is in BR2. Column 0 means no position. Row 4 has 6 positions
    // and takes columns 0 to 6.
    if (row.room != room || column < 0 || column > row.positions)
        refuse("There is no place " + place.inWords());
    return place;
}

static const Booking receive(
    "POST", "/api/v4/BrenmoLogistics/SendBrenmoLocationToTarsel", [](const Request &request, SampleData &data) {
        auto &store = data.own<PartnerStore>();
        // The produce is checked but not kept: an Item has no field for it.
        withId(store.produces, request["produceId"].toInt(), "produce");
        const QString facility = withId(store.facilities, request["facilityId"].toInt(), "facility").description;
        const QJsonArray lines = request.json().toArray();
        for (const QJsonValue line : lines) {
            const QString number = palletOf(data, line["itemNumber"].toString()).number;
            // Items that were transferred or returned may come in again. A pallet named twice in
            // one request is refused at its second line, because the first has put it in store.
            if (store.items[number].state == Item::InStore)
                refuse(QString("Item %1 is in store already").arg(number));
            const Place place = placeOf(store, line["roomId"].toInt(), line["rowId"].toInt(), line["columnId"].toInt());
            // The whole entry is replaced, so the transfer docket of an earlier stay goes too.
            store.items[number] = {Item::InStore, place, docketOf(request), facility, inDays(0)};
        }
        return accepted();
    });

static const Booking transfer(
    "POST", "/api/v4/BrenmoLogistics/LoadoutBrenmoItem", [](const Request &request, SampleData &data) {
        const QJsonArray lines = request.json().toArray();
        for (const QJsonValue line : lines) {
            // Since itemInStore insists on InStore, an item can't be transferred twice without
            // being received in between.
            Item &item = itemInStore(data, line["itemNumber"].toString());
            item.state = Item::Transferred;
            item.transfer = docketOf(request);
            // The place is given up, while docket, facility and date of receipt stay for the
            // enquiry to show.
            item.place = {};
        }
        return accepted();
    });

static const Route enquiry(
    "POST", "/api/v4/BrenmoLogistics/BrenmoItemEnquiry", [](const Request &request, SampleData &data) {
        // As store is const, items[] returns a default NeverReceived item for an unknown key and
        // adds nothing to the map.
        const auto &store = data.own<PartnerStore>();
        const Pallet &pallet = palletOf(data, request["itemNumber"]);
        const Item item = store.items[pallet.number];
        const Place &place = item.place;
        // A place holds codes, not ids, and both rooms have a row 1, so room and row are compared
        // together. BR2 with row 3 gives nRowID 4 and szRowCode BR23; no match gives 0.
        const auto row = std::ranges::find_if(
            store.rows, [&](const PartnerStore::Row &row) { return row.room == place.room && row.code == place.row; });
        // instoreNum is the bare enum value, 0 for Transferred up to 3 for NeverReceived, so
        // reordering Item::State would change the answer.
        const Json known = Json::object({{"nRoomID", idOf(store.rooms, place.room)},
            {"nRowID", row == store.rows.end() ? 0 : row - store.rows.begin() + 1},
            {"szPosition", place.column ? QString::number(place.column) : ""}, {"szRoomCode", place.room},
            {"szRowCode", place.row.isEmpty() ? "" : place.room + place.row}, {"instoreNum", int(item.state)},
            {"szFacility", item.facility}, {"szDocket", item.docket},
            {"szDocketReceiptDate", item.received.toString(Qt::ISODate)}, {"szOrderNumber", pallet.order},
            {"szPicklistType", pallet.order.isEmpty() ? "" : "Export"}});
        return accepted() + Json::object({{"data", known}});
    });

static const Booking locate(
    "POST", "/api/v4/BrenmoLogistics/LocateBrenmoItem", [](const Request &request, SampleData &data) {
        // The right side of an assignment is evaluated first, so a bad place is refused before the
        // item is looked at. The old place stays unless both are accepted.
        itemInStore(data, request["itemNumber"]).place = placeOf(
            data.own<PartnerStore>(), request["roomId"].toInt(), request["rowId"].toInt(), request["col"].toInt());
        return accepted();
    });

/// A number below the first docket's asks for one that is free.
static const Route nextDocket(
    "POST", "/api/v4/BrenmoLogistics/GetBrenmoNextFreeValidDocketNumber", [](const Request &request, SampleData &data) {
        const auto &returns = data.own<PartnerStore>().returns;
        // Text that isn't a number reads as 0 and so also asks for a free docket.
        int number = request["docketNumberWithPrefix"].toInt();
        if (number > 99999)
            refuse("A docket number has five digits");
        // With 32001 taken by the samples, the search ends at 32002. The number is not reserved:
        // until sendBack enters that docket, the next call finds the same one.
        if (number < PartnerStore::FirstReturn)
            for (number = PartnerStore::FirstReturn; returns.contains(number);)
                ++number;
        // A docket that isn't in the map comes out as an empty Return with no pallets, and returns
        // is const, so asking doesn't create it.
        const PartnerStore::Return docket = returns[number];
        const auto line = [](const auto &pallet) {
            return Json::object({{"itemNumber", pallet.first}, {"dateTimeScanned", pallet.second}});
        };
        return accepted()
            + Json::object({{"docketNumber", "5DRY" + QString::number(number)}, {"produceId", docket.produceId},
                {"coolstoreCode", docket.coolstore}, {"truckNumber", docket.truck}, {"docketDate", docket.date},
                {"pallets", Json::array(docket.pallets, line)}});
    });

/// The list takes the place of what the docket held: a pallet that it no longer names is in store again.
static const Booking sendBack(
    "POST", "/api/v4/BrenmoLogistics/SendBrenmoReturnToCoolstoreReceipt", [](const Request &request, SampleData &data) {
        auto &store = data.own<PartnerStore>();
        const int produceId = request["produceId"].toInt();
        withId(store.produces, produceId, "produce");
        const Site &site
            = need(findIn(data.sites, &Site::code, request["coolstoreCode"]), "There is no such coolstore");
        // A new number creates its docket here, a known one is opened to be replaced.
        PartnerStore::Return &docket = store.returns[docketOf(request).toInt()];
        // The old pallets go back in store before the new list is read, because itemInStore would
        // refuse one that is still Returned. If 32001 is sent again with just 32000116, 32000117
        // ends up InStore without a place. An item that has been transferred since then keeps its
        // state.
        for (const auto &[number, scanned] : std::as_const(docket.pallets))
            if (store.items[number].state == Item::Returned)
                store.items[number].state = Item::InStore;

        docket = {produceId, site.code, request["truckNumber"], request["docketDate"], {}};
        const QJsonArray lines = request.json().toArray();
        for (const QJsonValue line : lines) {
            // A pallet listed twice is refused the second time, being Returned by then.
            Item &item = itemInStore(data, line["itemNumber"].toString());
            item.state = Item::Returned;
            item.place = {};
            docket.pallets.emplaceBack(line["itemNumber"].toString(), line["dateTimeScanned"].toString());
        }
        return accepted();
    });

static const Booking printReturn(
    "POST", "/api/v4/BrenmoLogistics/PrintReturnToCoolstoreReceipt", [](const Request &request, SampleData &data) {
        // Tested with contains, as operator[] would create the docket it was asked about.
        if (!data.own<PartnerStore>().returns.contains(docketOf(request).toInt()))
            refuse("There is no docket " + request["docketNumber"]);
        data.prints << Print{"return receipt", request["docketNumber"]};
        return accepted();
    });
