#pragma once

#include "database/Rows.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

/// The printer group that the operator has chosen on the home page, which only the packhouse's own system offers.
inline QCoro::Task<std::optional<MasterdataPrinterGroup>> chosenPrinterGroup()
{
    const QString chosen = Utils::isBackend(BackendTypeEnum::Tarsel) ? Settings::StickyPrinterGroup() : QString();
    return Rows<MasterdataPrinterGroup>()
        .where(&MasterdataPrinterGroup::CoolstoreCode, Settings::StickyInternalSite())
        .where(&MasterdataPrinterGroup::Description, chosen)
        .firstAsync();
}
