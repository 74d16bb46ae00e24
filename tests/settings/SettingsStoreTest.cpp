#include "settings/SettingsStore.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QFileInfo>
#include <QTemporaryDir>

#include <latch>

using namespace Qt::StringLiterals;

class SettingsStoreFile : public testing::Test
{
protected:
    static void put(SettingsStore &store, const QJsonValue &value, SettingsStore::Durability durability = {})
    {
        store.update(
            "Site"_L1, [&](const QJsonValue &) { return value; }, durability);
    }
    QString siteAfterRestart() const { return SettingsStore(m_file).value("Site"_L1).toString(); }
    void damage(const QByteArray &content) const
    {
        QFile file(m_file);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(content);
    }

    QTemporaryDir m_folder;
    const QString m_file = m_folder.filePath(u"new/settings.json"_s);
};

TEST_F(SettingsStoreFile, ValueIsOnDiskWhenItsWriteReturns)
{
    SettingsStore store(m_file);
    put(store, u"Āwhitu"_s);
    EXPECT_EQ(siteAfterRestart(), u"Āwhitu"_s);
}

TEST_F(SettingsStoreFile, WhatNobodyWaitedForIsOnDiskAfterTheEnd)
{
    {
        SettingsStore store(m_file);
        put(store, u"North"_s, SettingsStore::Soon);
    }
    EXPECT_EQ(siteAfterRestart(), u"North"_s);
}

TEST_F(SettingsStoreFile, WhatAFullDiskRefusedIsWrittenWhenThereIsRoomAgain)
{
    const QString folder = QFileInfo(m_file).path();
    QFile obstacle(folder);
    ASSERT_TRUE(obstacle.open(QIODevice::WriteOnly));
    SettingsStore store(m_file);
    put(store, u"North"_s);
    EXPECT_EQ(store.value("Site"_L1), u"North"_s);
    obstacle.remove();
    store.flush();
    EXPECT_EQ(siteAfterRestart(), u"North"_s);
}

TEST_F(SettingsStoreFile, DamagedFileIsSetAsideForTheLastGoodCopy)
{
    for (const QByteArray &content : {QByteArray(), QByteArray(64, '\0'), QByteArray("{\"Site\": \"So")}) {
        {
            SettingsStore store(m_file);
            put(store, u"North"_s);
            put(store, u"South"_s);
        }
        damage(content);
        EXPECT_EQ(siteAfterRestart(), u"North"_s);
        QFile aside(m_file + u".damaged"_s);
        ASSERT_TRUE(aside.open(QIODevice::ReadOnly));
        EXPECT_EQ(aside.readAll(), content);
    }
}

TEST_F(SettingsStoreFile, WhatWasClearedStaysAwayFromADamagedFile)
{
    {
        SettingsStore store(m_file);
        put(store, u"North"_s);
        store.clear();
    }
    damage("");
    EXPECT_EQ(siteAfterRestart(), QString());
}

TEST_F(SettingsStoreFile, NoChangeIsLostWhenManyThreadsChangeOneValue)
{
    SettingsStore store(m_file);
    std::latch start(8);
    std::vector<std::thread> threads;
    for (int i = 0; i < 8; ++i)
        threads.emplace_back([&] {
            start.arrive_and_wait();
            for (int n = 0; n < 25; ++n)
                store.update("Count"_L1, [](const QJsonValue &before) { return before.toInt() + 1; });
        });
    for (std::thread &thread : threads)
        thread.join();
    EXPECT_EQ(SettingsStore(m_file).value("Count"_L1).toInt(), 200);
}
