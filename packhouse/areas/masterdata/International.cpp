#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const auto international = [](const Request &request, SampleData &data) {
    return masterdata(request,
        {
            {"result", true},
            {"markets", coded(data.markets)},
            {"repackTypes", coded({{"R", "Whole pallet"}, {"P", "Part of a pallet"}})},
            {"fruitLossReasons", coded(data.lossReasons)},
            {"fruitLossCodes", coded(data.lossCodes)},
            {"sampleSizes", coded({{"50", ""}, {"100", ""}})},
            {"defectGroups", coded({{"", "Outside"}, {"", "Inside"}})},
            {"truckCompanies", coded({{"KIRK", "Kirk & Daughters"}, {"DEFAULT", "Any carrier"}})},
        });
};
static const Route donorRepack("GET", "/api/v4/Masterdata/MasterdataInternational", international);
static const Route loadouts("GET", "/api/v4/Masterdata/MasterdataInternationalLoadouts", international);
