#include "masterdata/setup/MissingDefaults.h"

#include "database/Rows.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "settings/Settings.h"

QCoro::Task<bool> chooseMissingDefaults()
{
    const auto group = co_await Rows<MasterdataMaterialGroup>().firstAsync();
    const auto produce = co_await Rows<MasterdataProduce>().firstAsync();
    if (!group || !produce)
        co_return false;
    if (Settings::DefaultProduceCode().isEmpty())
        Settings::setDefaultProduceCode(produce->ProduceCode);
    if (!Settings::DefaultMaterialGroupCode().isEmpty())
        co_return false;
    Settings::setDefaultMaterialGroupCode(group->MaterialGroupCode);
    co_return true;
}
