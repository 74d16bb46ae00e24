#pragma once

#include <QByteArray>
#include <QCoroTask>
#include <QList>
#include <QString>

/// A whole picture file.
struct Photo {
    /// Empty for a photo that was just taken.
    QString name;
    QByteArray bytes;

    /// From the pictures on the device; none when the operator cancelled. Throws when one can't be read.
    static QCoro::Task<QList<Photo>> pick(bool severalAllowed = false);
    /// With the camera; none when the operator cancelled. Throws when it can't be kept.
    static QCoro::Task<QList<Photo>> take();
};
