#pragma once

#include <QCoroTask>

/// Where no default produce or material group is set, takes the first that the device knows. Answers whether it chose
/// the group.
QCoro::Task<bool> chooseMissingDefaults();
