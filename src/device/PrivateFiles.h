#pragma once

#include <QString>

/// Takes every right of other users from a folder and what it holds, and gives them none to whatever this process
/// creates from now on. Links are left alone.
void keepFilesPrivate(const QString &folder);
