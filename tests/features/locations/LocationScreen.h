#pragma once

#include "features/locations/SavedMoves.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "packhouse/areas/ItemLocation.h"
#include "support/ScreenTest.h"

/// An operator at "Set Locations", in a packhouse with two rooms more than usual.
struct LocationScreen : ScreenTest<SetPalletOrBinLocationViewModel> {
    static constexpr char Enquiry[] = "/api/v4/Enquiry";
    static constexpr char ItemLocation[] = "/api/v4/ItemLocation";

    LocationScreen()
    {
        device.packhouse.data()->addRoom({"CS7"});
        device.packhouse.data()->addRoom({.code = "R3", .rows = {{"AB", 10, {"1", "2", "3"}}, {"CD", 10, {"B", "T"}}}});
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLocationColumnPrefix("C-");
        Settings::setLocationLevelPrefix("L");
        Settings::setLocationRackingPrefix("K");
        Settings::setLocationMethod(LocationMethodIndex::PalletFirst);
        Settings::setSaveMethod(SaveMethodType::Level);
        Settings::setClearDataOnPalletScan(true);
        Settings::setOverrideStickySiteForLocation(false);
        Settings::setUseAutoFocus(false);
        Settings::setMaxLocationHistory(1000);
        open(PermissionTypeEnum::Locations);
    }
    ~LocationScreen() override { DeviceState::instance().setReported(DeviceState::Internet); }

    /// Part by part, without Return.
    void typePlace(const QString &room, const QString &row, const QString &column, const QString &level)
    {
        const std::pair<const char *, QString> parts[]
            = {{"txtRoom", room}, {"txtRow", row}, {"txtPosition", column}, {"txtLevel", level}};
        for (const auto &[entry, part] : parts)
            if (!part.isEmpty())
                type(entry, part);
    }
    /// What an entry or a label says.
    QString textOf(const QString &control) { return item(control)->property("text").toString(); }
    qsizetype inPackhouse() { return device.packhouse.data()->own<practice::LocationBook>().moves.size(); }
};
