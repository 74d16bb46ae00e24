#include "device/PasswordHash.h"

#include "core/errors/Exception.h"

#include <QByteArrayList>

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

/// Else OpenSSL tidies up when the process ends, and a worker's thread that is ending just then reads what is gone:
/// Qt waits for its work, not for its last steps. Only the first call to OpenSSL can choose this.
[[maybe_unused]] static const int neverTidiesUp = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

// A hash is "rounds:salt:key": PBKDF2 with HMAC-SHA512, salt and key in Base64.
static QByteArray derivedKey(const QString &password, const QByteArray &salt, int rounds)
{
    const QByteArray text = password.toUtf8();
    QByteArray key(32, Qt::Uninitialized);
    const bool done = rounds > 0
        && PKCS5_PBKDF2_HMAC(text.data(), int(text.size()), reinterpret_cast<const unsigned char *>(salt.data()),
            int(salt.size()), rounds, EVP_sha512(), int(key.size()), reinterpret_cast<unsigned char *>(key.data()));
    return done ? key : QByteArray();
}

QString PasswordHash::of(const QString &password)
{
    QByteArray salt(16, Qt::Uninitialized);
    if (RAND_bytes(reinterpret_cast<unsigned char *>(salt.data()), int(salt.size())) != 1)
        throw Exception("The password can't be kept: this device has no random numbers.");
    return QByteArray::number(rounds) + ':' + salt.toBase64() + ':' + derivedKey(password, salt, rounds).toBase64();
}

bool PasswordHash::matches(const QString &hash, const QString &password)
{
    const QByteArrayList parts = hash.toLatin1().split(':');
    if (parts.size() != 3)
        return false;
    const QByteArray kept = QByteArray::fromBase64(parts[2]);
    const QByteArray key = derivedKey(password, QByteArray::fromBase64(parts[1]), parts[0].toInt());
    return !key.isEmpty() && key.size() == kept.size() && CRYPTO_memcmp(key.data(), kept.data(), key.size()) == 0;
}
