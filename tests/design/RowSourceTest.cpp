#include "design/lists/RowSource.h"

#include "core/lists/ObservableList.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

TEST(RowSource, NoneOffersTheRowsOfAListThatHasGoneWhileAnotherTellsOfIt)
{
    auto list = std::make_unique<ObservableList<std::shared_ptr<QObject>>>();
    list->append(std::make_shared<QObject>());
    RowSource first, second;
    first.setSource(QVariant::fromValue(list.get()));
    second.setSource(QVariant::fromValue(list.get()));
    QObject::connect(&first, &RowSource::rearranged, [&] { EXPECT_FALSE(second.rows().value(0).isValid()); });

    list.reset();
    EXPECT_TRUE(eventually([&] { return first.rows().isEmpty() && second.rows().isEmpty(); }));
}
