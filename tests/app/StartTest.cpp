#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QProcess>
#include <QTemporaryDir>

namespace
{
/// Whether a client with this data folder shows its first page, and what it had to say.
std::pair<bool, QString> startClient(const QString &data)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(QStringLiteral("ASAN_OPTIONS"), QStringLiteral("detect_leaks=0")); // of Qt, at the very end
    QProcess client;
    client.setProcessEnvironment(environment);
    client.setProcessChannelMode(QProcess::MergedChannels);
    client.start(QStringLiteral(QUORVEL_CLIENT), {QStringLiteral("--only-start"), QStringLiteral("--data"), data});
    const bool isDone = client.waitForFinished();
    return {isDone && client.exitStatus() == QProcess::NormalExit && client.exitCode() == 0,
        QString::fromUtf8(client.readAll())};
}
}

TEST(Start, DamagedFilesDontKeepTheOperatorFromTheFirstPage)
{
    const QTemporaryDir data;
    for (const char *name : {"nothing", "settings.json", "crashlog.txt"}) {
        QFile file(data.filePath(QLatin1StringView(name)));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("{\xff damaged");
        file.close();
        const auto [isStarted, output] = startClient(data.path());
        EXPECT_TRUE(isStarted) << name << output.toStdString();
    }
}
