#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Labels that markets and retailers ask for.
namespace wire
{
struct PrinterGroupModel {
    PLAIN_RECORD(PrinterGroupModel)
    FIELD(int, PrinterGroupID)
    FIELD(QString, PrinterGroupDescription)
};

struct ValidPackTypeModel {
    PLAIN_RECORD(ValidPackTypeModel)
    FIELD(int, MaterialGroupID)
    FIELD(QString, PackTypeCode)
    FIELD(QString, MaterialNumber)
    FIELD(int, FruitClassID)
    FIELD(int, GrowMethodID)
    FIELD(int, VarietyID)
    FIELD(int, BrandID)
    FIELD(int, FruitSizeID)
    FIELD(int, PacksPerPallet)
    FIELD(QString, PackCategory)
    FIELD(int, LabellingIndicatorID)
    FIELD(QString, LabellingIndicatorCode)
};

/// An importer as the packhouse system knows it.
struct TarselImporters {
    PLAIN_RECORD(TarselImporters)
    FIELD(int, ImporterID)
    FIELD(QString, ImporterCode)
    FIELD(QString, OriginCode)
    FIELD(QString, ImporterDescription)
};

using MasterdataModel = CodedRow;

/// Printer groups of the packhouse and of the coolstore, and the choices of the label pages.
struct PrinterGroupsModel {
    PLAIN_RECORD(PrinterGroupsModel)
    LIST_FIELD(wire::PrinterGroupModel, TarselPrinterGroups)
    LIST_FIELD(wire::PrinterGroupModel, VireloPrinterGroups)
    LIST_FIELD(wire::ValidPackTypeModel, ValidPackTypes)
    LIST_FIELD(wire::TarselImporters, TarselImporters)
    LIST_FIELD(wire::MasterdataModel, Packhouses)
    LIST_FIELD(wire::MasterdataModel, CustomerLabelTypes)
    LIST_FIELD(wire::MasterdataModel, CustomerLabelStyles)
    LIST_FIELD(wire::MasterdataModel, Importers)
    LIST_FIELD(wire::MasterdataModel, Coolstores)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};

struct PrintIndianLabelRequest {
    PLAIN_RECORD(PrintIndianLabelRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, OrderId)
    FIELD(int, ImporterId)
    FIELD(int, CustomerLabelTypeId)
    FIELD(int, PackhouseId)
    FIELD(int, PrinterGroupId)
    FIELD(int, Quantity)
};

struct GetIndianLabelQuantityToPrintRequest {
    PLAIN_RECORD(GetIndianLabelQuantityToPrintRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, OrderId)
    FIELD(int, CustomerLabelTypeId)
};

struct PrintKoreanLabelRequest {
    PLAIN_RECORD(PrintKoreanLabelRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, CustomerLabelStyleId)
    FIELD(int, PackhouseId)
    FIELD(int, PrinterGroupId)
    FIELD(int, Quantity)
};

struct PrintKoreaFacilityLabelRequest {
    PLAIN_RECORD(PrintKoreaFacilityLabelRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, CoolstoreId)
    FIELD(int, PrinterGroupId)
    FIELD(int, Quantity)
};

struct PrintLidlLabelLineModel {
    PLAIN_RECORD(PrintLidlLabelLineModel)
    FIELD(int, PalletLineId)
    FIELD(int, LabelQuantity)
};

struct PrintLidlLabelRequest {
    PLAIN_RECORD(PrintLidlLabelRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, PrinterGroupId)
    LIST_FIELD(wire::PrintLidlLabelLineModel, PalletLines)
};

struct PrintCustomerLabelRequest {
    PLAIN_RECORD(PrintCustomerLabelRequest)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialNumber)
    FIELD(int, LabelQty)
    FIELD(int, LabelOrientation)
    FIELD(int, LabelType)
    FIELD(QString, GrowerCode)
    FIELD(int, ProduceID)
    FIELD(QString, ImporterCode)
    FIELD(DateTime, LoadEndDate)
    FIELD(int, TarselPrinterGroupID)
    FIELD(QString, PalletNumber)
};
}
