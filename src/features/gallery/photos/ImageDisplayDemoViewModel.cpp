#include "features/gallery/photos/ImageDisplayDemoViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "database/BOUploadedImage.h"
#include "design/flyouts/JexImageUploaderFlyoutPage.h"
#include "design/pages/WorkPage.h"

#include <QFileInfo>
#include <QScopeGuard>

static const PageEntry imageDemo = workPage<ImageDisplayDemoViewModel>("ImageDisplayDemoPage");

namespace
{
struct PhotoOutcome {
    QString title, message;
};

QCoro::Task<> tellOutcome(PhotoOutcome outcome)
{
    return Dialogs::instance().showMessage(outcome.message, outcome.title, "OK");
}

QCoro::Task<PhotoOutcome> pickSeveral()
{
    const QString failed = "%1 completed with exception images";
    try {
        QStringList names;
        for (const Photo &photo : co_await Photo::pick({10, "Select an image for Quorvel"}))
            names << QFileInfo(photo.name).completeBaseName();
        if (names.isEmpty())
            co_return PhotoOutcome{"No images uploaded", "Cancelled"};
        co_return PhotoOutcome{QString("Uploaded %1 images").arg(names.size()), names.join(", ")};
    } catch (const Photo::Unreadable &error) {
        co_return PhotoOutcome{failed.arg(error.readBefore), error.message()};
    } catch (...) {
        co_return PhotoOutcome{failed.arg(0), errorMessage(std::current_exception())};
    }
}
}

void ImageDisplayDemoViewModel::DeleteImages()
{
    runAlone([] { return BOUploadedImage::DeleteAllUploadedImages(); });
}

void ImageDisplayDemoViewModel::ImageFlow()
{
    runAlone([]() -> QCoro::Task<> {
        const QList<Photo> photos = co_await JexImageUploaderFlyoutPage::AddPhoto();
        if (!photos.isEmpty())
            co_await tellOutcome({QString("%1 images uploaded").arg(photos.size()), "Success"});
    });
}

void ImageDisplayDemoViewModel::UploadImage()
{
    runAlone([this]() -> QCoro::Task<> {
        setIsUploading(true);
        co_await tellOutcome(co_await pickSeveral());
        setIsUploading(false);
    });
}

void ImageDisplayDemoViewModel::TakeImage()
{
    runAlone(
        [this]() -> QCoro::Task<> {
            setIsTaking(true);
            const auto done = qScopeGuard([this] { setIsTaking(false); });
            if (!(co_await Photo::take()).isEmpty())
                co_await tellOutcome(
                    {"Picture captured successfully", "NewPhoto." + DateTime::now().toString("dd.MM.yyyy.HH.mm.ss")});
        },
        {.title = "Failed to take picture"});
}
