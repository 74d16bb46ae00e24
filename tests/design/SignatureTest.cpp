#include "design/signature/Signature.h"
#include "support/Eventually.h"
#include "support/ItemNamed.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QPainter>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>
#include <QTest>

#include <memory>

using Strokes = QList<QList<QPointF>>;

class SignaturePadTest : public testing::Test
{
protected:
    void open(const char *layout)
    {
        m_view.engine()->addImportPath("qrc:/qt/qml");
        QQmlComponent component(m_view.engine());
        component.setData(QByteArrayLiteral("import QtQuick\nimport Quorvel.Design\n") + layout, QUrl());
        m_page = component.create();
        ASSERT_TRUE(m_page) << component.errorString().toStdString();
        m_view.setContent(QUrl(), &component, m_page);
        m_view.resize(480, 800);
        m_view.show();
        ASSERT_TRUE(QTest::qWaitForWindowExposed(&m_view));
    }
    Strokes kept() const { return m_page->property("kept").value<Signature>().strokes; }
    int edits() const { return m_page->property("edits").toInt(); }
    void draw(QList<QPoint> points)
    {
        QTest::mousePress(&m_view, Qt::LeftButton, {}, points.first());
        for (const QPoint &point : points.mid(1))
            QTest::mouseMove(&m_view, point);
        QTest::mouseRelease(&m_view, Qt::LeftButton, {}, points.last());
    }

    QQuickView m_view;
    QObject *m_page = nullptr;
};

TEST_F(SignaturePadTest, EveryStrokeReachesTheViewModelAndThePageStaysPut)
{
    open(R"(Flickable {
        id: page
        contentHeight: 2000
        property signature kept
        property int edits: 0
        kept.strokes: [[Qt.point(1, 2), Qt.point(3, 4)]]
        SignaturePad {
            width: 300; height: 200
            signature: page.kept
            onEdited: { ++page.edits; page.kept = signature }
        }
    })");
    EXPECT_EQ(edits(), 0) << "what is set from outside was not drawn";
    draw({{50, 150}, {60, 100}, {70, 20}});
    ASSERT_EQ(kept().size(), 2) << "the new stroke joins the old one";
    EXPECT_EQ(kept().last().size(), 3);
    EXPECT_EQ(kept().last().last(), QPointF(69, 19));
    draw({{80, 150}, {400, 160}});
    EXPECT_EQ(kept().last().last().x(), 298) << "beyond the pad it stays at the edge";
    EXPECT_EQ(edits(), 2);
    EXPECT_EQ(m_page->property("contentY").toInt(), 0);
    draw({{200, 60}});
    EXPECT_LT(qGray(m_view.grabWindow().pixel(200, 60)), 100) << "a single touch counts, so it has to be seen";

    QTest::mouseClick(&m_view, Qt::LeftButton, {}, {270, 20});
    EXPECT_TRUE(kept().isEmpty());
}

TEST_F(SignaturePadTest, CancelledDrawingIsThereAgainTheNextTime)
{
    open(R"(Item {
        id: page
        property signature kept
        property string done
        function sign() { popup.open = true; }
        SignaturePopup {
            id: popup
            title: "Driver Signature"
            signature: page.kept
            onSigned: page.kept = signature
            onSaved: page.done += "saved " + open + " "
            onCancelled: page.done += "cancelled " + open + " "
        }
    })");
    const auto press = [&](const char *name) {
        QQuickItem *button = nullptr;
        ASSERT_TRUE(eventually([&] {
            button = itemNamed(m_view.contentItem(), QLatin1StringView(name));
            return button && button->isVisible();
        })) << name;
        QTest::mouseClick(&m_view, Qt::LeftButton, {}, button->mapToScene({20, 20}).toPoint());
        ASSERT_TRUE(eventually([&] { return !button->isVisible(); })) << name;
    };
    QMetaObject::invokeMethod(m_page, "sign");
    ASSERT_TRUE(eventually([&] { return itemNamed(m_view.contentItem(), "ink") != nullptr; }));
    draw({{200, 400}, {240, 420}});
    EXPECT_EQ(kept().size(), 1);
    press("btn_cancel");
    QMetaObject::invokeMethod(m_page, "sign");
    draw({{200, 430}, {240, 440}});
    EXPECT_EQ(kept().size(), 2);
    press("btn_save");
    EXPECT_EQ(m_page->property("done").toString(), "cancelled false saved false ");
}

TEST(Signature, TravelsWithoutFractionsAndFillsItsCanvas)
{
    const Signature signature{{{{10.9, 20.2}, {-3.7, 4.0}}, {}}};
    EXPECT_EQ(signature.toWholeNumbers(), (QList<QList<QList<int>>>{{{10, 20}, {-3, 4}}, {}}));

    // 120 by 40 on 400 by 100: 100 / 60 times as large, from x 100 to 300 and from y 10 to 76.7.
    QImage image(400, 100, QImage::Format_Grayscale8);
    image.fill(Qt::white);
    QPainter painter(&image);
    Signature{{{{0, 0}, {60, 40}, {120, 0}}}}.paint(&painter, image.size());
    painter.end();
    const auto isBlack = [&](int x, int y) { return qGray(image.pixel(x, y)) < 50; };
    EXPECT_TRUE(isBlack(101, 10) && isBlack(200, 76) && isBlack(299, 10));
    EXPECT_FALSE(isBlack(95, 10) || isBlack(200, 82) || isBlack(305, 10));

    image.fill(Qt::white);
    painter.begin(&image);
    Signature{{{{7, 7}}}}.paint(&painter, image.size());
    painter.end();
    EXPECT_TRUE(isBlack(200, 10)) << "a single touch";
}
