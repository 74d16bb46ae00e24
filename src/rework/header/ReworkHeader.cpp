#include "rework/header/ReworkHeader.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

ReworkHeader::ReworkHeader(const Rules &rules, const TeamRules &teamRules)
    : CoolstoreChoice(rules)
    , m_teamRules(teamRules)
{
    // A coolstore is another row under another group, so this follows the group too.
    connect(this, &ReworkHeader::changedSelectedSite, this, &ReworkHeader::followSite);
    connect(this, &ReworkHeader::changedSelectedReworkTeam, this, &ReworkHeader::rememberTeam);
}

void ReworkHeader::CheckIfValidHeaderData(const QString &request) const
{
    const QString sentence = "\r\n" + request + " a %1 in the screen's header section before continue.";
    if (!hasGroup())
        throw CustomException(sentence.arg("Material Group"), "Invalid Material Group.");
    if (!hasSite())
        throw CustomException(sentence.arg("valid Coolstore"), "Invalid Coolstore.");
    if (!hasTeam())
        throw CustomException(sentence.arg("valid Activity Team"), "Invalid Activity Team.");
}

void ReworkHeader::CheckForValidHeader(bool isIncludeReworkTeam) const
{
    const QString title = "Invalid header data";
    if (!hasGroup())
        throw CustomException("Please select a valid MaterialGroup.", title);
    if (!hasSite())
        throw CustomException("Please select a valid Coolstore.", title);
    if (isIncludeReworkTeam && !hasTeam())
        throw CustomException("Please select a valid Activity Team.", title);
}

void ReworkHeader::ValidateHeader() const
{
    requireGroupAndSite();
    if (!hasTeam())
        throw CustomException("Rework Team is required.", "Validation Failed");
}

void ReworkHeader::followSite()
{
    m_ReworkTeams.replaceRange(
        hasSite() ? BOMasterdataRework::GetReworkTeam(groupId(), siteCode()) : QList<MasterdataReworkTeam>());
    setSelectedReworkTeam(firstTeam());
    if (hasSite() && m_ReworkTeams.isEmpty())
        tellOfNoTeams();
}

std::optional<MasterdataReworkTeam> ReworkHeader::firstTeam() const
{
    const QString remembered = Settings::StickyReworkTeam();
    if (const auto team = firstWith(m_ReworkTeams, &MasterdataReworkTeam::Code, remembered))
        return team;
    const bool takesFirst = (m_teamRules.firstTeam == RememberedOrFirstTeam && remembered.isEmpty())
        || (m_teamRules.firstTeam == RememberedElseFirstTeam && isFilling());
    return takesFirst ? firstOf(m_ReworkTeams) : std::nullopt;
}

void ReworkHeader::tellOfNoTeams() const
{
    const QString text = "No Activity Teams defined at Coolstore " + siteCode() + ".";
    if (m_teamRules.noTeams == Toast)
        Dialogs::instance().showToast(text);
    else if (m_teamRules.noTeams == Snackbar)
        Dialogs::instance().showSnackbar(text, {}, {}, std::chrono::seconds(10));
}

void ReworkHeader::rememberTeam() const
{
    if (hasTeam() || m_teamRules.forgetsTeam)
        Settings::setStickyReworkTeam(hasTeam() ? teamCode() : "");
}
