#pragma once

#include <QStringList>

namespace practice
{
/// What operators can be allowed to do, in the order of the server's numbers.
const QStringList &permissionNames();
}
