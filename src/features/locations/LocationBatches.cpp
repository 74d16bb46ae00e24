#include "features/locations/LocationBatches.h"

#include "core/pages/Messages.h"
#include "core/pages/PageEntry.h"

static const PageEntry locationBatchesEntry("LocationBatches",
    [](const QVariantMap &arguments) { return std::make_shared<LocationBatches>(arguments.value("mode").toString()); });

LocationBatches::LocationBatches(const QString &mode)
    : LocationBatches(std::make_shared<LocationBatchesViewModel>(mode))
{
}

LocationBatches::LocationBatches(std::shared_ptr<LocationBatchesViewModel> viewModel)
    : BaseContentPage(viewModel)
    , m_viewModel(std::move(viewModel))
{
    for (const char *message : {"LocTransSent", "LocTransEndSending"})
        Messages::subscribe(this, QString::fromLatin1(message), [this](const QVariant &) { refresh(); });
}

QUrl LocationBatches::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Locations/LocationBatchesLayout.qml");
}

void LocationBatches::appearing()
{
    BaseContentPage::appearing();
    refresh();
}

void LocationBatches::refresh() const
{
    launch(m_viewModel, "RefreshTransactions",
        [viewModel = m_viewModel.get()] { return viewModel->RefreshTransactionsAsync(); });
}
