#pragma once

#include "core/properties/Scope.h"

#include <QString>

/// Row, column and level of an entered place belong to the room that they were entered for, column and level to their
/// row, too:
///
///     PlaceScopes m_place;
///     PROPERTY(QString, LocationRow, m_place.row, "")
///     PROPERTY(QString, LocationColumn, m_place.position, "0")
class PlaceScopes
{
public:
    Scope row;
    Scope position{row};

    PlaceScopes() = default;
    /// The row ends with what is around it, too, such as the entry of its room.
    explicit PlaceScopes(Scope &around)
        : row(around)
    {
    }

    /// Changes nothing when the room is the same as before. To be called before the entry of the room is filled.
    void enterRoom(const QString &code)
    {
        if (std::exchange(m_room, code) != code)
            row.begin();
    }
    void enterRow(const QString &code)
    {
        if (std::exchange(*m_row, code) != code)
            position.begin();
    }

private:
    QString m_room;
    Scoped<QString> m_row{row};
};
