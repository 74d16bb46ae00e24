#pragma once

#include "core/records/Record.h"

#include <QCoroTask>

/// Messages that an operator reads in English and in every language that there is a translation for.
struct BOMasterdataTranslation {
    struct TranslationModel {
        PLAIN_RECORD(TranslationModel)
        FIELD(int, EnglishMessageId)
        FIELD(QString, EnglishMessageDescription)
        FIELD(QString, LanguageName)
        FIELD(QString, TranslationMessage)
    };

    /// The whole message; that about the hours of a timesheet when there is no message of this number.
    static QString LoadTranslationMessage(int englishMessageId);
    /// The translations alone, each below its language.
    static QString MessageTranslation(const QList<TranslationModel> &translations);
    static QCoro::Task<> PurgeTranslationMasterData();
};
