#pragma once

#include "support/Messages.h"

#include <QStringList>

/// Opens every layout of a folder at handheld and tablet size, turns it dark, and returns what QML complained about.
/// With QUORVEL_PICTURES set, saves a picture of each there.
QString openGallery(const QString &folder);
