#pragma once

#include <QCoroTask>

/// The way from a tile to the page that does its work.
namespace FeatureRedirect
{
/// Opens the page of a permission, a PermissionTypeEnum. Where there is none, nothing happens.
/// Throws when the page can't be opened, or not now: a CustomException says why in the operator's words.
QCoro::Task<> open(int permission);
}
