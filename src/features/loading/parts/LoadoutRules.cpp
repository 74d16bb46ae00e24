/*
 * Checks container number, temperature and tare weight on their own, without state, and gives back
 * the first objection found or an empty text.
 */
#include "features/loading/parts/LoadoutRules.h"

#include "core/text/Utils.h"

QString LoadoutRules::objectionToContainer(const std::optional<QString> &number)
{
    if (number && number->isEmpty())
        return {};
    if (!number || number->size() != 11)
        return "Please enter a valid 11 character Container Number.";
    // The length is known to be 11 here, so sliced(4) is in range and leaves the seven characters
    // that must be digits.
    if (!Utils::IsDigit(number->sliced(4)) || !Utils::ISO6346Check(*number))
        return "Please enter a valid Container Number.";
    return {};
}

QString LoadoutRules::objectionToTemperature(std::optional<double> temperature)
{
    if (!temperature || *temperature < -20 || *temperature > 50)
        return "Invalid Loadout Temperature\n(valid range is -20°C to +50°C).";
    return {};
}

QString LoadoutRules::objectionToTareWeight(std::optional<double> weight, const EnvelopeModel &envelope)
{
    const auto isOutside = [&](int least, int most) { return *weight < least || *weight > most; };
    // Must come before any call of isOutside, which dereferences the weight.
    if (!weight)
        return "Invalid TareWeight";
    if (*weight > 0 && isOutside(1000, 9999))
        return "Please enter a valid TareWeight (4 digits).";
    if (envelope.ContainerId.isEmpty() || envelope.ExpectedQuantityPalletsInContainer.isEmpty())
        return {};

    bool isCount = false;
    const int pallets = envelope.ExpectedQuantityPalletsInContainer.toInt(&isCount);
    if (!isCount)
        return "Invalid TareWeight";
    // The pallet count selects the range: 1500 passes the four-digit check but is refused for 9
    // pallets. Counts other than 9 and 20 add no range.
    if (pallets == 9 && isOutside(2000, 3300))
        return "Please enter a valid TareWeight for 20FT container, must be between 2000 to 3300 kgs.";
    if (pallets == 20 && isOutside(3900, 5200))
        return "Please enter a valid TareWeight for 40FT container.";
    return {};
}
