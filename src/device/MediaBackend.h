#pragma once

#include <QtGlobal>

/// Include it where sounds are played or the camera is used. The other back end of Qt crashes on devices that lack its
/// plug-ins, and this one needs none. Chosen before any thread runs.
inline const bool mediaBackendIsChosen
    = qEnvironmentVariableIsSet("QT_MEDIA_BACKEND") || qputenv("QT_MEDIA_BACKEND", "ffmpeg");

/// Loads the back end's libraries on another thread. The first sound or camera picture would wait a tenth of a second
/// for them.
void loadMediaBackend();
