#include "settings/CurrentUserStore.h"

#include "device/ProtectedStorage.h"
#include "settings/SettingsStore.h"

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
    if (!m_user)
        m_user = userFrom(m_protection.unprotect(m_store.value(userKey).toString()));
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
    m_user->TokenExpiryDate = {}; // the token itself tells it
    const QString text = m_protection.protect(QString::fromUtf8(writeJson(*m_user)));
    m_store.update(
        userKey, [&](const QJsonValue &) { return text.isEmpty() ? QJsonValue::Undefined : QJsonValue(text); });
}

void CurrentUserStore::forget()
{
    const std::lock_guard lock(m_mutex);
    m_user.reset();
}
