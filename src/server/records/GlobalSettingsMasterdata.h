#pragma once

#include "core/records/Record.h"

// Settings of the whole installation.
namespace wire
{
struct GlobalQuorvelSettings {
    PLAIN_RECORD(GlobalQuorvelSettings)
    FIELD(int, Id)
    FIELD(QString, Key_Name) ///< a name of GlobalSettingsEnum
    FIELD(QString, Key_Value)
    FIELD(QString, Concur_Time_Stamp)
    FIELD(DateTime, Deleted_Date)
};

struct LocationMethod {
    PLAIN_RECORD(LocationMethod)
    FIELD(int, LocationMethodId)
    FIELD(QString, LocationMethodName)
};

struct MethodOfSaving {
    PLAIN_RECORD(MethodOfSaving)
    FIELD(int, MethodOfSavingId)
    FIELD(QString, MethodOfSavingName)
};

struct MasterdataGlobalQuorvelSettingsModel {
    PLAIN_RECORD(MasterdataGlobalQuorvelSettingsModel)
    LIST_FIELD(wire::GlobalQuorvelSettings, GlobalSettingsList)
    LIST_FIELD(wire::LocationMethod, LocationMethodList)
    LIST_FIELD(wire::MethodOfSaving, MethodOfSavingList)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
