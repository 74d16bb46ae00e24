#pragma once

#include "features/settings/SettingsPage.h"

/// The options of the device, with a look at the log of the background work and a try of its signals.
class SettingsGeneral : public SettingsPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The file names of the sounds that an error may make.
    Q_PROPERTY(QStringList sounds READ sounds CONSTANT)

public:
    explicit SettingsGeneral(const QVariantMap &arguments = {});

    QUrl layout() const override;
    QStringList sounds() const;

    Q_INVOKABLE void ShowInfo();
    Q_INVOKABLE void ShowError();
    Q_INVOKABLE void ClearLogs();
    Q_INVOKABLE void TestVibration();
    Q_INVOKABLE void PlaySound();
};
