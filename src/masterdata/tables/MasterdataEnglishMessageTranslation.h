#pragma once

#include "database/Table.h"

struct MasterdataEnglishMessageTranslation {
    TABLE(MasterdataEnglishMessageTranslation)
    FIELD(int, EnglishMessageTranslationId)
    FIELD(QString, TranslationMessage)
    FIELD(int, EnglishMessageId)
    FIELD(int, LanguageId)
};
