/*
 * Prints labels that customers ask for, and works out how many an Indian order needs. The handlers
 * differ in what a label is about: an order, a site or a pallet. They look that up first, which
 * refuses unknown ids, and then go through printLabels, which checks the quantity and passes the
 * job to printOut.
 */
#include "packhouse/areas/printing/Printing.h"
#include "packhouse/areas/rework/Ledger.h"

#include <QJsonArray>

using namespace practice;

static const Order &orderOf(const QJsonValue &asked, SampleData &data)
{
    return need(findIn(data.orders, &Order::id, asked["orderId"].toInt()), "Order does not exist");
}

// Site ids count from 1, so id 1 is sites[0]. A missing id, or one sent as text, reads as 0 and is
// refused.
static QString siteOf(const QJsonValue &id, const SampleData &data)
{
    if (id.toInt() < 1 || id.toInt() > data.sites.size())
        refuse("Site does not exist");
    return data.sites[id.toInt() - 1].code;
}

// A missing printer group becomes "0", which is no group and is refused by printOut. A missing
// quantity reads as 0 and is refused here.
static Json printLabels(SampleData &data, const QJsonValue &asked, const QString &document, const QString &subject,
    const QJsonValue &copies)
{
    if (copies.toInt() < 1)
        refuse("The quantity must be at least 1");
    printOut(data, {document, subject, QString::number(asked["printerGroupId"].toInt()), {}, copies.toInt()});
    return accepted();
}

// A box has one label, a tray one at each end.
static const Route indianQuantity(
    "POST", "/api/v4/PrintCustomerLabels/getIndianLabelQuantityToPrint", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        const Order &order = orderOf(asked, data);
        if (order.market != "IN")
            refuse("The order is not for India");
        int packs = 0;
        for (const Order::Line &line : order.lines)
            packs += line.packs;
        // Type 2 is the tray, and any other type counts as a box. Lines of 40 and 20 packs need 60
        // labels for boxes and 120 for trays.
        const bool isTray = asked["customerLabelTypeId"].toInt() == 2;
        return Json::object({{"result", true}, {"errorMessage", ""}, {"data", isTray ? 2 * packs : packs}});
    });

static const Booking indian(
    "POST", "/api/v4/PrintCustomerLabels/printIndianLabel", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        return printLabels(data, asked, "Indian label", orderOf(asked, data).number, asked["quantity"]);
    });

static const Booking korean(
    "POST", "/api/v4/PrintCustomerLabels/printKoreanLabel", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        return printLabels(data, asked, "Korean label", siteOf(asked["packhouseId"], data), asked["quantity"]);
    });

static const Booking koreanFacility(
    "POST", "/api/v4/PrintCustomerLabels/printKoreanFacilityLabel", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        return printLabels(data, asked, "Korean facility label", siteOf(asked["coolstoreId"], data), asked["quantity"]);
    });

static const Booking retailer(
    "POST", "/api/v4/PrintCustomerLabels/printLidilLabel", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        // Every pallet line has its own quantity, but the printer group is that of the whole
        // request. An empty list prints nothing and is accepted.
        for (const QJsonValue line : asked["palletLines"].toArray()) {
            const Pallet &pallet = palletOfLine(data, line["palletLineId"].toInt());
            printLabels(data, asked, "Lidl label", pallet.number, line["labelQuantity"]);
        }
        return accepted();
    });
