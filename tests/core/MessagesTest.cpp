#include "core/pages/Messages.h"

#include <gtest/gtest.h>

TEST(Messages, EachLivingSubscriberHearsEachMessageOnce)
{
    const QString key = "RefreshGrid";
    QObject first;
    auto second = std::make_unique<QObject>();
    int heardFirst = 0;
    int heardSecond = 0;
    Messages::subscribe(&first, key, [&](const QVariant &) { heardFirst += 100; });
    Messages::subscribe(&first, key, [&](const QVariant &argument) {
        heardFirst += argument.toInt();
        second.reset();
    });
    Messages::subscribe(second.get(), key, [&](const QVariant &) { ++heardSecond; });

    Messages::send(key, 1);
    EXPECT_EQ(heardFirst, 1) << "subscribing again replaces the first handler";
    EXPECT_EQ(heardSecond, 0) << "a receiver that goes during delivery hears nothing";

    Messages::unsubscribe(&first, key);
    Messages::send(key, 1);
    EXPECT_EQ(heardFirst, 1);
}
