#include "features/binreceipt/DocketRequests.h"

#include "core/errors/Exception.h"
#include "design/inputs/Numbers.h"
#include "settings/Settings.h"

namespace
{
/// The central system has 0 for a lot that nobody measured.
Decimal temperatureOf(const BinReceipt_BinLotSmy &lot)
{
    const QString text = Numbers::toWire(lot.BinTemperature).trimmed();
    if (text.isEmpty())
        return 0;
    if (const auto degrees = Decimal::fromString(QStringView(text)))
        return *degrees;
    throw Exception(QString("The temperature '%1' of Bin Lot %2 on Docket %3 is not a number.")
                        .arg(lot.BinTemperature, lot.BinLot, lot.DocketNumber));
}

QString orEmpty(const QString &text)
{
    return text.isNull() ? "" : text;
}
}

wire::BinReceiptRequestBundle DocketRequests::bundleOf(const WholeDocket &whole)
{
    auto header = copyRecord<wire::Docket>(whole.docket);
    header.Site = whole.docket.ReceivingSite;
    header.ReceiptDateTime = whole.docket.ReceivedDate;
    header.ExpectedBins = whole.docket.ExpectedQty;
    header.Comments = orEmpty(header.Comments);
    header.ProblemLoadNote = orEmpty(header.ProblemLoadNote);
    for (QString *temperature : {&header.TempMin, &header.TempAvg, &header.TempMax})
        *temperature = Numbers::toWire(*temperature);
    header.LastLoad = std::ranges::any_of(whole.lots, &BinReceipt_BinLotSmy::EndOfMA);

    QList<wire::Bin> bins;
    for (const BinReceipt_Bin &bin : whole.bins) {
        wire::Bin &sent = bins.emplaceBack(copyRecord<wire::Bin>(bin));
        sent.PickingGang = bin.PickGang;
        sent.Row = orEmpty(bin.Room + bin.Row);
    }
    QList<wire::BinLotSmy> lots;
    for (const BinReceipt_BinLotSmy &lot : whole.lots) {
        lots << copyRecord<wire::BinLotSmy>(lot);
        lots.last().BinTemperature = Numbers::toWire(lot.BinTemperature);
    }
    return {.Data = wire::BinReceiptRequestModel{.Dockets = {header}, .Bins = bins, .BinLotSmys = lots},
        .UserId = Settings::CurrentUser().Id,
        .Produce = whole.docket.ProduceCode};
}

wire::BinReceipt DocketRequests::receiptOf(const WholeDocket &whole)
{
    auto receipt = copyRecord<wire::BinReceipt>(whole.docket);
    receipt.ProposedSiteCode = whole.docket.ReceivingSite;
    receipt.TruckingCompanyCode = whole.docket.TruckingCompany;
    receipt.ReceiptDateTime = whole.docket.ReceivedDate;
    receipt.ExpectedBins = whole.docket.ExpectedQty;
    receipt.SentBy = Settings::CurrentUser().UserName;
    receipt.Bins.clear(); // present, also without any
    for (const BinReceipt_Bin &bin : whole.bins)
        receipt.Bins << wire::BinReceiptBin{.BinLot = bin.BinLot,
            .BinNumber = bin.BinNumber,
            .BinTypeCode = bin.BinType,
            .PickGangCode = bin.PickGang,
            .PickDate = bin.PickDate,
            .StorageMethodCode = bin.StorageMethod};
    receipt.Summary.clear();
    for (const BinReceipt_BinLotSmy &lot : whole.lots)
        receipt.Summary << wire::BinReceiptSummary{.BinLot = lot.BinLot,
            .EndOfMA = lot.EndOfMA,
            .BinTemperature = temperatureOf(lot),
            .BinCount = lot.BinCount};
    return receipt;
}

WholeDocket DocketRequests::docketOf(const wire::BinReceipt &receipt)
{
    WholeDocket whole{copyRecord<BinReceipt_Docket>(receipt)};
    whole.docket.ReceivingSite = receipt.ReceivingSiteCode;
    whole.docket.TruckingCompany = receipt.TruckingCompanyCode;
    whole.docket.ReceivedDate = receipt.ReceiptDateTime;
    whole.docket.ExpectedQty = receipt.ExpectedBins;
    for (const wire::BinReceiptBin &bin : receipt.Bins)
        whole.bins << BinReceipt_Bin{.BinLot = bin.BinLot,
            .BinNumber = bin.BinNumber,
            .PickDate = bin.PickDate,
            .Room = "",
            .Row = "",
            .BinType = bin.BinTypeCode,
            .PickGang = bin.PickGangCode,
            .StorageMethod = bin.StorageMethodCode};
    for (const wire::BinReceiptSummary &lot : receipt.Summary)
        whole.lots << BinReceipt_BinLotSmy{.BinLot = lot.BinLot,
            .BinCount = lot.BinCount,
            .EndOfMA = lot.EndOfMA,
            .BinTemperature = lot.BinTemperature.isZero() ? "" : Numbers::fromWire(lot.BinTemperature.toString())};
    return whole;
}
