#pragma once

#include "core/pages/BaseViewModel.h"

/// What the operator tells the support desk: who is signed in, which build runs, what the device is set up for, and
/// what went wrong lately. The facts are those of the moment at which the page was opened.
class AboutViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, LoggedInUser, Scope::Page)
    PROPERTY(QString, AppName, Scope::Page)
    PROPERTY(QString, PackageName, Scope::Page)
    PROPERTY(QString, VersionNumber, Scope::Page)
    PROPERTY(QString, APIVersionNo, Scope::Page)
    PROPERTY(QString, BuildNumber, Scope::Page)
    PROPERTY(QString, Location, Scope::Page)
    PROPERTY(QString, OnSiteApiUrl, Scope::Page)
    PROPERTY(QString, Module, Scope::Page)
    PROPERTY(QString, Site, Scope::Page)
    PROPERTY(QString, DeviceCultureInfo, Scope::Page)
    PROPERTY(QString, DatabaseVersion, Scope::Page)
    PROPERTY(QString, BackendUrlVersionNo, Scope::Page)
    PROPERTY(QString, DeviceModel, Scope::Page)
    PROPERTY(bool, IsCrashLogVisible, Scope::Page)
    PROPERTY(QString, CrashLogText, Scope::Page)

public:
    AboutViewModel();

    Q_INVOKABLE void ShowCrashLog_Clicked();
    Q_INVOKABLE void ClearCrashLog_Clicked();
    Q_INVOKABLE void CheckUpdates_Clicked();

private:
    QCoro::Task<> OnCheckUpdates_ClickedCommand();
};
