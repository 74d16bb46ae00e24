#pragma once

#include "support/ScreenTest.h"

/// A screen fixture that begins on the real home page, for the tests in tests/whole, which have every feature.
class WholeClient : public ScreenFixture
{
public:
    explicit WholeClient(const QString &userName = "anna");

    /// One user for each of the four systems.
    static QStringList userNames() { return {"anna", "rita", "olga", "paul"}; }
    static QList<PermissionTypeEnum::Value> tilesOf(const QString &userName);

    /// The name of the page that the operator has before them.
    static QString pageName();
    static bool isAtHome() { return pageName() == "MainPageNavigator"; }
    /// What the tile of this permission says on the home page; absent when there is none.
    QString titleOfTile(PermissionTypeEnum::Value tile) const;
    void tapTile(PermissionTypeEnum::Value tile);

protected:
    struct BeforeHome {
    };
    /// For whoever opens the home page themselves.
    WholeClient(const QString &userName, BeforeHome)
        : ScreenFixture(userName)
    {
    }
};
