#include "packhouse/SampleData.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QRegularExpression>

using namespace practice;

namespace
{
bool exists(const QString &number, SampleData &data)
{
    // Printed labels end in the number of their pallet or pack.
    const QString item = number.size() == 20 ? number.right(8) : number.size() == 32 ? number.right(14) : number;
    return data.pallet(item) || data.palletOfPack(item) || data.loosePack(item) || data.fieldBin(item)
        || data.order(item) || data.load(item) || findIn(data.materials, &Material::number, item)
        || data.otherNumbers.contains(number);
}

/// The numbers and room labels in backticks that the practice packhouse doesn't have.
QStringList unknownIn(const QString &text)
{
    static const QRegularExpression named(R"(`(?:R-(?<room>\w+)|(?<number>[A-Z]*[0-8]\d{5,}[A-Z]*))`)");
    SampleData data;
    QStringList unknown;
    for (const QRegularExpressionMatch &match : named.globalMatch(text))
        if (!data.room(match.captured("room")) && !exists(match.captured("number"), data))
            unknown << match.captured();
    return unknown;
}
}

TEST(TryingIt, WhatANewcomerIsToldToScanExists)
{
    ASSERT_EQ(unknownIn("`10000001`, `10000099`, `MG00000099`, `99999999`, `R-C1`, `R-C99`"),
        QStringList({"`10000099`", "`MG00000099`", "`R-C99`"}));
    for (const char *name : {"README.md", "docs/trying-it.md"}) {
        QFile file(QString(TEST_FOLDER "/../../") + name);
        ASSERT_TRUE(file.open(QIODevice::ReadOnly)) << name;
        EXPECT_EQ(unknownIn(file.readAll()), QStringList()) << name;
    }
}
