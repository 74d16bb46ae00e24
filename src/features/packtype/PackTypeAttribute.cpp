#include "features/packtype/PackTypeAttribute.h"

#include "pallets/header/FirstWith.h"

void PackTypeAttribute::offer(const QList<PackTypeOption> &options)
{
    m_Options.replaceRange(options);
    if (const auto chosen = code())
        select(*chosen);
}

bool PackTypeAttribute::select(const QString &code)
{
    return setSelected(firstWith(m_Options, &PackTypeOption::Code, code));
}

std::optional<QString> PackTypeAttribute::code() const
{
    return m_Selected ? std::optional(m_Selected->Code) : std::nullopt;
}
