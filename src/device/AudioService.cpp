#include "device/AudioService.h"

#include "device/MediaBackend.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QCoreApplication>
#include <QMediaDevices>
#include <QMediaPlayer>

#include <utility>

namespace
{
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

AudioService::Player &soundPlayer()
{
    static AudioService::Player player = playOnLoudspeaker;
    return player;
}
}

void AudioService::PlayAudioFile(const QString &fileName)
{
    QUrl sound(QStringLiteral("qrc:/qt/qml/Quorvel/Device/sounds/"));
    sound.setPath(sound.path() + fileName);
    soundPlayer()(sound);
}

void AudioService::setPlayer(Player player)
{
    soundPlayer() = std::move(player);
}
