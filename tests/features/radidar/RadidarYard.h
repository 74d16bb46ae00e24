#pragma once

#include "core/pages/BaseViewModel.h"
#include "design/lists/GridBase.h"
#include "packhouse/areas/radidar/RadidarBook.h"
#include "support/ErrorPages.h"

#include <QJsonArray>

inline QString radidar(const char *operation)
{
    return QString("/api/v4/Radidar/") + operation;
}
inline const QString Unconfirmed = "The server did not confirm this.";

/// Rita in the radidar yard, with none of its pages open.
struct RadidarYard : ScreenTest<BaseViewModel> {
    using Tile = PermissionTypeEnum;

    RadidarYard()
        : ScreenTest("rita")
    {
        shell.resize({1280, 800});
        const Settings::Together together;
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLocationColumnPrefix("C-");
        Settings::setLocationLevelPrefix("L");
    }

    void goTo(Tile::Value tile)
    {
        back();
        if (Dialogs::instance().current())
            alert("Cancel"); // gives up the sleeves that weren't saved
        open(tile);
    }
    /// The camera sends what it reads without touching it.
    void scanRaw(const QString &text)
    {
        vm->HandleScan(text);
        settle();
    }
    void hold(const QString &grid, int place)
    {
        auto *base = qobject_cast<GridBase *>(item(grid));
        base->hold(base->boxOf(place).center());
        settle();
    }
    void answerNext(const char *operation, const QByteArray &body)
    {
        device.packhouse.order(radidar(operation), Fault::answer(200, body));
    }
    QString text(const QString &control) { return item(control)->property("text").toString(); }
    QList<practice::Request> requests(const char *operation) { return device.packhouse.requests(radidar(operation)); }

    practice::RadidarBook book() { return device.packhouse.data()->own<practice::RadidarBook>(); }
    template <class Change> void changeBook(Change change)
    {
        change(device.packhouse.data()->own<practice::RadidarBook>());
    }
    /// "30000001 IS"; a blank for a sleeve in no bin.
    QString whereIs(const QString &number)
    {
        const auto sleeve = book().sleeve(number);
        return sleeve.bin + ' ' + sleeve.status;
    }
    QStringList printed()
    {
        QStringList subjects;
        const auto data = device.packhouse.data();
        for (const practice::Print &print : data->prints)
            subjects << print.subject;
        return subjects;
    }

    // Scan Out
    void beginLoadout(const QString &orchard = "3021 - Top Paddock (Gold)")
    {
        choose("cboKpin", orchard);
        enter("txtCollectedBy", " jo bloggs ");
    }
    static QStringList sleevesIn(const practice::Request &dispatch)
    {
        return dispatch.json()["sleeveNumbers"].toVariant().toStringList();
    }
};
