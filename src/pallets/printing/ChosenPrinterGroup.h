#pragma once

#include "database/Rows.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "settings/Settings.h"

/// The printer group that the operator has chosen on the home page.
inline QCoro::Task<std::optional<MasterdataPrinterGroup>> chosenPrinterGroup()
{
    return Rows<MasterdataPrinterGroup>()
        .where(&MasterdataPrinterGroup::Description, Settings::StickyPrinterGroup())
        .firstAsync();
}
