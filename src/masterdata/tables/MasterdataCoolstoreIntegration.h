#pragma once

#include "database/Table.h"

/// A material group with its produce, default site, default coolstore and who provides the coolstores.
struct MasterdataCoolstoreIntegration {
    TABLE(MasterdataCoolstoreIntegration)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroupCode)
    FIELD(QString, MaterialGroupDescription)
    FIELD(int, ProduceID)
    FIELD(QString, ProduceCode)
    FIELD(QString, ProduceDescription)
    /// MasterdataSite::Code.
    FIELD(QString, DefaultSiteCode)
    FIELD(QString, DefaultCoolstoreCode)
    FIELD(QString, PSRInstructionSource)
    FIELD(int, RUZSupplierID)
    FIELD(QString, RUZSupplierCode)
    FIELD(QString, RUZSupplierDescription)
    FIELD(QString, CoolstoreProviderName)
    INDEXES({"MaterialGroupCode"}, {"CoolstoreIntegrationID"}, {"MaterialGroupID"})
};
