#include "design/photo/TestImagePopup.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"

static const PageEntry imagePopupEntry("TestImagePopup", [](const QVariantMap &arguments) {
    return std::make_shared<TestImagePopup>(arguments["source"].toUrl(), QSizeF(400, 400));
});

TestImagePopup::TestImagePopup(const QUrl &source, const QSizeF &size, const QString &title)
    : m_Source(source)
    , m_Size(size)
{
    setTitle(title);
}

void TestImagePopup::Show(const QUrl &source, const QSizeF &size, const QString &title)
{
    const auto popup = std::make_shared<TestImagePopup>(source, size, title);
    launch(nullptr, [popup]() -> QCoro::Task<> { co_await Navigator::instance().showDialog(popup); });
}
