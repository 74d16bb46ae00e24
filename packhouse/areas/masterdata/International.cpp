#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const auto international = [](const Request &request, SampleData &data) {
    return masterdata(request,
        {
            {"result", true},
            {"markets", coded(data.markets)},
            {"repackTypes", coded({{"", "Repack with fruit loss"}, {"", "Repack only"}, {"", "Top up"}})},
            {"fruitLossReasons", coded(data.lossReasons)},
            {"fruitLossCodes", coded(data.lossCodes)},
            {"sampleSizes", coded({{"50", ""}, {"100", ""}})},
            {"defectGroups",
                coded({{"", "Botrytis"}, {"", "Other rots"}, {"", "Soft"}, {"", "Pitting"}, {"", "Staining"},
                    {"", "Fungal growth"}, {"", "Pressure marks"}, {"", "Other major defects"}, {"", "Sunburn"}})},
            {"truckCompanies", coded({{"KIRK", "Kirk & Daughters"}, {"DEFAULT", "Any carrier"}})},
        });
};
static const Route donorRepack("GET", "/api/v4/Masterdata/MasterdataInternational", international);
static const Route loadouts("GET", "/api/v4/Masterdata/MasterdataInternationalLoadouts", international);
