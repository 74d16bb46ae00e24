#include "device/ProtectedStorage.h"

#include "core/async/Async.h"
#include "device/KeychainSecretService.h"

#include <QTimer>

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace
{
// A protected text is Base64 of: one byte for its form, the nonce, the encrypted UTF-8 text, the tag.
constexpr char protectedForm = 1;
constexpr int nonceSize = 12;
constexpr int tagSize = 16;
constexpr int keySize = 32;
const QString keyName = "protected storage";

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char *bytes(QByteArray &data)
{
    return reinterpret_cast<unsigned char *>(data.data());
}

const unsigned char *bytes(QByteArrayView data)
{
    return reinterpret_cast<const unsigned char *>(data.data());
}

QByteArray randomBytes(int size)
{
    QByteArray random(size, Qt::Uninitialized);
    return RAND_bytes(bytes(random), size) == 1 ? random : QByteArray();
}

QByteArray encrypt(const QByteArray &key, const QByteArray &nonce, const QByteArray &plain)
{
    const Cipher cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    QByteArray encrypted(plain.size(), Qt::Uninitialized);
    QByteArray tag(tagSize, Qt::Uninitialized);
    int size = 0;
    const bool done = EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(nonce))
        && EVP_EncryptUpdate(cipher.get(), bytes(encrypted), &size, bytes(plain), int(plain.size()))
        && EVP_EncryptFinal_ex(cipher.get(), bytes(encrypted) + size, &size)
        && EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, tagSize, tag.data());
    return done ? encrypted + tag : QByteArray();
}

QByteArray decrypt(const QByteArray &key, QByteArrayView nonce, QByteArrayView encrypted, QByteArray tag)
{
    const Cipher cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    QByteArray plain(encrypted.size(), Qt::Uninitialized);
    int size = 0;
    const bool genuine = EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(nonce))
        && EVP_DecryptUpdate(cipher.get(), bytes(plain), &size, bytes(encrypted), int(encrypted.size()))
        && EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, tagSize, tag.data())
        && EVP_DecryptFinal_ex(cipher.get(), bytes(plain) + size, &size) > 0;
    return genuine ? plain : QByteArray();
}
}

ProtectedStorage &ProtectedStorage::instance()
{
    static ProtectedStorage storage(std::make_shared<KeychainSecretService>());
    return storage;
}

ProtectedStorage::ProtectedStorage(std::shared_ptr<SecretService> service)
    : m_service(std::move(service))
{
}

void ProtectedStorage::setService(std::shared_ptr<SecretService> service)
{
    const QMutexLocker lock(&m_guard);
    m_service = std::move(service);
    m_key.clear();
}

QCoro::Task<bool> ProtectedStorage::open(std::chrono::milliseconds atMost)
{
    Answer<bool> fetched(false);
    const auto giver = fetched.giver();
    launch(nullptr, [this, giver]() -> QCoro::Task<> {
        co_await fetchKey();
        giver.give(true);
    });
    QTimer::singleShot(atMost, qApp, [giver] { giver.give(false); });
    co_await fetched;
    co_return isAvailable();
}

QCoro::Task<> ProtectedStorage::fetchKey()
{
    const std::shared_ptr<SecretService> service = m_service;
    SecretService::Reading reading = co_await service->read(keyName);
    if (!reading.reached)
        co_return;
    if (reading.secret.isEmpty()) {
        const QString made = QString::fromLatin1(randomBytes(keySize).toBase64());
        if (!co_await service->write(keyName, made))
            co_return;
        reading = co_await service->read(keyName); // what it gives back now is what it will give at the next start
    }
    const QByteArray key = QByteArray::fromBase64(reading.secret.toLatin1());
    const QMutexLocker lock(&m_guard);
    if (key.size() == keySize && service == m_service)
        m_key = key;
}

QByteArray ProtectedStorage::key() const
{
    const QMutexLocker lock(&m_guard);
    return m_key;
}

bool ProtectedStorage::isAvailable() const
{
    return !key().isEmpty();
}

QString ProtectedStorage::protect(const QString &text) const
{
    const QByteArray secret = key();
    const QByteArray nonce = randomBytes(nonceSize);
    if (secret.isEmpty() || nonce.isEmpty())
        return {};
    const QByteArray encrypted = encrypt(secret, nonce, text.toUtf8());
    return encrypted.isEmpty() ? QString() : QString::fromLatin1((protectedForm + nonce + encrypted).toBase64());
}

QString ProtectedStorage::unprotect(const QString &text) const
{
    const QByteArray secret = key();
    const QByteArray data = QByteArray::fromBase64(text.toLatin1());
    if (secret.isEmpty() || data.size() < 1 + nonceSize + tagSize || data.front() != protectedForm)
        return {};
    const QByteArrayView body = QByteArrayView(data).sliced(1 + nonceSize).chopped(tagSize);
    return QString::fromUtf8(decrypt(secret, QByteArrayView(data).sliced(1, nonceSize), body, data.last(tagSize)));
}
