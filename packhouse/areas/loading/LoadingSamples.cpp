#include "packhouse/areas/loading/Envelopes.h"

using namespace practice;

/// Full pallets whose numbers count up from the first.
static QStringList addFullPallets(SampleData &data, int first, int count, const QString &material = "710001")
{
    QStringList numbers;
    for (int number = first; number < first + count; ++number) {
        const Material kind = data.material(material);
        numbers << data.addPallet({.number = QString::number(number), .material = kind, .place = {"R15", "02"}},
                           {{"10011", kind.packsPerPallet}})
                       .number;
    }
    return numbers;
}

static void addKiwifruitEnvelopes(SampleData &data)
{
    const auto add = [&](const Envelope &envelope, int count) {
        // The pallets of envelope 150003 are 15000301, 15000302, …
        return &addEnvelope(data, envelope, addFullPallets(data, envelope.number.toInt() * 100 + 1, count));
    };
    add({"150001", "150101", "C01", {{"710001", 7}, {"710002", 2}}, 9}, 0);
    add({"150002", "150101", "C02", {{"710001", 20}}, 20}, 0);
    add({"150003", "150101", "C03", {{"710001", 9}}, 9}, 9);
    add({"150004", "150102", "C04", {{"710001", 2}}, 20, true}, 2);
    add({"150005", "150102", "", {{"710001", 2}}}, 2);
    add({.number = "150006", .order = "150102", .containerId = "C06", .lines = {{"710001", 1}}, .unit = "PAC"}, 1);
    add({"150007", "150102", "", {{"710001", 2}}}, 2);
    data.own<EnvelopeBook>().notOkPallets << "15000702";
    add({.number = "150009",
            .order = "150102",
            .lines = {{"710001", 1}, {"710004", 1}},
            .asksForTotals = true,
            .asksForBases = true},
        1);
    add({.number = "150010", .order = "150101", .containerId = "C10", .lines = {{"710001", 1}}, .isCommitted = true}, 1)
        ->header
        = {{"truckCompanyCode", "KIRK"}, {"truckNo", "42117"}, {"containerNumber", "QRVU1500005"},
            {"loadoutTemperature", "0.5"}};
    add({"150011", "150102", "", {{"710001", 1}}}, 0);
}

static void addBinEnvelope(SampleData &data)
{
    for (const char *number : {"M150000001", "M150000002", "M150000003"})
        data.addPallet({.number = number, .material = data.material("710006")}, {{"10011", 4}, {"10021", 3}});
    addEnvelope(data, {"150008", "150103", "", {{"710006", 3}}}, {"M150000001", "M150000002"});
}

static const Samples loadingSamples([](SampleData &data) {
    data.addRoom({.code = "R15",
        .name = "Export lanes",
        .rows = {{"01", 6, {"B", "M", "T"}}, {"02"}},
        .inventory = Room::Pallets});
    data.addOrder({"150101", "EU"});
    data.addOrder({.number = "150102", .market = "JP", .ship = "Pacific Dawn", .destination = "Kobe"});
    data.addOrder({.number = "150103", .materialGroup = "ORCHARD"});

    addFullPallets(data, 15000001, 20);
    addFullPallets(data, 15000021, 2, "710002");
    data.addPallet({"15000023"}, {{"10021", 8}});
    data.addPallet({.number = "15000024", .site = "HILL"}, {{"10021", 20}});
    addKiwifruitEnvelopes(data);
    addBinEnvelope(data);

    const QStringList recorders{"1590000001", "1590000002"};
    data.own<EnvelopeBook>().recorders << recorders;
    data.otherNumbers << recorders << "QRVU1500005";
});
