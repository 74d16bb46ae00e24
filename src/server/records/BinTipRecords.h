/*
 * Describes the packruns and batches that bins can be tipped onto, and the bins already tipped.
 * Each of the two answers pairs its lists with Result and ErrorMessage, so a failed call can be
 * told from an empty list.
 */
#pragma once

#include "core/records/Record.h"

// Bins tipped onto packruns.
namespace wire
{
struct Packrun {
    RECORD(Packrun)
    FIELD(int, Id)
    FIELD(QString, PackrunDescription)
    FIELD(QString, BinLot)
    FIELD(QString, VarietyCode)
    FIELD(int, AllocatedBins)
    FIELD(int, PackingScheduleID)
    FIELD(QString, HarvestAreaDescription)
    FIELD(QString, GrowingSiteName)
    FIELD(DateTime, PickDate)
};

// ProductionRunID names the run of the batch, since batches come in a list beside the packruns and
// not inside them.
struct Batch {
    RECORD(Batch)
    FIELD(int, Id)
    FIELD(QString, Description)
    FIELD(int, ProductionRunID)
};

struct BinTipGetPackrunsResponseModel {
    PLAIN_RECORD(BinTipGetPackrunsResponseModel)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::Packrun, Packruns)
    LIST_FIELD(wire::Batch, Batches)
};

// The weights are doubles, so compare them with a tolerance: 0.1 + 0.2 is not exactly 0.3.
struct TippedBin {
    RECORD(TippedBin)
    FIELD(int, PalletID)
    FIELD(QString, PalletNumber)
    FIELD(DateTime, TippedDate)
    FIELD(double, GrossWeight)
    FIELD(double, TareWeight)
    FIELD(double, FruitWeight)
    FIELD(QString, Status)
    FIELD(int, ProductionBatchID)
    FIELD(DateTime, PickDate)
    FIELD(QString, BatchCode)
};

struct BinTipGetTippedBinsResponseModel {
    PLAIN_RECORD(BinTipGetTippedBinsResponseModel)
    FIELD(bool, Result)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::TippedBin, TippedBins)
};
}
