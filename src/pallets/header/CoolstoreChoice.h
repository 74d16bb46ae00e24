#pragma once

#include "core/async/Async.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataSite.h"

/// The material group and the coolstore that a page works for, as CoolstorePickers shows them in its title bar. The
/// sites follow the group, whoever chooses it, and a site that the new group lacks is dropped.
///
///     CoolstoreChoice m_header{{.firstGroup = CoolstoreChoice::DefaultGroup}};
///     …
///     co_await m_header.load([] { return Masterdata::GetPalletLoadPreloadMasterData(); }, {.title = "Load"});
class CoolstoreChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataCoolstoreIntegration, MaterialGroups)
    OPTIONAL_PROPERTY(MasterdataCoolstoreIntegration, SelectedMaterialGroup)
    LIST(MasterdataSite, Sites)
    OPTIONAL_PROPERTY(MasterdataSite, SelectedSite)

public:
    /// The code of the kiwifruit marketer's material group.
    static constexpr auto MarketerGroupCode = "ZOVEVA";

    /// The group that a page opens with while none is remembered.
    enum FirstGroup {
        NoGroup,
        MarketerGroup, ///< which is remembered from then on
        DefaultGroup, ///< DefaultMaterialGroupCode
        DefaultOrFirstGroup, ///< the first of the list where no default is set
        AlwaysDefaultGroup, ///< where a default is set, it even wins over the remembered group
    };
    /// The site that comes with a group.
    enum FirstSite {
        OwnSite, ///< the operator's own, StickyInternalSite
        OwnOrFirstSite, ///< the first of the list where the operator has none
        OwnElseFirstSite, ///< the first of the list also where it lacks the operator's
        RememberedSite, ///< StickySite
        RememberedElseDefaultSite, ///< else the group's default site, else its first
    };
    enum SiteMemory { Nowhere, InStickySite, InStickyTempSite };

    struct Rules {
        FirstGroup firstGroup = MarketerGroup;
        bool remembersGroup = true;
        FirstSite firstSite = OwnSite;
        /// When the operator chooses another group the site stays, or is dropped; `firstSite` only opens the page.
        bool keepsSite = false;
        bool hasExternalSites = false;
        /// Only under a group that the operator chooses on the page.
        bool addsExternalSitesLater = false;
        SiteMemory remembersSite = InStickySite;
    };
    struct Loading {
        /// Covers the page during the download.
        QString busy{};
        /// Of the alert about a failed download.
        QString title{};
        QString button = "OK";
    };

    explicit CoolstoreChoice(const Rules &rules);

    /// Awaits the download where there is internet, then calls `fill`. A download that fails is told, and what the
    /// device has stored is used.
    QCoro::Task<> load(Job download, Loading loading);
    /// Reads the stored lists and makes the first choices.
    void fill();

    bool hasGroup() const { return groupId() > 0; }
    bool hasSite() const { return !siteCode().trimmed().isEmpty(); }
    /// The CoolstoreIntegrationID, which requests and look-ups go by; 0 without a group.
    int groupId() const { return m_SelectedMaterialGroup ? m_SelectedMaterialGroup->CoolstoreIntegrationID : 0; }
    QString groupCode() const
    {
        return m_SelectedMaterialGroup ? m_SelectedMaterialGroup->MaterialGroupCode : QString();
    }
    QString siteCode() const { return m_SelectedSite ? m_SelectedSite->Code : QString(); }

    /// Throws a CustomException of this title while there is no group.
    void requireGroup(const QString &title = "Validation Failed") const;
    /// Throws a CustomException about the first of the two that is missing.
    void requireGroupAndSite() const;

protected:
    /// Whether the choices that are being made are those that the page opens with.
    bool isFilling() const { return m_isFilling; }

private:
    std::optional<MasterdataCoolstoreIntegration> firstGroup() const;
    std::optional<MasterdataSite> firstSite() const;
    QList<MasterdataSite> sitesOfGroup() const;
    void followGroup();
    void rememberSite() const;

    const Rules m_rules;
    bool m_isFilling = false;
};
