#pragma once

#include "database/Table.h"

struct MasterdataLanguage {
    TABLE(MasterdataLanguage)
    FIELD(int, LanguageId)
    FIELD(QString, LanguageName)
};
