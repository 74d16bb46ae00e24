/*
 * Carries the reference data for preloading pallets and for transferring them, as two container
 * records that hold lists of rows. Both have suppliers, facilities, truck companies and protocols,
 * with row types built on MasterdataRows.h; the first adds pallet bases and the second coolstores.
 * SupplierModel and LoadoutProtocolModel are aliases of CodedRow, so the compiler accepts one for
 * the other and a field added to CodedRow shows up in both.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Choices of loadouts and pallet transfers.
namespace wire
{
using SupplierModel = CodedRow;
using LoadoutProtocolModel = CodedRow;

struct CustomerPalletBaseModel {
    PLAIN_RECORD(CustomerPalletBaseModel)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

struct MasterdataPalletLoadPreloadModel {
    PLAIN_RECORD(MasterdataPalletLoadPreloadModel)
    LIST_FIELD(wire::SupplierModel, Suppliers)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    LIST_FIELD(wire::TruckCompaniesModel, TruckCompaniesList)
    LIST_FIELD(wire::LoadoutProtocolModel, LoadoutProtocols)
    LIST_FIELD(wire::CustomerPalletBaseModel, CustomerPalletBases)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};

// IsExternal is a field of its own, so the type's name does not settle whether a row is external.
// The supplier is named by code, not by number, so a lookup in Suppliers has to compare Code.
struct ExternalCoolstoreModel {
    PLAIN_RECORD(ExternalCoolstoreModel)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(bool, IsExternal)
    FIELD(QString, SupplierCode)
};

struct MasterdataPalletTransferModel {
    PLAIN_RECORD(MasterdataPalletTransferModel)
    LIST_FIELD(wire::SupplierModel, Suppliers)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    LIST_FIELD(wire::TruckCompaniesModel, TruckCompaniesList)
    LIST_FIELD(wire::LoadoutProtocolModel, LoadoutProtocols)
    LIST_FIELD(wire::ExternalCoolstoreModel, ExternalCoolstores)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
