#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "pallets/rows/Line.h"
#include "server/records/EnquiryRecords.h"
#include "support/Gallery.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

namespace
{
class PacksToLookAt : public QObject
{
    Q_OBJECT
    PROPERTY(bool, CanShowScannedPackPopup, false)
    LIST(Line, PackScannedCollection)

public:
    Q_INVOKABLE void ScannedPack_CloseCommand() { setCanShowScannedPackPopup(false); }
};

class PacksToMove : public PacksToLookAt
{
    Q_OBJECT
    PROPERTY(bool, CanShowPackSelectionPopup, false)
    LIST(wire::Pack, PackCollection)
    OPTIONAL_PROPERTY(wire::Pack, SelectedPack)

public:
    Q_INVOKABLE void PackMove_ClearedCommand(const QString &number)
    {
        getPackScannedCollection().removeIf([&](const Line &pack) { return pack.PackNumber == number; });
    }
    Q_INVOKABLE void PackSelection_CloseCommand()
    {
        taken << (getSelectedPack() ? getSelectedPack()->PackNumber : "none");
        setCanShowPackSelectionPopup(false);
    }

    QStringList taken;
};

QByteArray placed(const QByteArray &popup)
{
    return "import Quorvel.Rework\nItem { property var vm; " + popup + " { vm: parent.vm } }";
}

/// Swipes the second of two packs aside, taps where "Delete" would be, and closes the popup.
void tryToDelete(PacksToLookAt &page)
{
    page.getPackScannedCollection().addRange({{.PackNumber = "A"}, {.PackNumber = "B"}});
    Stage stage(placed("ScannedPackPopup"), {{"vm", QVariant::fromValue(&page)}});
    page.setCanShowScannedPackPopup(true);
    stage.settle();
    QQuickItem *grid = stage.find("gridScannedPack");
    stage.drag(grid, {300, 105}, {100, 105});
    stage.tap(grid, {grid->width() - 30, 105});
    EXPECT_TRUE(page.getCanShowScannedPackPopup());
    stage.tap(stage.find("btnClosePopup"));
    EXPECT_FALSE(page.getCanShowScannedPackPopup());
    EXPECT_EQ(stage.warnings(), QString());
}
}

TEST(ReworkPopups, EachOpensWithoutWarning)
{
    EXPECT_EQ(openGallery(TEST_FOLDER "/popups"), QString());
}

TEST(ReworkPopups, AScannedPackIsDeletedOnlyWhereThePageOffersIt)
{
    PacksToLookAt looking;
    tryToDelete(looking);
    EXPECT_EQ(looking.getPackScannedCollection().size(), 2);

    PacksToMove moving;
    tryToDelete(moving);
    ASSERT_EQ(moving.getPackScannedCollection().size(), 1);
    EXPECT_EQ(moving.getPackScannedCollection().first().PackNumber, QString("A"));
}

TEST(ReworkPopups, APackChosenForOneNumberIsNotTakenForTheNext)
{
    PacksToMove page;
    Stage stage(placed("PackSelectionPopup"), {{"vm", QVariant::fromValue(&page)}});
    const auto offer = [&](const QString &first, const QString &second) {
        page.getPackCollection().replaceRange({{.PackNumber = first}, {.PackNumber = second}});
        page.setCanShowPackSelectionPopup(true);
        stage.settle();
    };
    offer("A", "B");
    stage.tap(stage.find("gridPackSelection"), {40, 105});
    stage.tap(stage.find("btnClosePopup"));
    offer("C", "D");
    stage.tap(stage.find("btnClosePopup"));

    EXPECT_EQ(page.taken, (QStringList{"B", "none"}));
    EXPECT_EQ(stage.warnings(), QString());
}

#include "ReworkPopupTest.moc"
