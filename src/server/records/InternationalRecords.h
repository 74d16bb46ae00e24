#pragma once

#include "core/records/Record.h"

// Loadouts, condition checks and orders of packhouses abroad.
namespace wire
{
struct LoadoutOrderLine {
    RECORD(LoadoutOrderLine)
    FIELD(QString, LineNo)
    FIELD(QString, Material)
    FIELD(QString, Description)
    FIELD(int, Required)
};

struct LoadoutPallet {
    RECORD(LoadoutPallet)
    FIELD(QString, PalletNumber)
    FIELD(QString, Material)
    FIELD(QString, Size)
    FIELD(QString, PackType)
};

struct InternationalLoadoutsModel {
    PLAIN_RECORD(InternationalLoadoutsModel)
    LIST_FIELD(wire::LoadoutOrderLine, OrderLines)
    LIST_FIELD(wire::LoadoutPallet, Pallets)
    FIELD(QString, ErrorMessage)
    FIELD(bool, Result)
    FIELD(int, OrderId)
    FIELD(int, EnvelopeId)
    FIELD(QString, OrderNumber)
    FIELD(QString, EnvelopeNumber)
    FIELD(DateTime, LoadoutDateTime)
    FIELD(QString, Shipment)
    FIELD(QString, ShipmentType)
    FIELD(QString, LoadPort)
    FIELD(QString, DestPort)
    FIELD(int, TruckCompanyId) ///< -1 for none
    FIELD(QString, TruckCompany)
    FIELD(QString, TruckNumber)
    FIELD(int, ContainerId)
    FIELD(QString, ContainerNumber)
    FIELD(QString, PermanentSealNumber)
    FIELD(Decimal, TareWeight)
    FIELD(QString, TempLoggerDoor)
    FIELD(QString, TempLoggerCoolstore)
    FIELD(QString, TempLoggerOptional)
    FIELD(QString, Username)
};

/// The quantities are those of the defects 1 to 8, in this order.
struct ConditionCheckModel {
    PLAIN_RECORD(ConditionCheckModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, Packrun)
    FIELD(QString, Batch)
    FIELD(bool, Pass)
    FIELD(int, SampleSize)
    FIELD(int, QuantityBotrytis)
    FIELD(int, QuantityOtherRots)
    FIELD(int, QuantitySoft)
    FIELD(int, QuantityPitting)
    FIELD(int, QuantityStaining)
    FIELD(int, QuantityFungalGrowth)
    FIELD(int, QuantityPressureMarks)
    FIELD(int, QuantityOtherMajorDefects)
};

/// Packs to take from one line of a pallet.
struct KestrovaPalletLineDetails {
    PLAIN_RECORD(KestrovaPalletLineDetails)
    FIELD(int, PalletLineId)
    FIELD(int, PackQty)
};

struct MoveKestrovaPacksDataRequest {
    PLAIN_RECORD(MoveKestrovaPacksDataRequest)
    FIELD(int, DestinationPalletId)
    FIELD(int, ProduceId)
    LIST_FIELD(wire::KestrovaPalletLineDetails, PalletLines)
    FIELD(int, AppUserId)
};

struct ValidMaterialModel {
    RECORD(ValidMaterialModel)
    FIELD(int, Id)
    FIELD(QString, Material)
    FIELD(QString, Mnemonic)
};

struct ValidInternationalMaterials {
    PLAIN_RECORD(ValidInternationalMaterials)
    FIELD(QString, ErrorMessage)
    FIELD(bool, Result)
    LIST_FIELD(wire::ValidMaterialModel, Materials)
};
}
