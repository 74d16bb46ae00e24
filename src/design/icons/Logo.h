#pragma once

#include "settings/Settings.h"

#include <QGuiApplication>
#include <QPalette>

/// The name of the client's logo for the theme of the moment and the team that this release is for.
inline QString logoIconSource()
{
    const QString team = Settings::ReleaseForTeam().toLower();
    const QString edition = team.contains(QLatin1StringView("multi")) ? QStringLiteral("Multi")
        : team.contains(QLatin1StringView("kiwi"))                    ? QStringLiteral("Vavi")
                                                                      : QString();
    const bool isDark = QGuiApplication::palette().window().color().lightnessF() < 0.5;
    const QString name = isDark ? QStringLiteral("Quorvel_Logo_white") : QStringLiteral("Quorvel_Logo");
    return QStringLiteral("Assets/") + name + edition + QStringLiteral(".png");
}
