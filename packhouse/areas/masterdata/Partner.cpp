#include "packhouse/areas/masterdata/Masterdata.h"
#include "packhouse/areas/partner/PartnerStore.h"

using namespace practice;

// The logistics partner's store writes every value as a text.
static const Route partner("GET", "/api/v4/Masterdata/MasterdataBrenmo", [](const Request &request, SampleData &data) {
    const auto &store = data.own<PartnerStore>();
    const auto texts = [](const QList<Coded> &items, const char *code = "code",
                           const char *description = "description") {
        return numbered(items, [=](int id, const Coded &item) {
            return Json::object({{"id", QString::number(id)}, {code, item.code}, {description, item.description}});
        });
    };
    return masterdata(request,
        {
            {"coolstores",
                numbered(data.sites,
                    [](int id, const Site &site) {
                        return Json::object({{"id", QString::number(id)}, {"coolstoreIntegrationID", "1"},
                            {"materialGroupID", "1"}, {"site", site.code}, {"description", site.name}});
                    })},
            {"produces", texts(store.produces)},
            {"rooms", texts(store.rooms)},
            {"rows",
                numbered(store.rows,
                    [&](int id, const PartnerStore::Row &row) {
                        return Json::object({{"id", QString::number(id)}, {"rowCode", row.code},
                            {"locationRoomID", QString::number(idOf(store.rooms, row.room))},
                            {"useLevels", id == 1 ? "1" : "0"}, {"level1", "L"}, {"level2", "M"}, {"level3", "H"},
                            {"usePositions", "True"}, {"maxPositions", QString::number(row.positions)}});
                    })},
            {"facilities", texts(store.facilities, "brenmoFacilityCode", "brenmoFacilityDescription")},
        });
});
