#pragma once

#include "pallets/header/CoolstoreChoice.h"
#include "rework/orders/OrderBrowser.h"
#include "rework/pallet/PalletCheck.h"

/// The rules for the pallets of both pages. Each function throws a CustomException about the first that is broken.
namespace CubingRules
{
enum PalletScanned { Source, Destination };
using Header = wire::PalletdataHeader;

PalletCheck check(const Header &pallet);
void requireGroupAndSite(const Header &pallet, const CoolstoreChoice &header);
void requireOrder(const Header &pallet, const QString &orderNo);
/// Where the device is set to look at dates.
void requireInDate(const Header &pallet);
void requireAnotherPallet(const QString &number, const QString &other);
/// Its fruit can be counted and booked, and its pack type tells which materials suit it.
void requireCountable(const ReworkPallet &source);

/// What a hi-cube asks of a pallet by itself.
void requireFitForHiCube(const ReworkPallet &pallet, PalletScanned scanned, const CoolstoreChoice &header,
    const Optional<CurrentOrder> &order);
void requireMatchForHiCube(const Header &source, const Header &destination, PalletScanned scanned);

/// What a de-cube asks of a pallet by itself, after the first checks of all rework and that of its order.
void requireFitForDeCube(const ReworkPallet &pallet, PalletScanned scanned, const CoolstoreChoice &header,
    const Optional<CurrentOrder> &order);
void requireMatchForDeCube(const Header &source, const Header &destination);
}
