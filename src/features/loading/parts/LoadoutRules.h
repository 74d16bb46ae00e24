#pragma once

#include "pallets/envelope/EnvelopeModel.h"

/// What is wrong with one value of a load's data, in the operator's words; empty when nothing is.
namespace LoadoutRules
{
/// None when what was typed or scanned is no such number.
QString objectionToContainer(const std::optional<QString> &number);
/// In degrees Celsius; none when no number was typed.
QString objectionToTemperature(std::optional<double> temperature);
/// In kilograms, for the container that this envelope fills.
QString objectionToTareWeight(std::optional<double> weight, const EnvelopeModel &envelope);
}
