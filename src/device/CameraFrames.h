#pragma once

#include <QPointer>
#include <QtQml/qqmlregistration.h>
#include <QVideoSink>

/// Hands the camera's pictures on as copies. With Qt 6.4 the originals lie in memory of the camera, which is gone as
/// soon as that closes: who still draws or reads one then crashes.
class CameraFrames : public QVideoSink
{
    Q_OBJECT
    QML_ELEMENT
    /// Who gets them: the sink of the VideoOutput that shows them.
    Q_PROPERTY(QObject *target MEMBER m_target)

public:
    CameraFrames();

private:
    QPointer<QObject> m_target;
};
