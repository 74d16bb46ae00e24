#include "core/text/Convert.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

#include <QBuffer>
#include <QImage>
#include <QQmlComponent>
#include <QQmlEngine>

TEST(Convert, ColorsComeFromNumbers)
{
    const QColor none(1, 2, 3);
    for (const auto &[number, color] : std::initializer_list<std::pair<int, QColor>>{{0, none}, {-1, Qt::white},
             {-256, Qt::yellow}, {255, none}, {0xF00, Qt::red}, {0xFF00, Qt::red}, {0x00FF00FF, Qt::magenta},
             {int(0x80FF0000), QColor(255, 0, 0, 128)}, {0x12345, none}})
        EXPECT_EQ(Convert::toColor(number, none), color) << number;
}

TEST(Convert, TextReadsOnItsBackground)
{
    for (const QColor &dark : {QColor(Qt::blue), QColor(Qt::black), QColor(100, 100, 100)})
        EXPECT_EQ(Convert::IdealTextColor(dark), QColor(Qt::white)) << dark.rgb();
    for (const QColor &light : {QColor(Qt::yellow), QColor(Qt::white), QColor(200, 200, 200)})
        EXPECT_EQ(Convert::IdealTextColor(light), QColor(Qt::black)) << light.rgb();

    const QColor half(200, 100, 0, 128);
    EXPECT_EQ(Convert::AdjustBrightness(half, 0).rgba(), half.rgba());
    EXPECT_EQ(Convert::AdjustBrightness(half, -0.1).rgba(), qRgba(180, 90, 0, 128));
    EXPECT_EQ(Convert::AdjustBrightness(half, 1).rgba(), qRgba(255, 255, 255, 128));
}

TEST(Convert, LayoutShowsBytesAsPicture)
{
    QByteArray bytes;
    QBuffer buffer(&bytes);
    ASSERT_TRUE(QImage(3, 2, QImage::Format_RGB32).save(&buffer, "PNG"));
    QQmlEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nimport Quorvel.Core\n"
                      "Image { property var bytes; source: Convert.toImage(bytes) }",
        {});
    const std::unique_ptr<QObject> image(component.createWithInitialProperties({{"bytes", bytes}}));
    ASSERT_TRUE(image) << component.errorString().toStdString();
    EXPECT_TRUE(eventually([&] { return image->property("implicitWidth").toInt() == 3; }));
}
