#pragma once

#include "database/Table.h"

/// A back end of the server at one site.
struct BackendType {
    TABLE(BackendType)
    AUTO_KEY(Id)
    /// The module and the site, as the sign-in shows them.
    FIELD(QString, Description)
    FIELD(QString, SiteCode)
    FIELD(QString, Module)
    FIELD(bool, Offsite)
};
