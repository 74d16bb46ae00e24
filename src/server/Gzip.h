#pragma once

#include <QByteArray>

/// The content of a gzip body, with room for what the JSON reader wants behind it. Throws an Exception when it is
/// damaged.
QByteArray unzipped(const QByteArray &body);
