/*
 * Builds the caption of a failed record from its key, type and description.
 */
#include "database/tables/SyncError.h"

#include <QMetaEnum>

QString SyncError::AsReadableCaption() const
{
    // This is the enumerator's own name, "GrowIndividualTimesheet", not the "Timesheet" of the
    // class info.
    const char *type = QMetaEnum::fromType<SyncErrorTypeEnum::Index>().valueToKey(SyncErrorType);
    // KeyText is used only when KeyNumeric is unset, so a key of 0 still shows as "(0)".
    return QString("(%1) %2 - %3")
        .arg(KeyNumeric ? QString::number(*KeyNumeric) : KeyText, QLatin1StringView(type), Description);
}
