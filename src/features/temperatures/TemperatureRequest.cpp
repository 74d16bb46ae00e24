#include "features/temperatures/TemperatureRequest.h"

namespace
{
QString withPoint(const std::optional<double> &temperature)
{
    return temperature ? QString::number(*temperature, 'f', QLocale::FloatingPointShortest) : QString();
}

wire::PalletTemperatureTransDetails detailsOf(const PalletTemp_Pallets &pallet)
{
    return {.PalletNumber = pallet.PalletNumber,
        .ExternalTemperature = withPoint(pallet.ExternalTemperature),
        .InternalTemperature = withPoint(pallet.InternalTemperature),
        .LocationRow = pallet.LocationRow,
        .LocationColumn = pallet.LocationColumn,
        .LocationHeight = pallet.LocationHeight,
        .CreatedDateTime = pallet.CreatedDateTime};
}
}

wire::SetPalletTemperatureRequest TemperatureRequest::of(const WholeTemperatureBatch &batch, const QString &sender)
{
    QList<wire::PalletTemperatureTransAirTemp> air;
    for (const PalletTemp_AirTemp &sample : batch.air)
        air.append({sample.AirTemperature});
    QList<wire::PalletTemperatureTransDetails> pallets;
    std::ranges::transform(batch.pallets, std::back_inserter(pallets), detailsOf);
    const auto header = copyRecord<wire::PalletTemperatureTransHeader>(batch.header);
    return {.ErrorMessage = "",
        .CoolstoreIntegrationId = batch.header.CoolstoreIntegrationId,
        .AppUserName = sender,
        .Transactions = wire::PalletTemperatureTrans{{header}, air, pallets}};
}

Judge::Refusal TemperatureRequest::judge(const wire::SetPalletTemperaturesAPIResponse &answer)
{
    const QString &words = answer.ErrorMessage;
    return Judge::refusedUnless(words.isNull() ? answer.SetPalletTemperaturesAPIResult : words.isEmpty(), answer);
}
