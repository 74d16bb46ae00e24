#pragma once

#include "features/partner/ReceiptTransferViewModel.h"
#include "packhouse/areas/partner/PartnerStore.h"
#include "support/ScreenTest.h"

inline const QString storePath = "/api/v4/BrenmoLogistics/";

inline Told refusal(const QString &reason)
{
    return {"Validation Failed", reason};
}

/// Paul at a tablet, with the prefixes that the practice packhouse hands out.
struct PartnerStorePage : ScreenTest<ReceiptTransferViewModel> {
    explicit PartnerStorePage(PermissionTypeEnum::Value tile)
        : ScreenTest("paul")
    {
        shell.resize({1280, 800});
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLocationColumnPrefix("C-");
        open(tile);
    }

    void follow(const QString &way)
    {
        tap("btnMenu");
        tap(way);
    }
    QString textOf(const QString &control) { return item(control)->property("text").toString(); }
    QString status() { return item("tileStatus")->property("value").toString(); }
    auto requests(const QString &operation) { return device.packhouse.requests(storePath + operation); }

    /// "in store BR1-2-4", as the store's books have it.
    QString booked(const QString &number)
    {
        const auto item = device.packhouse.data()->own<practice::PartnerStore>().items.value(number);
        const QStringList states{"transferred", "in store", "returned", "not received"};
        return (states[item.state] + ' ' + item.place.inWords()).trimmed();
    }
};

/// With a facility and a docket.
struct PartnerReceipt : PartnerStorePage {
    PartnerReceipt()
        : PartnerStorePage(PermissionTypeEnum::BrenmoReceiptsTransfers)
    {
        choose("cboFacility", "Partner's buffer");
        scan("000320000020099");
    }
    QStringList lines() { return rows("gridReceiptLines"); }
};

struct PartnerLocations : PartnerStorePage {
    PartnerLocations()
        : PartnerStorePage(PermissionTypeEnum::BrenmoLocationsBufferReturn)
    {
    }
};

struct PartnerReturns : PartnerLocations {
    PartnerReturns() { choose("rdoOptions", "Returns"); }
    void fillInTruck()
    {
        choose("cboCoolstore", "Harbour Coolstore");
        enter("txtTruckNumber", "88");
    }
};
