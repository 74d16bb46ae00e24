#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

// The logistics partner's store writes every value as a text.
static const Route partner("GET", "/api/v4/Masterdata/MasterdataBrenmo", [](const Request &request, SampleData &data) {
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
            {"produces", texts({{"N/A", "Not applicable"}, {"KIWI", "Kiwifruit"}})},
            {"rooms", texts({{"BR1", "Partner's room 1"}, {"BR2", "Partner's room 2"}})},
            {"rows",
                numbered(QStringList{"A", "B", "A", "B"},
                    [](int id, const QString &code) {
                        return Json::object(
                            {{"id", QString::number(id)}, {"rowCode", code}, {"locationRoomID", id <= 2 ? "1" : "2"},
                                {"useLevels", id == 1 ? "1" : "0"}, {"level1", "L"}, {"level2", "M"}, {"level3", "H"},
                                {"usePositions", "True"}, {"maxPositions", "12"}});
                    })},
            {"facilities",
                texts({{"BF1", "Partner's dock"}, {"BF2", "Partner's buffer"}}, "brenmoFacilityCode",
                    "brenmoFacilityDescription")},
        });
});
