#pragma once

#include "core/records/Record.h"

// Condition checks of pallets.
namespace wire
{
/// The check of one grower line.
struct SaveHeader {
    PLAIN_RECORD(SaveHeader)
    FIELD(QString, ReferenceNumber)
    FIELD(QString, QcPin)
    FIELD(int, QcPinID)
    FIELD(QString, PalletNumber)
    FIELD(QString, GrowerCode)
    FIELD(QString, PackrunCode)
    FIELD(QString, MaturityAreaCode)
    FIELD(QString, DonorPallet)
    FIELD(QString, DonorGrowerCode)
    FIELD(QString, DonorPackrunCode)
    FIELD(QString, DonorPacks)
    FIELD(QString, DonorMaturityAreaCode)
    FIELD(QString, ResultIsPass) ///< "True" or "False"
    FIELD(QString, SampleSizeID)
    FIELD(QString, SampleSize)
    FIELD(QString, SiteCode)
    FIELD(QString, AutoPassAllGrowers) ///< "True" or "False"
    FIELD(QString, OrderNumber)
    FIELD(QString, Market)
    FIELD(QUuid, SampleTeamID)
    FIELD(QString, Notes)
};

struct SaveDefects {
    PLAIN_RECORD(SaveDefects)
    FIELD(int, DefectID)
    FIELD(QString, Description)
    FIELD(int, Qty)
};

struct ConditionCheckSaveRequest {
    PLAIN_RECORD(ConditionCheckSaveRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, SampleTypeID)
    FIELD(QString, MessageToUser)
    FIELD(bool, AutoUpdateAllGrowers)
    OPTIONAL_FIELD(wire::SaveHeader, Header)
    LIST_FIELD(wire::SaveDefects, DefectsFound)
};

struct ConditionCheckDonorRequiredModel {
    PLAIN_RECORD(ConditionCheckDonorRequiredModel)
    FIELD(QString, ErrorMessage)
    FIELD(bool, DoINeedADonor)
};
}
