#include "device/CameraFrames.h"

#include "device/MediaBackend.h"

#include <QVideoFrame>

#include <algorithm>

namespace
{
QVideoFrame copyOf(QVideoFrame frame)
{
    QVideoFrame copy(frame.surfaceFormat());
    if (!frame.map(QVideoFrame::ReadOnly)) // the camera stops
        return {};
    copy.map(QVideoFrame::WriteOnly);
    for (int plane = 0; plane < copy.planeCount(); ++plane) {
        int from = frame.bytesPerLine(plane);
        int to = copy.bytesPerLine(plane);
        if (from == 0) // a compressed picture has no lines
            from = to = std::min(frame.mappedBytes(plane), copy.mappedBytes(plane));
        const int lines = std::min(frame.mappedBytes(plane) / from, copy.mappedBytes(plane) / to);
        for (int line = 0; line < lines; ++line)
            std::copy_n(frame.bits(plane) + line * from, std::min(from, to), copy.bits(plane) + line * to);
    }
    copy.unmap();
    frame.unmap();
    return copy;
}
}

CameraFrames::CameraFrames()
{
    connect(this, &QVideoSink::videoFrameChanged, this, [this](const QVideoFrame &frame) {
        if (auto *target = qobject_cast<QVideoSink *>(m_target))
            target->setVideoFrame(copyOf(frame));
    });
}
