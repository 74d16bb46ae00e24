#include "features/connect/PackageSource.h"

#include "server/HttpClientService.h"
#include "settings/AppSettingsManager.h"
#include "settings/Settings.h"

#include <QDesktopServices>
#include <QXmlStreamReader>

static QString updateLocation()
{
    return AppSettingsManager::Settings()["UpdateLocation"];
}

/// The attribute of the description's outermost element.
static QString publishedVersion(const QByteArray &description)
{
    QXmlStreamReader reader(description);
    if (!reader.readNextStartElement() || !reader.attributes().hasAttribute("Version"))
        throw Exception(QString("There is no version at %1").arg(updateLocation()));
    return reader.attributes().value("Version").toString();
}

PackageSource::Index PackageSource::Current()
{
    return Settings::AutoUpdateUWP() && !updateLocation().isEmpty() ? BlobServer : InternalServer;
}

QCoro::Task<bool> PackageSource::GetUpdates(QString currentVersion)
{
    const HttpResponse answer = co_await HttpClientService::Instance().HttpClient->SendAsync(
        {"GET", updateLocation(), "application/xml", {}, {}, {}});
    if (answer.statusCode() != 200)
        throw Exception(QString("There is no version at %1").arg(updateLocation()));
    if (publishedVersion(co_await answer.readAll()) == currentVersion)
        co_return false;
    QDesktopServices::openUrl(QUrl(updateLocation()));
    co_return true;
}
