#pragma once

#include "features/temperatures/PalletTemperatureViewModel.h"
#include "packhouse/areas/Temperatures.h"
#include "pallets/header/FirstWith.h"
#include "support/ScreenTest.h"

inline const QString SetTemperature = "/api/v4/PalletTemperature/settemperature";
inline const QString PalletLookup = "/api/v4/Enquiry";
inline const QSize Upright(480, 800), Lying(1280, 800);

inline Told said(const QString &message)
{
    return {"Pallet Temperature", message};
}
inline Told notAdded(const QString &pallet)
{
    return said("The temperatures of pallet " + pallet + " were not added.\n\nDo you want to add them?");
}
inline const Told Saved = said("Saved successfully"), Sent = said("Pallet Temperature has been sent successfully");

struct TemperaturePage : ScreenTest<PalletTemperatureViewModel> {
    TemperaturePage() { shell.resize(Lying); }

    void begin() { open(PermissionTypeEnum::PalletTemperature); }
    void add(const QString &pallet, const QString &internal = {}, const QString &external = {})
    {
        scan(pallet);
        if (!internal.isEmpty())
            type("txtInternal", internal);
        if (!external.isEmpty())
            type("txtExternal", external);
        tapTwice("btnAddPallet");
    }
    /// The first one, unless another is chosen.
    void chooseRoom()
    {
        if (!vm->getSelectedCoolstoreRoom())
            vm->setSelectedCoolstoreRoom(firstOf(vm->getCoolstoreRoomCollection()));
    }
    void save()
    {
        chooseRoom();
        tap("btnSave");
        EXPECT_EQ(alert(), Saved);
    }

    QString text(const QString &control) { return item(control)->property("text").toString(); }
    QList<practice::TemperatureBatch> books()
    {
        return device.packhouse.data()->own<practice::TemperatureBook>().batches;
    }
    static int rowsOnDevice()
    {
        return Rows<PalletTemp_Header>().count() + Rows<PalletTemp_AirTemp>().count()
            + Rows<PalletTemp_Pallets>().count();
    }
};
