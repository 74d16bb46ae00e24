/*
 * Answers requests for lists that are fixed in the code: the printers with their paths and copies,
 * and the numbers that back ends, permissions and global settings may have. Nothing here reads the
 * sample data, so the answers stay the same while the program runs.
 */
#include "packhouse/Route.h"

#include <numeric>

using namespace practice;

namespace
{
struct Printer {
    QString name, path;
    int copies;
    bool duplex;
    // Not unique: "Pallet Cards" and "Spare Pallet Cards" both have 2. Clients get it as
    // printerValue.
    int role;
};

const QList<Printer> printers{
    {"Loadout Charters", "\\\\HARB-PRINT\\Loadout1", 2, false, 0},
    {"Transfer Office", "\\\\HARB-PRINT\\Transfer", 1, false, 1},
    {"Pallet Cards", "\\\\HARB-PRINT\\PalletCard", 1, true, 2},
    {"Loadout Containers", "\\\\HARB-PRINT\\Loadout2", 3, false, 3},
    {"Spare Pallet Cards", "\\\\HARB-PRINT\\Spare", 1, false, 2},
};

Json numbersBelow(int end)
{
    // The end itself is left out, so numbersBelow(71) gives 71 numbers, 0 to 70.
    QList<int> numbers(end);
    std::iota(numbers.begin(), numbers.end(), 0);
    return Json::array(numbers);
}
}

static const Route generalPrinters(
    "GET", "/api/v4/AppSettings/GeneralPrinters",
    [](const Request &, SampleData &) {
        return Json::array(printers, [](const Printer &printer) {
            return Json::object(
                {{"printerName", printer.name}, {"uncPath", printer.path}, {"numCopies", printer.copies},
                    {"duplex", printer.duplex}, {"printerCode", nullptr}, {"printerValue", printer.role}});
        });
    },
    Route::Everyone);

static const Route backendNumbers(
    "GET", "/api/v4/AppSettings/BackendTypeEnumList",
    [](const Request &, SampleData &) {
        // Written out because these numbers have gaps, which numbersBelow() can't give.
        return Json::array(QList<int>{0, 5, 8, 9});
    },
    Route::Everyone);

static const Route permissionNumbers(
    "GET", "/api/v4/AppSettings/PermissionTypeEnumList", [](const Request &, SampleData &) { return numbersBelow(71); },
    Route::Everyone);

static const Route globalSettingNumbers(
    "GET", "/api/v4/AppSettings/GlobalSettingsEnumList",
    [](const Request &, SampleData &) { return numbersBelow(101); }, Route::Everyone);
