/*
 * Keeps custom envelopes from their opening through edits to the commit, and serves the lists that
 * clients choose from. An envelope is stored in two halves: its own data in CustomEnvelopeBook and
 * its bins in a Load with the same number, so the number must lead to both. Header, edit and
 * commit go through openCustomEnvelope and therefore work only until the envelope is committed.
 * The bins follow along: they are preloaded while on an open envelope, not loaded once taken off,
 * and gone after the commit.
 */
#include "packhouse/areas/containers/CustomEnvelopes.h"

#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

// Creates both halves of an envelope. The bins must already exist as pallets, since they are
// looked up without a check.
CustomEnvelope &practice::addCustomEnvelope(SampleData &data, CustomEnvelope envelope, const QStringList &bins)
{
    envelope.id = data.newId();
    data.loads.push_back({.number = envelope.number, .pallets = bins});
    for (const QString &number : bins)
        data.pallet(number)->loading = Pallet::Preloaded;
    // The envelope is moved away last because its number is still needed for the load.
    return data.own<CustomEnvelopeBook>().envelopes.emplace_back(std::move(envelope));
}

// docs/trying-it.md tells what each is for.
static const Samples customEnvelopeSamples([](SampleData &data) {
    // Bins 1 to 6 stay free for trying things out, while 11 and 12 go onto envelope 280012.
    for (const int serial : {1, 2, 3, 4, 5, 6, 11, 12})
        data.addPallet({'M' + QString::number(280000000 + serial)}, {{"10011", 4}, {"10021", 3}});
    addCustomEnvelope(data, {"280011", "Coastal Juice"});
    // This one has its header filled in as if it had been edited before; the other two start with
    // an empty header.
    addCustomEnvelope(data,
        {"280012", "Market Lane Fruit",
            {{"truckingCompanyId", 2}, {"truckNumber", "42280"}, {"loadoutTemperature", 1.5}}},
        {"M280000011", "M280000012"});
    addCustomEnvelope(data, {.number = "280013", .customer = "Orchard Cider", .materialGroup = 2});
});

// The ids that clients send are numbered from the order of this list, so a new group belongs at
// the end. Envelopes store such an id, not the code.
static const QStringList customGroups{"ZOVEVA", "ORCHARD", "Non-Zoveva", "N/A"};

static Json customGroupList()
{
    return numbered(customGroups, [](int id, const QString &code) {
        return Json::object({{"id", id}, {"materialGroupCode", code}, {"requireChecklist", id == 1}});
    });
}

static Json customCoolstoreList(const SampleData &data)
{
    // A site that is not external gets an empty value here and not false. RIVR is offered only the
    // first two groups.
    return numbered(data.sites, [](int id, const Site &site) {
        return Json::object({{"coolstoreId", id}, {"coolstoreCode", site.code}, {"coolstoreDescription", site.name},
            {"isExternal", site.isExternal ? Json(true) : Json()}, {"supplierCode", site.supplier},
            {"materialGroupCodes", site.code == "RIVR" ? customGroups.first(2) : customGroups}});
    });
}

// The position in the list makes the id here too, and the headers of envelopes refer to it.
static Json customCarrierList()
{
    static const QList<Coded> carriers{{"VALE", "Vale Haulage"}, {"KIRK", "Kirk & Daughters"}};
    return numbered(carriers, [](int id, const Coded &company) {
        return Json::object({{"truckingCompanyId", id}, {"truckingCompanyCode", company.code},
            {"truckingCompanyDescription", company.description}, {"brenmoCompanyCode", "B" + QString::number(id)}});
    });
}

// Gives in one answer the same three lists that the routes below give one by one, built by the
// same functions so that they agree.
static const Route customMasterdata(
    "GET", "/api/v4/MasterdataCustomEnvelope", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {{"materialGroups", customGroupList()}, {"coolstores", customCoolstoreList(data)},
                {"truckingCompanies", customCarrierList()}});
    });

static Json customSuccess()
{
    return Json::object({{"result", true}, {"errorMessage", ""}});
}

static const Route customCoolstores(
    "GET", "/api/v4/CustomEnvelope/getCoolstores", [](const Request &, SampleData &data) {
        return customSuccess() + Json::object({{"coolstores", customCoolstoreList(data)}});
    });
static const Route customMaterialGroups(
    "GET", "/api/v4/CustomEnvelope/getMaterialGroups", [](const Request &, SampleData &) {
        return customSuccess() + Json::object({{"materialGroups", customGroupList()}});
    });
static const Route customCarriers(
    "GET", "/api/v4/CustomEnvelope/getTruckingCompanies", [](const Request &, SampleData &) {
        return customSuccess() + Json::object({{"truckingCompanies", customCarrierList()}});
    });

static Reply uncommittedEnvelopes(const Request &request, SampleData &data)
{
    // An envelope must be open and match both the group and the coolstore. The count of its bins
    // comes from the load, as the envelope itself does not hold them.
    QList<Json> open;
    for (const CustomEnvelope &envelope : data.own<CustomEnvelopeBook>().envelopes)
        if (!envelope.isCommitted && envelope.materialGroup == request["materialGroupId"].toInt()
            && idOf(data.sites, envelope.site) == request["coolstoreId"].toInt())
            open << Json::object({{"envelopeId", envelope.id}, {"materialGroupId", envelope.materialGroup},
                {"envelopeNumber", envelope.number},
                {"allocatedPalletCount", data.load(envelope.number)->pallets.size()}});
    return customSuccess() + Json::object({{"envelopes", Json::array(open)}});
}
static const Route customUncommitted("GET", "/api/v4/CustomEnvelope/getUncommitted", uncommittedEnvelopes);

// Returns the stored envelope itself, so edits and commits through the reference last. An unknown
// id and a committed envelope are both refused.
static CustomEnvelope &openCustomEnvelope(int id, SampleData &data)
{
    CustomEnvelope &envelope = need(
        findIn(data.own<CustomEnvelopeBook>().envelopes, &CustomEnvelope::id, id), "The envelope does not exist");
    if (envelope.isCommitted)
        refuse("Envelope " + envelope.number + " is committed");
    return envelope;
}

static Reply customEnvelopeHeader(const Request &request, SampleData &data)
{
    const CustomEnvelope &envelope = openCustomEnvelope(request["envelopeId"].toInt(), data);
    // The header is kept as the client sent it, so a value may be missing or be of another type. A
    // number such as 1.5 is passed on as a number, and anything else becomes an empty value and
    // not 0.
    const auto numberOrNone = [&](const QString &key) {
        const QJsonValue number = envelope.header[key];
        return number.isDouble() ? Json::raw(QByteArray::number(number.toDouble())) : Json();
    };
    const Json bins = Json::array(data.load(envelope.number)->pallets, [&](const QString &number) {
        return Json::object({{"palletId", data.pallet(number)->id}, {"palletNumber", number}});
    });
    // Site, customer and group come from the envelope, the truck and loadout values from the last
    // edit, and the reference from the number: 280012 gives PO-0012. The shipment, the ports and
    // the customer id are the same for every envelope.
    const Json header = Json::object({
        {"coolstoreId", idOf(data.sites, envelope.site)},
        {"envelopeId", envelope.id},
        {"envelopeNumber", envelope.number},
        {"reference", "PO-" + envelope.number.right(4)},
        {"customerId", 21},
        {"customerName", envelope.customer},
        {"materialGroupId", envelope.materialGroup},
        {"shipmentId", 31},
        {"shipmentCode", "S2801"},
        {"shipmentDescription", "Coastal ferry"},
        {"loadPortId", 41},
        {"loadPortDescription", "Harbour"},
        {"destinationPortId", 42},
        {"destinationPortDescription", "South Quay"},
        {"truckingCompanyId", numberOrNone("truckingCompanyId")},
        {"truckNumber", envelope.header["truckNumber"].toString()},
        {"loadoutDate", envelope.header["loadoutDate"].toString()},
        {"loadoutTemperature", numberOrNone("loadoutTemperature")},
        {"palletData", bins},
    });
    return customSuccess() + Json::object({{"header", header}});
}
static const Route customHeader("GET", "/api/v4/CustomEnvelope/getHeader", customEnvelopeHeader);

/// Its list replaces the envelope's.
static Reply editCustomEnvelope(const Request &request, SampleData &data)
{
    const QJsonValue asked = request.json();
    CustomEnvelope &envelope = openCustomEnvelope(asked["envelopeId"].toInt(), data);
    Load &load = *data.load(envelope.number);
    // The old bins are let go before the new list is loaded, so a bin that stands in both reaches
    // putOnLoad as not loaded, just like a new one. The exchange empties the load while the loop
    // runs over the former list. When 280012 is edited to hold M280000012 and M280000001, both its
    // bins are released first and then these two are loaded.
    for (const QString &number : std::exchange(load.pallets, {}))
        data.pallet(number)->loading = Pallet::NotLoaded;
    for (const QString &number : asked["palletNumbers"].toVariant().toStringList())
        putOnLoad(data, load, number, envelope.site).loading = Pallet::Preloaded;
    // The whole request replaces the header, so a value the client leaves out is gone afterwards
    // and does not keep its former content.
    envelope.header = asked.toObject();
    return customSuccess();
}
static const Booking customEdit("POST", "/api/v4/CustomEnvelope/edit", editCustomEnvelope);

// An envelope needs at least one bin to be committed. Its bins stay listed in the load but are
// marked as gone, and from then on openCustomEnvelope refuses the envelope, so a second commit
// fails.
static Reply commitCustomEnvelope(const Request &request, SampleData &data)
{
    CustomEnvelope &envelope = openCustomEnvelope(request.json()["envelopeId"].toInt(), data);
    const QStringList &bins = data.load(envelope.number)->pallets;
    if (bins.isEmpty())
        refuse("Envelope " + envelope.number + " is empty");
    for (const QString &number : bins)
        data.pallet(number)->loading = Pallet::Gone;
    envelope.isCommitted = true;
    return customSuccess();
}
static const Booking customCommit("POST", "/api/v4/CustomEnvelope/commit", commitCustomEnvelope);
