#pragma once

#include <QStringList>

/// What operators can be allowed to do, in the order of the server's numbers.
const QStringList &permissionNames();
