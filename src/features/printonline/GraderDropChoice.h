#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataGraderDrop.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "server/records/PrintRecords.h"

#include <QCoroTask>

/// The site, grader and drop that a page works at, as GraderDropPanel shows them. The graders follow the site and the
/// drops the grader, whoever chooses them. The grader is remembered for all pages.
class GraderDropChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataProductionFacility, Sites, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedSite, Scope::Page)
    LIST(MasterdataGrader, Graders, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataGrader, SelectedGrader, Scope::Page)
    LIST(MasterdataGraderDrop, GraderDrops, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataGraderDrop, SelectedGraderDrop, Scope::Page)
    /// Of the site as well.
    Q_PROPERTY(bool CanChangeGrader READ canChangeGrader CONSTANT)
    Q_PROPERTY(bool CanChangeDrop READ canChangeDrop CONSTANT)

public:
    using EachPropertyNamesItsScope = void;

    enum Changes { Nothing, DropOnly, Everything };
    struct Rules {
        /// What is open to an operator who is no administrator.
        Changes operatorChanges = Everything;
        /// The drop is remembered too, and comes with its grader.
        bool remembersDrop = false;
    };

    explicit GraderDropChoice(const Rules &rules);

    /// Reads the stored sites and chooses the default one, or the remembered grader's for those who can't choose
    /// another.
    void Refresh();

    bool canChangeGrader() const { return m_changes == Everything; }
    bool canChangeDrop() const { return m_changes != Nothing; }

    /// Throws a CustomException about the first that is missing of the site, the grader and this drop. `purpose` is
    /// what they are required for: "print labels".
    void require(const Optional<MasterdataGraderDrop> &drop, const QString &purpose) const;
    /// Asks the server what a drop of the chosen grader packs. Throws at once as `require` does.
    QCoro::Task<wire::PrintOnlineGraderDropDataModel> packJobOf(const Optional<MasterdataGraderDrop> &drop) const;

private:
    void OnSite_SelectedChanged();
    void OnGrader_SelectedChanged();
    void OnGraderDrop_SelectedChanged() const;

    const Changes m_changes;
    const bool m_remembersDrop;
};
