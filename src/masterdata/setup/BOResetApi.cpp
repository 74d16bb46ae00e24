#include "masterdata/setup/BOResetApi.h"

#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "database/BOBackendType.h"
#include "database/BODatabaseData.h"
#include "device/Crashes.h"
#include "masterdata/BOPrinter.h"
#include "server/clients/AppSettingsClient.h"
#include "server/clients/HomeClient.h"
#include "server/session/BOAppPermission.h"
#include "settings/Settings.h"

namespace
{
/// An operator who has mistyped an address doesn't wait for it for long.
std::shared_ptr<HttpClient> strangersClient()
{
    const auto client = std::make_shared<HttpClient>(std::make_unique<QNetworkAccessManager>());
    client->Timeout = std::chrono::seconds(20);
    return client;
}

bool isTimeout(const NetworkException &failure)
{
    return failure.Error == QNetworkReply::TimeoutError || failure.Error == QNetworkReply::OperationCanceledError;
}

/// Shows a failure without waiting for the operator, so that what follows goes on.
void tell(const std::exception_ptr &error)
{
    Crashes::TrackError(error);
    QString message = errorMessage(error);
    if (message.contains(HttpClient::InvalidURI))
        message = Settings::VurovAPIUrl() + "\r\n" + message;
    launch(nullptr, [message] { return Dialogs::instance().showError(message); });
}

/// One row for each site of a back end.
QList<BackendType> rowsFrom(const QList<wire::BackEnd> &backEnds)
{
    QList<BackendType> rows;
    for (const wire::BackEnd &backEnd : backEnds) {
        for (const wire::Location &location : backEnd.Sites) {
            BackendType &row = rows.emplaceBack();
            row.SiteCode = location.Site.isNull() ? "" : location.Site;
            row.Module = backEnd.Name;
            row.Description = row.Module + ' ' + row.SiteCode;
            row.Offsite = !location.OffSite.isEmpty();
        }
    }
    return rows;
}

/// A server that names no system has chosen none: the device stays where it is.
void replaceBackendTypes(QList<BackendType> rows)
{
    if (rows.isEmpty())
        return;
    Transaction transaction;
    Rows<BackendType>().remove();
    Database::insertAll(rows);
    transaction.commit();
}

int numberFrom(const QString &value)
{
    bool isNumber = false;
    const int number = value.trimmed().toInt(&isNumber);
    if (!isNumber)
        throw Exception(QString("'%1' is no number.").arg(value));
    return number;
}

bool flagFrom(const QString &value)
{
    const QString word = value.trimmed().toLower();
    if (word != "true" && word != "false")
        throw Exception(QString("'%1' is neither true nor false.").arg(value));
    return word == "true";
}

/// Where the server's settings go; it has others, which are not for us.
const std::map<QString, void (*)(const QString &value)> serverSettings{
    {"WebServicePath", [](const QString &value) { Settings::setWebServicePath(value); }},
    {"UseAPISettings", [](const QString &value) { Settings::setUseAPISettings(value); }},
    {"PickGangPrefix", [](const QString &value) { Settings::setPickGangPrefix(value); }},
    {"LocationRoomPrefix", [](const QString &value) { Settings::setLocationRoomPrefix(value); }},
    {"DocketNumberPrefix", [](const QString &value) { Settings::setDocketNumberPrefix(value); }},
    {"APISettingsVersion", [](const QString &value) { Settings::setAPISettingsVersion(value); }},
    {"MapsFolder", [](const QString &value) { Settings::setMapsFolder(value); }},
    {"APIVersion", [](const QString &value) { Settings::setAPIVersion(value); }},
    {"LocationRowPrefix", [](const QString &value) { Settings::setLocationRowPrefix(value); }},
    {"BackendUrlVersion", [](const QString &value) { Settings::setBackendUrlVersion(value); }},
    {"TruckingCompanyPrefix", [](const QString &value) { Settings::setTruckingCompanyPrefix(value); }},
    {"LocationRackingPrefix", [](const QString &value) { Settings::setLocationRackingPrefix(value); }},
    {"LocationColumnPrefix", [](const QString &value) { Settings::setLocationColumnPrefix(value); }},
    {"LocationLevelPrefix", [](const QString &value) { Settings::setLocationLevelPrefix(value); }},
    {"BackendType",
        [](const QString &value) { Settings::setBackendType(value.isNull() ? Settings::BackendType() : value); }},
    {"APIType", [](const QString &value) { Settings::setAPIType(numberFrom(value)); }},
    {"TarselPackOnlineIPAddress", &BOResetApi::SetPackOnlineIPAddress},
    {"ByPassSSL", [](const QString &value) { Settings::setByPassSSL(flagFrom(value)); }},
    {"AutoUpdateUWP", [](const QString &value) { Settings::setAutoUpdateUWP(flagFrom(value)); }},
};
}

QCoro::Task<bool> BOResetApi::UrlIsValid(QString address)
{
    QString title;
    QString message;
    std::exception_ptr error;
    try {
        const BusyMessage busy("Establishing connection, please wait...");
        const FileResponse answer = co_await HomeClient(strangersClient(), address).IndexAsync();
        co_return answer.StatusCode == 200;
    } catch (const NetworkException &failure) {
        title = "Invalid Web API Address";
        message = isTimeout(failure) ? "Unable to establish connection. Please try and connect again."
                                     : "Error: " + failure.message();
        error = std::current_exception();
    } catch (const ApiException &refusal) {
        title = "API Address";
        message = Utils::ParseApiException(refusal.StatusCode, refusal.message());
        error = std::current_exception();
    } catch (const Exception &refusal) {
        if (refusal.message() != HttpClient::InvalidURI)
            throw;
        title = "Invalid Web API Address";
        message = "Scan or type the whole address, such as https://packhouse.example.com:5001.";
        error = std::current_exception();
    }
    co_await Dialogs::instance().showError(message, title);
    Crashes::TrackError(error);
    co_return false;
}

QCoro::Task<ServerLists> BOResetApi::DownloadLists(QString address)
{
    const BusyMessage busy("Downloading AppSettings, please wait...");
    AppSettingsClient client(strangersClient(), address);
    ServerLists lists;
    lists.permissions = co_await BOAppPermission::DownloadPermissions(client);
    lists.backendTypes = rowsFrom(co_await client.GetBackendTypesAsync());
    lists.printers = co_await BOPrinter::DownloadPrinters(client);
    co_return ServerLists(lists);
}

QCoro::Task<> BOResetApi::ResetDatabaseAndSettings()
{
    QStringList tables;
    for (const TableName &table : co_await BODatabaseData::GetTableNamesAsync())
        tables << table.tbl_name;
    co_await BODatabaseData::RemoveData(tables);
    const int scannerType = Settings::ScannerType();
    Settings::ClearAllData();
    Settings::setScannerType(scannerType);
}

QCoro::Task<> BOResetApi::SaveLists(ServerLists lists)
{
    co_await BOAppPermission::SeedPermissions(lists.permissions);
    co_await DatabaseAsync::write([rows = lists.backendTypes] { replaceBackendTypes(rows); });
    co_await BOPrinter::ReplacePrinters(lists.printers);
}

QCoro::Task<bool> BOResetApi::GetAvailableBackendTypes()
{
    const BusyMessage busy("Downloading Backend Types, please wait...");
    try {
        const auto client = co_await BaseSwaggerClient::GetClient(true);
        const QList<BackendType> rows = rowsFrom(co_await AppSettingsClient(client).GetBackendTypesAsync());
        co_await DatabaseAsync::write([rows] { replaceBackendTypes(rows); });
        co_await SavePrinterInfo();
        co_return true;
    } catch (...) {
        tell(std::current_exception());
        co_return false;
    }
}

QCoro::Task<> BOResetApi::SavePrinterInfo()
{
    return BOPrinter::GetGeneralPrinterData();
}

QCoro::Task<> BOResetApi::AssignApiSettingAsync()
{
    SetAPISettings(co_await GetAPISettings());
}

QCoro::Task<std::optional<wire::AppSettingsModel>> BOResetApi::GetAPISettings()
{
    const BusyMessage busy("Downloading AppSettings, please wait...");
    std::optional<wire::AppSettingsModel> model;
    try {
        model = co_await AppSettingsClient(co_await BaseSwaggerClient::GetClient(true)).GetAppSettingsAsync();
        if (!model->ErrorMessage.isEmpty())
            throw Exception("Enquiry Error:\r\n" + model->ErrorMessage);
    } catch (...) {
        tell(std::current_exception());
    }
    co_return std::optional<wire::AppSettingsModel>(model);
}

void BOResetApi::SetAPISettings(const std::optional<wire::AppSettingsModel> &model)
{
    if (!model)
        return;
    const Settings::Together together;
    try {
        for (const wire::APISetting &setting : model->Settings)
            if (const auto store = serverSettings.find(setting.Key); store != serverSettings.end())
                store->second(setting.Value);
    } catch (const Exception &error) {
        Crashes::TrackError(error);
    }
}

void BOResetApi::SetPackOnlineIPAddress(const QString &ofServer)
{
    const QString address = Settings::TarselPackOnlineIPAddress();
    const QString before = Settings::PackOnlineIPAddressOfServer(); // of which an earlier version has kept no note
    const bool isTyped = !address.isEmpty() && address != before && address != ofServer;
    if (isTyped && (ofServer.isEmpty() || !before.isEmpty()))
        return;
    Settings::setTarselPackOnlineIPAddress(ofServer);
    Settings::setPackOnlineIPAddressOfServer(ofServer);
}
