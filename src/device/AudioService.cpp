#include "device/AudioService.h"

#include "device/MediaBackend.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QAudioSink>
#include <QCoreApplication>
#include <QDir>
#include <QMediaDevices>
#include <QMediaPlayer>
#include <QThread>

#include <utility>

namespace
{
constexpr QLatin1StringView folder("/qt/qml/Quorvel/Device/sounds/");

void play(const QUrl &sound)
{
    auto *player = new QMediaPlayer(qApp);
    player->setAudioOutput(new QAudioOutput(player));
    // Queued: a player must not go inside its own signal.
    QObject::connect(
        player, &QMediaPlayer::mediaStatusChanged, player,
        [player](QMediaPlayer::MediaStatus status) {
            if (status == QMediaPlayer::EndOfMedia || status == QMediaPlayer::InvalidMedia)
                player->deleteLater();
        },
        Qt::QueuedConnection);
    player->setSource(sound);
    player->play();
}

/// Qt 6.4 crashes when it plays while the sound server is away, and waits for one that hangs. So another thread tries
/// the loudspeaker first. It stays: Qt connects to a new server only from the thread that had the last one.
void playOnLoudspeaker(const QUrl &sound)
{
    static QObject *const lookout = [] {
        auto *thread = new QThread;
        thread->start();
        auto *object = new QObject;
        object->moveToThread(thread);
        return object;
    }();
    QMetaObject::invokeMethod(lookout, [sound] {
        const QAudioDevice device = QMediaDevices::defaultAudioOutput();
        if (!device.isNull() && QAudioSink(device, device.preferredFormat()).start())
            QMetaObject::invokeMethod(qApp, [sound] { play(sound); });
    });
}

QString (*defaultRingtone)() = nullptr;

AudioService::Player &soundPlayer()
{
    static AudioService::Player player = playOnLoudspeaker;
    return player;
}
}

void AudioService::PlayAudioFile(const QString &fileName)
{
    QUrl sound("qrc:");
    sound.setPath(folder + fileName);
    soundPlayer()(sound);
}

void AudioService::PlayDefaultRingtone()
{
    if (defaultRingtone)
        PlayAudioFile(defaultRingtone());
}

void AudioService::setDefaultRingtone(QString (*name)())
{
    defaultRingtone = name;
}

QStringList AudioService::sounds()
{
    return QDir(':' + folder).entryList(QDir::Files);
}

void AudioService::setPlayer(Player player)
{
    soundPlayer() = std::move(player);
}
