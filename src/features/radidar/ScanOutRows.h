#pragma once

#include "core/records/Record.h"

#include <QColor>

/// A sleeve on the list of those that are to be booked out.
struct ScanOutSleeve {
    RECORD(ScanOutSleeve)
    enum StatusType { Scanned, Saved, Errored };

    FIELD(QString, SleeveNumber)
    FIELD(QString, BinNumber)
    FIELD(QString, HarvestDate)
    FIELD(DateTime, PackDate)
    /// The orchard that it comes from.
    FIELD(QString, Kpin)
    FIELD(int, BudCount)
    /// Why the server has refused it.
    FIELD(QString, SaveErrorMsg)
    /// StatusType.
    FIELD(int, Status, Scanned)
    FIELD(QString, VarietyCode)

    Q_PROPERTY(bool IsSaved READ getIsSaved)
    Q_PROPERTY(bool IsSaveError READ getIsSaveError)
    bool getIsSaved() const { return Status == Saved; }
    bool getIsSaveError() const { return Status == Errored; }
};

/// A colour for the text of a row with this status.
inline QColor LoadOutCellStyleGridConverter(int status)
{
    return status == ScanOutSleeve::Errored ? "red" : status == ScanOutSleeve::Saved ? "lightgray" : "black";
}

/// A colour for the cell of a figure: green from 300 on.
inline QColor CellStyleConverter(double figure)
{
    return figure < 300 ? "white" : "green";
}
