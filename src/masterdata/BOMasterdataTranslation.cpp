#include "masterdata/BOMasterdataTranslation.h"

#include "database/Rows.h"
#include "masterdata/tables/MasterdataEnglishMessage.h"
#include "masterdata/tables/MasterdataEnglishMessageTranslation.h"
#include "masterdata/tables/MasterdataLanguage.h"

static constexpr QLatin1StringView lineEnd("\r\n");

QString BOMasterdataTranslation::LoadTranslationMessage(int englishMessageId)
{
    QList<TranslationModel> translations;
    try {
        translations = Database::query<TranslationModel>(
            "SELECT em.EnglishMessageId, em.EnglishMessageDescription, l.LanguageName, emt.TranslationMessage"
            " FROM MasterdataEnglishMessage em"
            " LEFT OUTER JOIN MasterdataEnglishMessageTranslation emt ON em.EnglishMessageId = emt.EnglishMessageId"
            " LEFT OUTER JOIN MasterdataLanguage l ON emt.LanguageId = l.LanguageId"
            " WHERE em.EnglishMessageId = ? ORDER BY emt.rowid",
            englishMessageId);
    } catch (const DatabaseException &) {
        // The operator needs a message all the same.
    }
    if (translations.isEmpty())
        return "Total hours and total activity hours do not equal. This will result in the timesheet not "
               "being ready. Are you sure you want to save the timesheet? ";
    return lineEnd + translations.first().EnglishMessageDescription + lineEnd + lineEnd
        + MessageTranslation(translations);
}

QString BOMasterdataTranslation::MessageTranslation(const QList<TranslationModel> &translations)
{
    QString text;
    for (const TranslationModel &translation : translations)
        if (!translation.TranslationMessage.isEmpty())
            text += translation.LanguageName + " Translation:" + lineEnd + translation.TranslationMessage + lineEnd
                + lineEnd;
    return text;
}

QCoro::Task<> BOMasterdataTranslation::PurgeTranslationMasterData()
{
    return DatabaseAsync::write([] {
        Transaction transaction;
        Rows<MasterdataEnglishMessage>().remove();
        Rows<MasterdataEnglishMessageTranslation>().remove();
        Rows<MasterdataLanguage>().remove();
        transaction.commit();
    });
}
