#pragma once

#include <QStringList>
#include <QUrl>

#include <functional>

/// Plays the sounds that the client carries: "error_scan 1.wav" and its like.
class AudioService
{
public:
    using Player = std::function<void(const QUrl &sound)>;

    /// Starts a sound and returns at once; sounds that start close together play together. A device without
    /// loudspeaker stays silent.
    static void PlayAudioFile(const QString &fileName);
    /// The sound that the operator has chosen for errors.
    static void PlayDefaultRingtone();
    /// Who knows its name: the settings.
    static void setDefaultRingtone(QString (*name)());
    /// The names of all sounds.
    static QStringList sounds();

    /// Takes the place of the loudspeaker.
    static void setPlayer(Player player);
};
