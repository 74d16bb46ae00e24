#pragma once

#include "settings/Settings.h"

#include <QGuiApplication>
#include <QPalette>

/// The name of the client's logo for the theme of the moment and the team that this release is for.
inline QString logoIconSource()
{
    const QString team = Settings::ReleaseForTeam().toLower();
    const QString edition = team.contains("multi") ? "Multi" : team.contains("kiwi") ? "Vavi" : QString();
    const bool isDark = QGuiApplication::palette().window().color().lightnessF() < 0.5;
    const QString name = isDark ? "Quorvel_Logo_white" : "Quorvel_Logo";
    return "Assets/" + name + edition + ".png";
}
