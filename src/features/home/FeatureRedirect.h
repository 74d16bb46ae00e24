#pragma once

#include <QCoroTask>
#include <QString>

/// The way from a tile to the page that does its work.
namespace FeatureRedirect
{
/// Opens the page of a permission, a PermissionTypeEnum. The operator is told when there is none, by the tile's title.
/// Throws when the page can't be opened, or not now: a CustomException says why in the operator's words.
QCoro::Task<> open(int permission, QString title);
}
