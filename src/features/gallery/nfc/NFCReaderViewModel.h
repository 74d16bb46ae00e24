#pragma once

#include "core/pages/BaseViewModel.h"
#include "device/Nfc.h"

/// Tells in an alert about each tag that is held to the device, for as long as its page is open.
class NFCReaderViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(QString, NFClabel, Scope::Page, "scanner listening...")

public:
    NFCReaderViewModel() { setTitle("NFC Reader"); }

    /// What is written to a tag that the reader offers for writing. No control chooses one.
    NdefRecord::Format RecordType = NdefRecord::Empty;

    void Start() override;
    void Resume() override;
    void Leave() override;

private:
    void OnMessageReceived(const std::optional<NfcTag> &tag);
    void OnTagDiscovered(NfcTag tag, bool format);
    void OnMessagePublished(const NfcTag &tag);

    /// While it is being listened to.
    std::shared_ptr<NfcReader> m_reader;
};
