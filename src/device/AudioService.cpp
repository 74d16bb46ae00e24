#include "device/AudioService.h"

#include "device/MediaBackend.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QCoreApplication>
#include <QDir>
#include <QMediaDevices>
#include <QMediaPlayer>

#include <utility>

namespace
{
constexpr QLatin1StringView folder("/qt/qml/Quorvel/Device/sounds/");

void playOnLoudspeaker(const QUrl &sound)
{
    if (QMediaDevices::defaultAudioOutput().isNull())
        return;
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
