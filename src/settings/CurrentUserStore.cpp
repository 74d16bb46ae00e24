#include "settings/CurrentUserStore.h"

#include "device/ProtectedStorage.h"

#include <QJsonValue>

namespace
{
constexpr QLatin1StringView userKey("CurrentUser");

std::optional<CurrentAppUser> userFrom(const QString &text)
{
    try {
        return text.isEmpty() ? std::nullopt : std::optional(readJson<CurrentAppUser>(text.toUtf8()));
    } catch (const JsonException &) {
        return std::nullopt;
    }
}
}

CurrentUserStore::CurrentUserStore(SettingsStore &store, const ProtectedStorage &protection)
    : m_store(store)
    , m_protection(protection)
{
}

CurrentAppUser CurrentUserStore::user() const
{
    const std::lock_guard lock(m_mutex);
    // What can't be read isn't remembered: the key of protected storage may still be on its way.
    if (!m_user) {
        const QString text = m_store.value(userKey).toString();
        const bool isReadable = text.startsWith('{'); // written by hand or an older client
        m_user = userFrom(isReadable ? text : m_protection.unprotect(text));
        if (m_user && isReadable)
            keep(SettingsStore::Soon);
    } else if (!m_isKept && m_protection.isAvailable()) {
        keep(SettingsStore::Soon);
    }
    if (m_user)
        return *m_user;
    CurrentAppUser nobody;
    nobody.Id = -1;
    return nobody;
}

void CurrentUserStore::setUser(const CurrentAppUser &user)
{
    const std::lock_guard lock(m_mutex);
    m_user = user;
    keep(SettingsStore::OnDisk);
}

void CurrentUserStore::keep(SettingsStore::Durability durability) const
{
    m_user->TokenExpiryDate = {}; // the token itself tells it
    const QString text = m_protection.protect(QString::fromUtf8(writeJson(*m_user)));
    m_isKept = !text.isEmpty();
    m_store.update(
        userKey, [&](const QJsonValue &) { return m_isKept ? QJsonValue(text) : QJsonValue::Undefined; }, durability);
}

void CurrentUserStore::forget()
{
    const std::lock_guard lock(m_mutex);
    m_user.reset();
}
