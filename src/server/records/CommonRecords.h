#pragma once

#include "core/records/Record.h"

// What many areas of the server answer with.
namespace wire
{
/// The common answer to an action; `Data` holds what the operation says, often as JSON in a text: read it with as<T>().
struct WsResponseModel {
    PLAIN_RECORD(WsResponseModel)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    FIELD(JsonValue, Data)
    FIELD(JsonValue, WsResult)
};

struct GenericResponse {
    PLAIN_RECORD(GenericResponse)
    FIELD(QString, ErrorMessage)
    FIELD(bool, GenericResult)
};

struct PrintResponse {
    PLAIN_RECORD(PrintResponse)
    FIELD(QString, ErrorMessage)
    FIELD(bool, PrintResponseResult)
};

struct HealthCheckResult {
    PLAIN_RECORD(HealthCheckResult)
    FIELD(bool, Status)
    LIST_FIELD(QString, Errors)
};
}
