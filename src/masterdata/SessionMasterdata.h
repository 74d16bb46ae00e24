#pragma once

#include "core/Services.h"

#include <QCoroTask>
#include <QString>

class BusyMessage;

/// The masterdata that a sign-in and the choice of a site bring up to date. Whoever downloads masterdata offers it:
///
///     static const auto entry = Services::single<SessionMasterdata>([] { return std::make_shared<…>(); });
///
/// Nothing is brought up to date where nobody does. Operations throw when a download fails; `progress` stands on the
/// screen meanwhile and may say how far it is.
struct SessionMasterdata {
    virtual ~SessionMasterdata() = default;

    /// All that an operator of the device's back end needs once they have signed in.
    virtual QCoro::Task<> GetOperatorMasterdata(std::shared_ptr<BusyMessage> progress) = 0;

    // Once a site is chosen; these show what they do themselves
    virtual QCoro::Task<> GetPrinterGroupsBySiteCode(QString siteCode) = 0;
    virtual QCoro::Task<> GetLocations(QString siteCode) = 0;
};
