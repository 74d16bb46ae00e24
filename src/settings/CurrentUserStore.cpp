#include "settings/CurrentUserStore.h"

#include "device/ProtectedStorage.h"
#include "settings/SettingsStore.h"

#include <QJsonArray>
#include <QJsonDocument>

namespace
{
constexpr QLatin1StringView userKey("CurrentUser");

CurrentAppUser nobody()
{
    CurrentAppUser user;
    user.Id = -1;
    user.CollectionCompanyName = user.Password = user.Module = user.Site = QLatin1StringView("");
    return user;
}

QString toText(const CurrentAppUser &user)
{
    QJsonObject json;
    for (int i = 0; i < user.staticMetaObject.propertyCount(); ++i) {
        const QMetaProperty field = user.staticMetaObject.property(i);
        const QVariant value = field.readOnGadget(&user);
        // The expiry isn't kept, the token itself tells it.
        if (field.metaType() != QMetaType::fromType<DateTime>() && !value.isNull())
            json.insert(QLatin1StringView(field.name()), QJsonValue::fromVariant(value));
    }
    return QString::fromUtf8(QJsonDocument(json).toJson(QJsonDocument::Compact));
}

std::optional<CurrentAppUser> fromText(const QString &text)
{
    const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
    if (!document.isObject())
        return std::nullopt;
    const QVariantMap values = document.object().toVariantMap();
    CurrentAppUser user;
    for (auto value = values.begin(); value != values.end(); ++value)
        if (const int field = user.staticMetaObject.indexOfProperty(value.key().toUtf8().constData()); field >= 0)
            user.staticMetaObject.property(field).writeOnGadget(&user, *value);
    return user;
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
        m_user = fromText(m_protection.unprotect(m_store.value(userKey).toString()));
    return m_user.value_or(nobody());
}

void CurrentUserStore::setUser(const CurrentAppUser &user)
{
    const std::lock_guard lock(m_mutex);
    m_user = user;
    m_user->TokenExpiryDate = {};
    const QString text = m_protection.protect(toText(user));
    m_store.update(
        userKey, [&](const QJsonValue &) { return text.isEmpty() ? QJsonValue::Undefined : QJsonValue(text); });
}

void CurrentUserStore::forget()
{
    const std::lock_guard lock(m_mutex);
    m_user.reset();
}
