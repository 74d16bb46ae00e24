/*
 * Answers the question of which pallet holds a pack, with the pallet's attributes and pack counts
 * in one flat record.
 */
#pragma once

#include "core/records/Record.h"

// Which pallet a pack is on.
namespace wire
{
// The pack asked about is not repeated here, so the caller must keep its number to match answer
// and question.
struct GetPalletNumberForPackResponse {
    PLAIN_RECORD(GetPalletNumberForPackResponse)
    FIELD(bool, GetPalletNumberForPackResult)
    FIELD(QString, PalletNumber)
    FIELD(QString, Material)
    FIELD(QString, Variety)
    FIELD(QString, GrowMethod)
    FIELD(QString, FruitSize)
    FIELD(QString, PackType)
    FIELD(QString, FruitClass)
    FIELD(QString, LabellingIndicator)
    FIELD(int, PackCount)
    FIELD(int, FullPackCount)
    FIELD(QString, ErrorMessage)
    FIELD(QString, OwnedBy)
};
}
