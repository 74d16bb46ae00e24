#pragma once

#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataGraderDrop.h"

#include <QCoroTask>

/// Finds the graders of a facility and their drops. Lists hold those with an id, by description.
struct BOMasterdataPrintOnline {
    static QList<MasterdataGrader> GetGraders();
    static QCoro::Task<QList<MasterdataGrader>> GetGradersAsync();
    static QList<MasterdataGrader> GetGradersByProductionFacilityID(int productionFacilityID);
    static QCoro::Task<QList<MasterdataGrader>> GetGradersByProductionFacilityIDAsync(int productionFacilityID);

    static QList<MasterdataGraderDrop> GetGraderDrops();
    static QCoro::Task<QList<MasterdataGraderDrop>> GetGraderDropsAsync();
    static QList<MasterdataGraderDrop> GetGraderDropsByGraderID(int graderID);

    /// What the operator chose last, if it is still there. The drop may belong to another grader.
    static std::optional<MasterdataGrader> GetStickyGrader();
    static QCoro::Task<std::optional<MasterdataGrader>> GetStickyGraderAsync();
    static std::optional<MasterdataGraderDrop> GetStickyGraderDrop();
    static QCoro::Task<std::optional<MasterdataGraderDrop>> GetStickyGraderDropAsync();

    /// Empties what the download of this area fills. The next one brings it again.
    static QCoro::Task<> RemoveAllPrintOnlineMasterdata();
};
