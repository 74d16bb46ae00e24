/*
 * Describes settings, versions, permissions, sites and printers as the server sends them.
 * AppSettingsModel gathers the settings and the version in one answer, and BackEnd nests its
 * sites; the permission and printer records stand alone.
 */
#pragma once

#include "core/records/Record.h"

// What the server has set for all handhelds.
namespace wire
{
struct APISetting {
    PLAIN_RECORD(APISetting)
    FIELD(QString, Key)
    FIELD(QString, Value)
};

// Both versions are text, so compare them part by part: as plain strings, "10.0" sorts before
// "9.0".
struct APIVersion {
    PLAIN_RECORD(APIVersion)
    FIELD(QString, ApiVersion)
    FIELD(QString, MinMobileVersion)
};

// ApiVersion can be absent, so test it before reading the minimum version.
struct AppSettingsModel {
    PLAIN_RECORD(AppSettingsModel)
    LIST_FIELD(wire::APISetting, Settings)
    FIELD(QString, ErrorMessage)
    OPTIONAL_FIELD(wire::APIVersion, ApiVersion)
};

struct PermissionTypeModel {
    PLAIN_RECORD(PermissionTypeModel)
    FIELD(int, PermissionId)
    FIELD(QString, PermissionValue)
    FIELD(QString, PermissionDescription)
    FIELD(QString, PermissionIcon)
};

struct Location {
    PLAIN_RECORD(Location)
    FIELD(QString, Site)
    FIELD(QString, Url)
    FIELD(QString, OffSite)
};

/// A back end with the sites it serves.
struct BackEnd {
    PLAIN_RECORD(BackEnd)
    FIELD(QString, Name)
    LIST_FIELD(wire::Location, Sites)
};

struct Printer {
    RECORD(Printer)
    FIELD(QString, PrinterName)
    FIELD(QString, UncPath)
    FIELD(int, NumCopies)
    FIELD(bool, Duplex)
    FIELD(QString, PrinterCode)
    FIELD(int, PrinterValue)
};
}
