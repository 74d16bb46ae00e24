#pragma once

#include <QCoroTask>
#include <QString>

/// Where new versions of the client come from. Most packhouses install them on their devices themselves; others name an
/// address in the installation's appsettings.json: "UpdateLocation".
struct PackageSource {
    /// How the client was installed, by the numbers that all its editions share.
    enum Index { BlobServer = 5, InternalServer = 6 };
    static Index Current();

    /// Fetches what stands at the address. When that is about another version than this one, the system's own
    /// installer opens it and checks it. Answers whether it is.
    static QCoro::Task<bool> GetUpdates(QString currentVersion);
};
