#pragma once

#include "database/Table.h"

struct MasterdataWeatherConditionByCrop {
    TABLE(MasterdataWeatherConditionByCrop)
    FIELD(int, WeatherConditionId)
    FIELD(QString, WeatherConditionDescription)
    FIELD(int, CropId)
};
