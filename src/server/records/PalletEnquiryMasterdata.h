/*
 * Supplies the colours of fruit sizes and varieties as two lists in one container. A size has a
 * back and a fore colour and belongs to a material group; a variety has a single colour and
 * belongs to a produce.
 */
#pragma once

#include "core/records/Record.h"

// Colours in which the enquiry shows sizes and varieties.
namespace wire
{
// Colours are ints here, but text in MissionPalletModel and PalletTransfer_Pallet, so one
// conversion cannot serve both.
struct FruitSizeModel {
    PLAIN_RECORD(FruitSizeModel)
    FIELD(int, FruitSizeID)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, FruitSizeDescription)
    FIELD(int, FruitSizeBackColor)
    FIELD(int, FruitSizeForeColor)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroup)
};

struct VarietyModel {
    PLAIN_RECORD(VarietyModel)
    FIELD(int, VarietyID)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(int, VarietyColor)
    FIELD(int, ProduceID)
    FIELD(QString, Produce)
};

struct MasterdataPalletEnquiryModel {
    PLAIN_RECORD(MasterdataPalletEnquiryModel)
    LIST_FIELD(wire::FruitSizeModel, FruitSizes)
    LIST_FIELD(wire::VarietyModel, Varieties)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
