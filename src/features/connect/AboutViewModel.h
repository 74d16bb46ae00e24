#pragma once

#include "core/pages/BaseViewModel.h"

/// What the operator tells the support desk: who is signed in, which build runs, what the device is set up for, and
/// what went wrong lately. The facts are those of the moment at which the page was opened.
class AboutViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, LoggedInUser)
    PROPERTY(QString, AppName)
    PROPERTY(QString, PackageName)
    PROPERTY(QString, VersionNumber)
    PROPERTY(QString, APIVersionNo)
    PROPERTY(QString, BuildNumber)
    PROPERTY(QString, Location)
    PROPERTY(QString, OnSiteApiUrl)
    PROPERTY(QString, Module)
    PROPERTY(QString, Site)
    PROPERTY(QString, DeviceCultureInfo)
    PROPERTY(QString, DatabaseVersion)
    PROPERTY(QString, BackendUrlVersionNo)
    PROPERTY(QString, DeviceModel)
    PROPERTY(bool, IsCrashLogVisible)
    PROPERTY(QString, CrashLogText)

public:
    AboutViewModel();

    Q_INVOKABLE void ShowCrashLog_Clicked();
    Q_INVOKABLE void ClearCrashLog_Clicked();
    Q_INVOKABLE void CheckUpdates_Clicked();

private:
    QCoro::Task<> OnCheckUpdates_ClickedCommand();
};
