#include "masterdata/BOMasterdataVersion.h"

#include "database/Rows.h"

#include <QMetaEnum>

QString BOMasterdataVersion::nameOf(Masterdata::MasterdataType type)
{
    return QString::fromLatin1(QMetaEnum::fromType<Masterdata::MasterdataType>().valueToKey(type));
}

QCoro::Task<MasterdataVersion> BOMasterdataVersion::GetMasterdataVersionByType(Masterdata::MasterdataType type)
{
    try {
        const auto stored
            = co_await Rows<MasterdataVersion>().where(&MasterdataVersion::Type, nameOf(type)).firstAsync();
        co_return stored.value_or(MasterdataVersion());
    } catch (const DatabaseException &) {
        co_return MasterdataVersion();
    }
}

QCoro::Task<> BOMasterdataVersion::DeleteMasterdataVersionByType(Masterdata::MasterdataType type)
{
    co_await Rows<MasterdataVersion>().where(&MasterdataVersion::Type, nameOf(type)).removeAsync();
}
