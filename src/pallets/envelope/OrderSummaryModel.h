#pragma once

#include "core/records/Record.h"

/// One line of an order, with quantities as texts.
struct OrderLineModel {
    RECORD(OrderLineModel)
    FIELD(QString, LineNumber)
    FIELD(QString, RequestQuantity)
    FIELD(QString, PreLoadedQuantity)
    FIELD(QString, LoadedQuantity)
    FIELD(QString, PackCategory)
    FIELD(QString, FruitSize)
    FIELD(QString, MaterialNumber)
    FIELD(QString, FruitGroup)
    FIELD(QString, LabelIndicator)
};

struct OrderSummaryModel {
    RECORD(OrderSummaryModel)
    FIELD(QList<OrderLineModel>, OrderLines)
};
