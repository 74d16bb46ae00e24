#include "features/gallery/dialogs/DialogSample.h"

#include "core/pages/PageEntry.h"

static const PageEntry dialogSampleEntry(
    "DialogSample", [](const QVariantMap &) { return std::make_shared<DialogSample>(); });

DialogSample::DialogSample()
{
    setPrimaryButtonText("Select");
    setSecondaryButtonText("Cancel");
}

QString DialogSample::getSelectedSport() const
{
    const LookupModelBase *sport = m_viewModel->getFavouriteSport();
    return sport ? sport->getDescription() : QString();
}
