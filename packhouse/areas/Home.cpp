#include "packhouse/Route.h"

using namespace practice;

static const Route home(
    "GET", "/api/v4/Home",
    [](const Request &, SampleData &) {
        Reply reply(200, "Practice packhouse", "application/octet-stream");
        reply.headers["api-supported-versions"] = "3.0, 4.0";
        return reply;
    },
    Route::Everyone);

static const Route healthCheck(
    "GET", "/api/v4/HealthCheck",
    [](const Request &, SampleData &data) {
        const QStringList errors = data.contradictions();
        return Json::object({{"status", errors.isEmpty()}, {"errors", errors}});
    },
    Route::Everyone);

static const Route error(
    "GET", "/error",
    [](const Request &request, SampleData &) {
        return Reply(200, "No error, version " + request["api-version"].toUtf8(), "application/octet-stream");
    },
    Route::Everyone);
