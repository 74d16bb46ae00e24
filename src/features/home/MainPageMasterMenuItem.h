#pragma once

#include "core/records/Record.h"

/// An entry of a menu that leads to pages.
struct MainPageMasterMenuItem {
    RECORD(MainPageMasterMenuItem)
    FIELD(int, Id)
    FIELD(QString, AutomationId)
    FIELD(QString, Title)
    FIELD(QString, Description)
    /// The name of the page.
    FIELD(QString, TargetType)
    FIELD(QString, IconSource)
    FIELD(bool, IsVisible)
    FIELD(bool, IsAdminOnly)
    FIELD(QString, Backend)
};
