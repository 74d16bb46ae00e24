#pragma once

#include "settings/CurrentAppUser.h"
#include "settings/SettingsStore.h"

#include <mutex>
#include <optional>

class ProtectedStorage;

/// Keeps who is signed in, password and tokens included: on disk only in protected form, and only until the program
/// ends where nothing can be protected. A key ring that is unlocked later is used from then on. Safe from every thread.
class CurrentUserStore
{
public:
    CurrentUserStore(SettingsStore &store, const ProtectedStorage &protection);

    /// The Id is -1 when nobody is signed in or what is stored can't be read.
    CurrentAppUser user() const;
    void setUser(const CurrentAppUser &user);
    /// To be called when the store has been cleared.
    void forget();

private:
    void keep(SettingsStore::Durability durability) const;

    SettingsStore &m_store;
    const ProtectedStorage &m_protection;
    mutable std::mutex m_mutex;
    mutable std::optional<CurrentAppUser> m_user;
    mutable bool m_isKept = true;
};
