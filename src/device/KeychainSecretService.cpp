#include "device/KeychainSecretService.h"

#include "core/async/Async.h"

#include <qt6keychain/keychain.h>

namespace
{
const QString keychainFolder = "Quorvel";

/// The job deletes itself once it has finished, however late: its back end keeps a plain pointer to it.
template <class T> QCoro::Task<T> run(QKeychain::Job *job, T fallback, std::function<T()> result)
{
    Answer<T> answer(std::move(fallback));
    QObject::connect(job, &QKeychain::Job::finished, job,
        [giver = answer.giver(), result = std::move(result)] { giver.give(result()); });
    job->start();
    co_return co_await answer;
}
}

QCoro::Task<SecretService::Reading> KeychainSecretService::read(QString name)
{
    auto *job = new QKeychain::ReadPasswordJob(keychainFolder);
    job->setKey(name);
    return run<Reading>(job, {}, [job]() -> Reading {
        if (job->error() == QKeychain::EntryNotFound)
            return {.reached = true, .secret = {}};
        return {.reached = job->error() == QKeychain::NoError, .secret = job->textData()};
    });
}

QCoro::Task<bool> KeychainSecretService::write(QString name, QString secret)
{
    auto *job = new QKeychain::WritePasswordJob(keychainFolder);
    job->setKey(name);
    job->setTextData(secret);
    return run<bool>(job, false, [job] { return job->error() == QKeychain::NoError; });
}
