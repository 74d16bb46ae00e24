/*
 * Adds loose pallets at two sites and two transfers between them, one open and one committed. A
 * transfer's pallets are created while the arguments of addTransfer() are evaluated, so they exist
 * by the time it looks them up by number and sets their loading state.
 */
#include "packhouse/areas/transfers/Transfers.h"

using namespace practice;

/// Full pallets of several materials, whose numbers count up from the first.
static QStringList addTransferPallets(SampleData &data, int first, int count, const QString &site)
{
    static const QStringList materials{"710001", "710002", "710005"};
    QStringList numbers;
    for (int i = 0; i < count; ++i) {
        // Materials take turns by position, so the three pallets from 27000101 get 710001, 710002
        // and 710005. Each is filled to the packsPerPallet of its own material.
        const Material material = data.material(materials[i % materials.size()]);
        numbers << QString::number(first + i);
        data.addPallet({numbers.last(), material, site}, {{"10011", material.packsPerPallet}});
    }
    return numbers;
}

// docs/trying-it.md tells what each is for.
static const Samples transferSamples([](SampleData &data) {
    addTransferPallets(data, 27000001, 12, "HARB");
    data.addPallet({.number = "27000013", .holds = {.internal = {"SOFT"}}}, {{"10021", 20}});
    addTransferPallets(data, 27000014, 1, "HILL");
    data.addPallet({"M270000001"}, {{"10011", 4}, {"10021", 3}});

    addTransfer(data,
        {"HARB2701", "HARB", "HILL", Transfer::Open,
            {{"truckCompany", "KIRK"}, {"truckNumber", "42117"}, {"temperature", "0.5"}, {"notes", "For repacking"}}},
        addTransferPallets(data, 27000101, 3, "HARB"));
    addTransfer(data,
        {"HILL2702", "HILL", "HARB", Transfer::Committed,
            {{"truckCompany", "KIRK"}, {"truckNumber", "42205"}, {"temperature", "1.5"}, {"notes", "Unload first"}}},
        addTransferPallets(data, 27000201, 4, "HILL"));
});
