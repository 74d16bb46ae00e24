#pragma once

#include "core/records/Record.h"

// Small rows that pages offer to choose from or show.

/// Where the server stands that the operator signs in to.
struct APITypeModel {
    RECORD(APITypeModel)
    FIELD(int, Id)
    FIELD(QString, Description)
};

struct BinType {
    RECORD(BinType)
    FIELD(int, Id)
    FIELD(QString, Name)
};

struct MasterdataPackType {
    RECORD(MasterdataPackType)
    FIELD(QString, PackType)
    FIELD(QString, MaterialNumber)
};

/// What an enquiry shows of kiwifruit alone.
struct Kiwifruit {
    RECORD(Kiwifruit)
    FIELD(QString, DryMatter)
    FIELD(QString, RecordType)
    FIELD(QString, KNZPlant)
};

/// What an enquiry shows of every other fruit.
struct Multi {
    RECORD(Multi)
    FIELD(QString, QCLotNumber)
    FIELD(QString, InwardsReceiptNumber)
    FIELD(QString, TippedPackrun)
};

struct FQDefectSummary {
    RECORD(FQDefectSummary)
    FIELD(int, DefectGroupId)
    FIELD(QString, DefectGroupDescription)
    FIELD(int, DefectQty)
};
