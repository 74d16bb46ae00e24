/*
 * Checks how icon names become drawings and colours, and how a drawing is painted.
 * IconResourceDictionary takes many names to one drawing and a tone, and IconPainter paints by
 * drawing and line colour, so names and pixels are tested apart.
 */
#include "design/icons/IconResourceDictionary.h"

#include "support/Messages.h"

#include <gtest/gtest.h>

TEST(Icons, EveryKeyHasADrawing)
{
    const QStringList keys = IconResourceDictionary::GetAllIconKeys();
    EXPECT_EQ(keys.size(), 210);
    // The set drops duplicates, so an equal size proves that no key is listed twice.
    EXPECT_EQ(QSet<QString>(keys.begin(), keys.end()).size(), 210);
    for (const QString &key : keys)
        EXPECT_NE(IconResourceDictionary::drawing(key), QString()) << key.toStdString();
}

TEST(Icons, NamesOfOneDrawingDifferInColourOnly)
{
    // A tone of {} is an invalid QColor, which differs from black, so "no colour of its own" is
    // told apart from a real one.
    struct {
        QString name;
        QString drawing;
        QColor tone;
    } const names[]{
        {"icon_search_16px_grey", "search", 0x818e97},
        {"Assets/search_white_18.png", "search", Qt::white},
        {"search_colour_fixed_size.png", "search", {}},
        {"Assets/battery_60percent.png", "battery_60", {}},
        {"star_16_grey.png", "star_outline", 0x818e97},
        {"icon_orchard_48px_colour_1", "orchard2", {}},
        {"Assets/Quorvel_Logo_whiteMulti.png", "logo", Qt::white},
        {"errored.png", "error", {}},
        {"nothing_like_this.png", "", {}},
        {"", "", {}},
    };
    for (const auto &[name, drawing, tone] : names) {
        EXPECT_EQ(IconResourceDictionary::drawing(name), drawing) << name.toStdString();
        EXPECT_EQ(IconResourceDictionary::tone(name), tone) << name.toStdString();
    }
}

TEST(Icons, LightLinesGetDarkGroundsAndBadgesKeepTheirSigns)
{
    const auto greyAt = [](const QString &drawing, int x, int y) {
        // The part after "//" asks for white lines; x and y count within the 48 by 48 image.
        return qGray(IconPainter().requestImage(drawing + "//ffffff", nullptr, {48, 48}).pixel(x, y));
    };
    EXPECT_GT(greyAt("check_circle", 21, 32), 240); // the tick
    EXPECT_LT(greyAt("check_circle", 20, 14), 128); // the pale disc behind it
    EXPECT_GT(greyAt("error", 24, 20), 240); // the mark on the red disc
}
