#include "core/properties/Property.h"
#include "core/records/Record.h"

#include <gtest/gtest.h>

namespace
{
struct Room {
    RECORD(Room)
    FIELD(QString, Code)
    FIELD(int, Positions, 4)
};

TEST(Property, OnlyAnEmptyRecordIsNoneAndZeroIsANumber)
{
    EXPECT_EQ(optionalIn<Room>(QVariant::fromValue(Room{"C1"})), Room{"C1"});
    for (const QVariant &none : {QVariant(), QVariant::fromValue(nullptr), QVariant("C1"), QVariant::fromValue(Room())})
        EXPECT_FALSE(optionalIn<Room>(none)) << none.typeName();
    EXPECT_EQ(optionalIn<double>(0), 0.0);
    EXPECT_EQ(optionalIn<bool>(false), false);
}
}

#include "PropertyTest.moc"
