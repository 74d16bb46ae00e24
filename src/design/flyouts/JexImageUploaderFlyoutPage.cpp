#include "design/flyouts/JexImageUploaderFlyoutPage.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"

static const PageEntry imageUploaderEntry(
    "JexImageUploaderFlyoutPage", [](const QVariantMap &) { return std::make_shared<JexImageUploaderFlyoutPage>(); });

namespace
{
std::shared_ptr<LookupModelBase> photoOption(int key, const QString &text, const QString &picture)
{
    const auto option = std::make_shared<LookupModelBase>(key, text);
    option->setImageSource(picture);
    return option;
}
}

JexImageUploaderFlyoutPage::JexImageUploaderFlyoutPage()
    : JexGenericFlyout("Upload Images",
        {photoOption(Upload, "Upload", "platform_upload.png"), photoOption(Camera, "Camera", "platform_camera.png")})
{
    setFollowsTheme(true);
}

std::optional<JexImageUploaderFlyoutPage::OptionIndex> JexImageUploaderFlyoutPage::getOption() const
{
    const Item chosen = getSelectedItem();
    return chosen ? std::optional(OptionIndex(chosen->getLookupKey())) : std::nullopt;
}

QCoro::Task<QList<Photo>> JexImageUploaderFlyoutPage::AddPhoto()
{
    const auto flyout = std::make_shared<JexImageUploaderFlyoutPage>();
    co_await Navigator::instance().showDialog(flyout);
    const std::optional<OptionIndex> option = flyout->getOption();
    if (!option)
        co_return QList<Photo>();
    co_return co_await GetPhoto(*option);
}

QCoro::Task<QList<Photo>> JexImageUploaderFlyoutPage::GetPhoto(OptionIndex option)
{
    std::exception_ptr error;
    try {
        co_return co_await (option == Camera ? Photo::take() : Photo::pick());
    } catch (...) {
        error = std::current_exception();
    }
    if (option == Camera)
        co_await Dialogs::instance().showError(error);
    else
        co_await Dialogs::instance().showError("Getting error while saving images", "Upload Photos");
    co_return QList<Photo>();
}
