#include "features/gallery/DialogSample.h"

#include "core/PageEntry.h"

static const PageEntry dialogSampleEntry(
    "DialogSample", [](const QVariantMap &) { return std::make_shared<DialogSample>(); });

DialogSample::DialogSample()
{
    setPrimaryButtonText(QStringLiteral("Select"));
    setSecondaryButtonText(QStringLiteral("Cancel"));
}

QUrl DialogSample::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Features/Gallery/DialogSampleLayout.qml"));
}

QString DialogSample::getSelectedSport() const
{
    const LookupModelBase *sport = m_viewModel->getFavouriteSport();
    return sport ? sport->getDescription() : QString();
}
