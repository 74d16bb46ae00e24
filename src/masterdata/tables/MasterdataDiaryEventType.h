#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventType {
    TABLE(MasterdataDiaryEventType)
    enum MasterdataDiaryEventTypeIndex {
        Spray = 1,
        General,
        Fertiliser,
        Labour,
        Equipment,
        Observation,
        StaffTraining,
        EquipmentServices,
        Testing,
        Movement,
        GenericSpray
    };

    FIELD(int, DiaryEventTypeId)
    FIELD(QString, DiaryEventTypeName)

    static QList<int> SprayDiaryEventTypes() { return {Spray, GenericSpray}; }
};
