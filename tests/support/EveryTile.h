#pragma once

#include "support/WholeClient.h"

#include <QMetaEnum>

/// A tile of the home page, for a test that takes each in turn.
struct Tile {
    QString userName;
    PermissionTypeEnum::Value type;

    friend void PrintTo(const Tile &tile, std::ostream *out)
    {
        *out << tile.userName.toStdString() << '_' << QMetaEnum::fromType<decltype(type)>().valueToKey(tile.type);
    }
};

inline std::vector<Tile> everyTile()
{
    std::vector<Tile> tiles;
    for (const QString &userName : WholeClient::userNames())
        for (const PermissionTypeEnum::Value type : WholeClient::tilesOf(userName))
            tiles.push_back({userName, type});
    return tiles;
}
