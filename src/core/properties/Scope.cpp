#include "core/properties/Scope.h"

static void tell(const Scope::Changes &changes)
{
    for (const auto &change : changes)
        change();
}

void Scope::begin()
{
    Changes changes;
    begin(changes);
    tell(changes);
}

void Scope::end()
{
    Changes changes;
    setBack(true, changes);
    tell(changes);
}

void Scope::propose()
{
    Changes changes;
    setBack(false, changes);
    tell(changes);
}

void Scope::begin(Changes &changes)
{
    if (m_around && !m_around->m_isOpen)
        m_around->begin(changes);
    setBack(m_isOpen, changes);
    m_isOpen = true;
}

void Scope::setBack(bool hasEnded, Changes &changes)
{
    for (const Part &part : std::as_const(m_parts))
        part(hasEnded, changes);
    for (Scope *scope : std::as_const(m_within))
        scope->setBack(hasEnded, changes);
    if (hasEnded)
        m_isOpen = false;
}
