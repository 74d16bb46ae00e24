#pragma once

#include <QStringList>

/// Some servers explain a refusal with all that they were sent, and refusals end on the screen and in logs. The text
/// with dots for these secrets, as they were typed or as JSON writes them.
QString withoutSecrets(QString text, const QStringList &secrets);
