#pragma once

#include "core/lists/LookupModelBase.h"
#include "core/pages/PlatformModule.h"

/// The platform's module, facility and season, as the pills of the home page show them. They stay hidden as long as no
/// module brings tiles.
class PlatformPills : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, ModuleCollection)
    PROPERTY(LookupModelBase *, SelectedModule, nullptr)
    LIST(std::shared_ptr<LookupModelBase>, FacilityLookupCollection)
    PROPERTY(LookupModelBase *, SelectedFacility, nullptr)
    LIST(std::shared_ptr<LookupModelBase>, SeasonLookupCollection)
    PROPERTY(LookupModelBase *, SelectedSeason, nullptr)

public:
    /// Lists the modules of the signed-in operator that this device is set to offer.
    void LoadPlatformModules();

    PlatformModule::Index module() const;
    int facilityId() const { return m_SelectedFacility ? m_SelectedFacility->getLookupKey() : -1; }
    int seasonId() const { return m_SelectedSeason ? m_SelectedSeason->getLookupKey() : -1; }

    // The operator has chosen another one: it is there again the next time.
    void OnFacilitySelectionChanged() const;
    void OnSeasonSelectionChanged() const;
};
