#pragma once

#include "masterdata/tables/MasterdataReworkTeam.h"
#include "pallets/header/CoolstoreChoice.h"

/// Whose work a page books: material group, coolstore and activity team, as ReworkPickers shows them in its title bar.
/// The teams follow the coolstore; the one that was chosen last is chosen again wherever it works.
class ReworkHeader : public CoolstoreChoice
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataReworkTeam, ReworkTeams, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataReworkTeam, SelectedReworkTeam, Scope::Page)

public:
    using EachPropertyNamesItsScope = void;

    enum FirstTeam {
        RememberedTeam,
        RememberedOrFirstTeam, ///< the first of the list where none is remembered
        RememberedElseFirstTeam, ///< the page opens with the first also where the list lacks the remembered one
    };
    enum NoTeamsNotice { NoNotice, Toast, Snackbar };

    struct TeamRules {
        FirstTeam firstTeam = RememberedTeam;
        /// A team that is dropped is no longer remembered either.
        bool forgetsTeam = false;
        /// How the operator hears of a coolstore without teams.
        NoTeamsNotice noTeams = NoNotice;
    };

    ReworkHeader(const Rules &rules, const TeamRules &teamRules);

    bool hasTeam() const { return !teamCode().trimmed().isEmpty(); }
    QString teamCode() const { return m_SelectedReworkTeam ? m_SelectedReworkTeam->Code : QString(); }

    // Each check throws a CustomException about the first choice that is missing.

    /// Before a pallet is taken. `request` is how the page begins its sentences.
    void CheckIfValidHeaderData(const QString &request = "Please specify") const;
    /// Before a save.
    void CheckForValidHeader(bool isIncludeReworkTeam = true) const;
    /// In the short words of the pages that title every refusal "Validation Failed".
    void ValidateHeader() const;

private:
    void followSite();
    std::optional<MasterdataReworkTeam> firstTeam() const;
    void tellOfNoTeams() const;
    void rememberTeam() const;

    const TeamRules m_teamRules;
};
