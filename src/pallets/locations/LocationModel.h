/*
 * Holds an item's location in separate parts and joins them into one text for display.
 */
#pragma once

#include "core/records/Record.h"

/// Where an item is, as pages show it.
struct LocationModel {
    RECORD(LocationModel)
    FIELD(QString, ItemNumber)
    FIELD(QString, LocationRoom)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(DateTime, LocationTime)
    FIELD(QString, LocationTimeAsString)
    FIELD(QString, Username)
    FIELD(QString, SiteCode)

    Q_PROPERTY(QString LocationAsString READ LocationAsString)
    QString LocationAsString() const
    {
        // Empty parts keep their dashes: A, 1, no column and 2 give "A-1--2", no location at all
        // "---".
        return QStringList{LocationRoom, LocationRow, LocationColumn, LocationHeight}.join('-');
    }
};
