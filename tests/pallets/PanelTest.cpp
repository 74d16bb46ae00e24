/*
 * Loads single pallet panels in a stage, hands them a context object and checks what their named
 * items show, how they are arranged and whether their captions fit. The context may be a live view
 * model, whose changes the panel has to follow, or a plain record. A class with Q_OBJECT is
 * declared in this source, which is why its moc output is included at the end.
 */
#include "core/properties/Property.h"
#include "core/text/AppResources.h"
#include "server/records/EnquiryRecords.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QScopeGuard>
#include <QTest>

namespace
{
/// A view model that has few of the names that panels know.
class ScannedPallet : public QObject
{
    Q_OBJECT
    PROPERTY(QString, MarketHolds)
    PROPERTY(QString, LastLocation)
};

// Walks the item tree depth first. An item without a "truncated" property gives an invalid
// variant, which reads as false, so items that are not texts need no special case.
QStringList cutTexts(const QQuickItem *item)
{
    QStringList cut;
    if (item->property("truncated").toBool())
        cut << item->property("text").toString();
    for (const QQuickItem *child : item->childItems())
        cut << cutTexts(child);
    return cut;
}

QVariantMap shown(const QVariant &context)
{
    return {{"context", context}};
}
}

TEST(Panels, ShowWhatAViewModelHasAndFollowIt)
{
    ScannedPallet pallet;
    Stage stage("import Quorvel.Pallets\nSetLocation_PalletDetailsControl { id: panel }",
        shown(QVariant::fromValue(static_cast<QObject *>(&pallet))));
    const auto heldFor = [&] { return stage.find("MarketHolds")->property("isHeld").toBool(); };
    EXPECT_FALSE(heldFor());
    // A blank text counts as no hold.
    pallet.setMarketHolds(" ");
    EXPECT_FALSE(heldFor());
    // Both values change after the panel was built, so it can only show them by following the
    // change signals.
    pallet.setMarketHolds("CN");
    pallet.setLastLocation("CS4-12");
    EXPECT_TRUE(heldFor());
    EXPECT_EQ(stage.find("LastLocation")->property("value"), "CS4-12");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Panels, ABinThatWasNeverPickedHasNoPickDate)
{
    wire::BinResultModel bin;
    // PickDate is left at its default, which has to appear as an empty text and not as some
    // earliest date.
    bin.InventoryMovementDate = DateTime(2026, 3, 5, 14, 7);
    Stage stage("import Quorvel.Pallets\nBinControl {}", shown(QVariant::fromValue(bin)));
    EXPECT_EQ(stage.find("InventoryMovementDate")->property("value").toString(), "05/03/2026");
    EXPECT_EQ(stage.find("PickDate")->property("value").toString(), QString());
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Panels, PalletDetailsStandSideBySideWhenThereIsRoom)
{
    // The plain Item around the panel lets the test resize the panel itself and leave the root
    // alone.
    Stage stage("import Quorvel.Pallets\nItem { SetLocation_PalletDetailsControl { objectName: 'panel' } }");
    QQuickItem *panel = stage.find("panel");
    // 768 x 1280 is the largest size that still stacks. One more pixel in width or in height is
    // enough to put the parts side by side.
    const struct {
        QSizeF size;
        Qt::Orientation arrangement;
    } cases[] = {
        {{360, 640}, Qt::Vertical},
        {{768, 1280}, Qt::Vertical},
        {{769, 1280}, Qt::Horizontal},
        {{768, 1281}, Qt::Horizontal},
        {{1024, 768}, Qt::Horizontal},
    };
    for (const auto &[size, arrangement] : cases) {
        panel->setSize(size);
        stage.settle();
        EXPECT_EQ(stage.find("outerStack")->property("orientation").value<Qt::Orientation>(), arrangement)
            << size.width() << " x " << size.height();
    }
}

TEST(Panels, CaptionsFitOnAHandheldInEveryLanguage)
{
    // The culture is shared by the whole program, so it is put back however the test ends.
    const auto english = qScopeGuard([] { AppResources::setCulture("en"); });
    constexpr QSize besideItsMargins{448, 1200};
    for (const char *language : {"en", "fr", "it", "ja", "ko"}) {
        AppResources::setCulture(QString::fromLatin1(language));
        for (const char *panel : {"IndicatorControl {}", "SetLocation_PalletDetailsControl {}"}) {
            // Built after the culture is set and anew for each panel, so that its captions are
            // created in that language.
            Stage stage(QByteArray("import Quorvel.Pallets\n") + panel, {}, besideItsMargins);
            EXPECT_EQ(cutTexts(stage.root()), QStringList()) << language << ' ' << panel;
        }
    }
}

#include "PanelTest.moc"
