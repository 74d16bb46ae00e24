#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QPointer>
#include <QtQml/qqmlregistration.h>
#include <QVideoFrame>
#include <QVideoSink>

/// Reads the bar code in the middle of what the camera sees, of any kind that it knows, and reports it once.
class BarcodeReader : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// Where the camera's pictures go: the sink of the VideoOutput that shows them.
    Q_PROPERTY(QObject *videoSink READ videoSink WRITE setVideoSink NOTIFY videoSinkChanged)
    /// One that was read before and may still be held: it has to leave the picture first.
    Q_PROPERTY(QString heldLabel MEMBER m_heldLabel)

public:
    QObject *videoSink() const { return m_sink; }
    void setVideoSink(QObject *sink);

    /// The text of the bar code in the middle of the picture, or an empty one. Takes a while: not for the UI thread.
    static QString read(QVideoFrame frame);

Q_SIGNALS:
    void decoded(const QString &text);
    void videoSinkChanged();

private:
    void look(const QVideoFrame &frame);

    QPointer<QVideoSink> m_sink;
    bool m_isLooking = false;
    QString m_heldLabel;
    QElapsedTimer m_lastHeld;
};
