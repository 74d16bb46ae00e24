/*
 * Builds the module choice from the user's modules and the device's switches, and stores the
 * facility and season that the operator picks. Selections are raw pointers to items that the
 * collections own.
 */
#include "features/home/pills/PlatformPills.h"

#include "settings/Settings.h"

#include <algorithm>

void PlatformPills::LoadPlatformModules()
{
    QList<std::shared_ptr<LookupModelBase>> items;
    int key = 0;
    for (const QString &name : Settings::CurrentUser().PlatformModules) {
        // Counts modules that are left out, too, so the key is the place in the user's list: if
        // the first of two is off, the other still gets 2.
        ++key;
        const QString module = name.toLower();
        const bool isOff = module.isEmpty() || (module == "quality" && !Settings::EnableQuality())
            || (module == "packaging" && !Settings::EnablePackaging());
        if (!isOff)
            items << std::make_shared<LookupModelBase>(key, name);
    }
    const auto last = std::ranges::find_if(
        items, [](const auto &item) { return item->getDescription() == Settings::PlatformCurrentModule(); });
    // The module used last wins, then the first in the list; with no items the selection is null.
    LookupModelBase *selected = last != items.end() ? last->get() : items.isEmpty() ? nullptr : items.first().get();
    if (selected)
        selected->setIsSelected(true);
    m_ModuleCollection.replaceRange(items);
    setSelectedModule(selected);
}

PlatformModule::Index PlatformPills::module() const
{
    return m_SelectedModule ? PlatformModule::Parse(m_SelectedModule->getDescription()) : PlatformModule::None;
}

void PlatformPills::OnFacilitySelectionChanged() const
{
    // The facility is stored for Packaging only.
    if (module() == PlatformModule::Packaging && m_SelectedFacility)
        Settings::setPackagingCurrentFacilityId(facilityId());
}

void PlatformPills::OnSeasonSelectionChanged() const
{
    if (!m_SelectedSeason)
        return;
    m_SelectedSeason->setIsSelected(true);
    Settings::setPlatformCurrentSeasonId(seasonId());
}
