#pragma once

#include "features/internationalorders/OrderAllocateAndDispatchViewModel.h"
#include "support/EachFault.h"
#include "support/Requests.h"

struct OrdersFixture : ScreenTest<OrderAllocateAndDispatchViewModel> {
    OrdersFixture()
        : ScreenTest("olga")
    {
    }

    static QString path(const QString &operation) { return "/api/v4/International/" + operation; }
    QList<practice::Request> sent(const QString &operation) { return device.packhouse.requests(path(operation)); }
    void answerNext(const QString &operation, const QByteArray &body)
    {
        device.packhouse.order(path(operation), Fault::answer(200, body));
    }
    practice::Pallet pallet(const QString &number) { return *device.packhouse.data()->pallet(number); }
    QStringList listed() { return rows("gridDespatchItems"); }

    const QString offline = "This device is offline. Please connect and try again.";
};
