#pragma once

#include <QStringList>

#include <initializer_list>

namespace api
{
/// The kinds of back end as the server's services know them; the client's BackendTypeEnum counts differently.
enum class BackendType { Tarsel, Radidar, International, BrenmoLogistics };

/// Says for which back ends a service works.
struct ServiceFor {
    ServiceFor(std::initializer_list<BackendType> types = {})
        : ServiceBackendTypes(types)
    {
        static const QStringList names{"tarsel", "radidar", "international", "brenmologistics"};
        for (const BackendType type : types)
            ServiceBackendTypeStrings << names[qsizetype(type)];
    }

    QList<BackendType> ServiceBackendTypes;
    QStringList ServiceBackendTypeStrings;
};
}
