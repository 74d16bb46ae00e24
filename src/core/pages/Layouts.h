#pragma once

#include <QList>
#include <QUrl>

/// The QML files of this program. The build lists them: to search the resources would take a tenth of the start.
namespace Layouts
{
/// For registerModules(): "Design/AppButton.qml".
void add(const char *path);

/// In whichever module it stands; empty when there is none of this name.
QUrl find(const QString &fileName);
/// Those that belong to no feature.
QList<QUrl> shared();
}
