/*
 * Puts a test in front of an open transfer page with a simulated packhouse server behind it.
 * Construction sets the prefix and loads the printer data before it opens the page. After that a
 * test acts through the screen and holds what it shows against the server's own records.
 */
#pragma once

#include "features/transfers/PalletTransferViewModel.h"
#include "masterdata/BOPrinter.h"
#include "packhouse/areas/transfers/Transfers.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"
#include "support/Requests.h"

#include <QJsonArray>

/// An operator at the harbour, with both panels of a transfer page in sight.
struct TransferDevice : ScreenTest<PalletTransferViewModel> {
    static constexpr QSize upright{480, 800}, lying{1280, 800};

    explicit TransferDevice(PermissionTypeEnum::Value tile)
    {
        Settings::setTruckingCompanyPrefix("T");
        finished(BOPrinter::GetGeneralPrinterData());
        shell.resize(lying);
        open(tile);
    }

    static QString path(const char *operation) { return QString("/api/v4/PalletTransfer/") + operation; }
    QList<practice::Request> requests(const char *operation) { return device.packhouse.requests(path(operation)); }
    void answerNextWith(const char *operation, const QByteArray &body)
    {
        device.packhouse.order(path(operation), Fault::answer(200, body));
    }
    practice::Transfer booked(const QString &number)
    {
        return *device.packhouse.data()->own<practice::TransferBook>().transfer(number);
    }
    QStringList palletsOn(const QString &transfer) { return device.packhouse.data()->load(transfer)->pallets; }
    QString siteOf(const QString &pallet) { return device.packhouse.data()->pallet(pallet)->site; }

    QStringList listed()
    {
        QStringList numbers;
        // The cells of a row are joined by " | " and the pallet number comes first, so the part
        // before the first separator is the number alone.
        for (const QString &row : rows("gridBins"))
            numbers << row.section(" | ", 0, 0);
        return numbers;
    }
    Told refusalOf(const QString &button)
    {
        tap(button);
        return alert();
    }
    /// The server numbers it HARB2711.
    void createForHillside(int pallets)
    {
        choose("ddlReceivingSite", "HILL - Hillside Packhouse");
        enter("txtPalletCount", QString::number(pallets));
        tapTwice("btnCreate");
        // The message names the number without its site code, 2711 for HARB2711.
        EXPECT_EQ(alert(), (Told{"CreateTransfer", "Transfer: 2711 has been created"}));
    }
    bool isEnabled(const QString &control) { return item(control)->isEnabled(); }
};
