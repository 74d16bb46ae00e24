#include "pallets/header/CoolstoreChoice.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

#include <QScopedValueRollback>

CoolstoreChoice::CoolstoreChoice(const Rules &rules)
    : m_rules(rules)
{
    connect(this, &CoolstoreChoice::changedSelectedMaterialGroup, this, &CoolstoreChoice::followGroup);
    connect(this, &CoolstoreChoice::changedSelectedSite, this, &CoolstoreChoice::rememberSite);
}

QCoro::Task<> CoolstoreChoice::load(Job download, Loading loading)
{
    std::exception_ptr failure;
    if (DeviceState::instance().isInternetAvailable()) {
        const auto message = loading.busy.isEmpty() ? nullptr : std::make_unique<BusyMessage>(loading.busy);
        try {
            co_await download();
        } catch (...) {
            failure = std::current_exception();
        }
    }
    fill();
    if (failure)
        co_await Dialogs::instance().showError(failure, loading.title, loading.button);
}

void CoolstoreChoice::fill()
{
    const QScopedValueRollback filling(m_isFilling, true);
    m_MaterialGroups.replaceRange(BOMasterdataMaterialGroup::GetCoolstoreIntegration());
    const auto group = firstGroup();
    if (group && m_rules.firstGroup == MarketerGroup)
        Settings::setStickyCoolstoreIntegrationId(group->CoolstoreIntegrationID);
    setSelectedMaterialGroup(group);
}

void CoolstoreChoice::requireGroup(const QString &title) const
{
    if (!hasGroup())
        throw CustomException("Material Group is required.", title);
}

void CoolstoreChoice::requireGroupAndSite() const
{
    requireGroup();
    if (!hasSite())
        throw CustomException("Site is required.", "Validation Failed");
}

std::optional<MasterdataCoolstoreIntegration> CoolstoreChoice::firstGroup() const
{
    using Group = MasterdataCoolstoreIntegration;
    const QString defaultCode = Settings::DefaultMaterialGroupCode();
    const int remembered = Settings::StickyCoolstoreIntegrationId();
    if (remembered > 0 && (m_rules.firstGroup != AlwaysDefaultGroup || defaultCode.isEmpty()))
        return firstWith(m_MaterialGroups, &Group::CoolstoreIntegrationID, remembered);

    if (m_rules.firstGroup == NoGroup)
        return {};
    if (m_rules.firstGroup == MarketerGroup) {
        const int at = m_MaterialGroups.indexIf(
            [](const Group &group) { return group.MaterialGroupCode.toUpper() == MarketerGroupCode; });
        return at < 0 ? std::nullopt : std::optional(m_MaterialGroups[at]);
    }
    if (!defaultCode.isEmpty())
        return firstWith(m_MaterialGroups, &Group::MaterialGroupCode, defaultCode);
    return m_rules.firstGroup == DefaultOrFirstGroup ? firstOf(m_MaterialGroups) : std::nullopt;
}

std::optional<MasterdataSite> CoolstoreChoice::firstSite() const
{
    const auto withCode = [this](const QString &code) { return firstWith(m_Sites, &MasterdataSite::Code, code); };
    if (m_rules.keepsSite && !m_isFilling)
        return withCode(siteCode());

    const QString own = Settings::StickyInternalSite();
    switch (m_rules.firstSite) {
    case OwnSite:
        return withCode(own.isEmpty() ? siteCode() : own);
    case OwnOrFirstSite:
        return own.isEmpty() ? firstOf(m_Sites) : withCode(own);
    case OwnElseFirstSite:
        return withCode(own) ? withCode(own) : firstOf(m_Sites);
    case RememberedSite:
        return withCode(Settings::StickySite());
    case RememberedElseDefaultSite:
        for (const QString &code : {Settings::StickySite(), m_SelectedMaterialGroup->DefaultSiteCode})
            if (const auto site = withCode(code))
                return site;
        return firstOf(m_Sites);
    }
    return {};
}

QList<MasterdataSite> CoolstoreChoice::sitesOfGroup() const
{
    const int materialGroupId = m_SelectedMaterialGroup->MaterialGroupID;
    return m_rules.hasExternalSites || (m_rules.addsExternalSitesLater && !m_isFilling)
        ? BOMasterdataMaterialGroup::GetSitesByCoolstoreIntegrationID(groupId(), materialGroupId)
        : BOMasterdataMaterialGroup::GetSitesByCoolstoreIntegrationID(groupId(), materialGroupId, false);
}

void CoolstoreChoice::followGroup()
{
    if (!hasGroup()) {
        m_Sites.clear();
        setSelectedSite({});
        return;
    }
    if (m_rules.remembersGroup)
        Settings::setStickyCoolstoreIntegrationId(groupId());
    m_Sites.replaceRange(sitesOfGroup());
    setSelectedSite(firstSite());
}

void CoolstoreChoice::rememberSite() const
{
    if (hasSite() && m_rules.remembersSite == InStickySite)
        Settings::setStickySite(siteCode());
    else if (hasSite() && m_rules.remembersSite == InStickyTempSite)
        Settings::setStickyTempSite(siteCode());
}
