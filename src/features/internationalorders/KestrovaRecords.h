#pragma once

#include "core/records/Record.h"

#include <QUuid>

// What the server says about the orders of Kestrova, and the rows that the pages make of it.

struct KestrovaOrder {
    RECORD(KestrovaOrder)
    FIELD(int, OrderId)
    FIELD(QString, OrderNumber, "")
    FIELD(DateTime, DeliveryDate, DateTime::now())
    /// The delivery date as it is shown.
    FIELD(QString, Description, "")
};

/// Also an article, of which the ProductId counts.
struct KestrovaOrderLine {
    RECORD(KestrovaOrderLine)
    FIELD(QUuid, OrderLineId)
    FIELD(QString, ArticleCode, "")
    FIELD(int, OrderedPalletQty)
    FIELD(int, OrderedPackQty)
    FIELD(int, ProductId)
};

namespace wire
{
struct PalletLine {
    PLAIN_RECORD(PalletLine)
    FIELD(int, PalletLineId)
    FIELD(QString, packrunDescription)
    FIELD(QString, packrunBatchCode)
    FIELD(int, PackQty)
};

/// Only the look-up of a pallet brings the last two.
struct KestrovaPallet {
    PLAIN_RECORD(KestrovaPallet)
    /// Without it packs would go onto a new pallet, and a despatch would name none.
    REQUIRED_FIELD(int, PalletId)
    FIELD(QString, PalletNumber)
    FIELD(QString, ArticleCode)
    FIELD(int, PackQty)
    FIELD(int, PacksPerPallet)
    LIST_FIELD(wire::PalletLine, PalletLines)
};
}

/// A pack that the server has found fit for an order.
struct KestrovaPack {
    RECORD(KestrovaPack)
    FIELD(QString, packNumber, "")
    FIELD(int, preOrderId)
    FIELD(QString, articleNumber, "")
};

struct DespatchItem {
    RECORD(DespatchItem)
    FIELD(int, PalletId)
    FIELD(QString, PalletNumber, "")
    FIELD(QString, Packs, "")
    FIELD(QString, ArticleNumber, "")
    /// That it was allocated to.
    FIELD(int, OrderId)
};

/// A line of the pallet from which packs are moved.
struct KestrovaPalletLine {
    RECORD(KestrovaPalletLine)
    /// Tells the row from all others, also from those of an earlier look-up.
    FIELD(QUuid, OrderLineId)
    FIELD(QString, PackRun, "")
    FIELD(int, CurrentPackQty)
    FIELD(int, RequestedPackQty)
    FIELD(int, PalletLineId)
};
