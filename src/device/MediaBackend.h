#pragma once

#include <QtGlobal>

/// Include it where sounds are played or the camera is used. The other back end of Qt crashes on devices that lack its
/// plug-ins, and this one needs none. Chosen before any thread runs.
inline const bool mediaBackendIsChosen
    = qEnvironmentVariableIsSet("QT_MEDIA_BACKEND") || qputenv("QT_MEDIA_BACKEND", "ffmpeg");
