#pragma once

#include "database/Table.h"

struct MasterdataWeatherCondition {
    TABLE(MasterdataWeatherCondition)
    FIELD(int, WeatherConditionId)
    FIELD(QString, WeatherConditionName)
    FIELD(int, ExternalSprayDiarySystemId)
};
