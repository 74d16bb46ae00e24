#pragma once

#include "core/records/Record.h"

// Envelopes with pallets of several growers.
namespace wire
{
struct MaterialGroupModel {
    RECORD(MaterialGroupModel)
    OPTIONAL_FIELD(int, Id)
    FIELD(QString, MaterialGroupCode)
    OPTIONAL_FIELD(bool, RequireChecklist)
};

struct CoolstoreModel {
    RECORD(CoolstoreModel)
    OPTIONAL_FIELD(int, CoolstoreId)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, CoolstoreDescription)
    OPTIONAL_FIELD(bool, IsExternal)
    FIELD(QString, SupplierCode)
    LIST_FIELD(QString, MaterialGroupCodes)
    Q_PROPERTY(QString CodeWithDescription READ CodeWithDescription STORED false)
    QString CodeWithDescription() const
    {
        return CoolstoreDescription.isEmpty() ? CoolstoreCode : CoolstoreCode + " - " + CoolstoreDescription;
    }
};

struct TruckingCompanyModel {
    RECORD(TruckingCompanyModel)
    FIELD(int, TruckingCompanyId)
    FIELD(QString, TruckingCompanyCode)
    FIELD(QString, TruckingCompanyDescription)
    FIELD(QString, BrenmoCompanyCode)
};

struct MasterdataCustomEnvelopeModel {
    PLAIN_RECORD(MasterdataCustomEnvelopeModel)
    LIST_FIELD(wire::MaterialGroupModel, MaterialGroups)
    LIST_FIELD(wire::CoolstoreModel, Coolstores)
    LIST_FIELD(wire::TruckingCompanyModel, TruckingCompanies)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};

struct UncommittedCustomEnvelopeModel {
    RECORD(UncommittedCustomEnvelopeModel)
    OPTIONAL_FIELD(int, EnvelopeId)
    OPTIONAL_FIELD(int, MaterialGroupId)
    FIELD(QString, EnvelopeNumber)
    OPTIONAL_FIELD(int, AllocatedPalletCount)
};

struct GetUncommittedCustomEnvelopesResult {
    PLAIN_RECORD(GetUncommittedCustomEnvelopesResult)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::UncommittedCustomEnvelopeModel, Envelopes)
};

struct CustomEnvelopePalletModel {
    RECORD(CustomEnvelopePalletModel)
    OPTIONAL_FIELD(int, PalletId)
    FIELD(QString, PalletNumber)
};

struct CustomEnvelopeHeaderModel {
    RECORD(CustomEnvelopeHeaderModel)
    OPTIONAL_FIELD(int, CoolstoreId)
    OPTIONAL_FIELD(int, EnvelopeId)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, Reference)
    OPTIONAL_FIELD(int, CustomerId)
    FIELD(QString, CustomerName)
    OPTIONAL_FIELD(int, MaterialGroupId)
    OPTIONAL_FIELD(int, EnvelopeStatusId)
    OPTIONAL_FIELD(int, ShipmentId)
    FIELD(QString, ShipmentCode)
    FIELD(QString, ShipmentDescription)
    OPTIONAL_FIELD(int, LoadPortId)
    FIELD(QString, LoadPortDescription)
    OPTIONAL_FIELD(int, DestinationPortId)
    FIELD(QString, DestinationPortDescription)
    OPTIONAL_FIELD(int, TruckingCompanyId)
    FIELD(QString, TruckingCompanyCode)
    FIELD(QString, TruckNumber)
    OPTIONAL_FIELD(DateTime, LoadoutDate)
    OPTIONAL_FIELD(Decimal, LoadoutTemperature)
    OPTIONAL_FIELD(int, DespatchCoolstoreId)
    LIST_FIELD(wire::CustomEnvelopePalletModel, PalletData)
};

struct GetCustomEnvelopeHeaderResult {
    PLAIN_RECORD(GetCustomEnvelopeHeaderResult)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    OPTIONAL_FIELD(wire::CustomEnvelopeHeaderModel, Header)
};

struct CustomEnvelopeEditRequest {
    PLAIN_RECORD(CustomEnvelopeEditRequest)
    OPTIONAL_FIELD(int, EnvelopeId)
    OPTIONAL_FIELD(int, MaterialGroupId)
    FIELD(QString, Reference)
    OPTIONAL_FIELD(int, CustomerId)
    OPTIONAL_FIELD(int, ShipmentId)
    OPTIONAL_FIELD(int, LoadPortId)
    OPTIONAL_FIELD(int, DestinationPortId)
    OPTIONAL_FIELD(int, TruckingCompanyId)
    FIELD(QString, TruckNumber)
    OPTIONAL_FIELD(DateTime, LoadoutDate)
    OPTIONAL_FIELD(Decimal, LoadoutTemperature)
    LIST_FIELD(QString, PalletNumbers)
};

struct CustomEnvelopeCommitRequest {
    PLAIN_RECORD(CustomEnvelopeCommitRequest)
    OPTIONAL_FIELD(int, EnvelopeId)
};

struct CustomEnvelopeActionResult {
    PLAIN_RECORD(CustomEnvelopeActionResult)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
};

struct GetCoolstoresResult {
    PLAIN_RECORD(GetCoolstoresResult)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::CoolstoreModel, Coolstores)
};

struct GetMaterialGroupsResult {
    PLAIN_RECORD(GetMaterialGroupsResult)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::MaterialGroupModel, MaterialGroups)
};

struct GetTruckingCompaniesResult {
    PLAIN_RECORD(GetTruckingCompaniesResult)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::TruckingCompanyModel, TruckingCompanies)
};
}
