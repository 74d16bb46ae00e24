#pragma once

#include "pallets/envelope/EnvelopeOrderLine.h"
#include "pallets/envelope/EnvelopePalletModel.h"
#include "server/records/LoadPreloadRecords.h"

/// What the server says of an envelope, as rows for the grids. Entries without a number are left out.
namespace EnvelopeRows
{
/// Only the envelope's own details tell of warnings and of the scan at the truck's side.
enum Source { AfterPreload, EnvelopeDetail };
QList<EnvelopePalletModel> ofPallets(const QList<wire::EnvelopePallet> &pallets, Source source);

/// Throws when a quantity is no whole number.
QList<EnvelopeOrderLine> ofOrderLines(const QList<wire::OrderLineData> &lines);
}
