/*
 * Registers a dialog with a Select and a Cancel button, whose layout is a QML file and whose
 * answer is the favourite sport's description.
 */
#include "features/gallery/DialogSample.h"

#include "core/pages/PageEntry.h"

static const PageEntry dialogSampleEntry(
    "DialogSample", [](const QVariantMap &) { return std::make_shared<DialogSample>(); });

DialogSample::DialogSample()
{
    setPrimaryButtonText("Select");
    setSecondaryButtonText("Cancel");
}

QUrl DialogSample::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Gallery/DialogSampleLayout.qml");
}

// Empty while no favourite is set, so callers need no null check.
QString DialogSample::getSelectedSport() const
{
    const LookupModelBase *sport = m_viewModel->getFavouriteSport();
    return sport ? sport->getDescription() : QString();
}
