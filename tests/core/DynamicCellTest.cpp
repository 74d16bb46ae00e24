#include "core/lists/DynamicCellDataModel.h"

#include <gtest/gtest.h>

#include <QSignalSpy>
#include <QTest>

TEST(DynamicCellDataModel, CardFollowsItsButtonsAndIcons)
{
    DynamicCellDataModel card;
    EXPECT_TRUE(card.getIsShowMenuIcon());
    EXPECT_FALSE(card.getShowActionButtons() || card.getShowIcons());

    QSignalSpy buttons(&card, &DynamicCellDataModel::changedShowActionButtons);
    card.setShowPrimaryActionButton(true);
    card.setShowPrimaryActionButton(true);
    EXPECT_EQ(buttons.count(), 1);
    EXPECT_TRUE(card.getShowActionButtons());

    QSignalSpy icons(&card, &DynamicCellDataModel::changedShowIcons);
    QObject *tappedOn = nullptr;
    card.getIconList()->AddIcon("sync");
    card.getIconList()->AddIconButton(5, "email", [&](IconButtonModel *icon, QObject *state) -> QCoro::Task<> {
        EXPECT_EQ(icon->getId(), 5);
        tappedOn = state;
        co_return;
    });
    EXPECT_EQ(icons.count(), 2);
    card.getIconList()->tap(0, &card);
    EXPECT_EQ(tappedOn, nullptr);
    card.getIconList()->tap(1, &card);
    EXPECT_EQ(tappedOn, &card);
}
