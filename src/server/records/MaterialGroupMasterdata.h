/*
 * Gathers material groups and what hangs on them in one container of flat lists, linked by number.
 * ProduceID leads from a group or an integration to its produce, while MaterialGroupID and
 * CoolstoreIntegrationID lead from a site to its group and integration. The storage method rows
 * come from MasterdataRows.h.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Material groups with the coolstores, sites and printers that belong to them.
namespace wire
{
/// A material group and what pages preselect for it.
struct MaterialGroupModel2 {
    // The preselected ids are plain ints and not optional fields, so the type has no separate
    // state for "nothing preselected".
    PLAIN_RECORD(MaterialGroupModel2)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, ProduceID)
    FIELD(int, PalletTypeID)
    FIELD(int, PickingGangID)
    FIELD(int, TruckingCompanyID)
    FIELD(int, LocationRoomID)
    FIELD(int, LocationRowID)
};

// Repeats the code and description of the produce beside its number, so a reader needs no lookup
// in Produces. Whoever fills a row must keep the three in step.
struct CoolstoreIntegrationModel {
    PLAIN_RECORD(CoolstoreIntegrationModel)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, ProduceID)
    FIELD(QString, ProduceCode)
    FIELD(QString, ProduceDescription)
    FIELD(QString, DefaultSiteCode)
    FIELD(QString, DefaultCoolstoreCode)
    FIELD(QString, PsrInstructionSource)
    FIELD(int, RuzSupplierID)
    FIELD(QString, RuzSupplierCode)
    FIELD(QString, RuzSupplierDescription)
    FIELD(QString, CoolstoreProviderName)
};

struct ProduceModel {
    PLAIN_RECORD(ProduceModel)
    FIELD(int, ProduceID)
    FIELD(QString, ProduceCode)
    FIELD(QString, ProduceDescription)
};

struct SiteModel {
    PLAIN_RECORD(SiteModel)
    FIELD(int, CoolstoreIntegrationID)
    FIELD(int, MaterialGroupID)
    FIELD(QString, SiteCode)
    FIELD(QString, Description)
    FIELD(QString, SupplierCode)
    FIELD(bool, IsExternal)
};

// Has no material group or integration number, so printer groups cannot be narrowed down the way
// Sites can.
struct PrinterGroupModel2 {
    PLAIN_RECORD(PrinterGroupModel2)
    FIELD(int, PrinterGroupID)
    FIELD(QString, Description)
};

struct MasterdataMaterialGroupModel {
    PLAIN_RECORD(MasterdataMaterialGroupModel)
    LIST_FIELD(wire::MaterialGroupModel2, MaterialGroups)
    LIST_FIELD(wire::CoolstoreIntegrationModel, CoolstoreIntegrations)
    LIST_FIELD(wire::ProduceModel, Produces)
    LIST_FIELD(wire::SiteModel, Sites)
    LIST_FIELD(wire::PrinterGroupModel2, PrinterGroups)
    LIST_FIELD(wire::StorageMethodModel, StorageMethods)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
