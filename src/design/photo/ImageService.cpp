#include "design/photo/ImageService.h"

#include "core/errors/Exception.h"
#include "core/text/Convert.h"
#include "design/photo/TestImagePopup.h"
#include "device/Crashes.h"
#include "device/Download.h"
#include "device/MediaService.h"
#include "settings/Settings.h"

void ImageService::GetBatteryImage(double chargeLevel)
{
    // Gauges measure in single precision, where 0.6 is a little more than 0.6.
    const char *band = chargeLevel > 0.6f ? "full"
        : chargeLevel > 0.4f              ? "60percent"
        : chargeLevel > 0.2f              ? "40percent"
                                          : "20percent";
    Settings::setBatteryImage(QString("Assets/battery_%1.png").arg(band));
}

QUrl ImageService::GetImageFromByte(const QByteArray &image)
{
    return Convert::toImage(image);
}

void ImageService::DisplayImage(const QByteArray &image, double width, double height)
{
    TestImagePopup::Show(GetImageFromByte(image), {width - 100, height - 100}, "Map");
}

QCoro::Task<QByteArray> ImageService::ResizeImage(QByteArray image, int width, int height)
{
    return MediaService::ResizeImage(std::move(image), width, height);
}

QCoro::Task<QUrl> ImageService::GetThumbnail(QByteArray image, int width, int height)
{
    try {
        co_return GetImageFromByte(co_await ResizeImage(std::move(image), width, height));
    } catch (const Exception &error) {
        Crashes::TrackError(error);
    }
    co_return QUrl();
}

QCoro::Task<std::optional<QByteArray>> ImageService::GetByteFromImageUrl(QString imageUrl)
{
    const Download download = co_await Download::from(QUrl(imageUrl));
    if (download.status == 200 && download.error.isEmpty())
        co_return QByteArray(download.bytes);
    const bool isRefused = download.status != 0 && download.status != 200;
    if (!isRefused)
        Crashes::TrackError(Exception(download.error.isEmpty() ? "The address names no server." : download.error));
    co_return std::nullopt;
}
