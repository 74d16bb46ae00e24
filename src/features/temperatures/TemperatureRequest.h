#pragma once

#include "features/temperatures/BOPalletTemperature.h"
#include "server/Judge.h"
#include "server/records/PalletTemperatureRecords.h"

namespace TemperatureRequest
{
/// Made of what is stored and of the sender's name alone: a batch that is sent again is the same request, whatever the
/// time, the device's language and the choices on the page.
wire::SetPalletTemperatureRequest of(const WholeTemperatureBatch &batch, const QString &sender);

/// An empty ErrorMessage accepts, whatever the flag says. Where there is none at all, the flag decides.
Judge::Refusal judge(const wire::SetPalletTemperaturesAPIResponse &answer);
}
