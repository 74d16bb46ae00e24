/*
 * Offers the client's sounds in a dropdown and two footer buttons, one to play the selected sound
 * and one to open a document. Playing a sound also stores it as the setting for wrong scans, so
 * trying one out changes what is heard later.
 */
#include "features/gallery/sounds/ErrorSoundsViewModel.h"

#include "design/pages/WorkPage.h"
#include "device/AudioService.h"
#include "device/FileSystemService.h"
#include "settings/Settings.h"

#include <QDir>
#include <QStandardPaths>

static const PageEntry errorSounds = workPage<ErrorSoundsViewModel>("ErrorSoundsPage");

ErrorSoundsViewModel::ErrorSoundsViewModel()
{
    setTitle("Error sounds");
    m_DropdownSounds.addRange(demo::lookups(AudioService::sounds()));
    m_FooterButtons.addRange({demo::button("Play Sound", demo::ButtonType::Secondary, [this] { PlaySoundHandler(); }),
        demo::button("Load PDF", demo::ButtonType::Secondary, LoadPDFHandler)});
}

void ErrorSoundsViewModel::PlaySoundHandler() const
{
    // Nothing is selected until the operator picks a sound.
    if (!m_SelectedSound)
        return;
    Settings::setErrorScanSound(m_SelectedSound->getDescription());
    AudioService::PlayAudioFile(m_SelectedSound->getDescription());
}

void ErrorSoundsViewModel::LoadPDFHandler()
{
    const QDir documents(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation));
    FileSystemService::View(documents.filePath("bobo.pdf"));
}
