#pragma once

#include <QByteArray>

/// The content of a gzip body, with room for what the JSON reader wants behind it. Throws an Exception when it is
/// damaged or holds more than `atMost` bytes.
QByteArray unzipped(const QByteArray &body, qint64 atMost);
