#pragma once

#include <QFont>
#include <QGuiApplication>

/// Texts that no look is given to have the font of all others.
inline void useClientFont()
{
    QFont font("Open Sans");
    font.setPixelSize(15);
    QGuiApplication::setFont(font);
}
