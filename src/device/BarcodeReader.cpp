#include "device/BarcodeReader.h"

#include "core/async/Async.h"
#include "device/MediaBackend.h"

#include <QImage>

#define ZX_USE_UTF8 1
#include <ZXing/ReadBarcode.h>

namespace
{
#if __has_include(<ZXing/ReaderOptions.h>)
/// As scanners send them. Left to itself ZXing 2 puts brackets around the first digits of a pallet label, as printed
/// below its bars, and takes "R/C1" in Code 39 for "R#1".
const auto options = ZXing::ReaderOptions().setTextMode(ZXing::TextMode::Plain).setTryCode39ExtendedMode(false);
#else
const ZXing::DecodeHints options;
#endif

constexpr qint64 blurMs = 2000; // a label that can't be read for less is still held

/// Of several codes ZXing gives any, mostly the left one. What lies beside the middle is cut off until it gives the one
/// there.
QString textIn(const ZXing::ImageView &picture)
{
    QRect part(0, 0, picture.width(), picture.height());
    const QPoint middle = part.center();
    for (;;) {
        const auto code = ZXing::ReadBarcode(picture.cropped(part.x(), part.y(), part.width(), part.height()), options);
        if (!code.isValid())
            return {};
        const auto corner = code.position().topLeft();
        const auto opposite = code.position().bottomRight();
        const QRect place = QRect::span({corner.x, corner.y}, {opposite.x, opposite.y}).translated(part.topLeft());
        const int room = std::max(place.width(), place.height()) / 4; // to aim
        if (place.marginsAdded({room, room, room, room}).contains(middle))
            return QString::fromStdString(code.text());
        if (place.right() < middle.x())
            part.setLeft(place.right() + 1);
        else if (place.left() > middle.x())
            part.setRight(place.left() - 1);
        else if (place.bottom() < middle.y())
            part.setTop(place.bottom() + 1);
        else
            part.setBottom(place.top() - 1);
    }
}

/// How far apart the brightness of two neighbours stands in the first plane, and where it begins. Nothing for frames
/// that must be converted first.
struct Brightness {
    int distance = 0;
    int start = 0;
};

Brightness brightnessOf(QVideoFrameFormat::PixelFormat format)
{
    switch (format) {
    case QVideoFrameFormat::Format_YUV420P:
    case QVideoFrameFormat::Format_YUV422P:
    case QVideoFrameFormat::Format_YV12:
    case QVideoFrameFormat::Format_NV12:
    case QVideoFrameFormat::Format_NV21:
    case QVideoFrameFormat::Format_Y8:
        return {1, 0};
    case QVideoFrameFormat::Format_YUYV:
        return {2, 0};
    case QVideoFrameFormat::Format_UYVY:
        return {2, 1};
    case QVideoFrameFormat::Format_BGRA8888:
    case QVideoFrameFormat::Format_BGRX8888:
    case QVideoFrameFormat::Format_RGBA8888:
    case QVideoFrameFormat::Format_RGBX8888:
        return {4, 1}; // green is bright enough
    case QVideoFrameFormat::Format_ARGB8888:
    case QVideoFrameFormat::Format_XRGB8888:
    case QVideoFrameFormat::Format_ABGR8888:
    case QVideoFrameFormat::Format_XBGR8888:
        return {4, 2};
    default:
        return {};
    }
}
}

void BarcodeReader::setVideoSink(QObject *object)
{
    auto *sink = qobject_cast<QVideoSink *>(object);
    if (m_sink == sink)
        return;
    if (m_sink)
        disconnect(m_sink, nullptr, this, nullptr);
    m_sink = sink;
    if (sink)
        connect(sink, &QVideoSink::videoFrameChanged, this, &BarcodeReader::look);
    Q_EMIT videoSinkChanged();
}

void BarcodeReader::look(const QVideoFrame &frame)
{
    if (m_isLooking || !frame.isValid())
        return;
    m_isLooking = true; // frames that come meanwhile are skipped
    launch(nullptr, [reader = QPointer(this), frame]() -> QCoro::Task<> {
        const QString text = co_await inBackground([frame] { return read(frame); });
        if (!reader)
            co_return;
        if (text == reader->m_heldLabel || !reader->m_lastHeld.isValid()) // the camera takes its time to start
            reader->m_lastHeld.start();
        else if (reader->m_lastHeld.hasExpired(blurMs))
            reader->m_heldLabel.clear();
        reader->m_isLooking = !text.isEmpty() && text != reader->m_heldLabel; // one is enough
        if (reader->m_isLooking)
            Q_EMIT reader->decoded(text);
    });
}

QString BarcodeReader::read(QVideoFrame frame)
{
    const Brightness brightness = brightnessOf(frame.pixelFormat());
    if (brightness.distance && frame.map(QVideoFrame::ReadOnly)) {
        const QString text = textIn({frame.bits(0) + brightness.start, frame.width(), frame.height(),
            ZXing::ImageFormat::Lum, frame.bytesPerLine(0), brightness.distance});
        frame.unmap();
        return text;
    }
    const QImage image = frame.toImage().convertToFormat(QImage::Format_Grayscale8);
    return image.isNull() ? QString()
                          : textIn({image.constBits(), image.width(), image.height(), ZXing::ImageFormat::Lum,
                              int(image.bytesPerLine())});
}
