#pragma once

#include "database/Table.h"

struct MasterdataEnglishMessage {
    TABLE(MasterdataEnglishMessage)
    enum MessageIndex { Total_hours_and_activity_hours_do_not_equal = 1 };

    FIELD(int, EnglishMessageId)
    FIELD(QString, EnglishMessageCode)
    FIELD(QString, EnglishMessageDescription)
};
