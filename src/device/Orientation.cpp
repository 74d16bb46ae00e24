#include "device/Orientation.h"

#include <algorithm>
#include <utility>

Orientation &Orientation::instance()
{
    static auto *orientation = new Orientation; // locks may outlive everything else
    return *orientation;
}

Orientation::Lock Orientation::lock(Way way)
{
    const Lock lock(new Way(way), [this](const Way *ended) {
        delete ended;
        apply();
    });
    m_locks.removeIf([](const auto &old) { return old.expired(); });
    m_locks << lock;
    apply();
    return lock;
}

Orientation::Way Orientation::current() const
{
    const auto newest
        = std::find_if(m_locks.crbegin(), m_locks.crend(), [](const auto &lock) { return !lock.expired(); });
    const Lock lock = newest == m_locks.crend() ? nullptr : newest->lock();
    return lock ? *lock : Any;
}

void Orientation::apply()
{
    const Way way = current();
    if (std::exchange(m_applied, way) == way)
        return;
    // The window isn't told: for Qt a content orientation means that we have turned our content ourselves, and it
    // turns every open list to match.
    Q_EMIT changed(way);
}
