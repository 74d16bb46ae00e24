#pragma once

#include "features/roommap/RoomMapDiaNewViewModel.h"
#include "packhouse/areas/ItemLocation.h"
#include "support/ScreenTest.h"

inline const QString palletsPath = "/api/v4/RoomMap/getPalletsForRoom";
inline const QString statusPath = "/api/v4/RoomMap/getRoomStatus";

/// A driver with a tablet. No page is open yet.
struct RoomMapDriver : ScreenTest<RoomMapDiaNewViewModel> {
    RoomMapDriver()
    {
        shell.resize({1280, 800});
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLostPalletRoom("LOST16");
        Settings::setDamagedPalletRoom("DMG16");
    }

    /// A place of the side view, such as "A/3/B".
    QPoint pointOfPlace(const QString &name)
    {
        QQuickItem *map = item("frameDiagram");
        QPointF point;
        QMetaObject::invokeMethod(map, "pointOf", Q_RETURN_ARG(QPointF, point), Q_ARG(QString, name));
        if (!map->contains(point))
            throw StepFailed("The side view has no place " + name.toStdString());
        return map->mapToScene(point).toPoint();
    }
    void tapPlace(const QString &name)
    {
        shell.tapAt(pointOfPlace(name));
        settle();
    }
    void holdPlace(const QString &name)
    {
        hold(pointOfPlace(name), [this] { return vm->palletPopup()->getIsOpen(); });
    }
    void hold(QPoint point, const std::function<bool()> &until)
    {
        QTest::mousePress(shell.window(), Qt::LeftButton, {}, point, Shell::tapPauseMs);
        waitUntil(until, "what a long press does");
        QTest::mouseRelease(shell.window(), Qt::LeftButton, {}, point);
        settle();
    }
    void tapRow(const QString &code) { tap("row" + code); }

    /// The numbers in a place of the side view.
    QStringList standing(const QString &place) const
    {
        QStringList numbers;
        const CSLocation location = vm->drawing()->location(place).value();
        for (const CSItem &pallet : location.Items)
            numbers << pallet.PalletNumber;
        return numbers;
    }
    /// As the top view has it.
    CSRow cell(const QString &code) const
    {
        for (const FacingRows &pair : vm->drawing()->getRows())
            for (const CSRow &row : {pair.Top, pair.Bottom})
                if (row.RowCode == code)
                    return row;
        throw StepFailed("The top view has no row " + code.toStdString());
    }
    /// What the server has booked: "16000011 Z16/A/6/M".
    QStringList booked()
    {
        QStringList lines;
        for (const auto &move : device.packhouse.data()->own<practice::LocationBook>().moves) {
            const practice::Place &place = move.place;
            lines << move.item + ' '
                    + QStringList{place.room, place.row, QString::number(place.column), place.level}.join('/');
        }
        return lines;
    }
};

/// A driver with the map open at the main store.
struct RoomMapScreen : RoomMapDriver {
    RoomMapScreen()
    {
        open(PermissionTypeEnum::RoomMap);
        choose("lstCSRooms", "Z16");
    }
};
