#include "device/BarcodeReader.h"
#include "device/CameraFrames.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QImage>
#include <QSignalSpy>

#include <ZXing/BitMatrix.h>
#include <ZXing/MultiFormatWriter.h>

namespace
{
struct Label {
    const char *text;
    QPoint place; // from the middle of the picture
};

/// A camera's picture of labels on a grey ground.
QVideoFrame picture(const QList<Label> &labels, ZXing::BarcodeFormat code = ZXing::BarcodeFormat::Code128,
    QVideoFrameFormat::PixelFormat format = QVideoFrameFormat::Format_NV12)
{
    QVideoFrame frame(QVideoFrameFormat({960, 480}, format));
    EXPECT_TRUE(frame.map(QVideoFrame::WriteOnly));
    const int bytes = format == QVideoFrameFormat::Format_YUYV ? 2
        : format == QVideoFrameFormat::Format_BGRX8888         ? 4
                                                               : 1;
    std::fill_n(frame.bits(0), frame.mappedBytes(0), 0xb0);
    for (const Label &label : labels) {
        const auto bars = ZXing::MultiFormatWriter(code).encode(label.text, 300, 120);
        const QPoint corner = label.place + QPoint(480 - bars.width() / 2, 240 - bars.height() / 2);
        for (int y = 0; y < bars.height(); ++y)
            for (int x = 0; x < bars.width(); ++x) {
                uchar *pixel = frame.bits(0) + (y + corner.y()) * frame.bytesPerLine(0) + (x + corner.x()) * bytes;
                std::fill_n(pixel, bytes == 4 ? 4 : 1, bars.get(x, y) ? 0x10 : 0xf0);
            }
    }
    frame.unmap();
    return frame;
}
}

TEST(BarcodeReader, ReadsLabelsAsEveryKindOfCameraShowsThem)
{
    using enum QVideoFrameFormat::PixelFormat;
    using enum ZXing::BarcodeFormat;
    for (const auto format : {Format_YUYV, Format_NV12, Format_YUV420P, Format_BGRX8888}) {
        EXPECT_EQ(
            BarcodeReader::read(picture({{"https://packhouse.example"}}, QRCode, format)), "https://packhouse.example")
            << format;
        EXPECT_EQ(BarcodeReader::read(picture({{"00394210000012345678"}}, Code128, format)), "00394210000012345678")
            << format;
    }
    const char *pallet = "\u00f100942123456710000001"; // its code begins with the sign FNC1
    EXPECT_EQ(BarcodeReader::read(picture({{pallet}})), "00942123456710000001");
    EXPECT_EQ(BarcodeReader::read(picture({{"R/C1"}}, Code39)), "R/C1");
}

TEST(BarcodeReader, TakesTheLabelInTheMiddleNotItsNeighbour)
{
    for (const auto code : {ZXing::BarcodeFormat::Code128, ZXing::BarcodeFormat::QRCode})
        for (const QPoint place : {QPoint(-320, 0), QPoint(320, 0), QPoint(0, -170), QPoint(0, 170)}) {
            EXPECT_EQ(BarcodeReader::read(picture({{"P1"}, {"P2", place}}, code)), "P1")
                << place.x() << ' ' << place.y();
            EXPECT_EQ(BarcodeReader::read(picture({{"P2", place}}, code)), "") << place.x() << ' ' << place.y();
        }
}

TEST(BarcodeReader, ReportsOneCodeOnce)
{
    QVideoSink sink;
    BarcodeReader reader;
    QSignalSpy decoded(&reader, &BarcodeReader::decoded);
    reader.setVideoSink(&sink);
    sink.setVideoFrame(picture({}));
    EXPECT_TRUE(eventually([&] {
        sink.setVideoFrame(picture({{"P1"}}));
        return decoded.count() == 1;
    }));
    sink.setVideoFrame(picture({{"P2"}}));
    QCoreApplication::processEvents();
    EXPECT_EQ(decoded.count(), 1);
    EXPECT_EQ(decoded.first().first().toString(), "P1");
}

TEST(BarcodeReader, LeavesOutALabelThatIsStillHeldUntilItWasGone)
{
    QVideoSink sink;
    BarcodeReader reader;
    QSignalSpy decoded(&reader, &BarcodeReader::decoded);
    reader.setProperty("heldLabel", "P1");
    reader.setVideoSink(&sink);
    const auto isRead = [&](const QList<Label> &seen) {
        sink.setVideoFrame(picture(seen));
        return !decoded.isEmpty();
    };
    EXPECT_FALSE(QTest::qWaitFor([&] { return isRead({{"P1"}}); }, 500));

    QElapsedTimer clock;
    clock.start();
    const auto comesBack
        = [&] { return isRead(clock.elapsed() % 3000 < 2500 ? QList<Label>() : QList<Label>{{"P1"}}); };
    EXPECT_TRUE(QTest::qWaitFor(comesBack, 30'000)) << "to take its pallet off again";
}

TEST(BarcodeReader, TakesTheNextLabelAtOnceWhileTheLastOneIsHeld)
{
    QVideoSink sink;
    BarcodeReader reader;
    QSignalSpy decoded(&reader, &BarcodeReader::decoded);
    reader.setProperty("heldLabel", "P1");
    reader.setVideoSink(&sink);
    EXPECT_TRUE(eventually([&] {
        sink.setVideoFrame(picture({{"P2"}, {"P1", {320, 0}}}));
        return !decoded.isEmpty();
    }));
    EXPECT_EQ(decoded.value(0).value(0).toString(), "P2");
}

TEST(CameraFrames, OutlastTheCamera)
{
    using enum QVideoFrameFormat::PixelFormat;
    for (const auto format : {Format_YUYV, Format_NV12, Format_Jpeg}) {
        QVideoSink target;
        CameraFrames frames;
        frames.setProperty("target", QVariant::fromValue<QObject *>(&target));
        QVideoFrame frame(QVideoFrameFormat({648, 480}, format));
        const auto fill = [&](uchar value) {
            ASSERT_TRUE(frame.map(QVideoFrame::WriteOnly));
            for (int plane = 0; plane < frame.planeCount(); ++plane)
                std::fill_n(frame.bits(plane), frame.mappedBytes(plane), value);
            frame.unmap();
        };
        fill(1);
        frames.setVideoFrame(frame);
        fill(2); // as the camera does with the next picture
        QVideoFrame seen = target.videoFrame();
        ASSERT_TRUE(seen.map(QVideoFrame::ReadOnly)) << format;
        for (int plane = 0; plane < seen.planeCount(); ++plane)
            EXPECT_EQ(
                std::count(seen.bits(plane), seen.bits(plane) + seen.mappedBytes(plane), 1), seen.mappedBytes(plane))
                << format;
    }
}
