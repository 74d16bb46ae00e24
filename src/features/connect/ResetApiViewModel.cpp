#include "features/connect/ResetApiViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "core/records/EnumNames.h"
#include "database/BOBackGroundTaskLogger.h"
#include "database/BODatabaseData.h"
#include "design/icons/Logo.h"
#include "design/scanning/ScanningService.h"
#include "device/CrashLog.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "device/Scanner.h"
#include "masterdata/setup/BOResetApi.h"
#include "settings/AppSettingsManager.h"
#include "settings/Settings.h"

#include <QSysInfo>

using Language = Constants::LanguageEnum::Value;

ResetApiViewModel::ResetApiViewModel()
{
    Init();
    SetContainerFlexGrowValues();
    setLogoIconSource(logoIconSource());

    // The installation's appsettings.json may name a machine that always begins with the same server.
    const AppSettingsManager &installation = AppSettingsManager::Settings();
    const QString developmentMachine = installation["Development:MachineName"];
    if (!developmentMachine.isEmpty() && developmentMachine == QSysInfo::machineHostName())
        setAPIAddress(installation["Development:APIAddress"]);
}

void ResetApiViewModel::Init()
{
    const QString stored = Settings::UserSelectedLanguage();
    const QMetaEnum names = QMetaEnum::fromType<Language>();
    std::shared_ptr<LookupModelBase> selected;
    for (const Language language : GetEnumValues<Language>()) {
        const auto item = std::make_shared<LookupModelBase>(int(language), GetEnumDisplay(language));
        if (stored.compare(QLatin1StringView(names.valueToKey(language)), Qt::CaseInsensitive) == 0)
            selected = item;
        m_LanguageList.append(item);
    }
    setSelectedLanguage(selected ? selected.get() : m_LanguageList.first().get());
    setAPIAddress(Settings::OnSiteAPIUrl());
}

void ResetApiViewModel::SetContainerFlexGrowValues()
{
    const bool isPhone = DeviceInfo::current().idiom == DeviceInfo::Phone;
    // The foot of this handheld's display is the best place for a thumb.
    const bool atTheFoot = Settings::ScannerType() == Scanner::IntermecCK65Scanner;
    setLogoContainerFlexGrow(atTheFoot ? 0 : isPhone ? 1 : 0.5);
    setInputContainerFlexGrow(atTheFoot || isPhone ? 0 : 1.5);
}

void ResetApiViewModel::setSelectedLanguage(LookupModelBase *language)
{
    m_selectedLanguage = language;
    if (language)
        Settings::setUserSelectedLanguage(
            QString::fromLatin1(QMetaEnum::fromType<Language>().valueToKey(language->getLookupKey())));
    Q_EMIT changedSelectedLanguage();
}

void ResetApiViewModel::Connect_Clicked()
{
    runAlone([this] { return OnConnect_ClickedCommand(); }, {.title = {}});
}

QCoro::Task<> ResetApiViewModel::OnConnect_ClickedCommand()
{
    setAPIAddress(getAPIAddress().trimmed());
    return Connect(getAPIAddress());
}

QCoro::Task<> ResetApiViewModel::Connect(QString address)
{
    const auto requireInternet = [] {
        if (!DeviceState::instance().isInternetAvailable())
            throw CustomException("Please get internet connection to reset api.");
    };
    requireInternet();
    if (!co_await BOResetApi::UrlIsValid(address))
        co_return;
    const ServerLists lists = co_await BOResetApi::DownloadLists(address);
    if (!co_await MayDeleteEverything())
        co_return;
    requireInternet();

    const QString language = Settings::UserSelectedLanguage();
    co_await BOResetApi::ResetDatabaseAndSettings();
    Settings::setUserSelectedLanguage(language);
    co_await BOResetApi::SaveLists(lists);
    // Last: with an address and without these lists the device would let nobody in, whatever its next start.
    Settings::setOnSiteAPIUrl(address);
    co_await Navigator::instance().openRoot("LoginPage");
}

QCoro::Task<bool> ResetApiViewModel::MayDeleteEverything()
{
    QStringList tables;
    for (const TableName &table : co_await BODatabaseData::GetTableNamesAsync())
        tables << table.tbl_name;
    const QString work = co_await BODatabaseData::DescribeUnsentWork(tables);
    if (work.isEmpty())
        co_return true;
    co_return co_await Dialogs::instance().confirmLoss(
        QString("This deletes work that was never sent:\n\n%1\n\nDelete it?").arg(work), "Setup API");
}

void ResetApiViewModel::ScanQrCode_Clicked()
{
    runAlone([this] { return OnScanQrCode_ClickedCommand(); });
}

QCoro::Task<> ResetApiViewModel::OnScanQrCode_ClickedCommand()
{
    try {
        BOBackGroundTaskLogger::SaveInfoLogMessage("Get Dependency Service ");
        const QString scanned = co_await ScanningService::ScanAsync();
        BOBackGroundTaskLogger::SaveInfoLogMessage("Run scanner service ");
        if (!scanned.isEmpty())
            setAPIAddress(scanned);
    } catch (...) {
        BOBackGroundTaskLogger::SaveErrorLogMessage(std::current_exception());
        throw CustomException(CrashLog::Describe(std::current_exception()), "QR Scan Error");
    }
}
