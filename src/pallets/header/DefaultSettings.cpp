#include "pallets/header/DefaultSettings.h"

#include "core/errors/CustomException.h"
#include "settings/Settings.h"

void DefaultSettings::requireProduce()
{
    if (Settings::DefaultProduceCode().isEmpty())
        throw CustomException("Please set default Produce in the Application Settings.", "Invalid Settings");
}

void DefaultSettings::requireProduceAndMaterialGroup()
{
    requireProduce();
    if (Settings::DefaultMaterialGroupCode().isEmpty())
        throw CustomException("Please set default Material Group in the Application Settings.", "Invalid Settings");
}
