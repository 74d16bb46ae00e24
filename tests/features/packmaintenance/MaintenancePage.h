#pragma once

#include "features/packmaintenance/PackMaintenanceViewModel.h"
#include "support/ErrorPages.h"

inline const QString packsPath = "/api/v4/Rework/GetPacksForPallet";
inline const QString deletePath = "/api/v4/Rework/PackTransferDeletePacks";
inline const QString createPath = "/api/v4/Rework/PackMaintenanceCreatePacks";
inline const QString movePath = "/api/v4/Rework/PackMaintenanceMovePacks";
inline const QString reinstatePath = "/api/v4/Rework/PackMaintenanceReinstatePacks";
inline const QString labelsPath = "/api/v4/Print/PrintEANLabel";

/// Packs 1 to 5 of line 10011 and 8 to 10 of line 10021 are live; 6, 7 and 11 are deleted.
inline const QString pallet = "26000021";
/// Packs 1 to 4 of line 10011, and 6 and 7 of line 10021.
inline const QString source = "26000022";

inline QString packOf(const QString &palletNumber, int sequence)
{
    return palletNumber + QString::number(sequence).rightJustified(6, '0');
}

/// An operator at the pack maintenance page, with a printer group chosen.
struct MaintenancePage : ScreenTest<PackMaintenanceViewModel> {
    MaintenancePage()
    {
        shell.resize({1280, 800});
        Settings::setStickyVireloPrinterGroup("Harbour Coolstore coolstore printers");
        open(PermissionTypeEnum::PackMaintenance);
    }

    void option(const QString &caption) { tap("chk" + caption); }
    void line(const QString &packrun) { choose("gridGrowerLines", packrun); }
    void tick(const QString &packNumber) { tapCell("gridLossPacks", packNumber, "Selected"); }
    bool canSave() { return item("btnSave")->isEnabled(); }
    QString counted() { return item("lblPacksScanned")->property("text").toString(); }

    /// The sequences in the grid.
    QList<int> listed()
    {
        QList<int> sequences;
        for (const QString &row : rows("gridLossPacks"))
            sequences << row.section(" | ", 0, 0).toInt();
        return sequences;
    }
    /// The numbers of the packs that the packhouse has on a pallet.
    QStringList livePacks(const QString &number)
    {
        QStringList live;
        for (const auto books = device.packhouse.data(); const practice::Pack &pack : books->pallet(number)->packs)
            if (!pack.deleted)
                live << pack.number;
        return live;
    }
    qsizetype sent(const QString &path) { return device.packhouse.requests(path).size(); }
};
