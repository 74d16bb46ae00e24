#pragma once

#include "features/binreceipt/BOBinReceipt.h"
#include "server/records/BinReceiptRecords.h"

/// A stored docket as the servers take it, and a central one as the device keeps it.
namespace DocketRequests
{
/// For the site's own system.
wire::BinReceiptRequestBundle bundleOf(const WholeDocket &whole);
/// For the central one. Throws when the temperature of a lot is no number.
wire::BinReceipt receiptOf(const WholeDocket &whole);
/// Without keys and temperatures of the truck; no bin of it counts as scanned.
WholeDocket docketOf(const wire::BinReceipt &receipt);
}
