#include "pallets/envelope/EnvelopeRows.h"

namespace EnvelopeRows
{
static QString pictureOf(const QString &packStatus, Source source)
{
    if (packStatus == "valid")
        return "full.png";
    return packStatus == "warning" && source == EnvelopeDetail ? "warning_info.png" : "part.png";
}

QList<EnvelopePalletModel> ofPallets(const QList<wire::EnvelopePallet> &pallets, Source source)
{
    QList<EnvelopePalletModel> rows;
    for (const wire::EnvelopePallet &pallet : pallets) {
        if (pallet.PalletNumber.isEmpty())
            continue;
        EnvelopePalletModel &row = rows.emplaceBack(copyRecord<EnvelopePalletModel>(pallet));
        row.LoadWeight = pallet.PalletMaxWeightKgs;
        row.PackStatusImage = pictureOf(pallet.PackStatus.toLower(), source);
        if (source == EnvelopeDetail)
            row.TSS = pallet.ScannedTruckside;
    }
    return rows;
}

static int quantityIn(const QString &text)
{
    bool isNumber = false;
    const int quantity = text.toInt(&isNumber);
    if (!isNumber && !text.isEmpty())
        throw Exception(QString("The quantity \"%1\" of an order line is no whole number.").arg(text));
    return quantity;
}

QList<EnvelopeOrderLine> ofOrderLines(const QList<wire::OrderLineData> &lines)
{
    QList<EnvelopeOrderLine> rows;
    for (const wire::OrderLineData &line : lines) {
        if (line.LineNumber.isEmpty())
            continue;
        EnvelopeOrderLine &row = rows.emplaceBack(copyRecord<EnvelopeOrderLine>(line));
        row.RequestQuantity = quantityIn(line.RequestQuantity);
        row.PreLoadedQuantity = quantityIn(line.PreLoadedQuantity);
        row.LoadedQuantity = quantityIn(line.LoadedQuantity);
    }
    return rows;
}
}
