#include "features/printonline/GraderDropChoice.h"

#include "core/errors/CustomException.h"
#include "masterdata/BOMasterdataBinReceipts.h"
#include "masterdata/BOMasterdataPrintOnline.h"
#include "pallets/header/FirstWith.h"
#include "server/clients/PrintOnlineClient.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

GraderDropChoice::GraderDropChoice(const Rules &rules)
    : m_changes(Utils::isSomebodySignedIn() && Settings::CurrentUser().IsAdminUser ? Everything : rules.operatorChanges)
    , m_remembersDrop(rules.remembersDrop)
{
    connect(this, &GraderDropChoice::changedSelectedSite, this, &GraderDropChoice::OnSite_SelectedChanged);
    connect(this, &GraderDropChoice::changedSelectedGrader, this, &GraderDropChoice::OnGrader_SelectedChanged);
    connect(this, &GraderDropChoice::changedSelectedGraderDrop, this, &GraderDropChoice::OnGraderDrop_SelectedChanged);
}

void GraderDropChoice::Refresh()
{
    m_Sites.replaceRange(BOMasterdataBinReceipts::GetProductionFacilities());
    std::optional<MasterdataProductionFacility> site;
    if (const auto grader = BOMasterdataPrintOnline::GetStickyGrader(); grader && !canChangeGrader())
        site = firstWith(m_Sites, &MasterdataProductionFacility::ID, grader->ProductionFacilityID);
    setSelectedSite(site ? site : firstWith(m_Sites, &MasterdataProductionFacility::IsDefault, true));
}

void GraderDropChoice::require(const Optional<MasterdataGraderDrop> &drop, const QString &purpose) const
{
    const auto missing = [&](const QString &what) {
        return CustomException(
            QString("%1 is required to %2, please select one and try again.").arg(what, purpose), "");
    };
    if (!m_SelectedSite)
        throw missing("Production Facility");
    if (!m_SelectedGrader)
        throw missing("Grader");
    if (!drop)
        throw missing("Grader Drop");
}

QCoro::Task<wire::PrintOnlineGraderDropDataModel> GraderDropChoice::packJobOf(
    const Optional<MasterdataGraderDrop> &drop) const
{
    require(drop, "retrieve drop data");
    return PrintOnlineClient().GetGraderDropDataAsync(m_SelectedSite->ID, m_SelectedGrader->ID, drop->ID);
}

void GraderDropChoice::OnSite_SelectedChanged()
{
    if (m_SelectedSite)
        m_Graders.replaceRange(BOMasterdataPrintOnline::GetGradersByProductionFacilityID(m_SelectedSite->ID));
    else
        m_Graders.clear();
    setSelectedGrader(firstWith(m_Graders, &MasterdataGrader::ID, Settings::StickyGraderID()));
}

void GraderDropChoice::OnGrader_SelectedChanged()
{
    if (m_SelectedGrader) {
        Settings::setStickyGraderID(m_SelectedGrader->ID);
        m_GraderDrops.replaceRange(BOMasterdataPrintOnline::GetGraderDropsByGraderID(m_SelectedGrader->ID));
    } else {
        m_GraderDrops.clear();
    }
    const auto remembered = firstWith(m_GraderDrops, &MasterdataGraderDrop::ID, Settings::StickyGraderDropID());
    setSelectedGraderDrop(m_remembersDrop ? remembered : std::nullopt);
}

void GraderDropChoice::OnGraderDrop_SelectedChanged() const
{
    if (m_remembersDrop && m_SelectedGraderDrop)
        Settings::setStickyGraderDropID(m_SelectedGraderDrop->ID);
}
