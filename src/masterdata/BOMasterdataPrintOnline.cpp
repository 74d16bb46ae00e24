/*
 * Lists graders and drops for a choice and finds again the ones chosen last. Lists start from one
 * shared query that filters and sorts, and narrower lists add a condition to it. The remembered
 * choice is looked up by the id in the settings, without that filter.
 */
#include "masterdata/BOMasterdataPrintOnline.h"

#include "database/Rows.h"
#include "masterdata/Area.h"
#include "settings/Settings.h"

namespace
{
template <class T> Rows<T> listed()
{
    // Rows with the id 0 or less stay out of every list: of the ids 0, 4 and 7, only 4 and 7 are
    // offered.
    return Rows<T>().where(&T::ID, FilterArguments::Is::More, 0).orderBy(&T::Description);
}

template <class T> Rows<T> withId(int id)
{
    return Rows<T>().where(&T::ID, id);
}
}

QList<MasterdataGrader> BOMasterdataPrintOnline::GetGraders()
{
    return listed<MasterdataGrader>().list();
}

QCoro::Task<QList<MasterdataGrader>> BOMasterdataPrintOnline::GetGradersAsync()
{
    return listed<MasterdataGrader>().listAsync();
}

QList<MasterdataGrader> BOMasterdataPrintOnline::GetGradersByProductionFacilityID(int productionFacilityID)
{
    // This condition joins the one on the id; both must hold.
    return listed<MasterdataGrader>().where(&MasterdataGrader::ProductionFacilityID, productionFacilityID).list();
}

QCoro::Task<QList<MasterdataGrader>> BOMasterdataPrintOnline::GetGradersByProductionFacilityIDAsync(
    int productionFacilityID)
{
    // Runs the blocking form, so filter and order cannot drift apart.
    return inBackground([=] { return GetGradersByProductionFacilityID(productionFacilityID); });
}

QList<MasterdataGraderDrop> BOMasterdataPrintOnline::GetGraderDrops()
{
    return listed<MasterdataGraderDrop>().list();
}

QCoro::Task<QList<MasterdataGraderDrop>> BOMasterdataPrintOnline::GetGraderDropsAsync()
{
    return listed<MasterdataGraderDrop>().listAsync();
}

QList<MasterdataGraderDrop> BOMasterdataPrintOnline::GetGraderDropsByGraderID(int graderID)
{
    return listed<MasterdataGraderDrop>().where(&MasterdataGraderDrop::GraderID, graderID).list();
}

std::optional<MasterdataGrader> BOMasterdataPrintOnline::GetStickyGrader()
{
    // Empty when the remembered id is no longer in the table, for example after a download without
    // it.
    return withId<MasterdataGrader>(Settings::StickyGraderID()).first();
}

QCoro::Task<std::optional<MasterdataGrader>> BOMasterdataPrintOnline::GetStickyGraderAsync()
{
    // The setting is read at the call, before the query starts; a later choice does not change
    // this answer.
    return withId<MasterdataGrader>(Settings::StickyGraderID()).firstAsync();
}

std::optional<MasterdataGraderDrop> BOMasterdataPrintOnline::GetStickyGraderDrop()
{
    return withId<MasterdataGraderDrop>(Settings::StickyGraderDropID()).first();
}

QCoro::Task<std::optional<MasterdataGraderDrop>> BOMasterdataPrintOnline::GetStickyGraderDropAsync()
{
    return withId<MasterdataGraderDrop>(Settings::StickyGraderDropID()).firstAsync();
}

QCoro::Task<> BOMasterdataPrintOnline::RemoveAllPrintOnlineMasterdata()
{
    return emptyMasterdata({"MasterdataProductionFacility", "MasterdataGrader", "MasterdataGraderDrop"});
}
