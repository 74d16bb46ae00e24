#include "design/photo/AssessmentPhotos.h"

#include "core/async/Async.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "database/BOUploadedImage.h"
#include "design/flyouts/JexImageUploaderFlyoutPage.h"

namespace
{
QCoro::Task<> addPhotos(int assessmentId, int attributeTypeId, int attributeType)
{
    const QList<MobileMediaFile> files = mediaFilesOf(co_await JexImageUploaderFlyoutPage::AddPhoto());
    if (files.isEmpty())
        co_return;
    const Thrown error
        = co_await errorOf(BOUploadedImage::UploadImagesAsync(files, assessmentId, attributeTypeId, attributeType));
    if (error)
        co_await Dialogs::instance().showError(error);
    else
        Messages::send("OnRefreshImageCount");
}
}

void AssessmentPhotos::add(int assessmentId, int attributeTypeId, int attributeType)
{
    launch(nullptr, [=] { return addPhotos(assessmentId, attributeTypeId, attributeType); });
}
