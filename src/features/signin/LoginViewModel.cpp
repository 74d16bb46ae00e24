#include "features/signin/LoginViewModel.h"

#include "core/async/TaskTimer.h"
#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "core/records/EnumNames.h"
#include "core/text/AppResources.h"
#include "database/BOBackendType.h"
#include "design/icons/Logo.h"
#include "design/theme/ApplicationResources.h"
#include "device/Crashes.h"
#include "device/DeviceState.h"
#include "masterdata/Masterdata.h"
#include "masterdata/setup/BOResetApi.h"
#include "server/session/BOAppUser.h"
#include "settings/CurrentSystem.h"
#include "settings/StaffAccounts.h"

using Constants::eAPIType;

namespace
{
void useBackEnd(const BackendType &backEnd)
{
    const Settings::Together together;
    Settings::setModule(backEnd.Module);
    Settings::setSiteCode(backEnd.SiteCode);
    Settings::setBackendType(backEnd.Module);
}

struct LoginAlert {
    QString title = "Login Error";
    QString message;
};

LoginAlert alertFor(const std::exception_ptr &error)
{
    try {
        std::rethrow_exception(error);
    } catch (const ApiException &refusal) {
        return {QString("Login Error %1").arg(refusal.StatusCode),
            Utils::ParseApiException(refusal.StatusCode, refusal.message())};
    } catch (const CustomException &refusal) {
        return {refusal.title(), refusal.message()};
    } catch (...) {
        Crashes::TrackError(error);
        return {.message = errorMessage(error)};
    }
}
}

LoginViewModel::LoginViewModel()
    : m_starting(busy())
{
    setAPITypeList(GetAPITypeList());
    SelectApiType(m_APITypeList.first().Id);
    Settings::setAPIType(m_SelectedApiType.Id);
    setLogoIconSource(logoIconSource());
    setVersionNumber(QCoreApplication::applicationVersion());
    OnLoginModeChanged();
}

QList<APITypeModel> LoginViewModel::GetAPITypeList()
{
    QList<APITypeModel> types;
    if (!Settings::OnSiteAPIUrl().isEmpty())
        types << APITypeModel{eAPIType::OnSite, GetEnumDisplay(eAPIType::OnSite)};
    types << APITypeModel{eAPIType::OffSite, GetEnumDisplay(eAPIType::OffSite)};
    return types;
}

void LoginViewModel::SelectApiType(int id)
{
    for (const APITypeModel &type : m_APITypeList)
        if (type.Id == id)
            setSelectedApiType(type);
}

void LoginViewModel::DownloadApiSetting_Command()
{
    run([this]() -> QCoro::Task<> {
        co_await OnDownloadApiSetting();
        co_await Binding();
        m_starting.reset();
    });
}

QCoro::Task<> LoginViewModel::OnDownloadApiSetting()
{
    if (!DeviceState::instance().isInternetAvailable())
        co_return;
    // A server that can't be reached needn't be told about twice.
    if (co_await BOResetApi::GetAvailableBackendTypes())
        co_await BOResetApi::AssignApiSettingAsync();
}

QCoro::Task<> LoginViewModel::Binding()
{
    try {
        co_await BindBackendType();
        const bool isAsked = !m_SelectedBackendTypeLookup && !m_BackendTypesLookup.isEmpty();
        setIsModuleVisible(isAsked || m_BackendTypesLookup.size() > 1);
        if (isAsked)
            Dialogs::instance().showError("The server does not offer " + Utils::currentSystem()
                    + " at the moment. If this device works elsewhere now, please choose where.",
                "Login");
        co_await ShowHideSwitch();
    } catch (...) {
        Crashes::TrackError(std::current_exception());
    }
}

QCoro::Task<> LoginViewModel::BindBackendType()
{
    const BusyMessage busy("Updating Backend Types, please wait...");
    const QList<BackendType> backEnds = co_await BOBackendType::GetBackendTypesAsync();
    QList<std::shared_ptr<LookupModelBase>> items;
    LookupModelBase *selected = nullptr;
    for (const BackendType &backEnd : backEnds) {
        items << std::make_shared<LookupModelBase>(backEnd.Id, backEnd.Description);
        if (!selected && backEnd.Module == Settings::Module() && backEnd.SiteCode == Settings::SiteCode())
            selected = items.last().get();
    }
    // A device that works somewhere isn't moved: its operators would book into another site without knowing.
    if (!selected && !items.isEmpty() && Settings::Module().isEmpty()) {
        selected = items.first().get();
        useBackEnd(backEnds.first());
    }
    m_BackendTypesLookup.replaceRange(items);
    setSelectedBackendTypeLookup(selected);
}

void LoginViewModel::ShowHideSwitch_Command()
{
    run([this] { return ShowHideSwitch(); });
}

QCoro::Task<> LoginViewModel::ShowHideSwitch()
{
    setCanLoginWithPin(false);
    if (!m_SelectedBackendTypeLookup) {
        if (Settings::Module().isEmpty())
            Settings::setModule(Settings::BackendType());
        co_return;
    }
    const auto backEnd = co_await BOBackendType::GetBackendTypeByIdAsync(m_SelectedBackendTypeLookup->getLookupKey());
    if (!backEnd)
        co_return;
    useBackEnd(*backEnd);
    Settings::setAPIType(backEnd->Offsite ? eAPIType::OffSite : eAPIType::OnSite);
    SelectApiType(Settings::APIType());
}

void LoginViewModel::OnLoginModeChanged()
{
    setIsVisibleUserName(m_LoginWithPassword);
    setIsVisiblePassword(m_LoginWithPassword);
    setIsVisiblePin(!m_LoginWithPassword);
    if (!m_LoginWithPassword)
        setUserName("");
}

void LoginViewModel::LoginPage_Command()
{
    // Return in the password's entry comes here too, and a scanner may send it twice.
    if (getIsBusy() || !IsValidLogin())
        return;
    run([this] { return m_LoginWithPassword ? LoginUser() : LoginWithPin(); });
}

bool LoginViewModel::IsValidLogin() const
{
    if (!m_IsModuleVisible || m_SelectedBackendTypeLookup)
        return true;
    Dialogs::instance().showError("Module is required", "Login");
    return false;
}

QCoro::Task<> LoginViewModel::LoginUser()
{
    try {
        const auto progress = std::make_shared<BusyMessage>("Logging in, please wait...");
        const CurrentAppUser user = co_await SignIn(m_UserName, m_Password);
        if (m_isLeft)
            co_return;
        Settings::setCollectionCompanyName(user.CollectionCompanyName);
        progress->setText("Getting master data, please wait...");
        co_await SetDefaultsForLoggedInUser(progress, user);
        const bool isStaff = Settings::CurrentUser().UserName.toLower() == StaffAccounts::Maker;
        ApplicationResources::instance().setAllowFiltering(isStaff && Settings::IsAllowComboboxFiltering());
    } catch (...) {
        ShowLoginError(std::current_exception());
    }
}

QCoro::Task<> LoginViewModel::LoginWithPin()
{
    try {
        const auto progress = std::make_shared<BusyMessage>("Logging in, please wait...");
        const AppUser found = co_await BOAppUser::LoadAppUserByPin(m_IsVisibleUserName ? m_UserName : QString(), m_Pin);
        const CurrentAppUser user = co_await SignIn(found.UserName, BOAppUser::GetDecryptedString(found.Password));
        if (m_isLeft)
            co_return;
        co_await SetDefaultsForLoggedInUser(progress, user);
    } catch (...) {
        if (errorMessage(std::current_exception()) == BOAppUser::DuplicatePinError)
            setIsVisibleUserName(true);
        ShowLoginError(std::current_exception());
    }
    setPassword("");
}

QCoro::Task<CurrentAppUser> LoginViewModel::SignIn(QString userName, QString password)
{
    if (DeviceState::instance().isInternetAvailable()) {
        const QString refusal = co_await BOAppUser::LogIn(userName, password, Session());
        if (!refusal.isEmpty())
            throw Exception(refusal);
    }
    co_return co_await BOAppUser::LoadAppUser(userName, password);
}

QCoro::Task<> LoginViewModel::SetDefaultsForLoggedInUser(std::shared_ptr<BusyMessage> progress, CurrentAppUser user)
{
    Settings::setCurrentUser(user);
    QString oldLists;
    if (DeviceState::instance().isInternetAvailable()) {
        Settings::setIsLoggingForBackgroundTask(true);
        oldLists = co_await Masterdata::GetOperatorMasterdata(progress);
    }
    Settings::setIsAllowToSendLoadout(false);
    if (m_isLeft)
        co_return;
    Settings::setIsLoggedOut(false); // not earlier: without the lists they don't get in
    co_await Navigator::instance().openRoot("MainPageNavigator");
    TaskTimer::instance().start();
    if (!oldLists.isEmpty())
        Dialogs::instance().showError(oldLists, "Master Data");
}

void LoginViewModel::ShowLoginError(const std::exception_ptr &error) const
{
    const LoginAlert alert = alertFor(error);
    if (!m_isLeft)
        Dialogs::instance().showError(alert.message, alert.title);
}

void LoginViewModel::About_Command(bool isShown)
{
    if (isShown) {
        setQZApiVersionNo(Settings::APISettingsVersion());
        setBackendUrlVersionNo(Settings::BackendUrlVersion());
        setSelectedSystem(
            m_SelectedBackendTypeLookup ? m_SelectedBackendTypeLookup->getDescription() : Settings::BackendType());
    }
    setCanShowPopup(isShown);
}

void LoginViewModel::OnResetApiButton_Clicked()
{
    giveUp(ResetApi);
}

QCoro::Task<> LoginViewModel::ResetApi()
{
    if (!co_await Dialogs::instance().confirm(AppResources::Are_you_sure_you_wish_to_reset_the_Quorvel_API_URL_(),
            AppResources::Reset_URL(), AppResources::Yes(), AppResources::No()))
        co_return;
    Settings::setAPIType(eAPIType::OnSite);
    co_await Navigator::instance().openRoot("WebAPIUrl");
}
