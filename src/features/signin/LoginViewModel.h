#pragma once

#include "core/lists/LookupModelBase.h"
#include "core/pages/BaseViewModel.h"
#include "pallets/rows/LookupRows.h"
#include "settings/CurrentAppUser.h"

class BusyMessage;

/// Signs an operator in, by password or PIN, online or against what the device remembers, and leads to the home page.
/// Before that it fetches the back ends that the server offers and lets the operator choose one.
class LoginViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, UserName, Scope::Page, "")
    PROPERTY(QString, Password, Scope::Page, "")
    PROPERTY(QString, Pin, Scope::Page, "")
    PROPERTY(bool, LoginWithPassword, Scope::Page, true)
    /// Shows the switch between password and PIN. No packhouse uses PINs yet.
    PROPERTY(bool, CanLoginWithPin, Scope::Page)
    PROPERTY(bool, IsVisibleUserName, Scope::Page)
    PROPERTY(bool, IsVisiblePassword, Scope::Page)
    PROPERTY(bool, IsVisiblePin, Scope::Page)

    LIST(std::shared_ptr<LookupModelBase>, BackendTypesLookup, Scope::Page)
    PROPERTY(LookupModelBase *, SelectedBackendTypeLookup, Scope::Page, nullptr)
    /// There is something to choose between.
    PROPERTY(bool, IsModuleVisible, Scope::Page)
    PROPERTY(QList<APITypeModel>, APITypeList, Scope::Page)
    PROPERTY(APITypeModel, SelectedApiType, Scope::Page)

    PROPERTY(QString, LogoIconSource, Scope::Page)
    PROPERTY(QString, VersionNumber, Scope::Page)
    PROPERTY(QString, QZApiVersionNo, Scope::Page)
    PROPERTY(QString, BackendUrlVersionNo, Scope::Page)
    PROPERTY(QString, SelectedSystem, Scope::Page)
    PROPERTY(bool, CanShowPopup, Scope::Page)

public:
    LoginViewModel();

    /// Once, when the page shows: until it has ended nobody can sign in.
    void DownloadApiSetting_Command();
    /// Another back end was chosen.
    Q_INVOKABLE void ShowHideSwitch_Command();
    Q_INVOKABLE void OnLoginModeChanged();
    Q_INVOKABLE void LoginPage_Command();
    Q_INVOKABLE void About_Command(bool isShown);
    Q_INVOKABLE void OnResetApiButton_Clicked();

    /// For `logOutUnasked` alone, which takes it away before the next one finds it. Nobody is asked about it, or told.
    QString unsavedWork() const override
    {
        return (m_UserName + m_Password + m_Pin).isEmpty() ? QString() : "what you typed to sign in";
    }
    /// The page is gone: a sign-in that still waits for the server opens nothing any more.
    void Leave() override { m_isLeft = true; }

private:
    static QList<APITypeModel> GetAPITypeList();
    void SelectApiType(int id);

    static QCoro::Task<> OnDownloadApiSetting();
    QCoro::Task<> Binding();
    QCoro::Task<> BindBackendType();
    QCoro::Task<> ShowHideSwitch();

    bool IsValidLogin() const;
    QCoro::Task<> LoginUser();
    QCoro::Task<> LoginWithPin();
    /// Asks the server where it can be reached, and what the device remembers in any case.
    static QCoro::Task<CurrentAppUser> SignIn(QString userName, QString password);
    QCoro::Task<> SetDefaultsForLoggedInUser(std::shared_ptr<BusyMessage> progress, CurrentAppUser user);
    void ShowLoginError(const std::exception_ptr &error) const;

    static QCoro::Task<> ResetApi();

    /// From its making until what the server offers is on the page.
    std::optional<Busy> m_starting;
    bool m_isLeft = false;
};
