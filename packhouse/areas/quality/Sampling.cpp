/*
 * Takes in fruit quality samples with their defect counts and answers with a result for each
 * sample. The request is first gathered in a map of its own and stored in one go at the end, so a
 * refused count leaves the stored samples as they were.
 */
#include "packhouse/areas/quality/Quality.h"
#include "packhouse/Route.h"

#include <QJsonArray>

namespace practice
{
/// A sample that comes again takes the place of the one that it repeats.
static const Booking submitSamples(
    "POST", "/api/v4/QMSampling/SubmitSample", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        QMap<QString, QualitySamples::Sample> arrived;
        for (const QJsonValue sample : body["samples"].toArray())
            arrived[sample["sampleId"].toString()].details = sample;
        for (const QJsonValue count : body["items"].toArray()) {
            // Looks among the samples of this request alone; one stored earlier doesn't serve.
            const auto sample = arrived.find(count["sampleId"].toString());
            if (sample == arrived.end())
                refuse("A defect count came without its sample");
            sample->counts << count;
        }
        // Replaces a stored sample whole, its old counts included.
        data.own<QualitySamples>().byId.insert(arrived);

        const auto resultOf = [&](const QString &id) {
            return Json::object({{"sampleId", id}, {"resultTypeIndex", "0"}, {"ruleId", 1}, {"ruleName", "Standard"},
                {"resultMessage", arrived[id].counts.isEmpty() ? "No defects" : "Defects recorded"}});
        };
        return Json::object({{"results", Json::array(arrived.keys(), resultOf)}, {"errorMessage", ""}});
    });
}
