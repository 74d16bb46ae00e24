#pragma once

#include "core/records/Record.h"

// Labels and notes that the server prints.
namespace wire
{
struct PrintLabelRequest {
    PLAIN_RECORD(PrintLabelRequest)
    FIELD(QString, PalletNumber)
    FIELD(int, PrinterGroupId)
};

struct PrintEANLabelRequest {
    PLAIN_RECORD(PrintEANLabelRequest)
    LIST_FIELD(QString, PackNumbers)
    FIELD(QString, PalletNumber)
    FIELD(int, PrinterGroupId)
};

struct PrintTransferNoteRequest {
    PLAIN_RECORD(PrintTransferNoteRequest)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, SiteCode)
    FIELD(QString, TransferNumber)
    FIELD(QString, UncPath)
    FIELD(bool, IsDuplex)
    FIELD(QString, AppUserName)
    FIELD(bool, IsSerialised)
    FIELD(int, NumberOfCopies)
};

/// Asks for the labels of one material button of a station.
struct PrintRequestModel {
    PLAIN_RECORD(PrintRequestModel)
    FIELD(int, PlcNodeId)
};

/// What a grader drop is packing.
struct PrintOnlineGraderDropDataModel {
    PLAIN_RECORD(PrintOnlineGraderDropDataModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, FruitSizeCode)
    FIELD(int, FruitSizeBackColor)
    FIELD(int, FruitSizeForeColor)
    FIELD(QString, PackCategory)
    FIELD(QByteArray, PackStyleImage)
    FIELD(QByteArray, FruitLabelImage)
    FIELD(QString, MaterialData)
    FIELD(QString, Material)
};
}
