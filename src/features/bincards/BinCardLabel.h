#pragma once

#include "core/records/DateTime.h"

/// The card that goes onto a field bin.
struct BinCardLabel {
    QString growerCode, maturityArea, productionArea;
    QString binLot, binPrefix;
    int card = 0;
    DateTime picked;

    /// Lot, prefix and the card's number in four digits or more.
    QString binNumber() const;
    /// For a label printer that speaks ZPL II.
    QString toZpl() const;
};
