/*
 * Builds the caption that tells one waiting e-mail from another.
 */
#include "database/tables/EmailBacklog.h"

#include <QMetaEnum>

QString EmailBacklog::AsReadableCaption() const
{
    const char *type = QMetaEnum::fromType<ReferenceTypeIndex>().valueToKey(ReferenceType);
    // Row 5 about assessment 7 gives "EmailBacklog5_Assessments_7"; a type without a name leaves
    // its place empty.
    return QString("EmailBacklog%1_%2_%3").arg(EmailBacklogId).arg(QLatin1StringView(type)).arg(ReferenceId);
}
