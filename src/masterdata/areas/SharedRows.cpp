#include "masterdata/areas/SharedRows.h"

#include "core/Constants.h"
#include "core/records/EnumNames.h"

QString truckingCompanyRoleCode(int roleId)
{
    const QString name = Utils::ConvertEnumToString(Constants::TruckingCompanyRole::Value(roleId));
    return name.isEmpty() ? QString::number(roleId) : name;
}
