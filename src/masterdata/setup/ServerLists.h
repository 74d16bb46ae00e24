#pragma once

#include "database/tables/BackendType.h"
#include "database/tables/PrinterInfo.h"
#include "server/session/AppPermission.h"

/// What a server tells every device before anyone has signed in.
struct ServerLists {
    QList<BackendType> backendTypes;
    QList<PrinterInfo> printers;
    QList<AppPermission> permissions;
};
