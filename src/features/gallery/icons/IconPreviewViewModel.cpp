#include "features/gallery/icons/IconPreviewViewModel.h"

#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"

static const PageEntry iconPreview = workPage<IconPreviewViewModel>("IconPreviewPage");
static const PageEntry iconPreviewDialog("IconPreviewDialog",
    [](const QVariantMap &arguments) { return std::make_shared<IconPreviewDialog>(arguments["iconKey"].toString()); });

IconPreviewDialog::IconPreviewDialog(const QString &iconKey)
    : m_IconKey(iconKey)
{
    setTitle(iconKey);
    setCloseButtonVisible(true);
}

void IconPreviewViewModel::OpenIcon(const QString &iconKey)
{
    runAlone([iconKey]() -> QCoro::Task<> {
        co_await Navigator::instance().showDialog(std::make_shared<IconPreviewDialog>(iconKey));
    });
}
