#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QUrl>

/// Turns what records hold into what a layout can show.
class Convert : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The colour of a 32-bit ARGB number, as masterdata has them; the other one where the number names none. Numbers
    /// of few digits are short forms: 0xF00 is red.
    Q_INVOKABLE static QColor toColor(int number, const QColor &otherwise = Qt::transparent);
    /// The source of an Image that shows these bytes; empty without any.
    Q_INVOKABLE static QUrl toImage(const QByteArray &bytes);

    /// White or black, whichever reads better on this colour.
    Q_INVOKABLE static QColor IdealTextColor(const QColor &background);
    /// -0.1 is a tenth darker, 0.5 half-way to white.
    Q_INVOKABLE static QColor AdjustBrightness(const QColor &color, double correctionFactor);
};
