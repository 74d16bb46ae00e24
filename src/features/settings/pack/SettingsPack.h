#pragma once

#include "features/settings/SettingsPage.h"

/// A plain list of the pack settings' pages, the same for every user and back end. No menu leads here.
class SettingsPack : public SettingsPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    explicit SettingsPack(const QVariantMap &arguments = {});

    QUrl layout() const override;
    /// Opens the settings page of this name over this one.
    Q_INVOKABLE void Open(const QString &page);
};
