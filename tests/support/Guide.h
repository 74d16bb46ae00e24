#pragma once

#include <QStringList>

/// What docs/trying-it.md tells a newcomer to scan, in its order.
namespace guide
{
const QStringList &codes();
/// Those of the section whose heading is most like this title.
QStringList codesFor(const QString &title);
}
