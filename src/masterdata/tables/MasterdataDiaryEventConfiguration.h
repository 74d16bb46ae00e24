#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventConfiguration {
    TABLE(MasterdataDiaryEventConfiguration)
    FIELD(int, DiaryEventConfigurationId)
    FIELD(QString, DiaryEventConfigurationName)
    OPTIONAL_FIELD(int, DiaryEventLocationLevelId)
    FIELD(QString, ColourHexValue)
    /// Joined with "|".
    FIELD(QString, CropIds)

    static QStringList GetCropIdsFromString(const QString &cropIds) { return cropIds.split('|'); }
    static QString GetCropIdsAsString(const QStringList &ids) { return ids.join('|'); }
};
