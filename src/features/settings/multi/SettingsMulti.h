#pragma once

#include "features/settings/SettingsPage.h"

/// The device's options in the multi edition, and the download of what its pages offer.
class SettingsMulti : public SettingsPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    explicit SettingsMulti(const QVariantMap &arguments = {});

    QUrl layout() const override;
    /// Asks first. A download that fails leaves the lists and the time of the last one as they were.
    Q_INVOKABLE void RefreshMasterData();

private:
    QCoro::Task<> refresh();
};
