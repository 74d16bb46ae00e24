#pragma once

#include "features/loading/PalletLoadPreLoadViewModel.h"
#include "masterdata/BOPrinter.h"
#include "packhouse/areas/loading/Envelopes.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"

#include <QJsonArray>

/// An operator at one of the two loading pages.
struct LoadingDevice : ScreenTest<PalletLoadPreLoadViewModel> {
    static constexpr QSize upright{480, 800}, lying{1280, 800};

    LoadingDevice()
    {
        Settings::setLocationRackingPrefix("K");
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLocationLevelPrefix("L");
        Settings::setLocationColumnPrefix("C-");
        Settings::setTruckingCompanyPrefix("T");
        finished(BOPrinter::GetGeneralPrinterData());
    }

    static QString path(const char *operation) { return QString("/api/v4/LoadPreload/") + operation; }
    void scanEnvelope(const QString &number) { scan("4010000" + number + "00"); }
    void scanPallet(const QString &number) { scan("009421234567" + number); }
    void turn(QSize size)
    {
        shell.resize(size);
        settle();
    }

    practice::Envelope booked(const QString &number)
    {
        return *device.packhouse.data()->own<practice::EnvelopeBook>().envelope(number);
    }
    QStringList palletsOn(const QString &envelope) { return device.packhouse.data()->load(envelope)->pallets; }
    QString placeOf(const QString &pallet) { return device.packhouse.data()->pallet(pallet)->place.inWords(); }
    QList<practice::Request> requests(const char *operation) { return device.packhouse.requests(path(operation)); }
};
