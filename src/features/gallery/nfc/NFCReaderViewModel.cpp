#include "features/gallery/nfc/NFCReaderViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "core/Services.h"
#include "design/pages/WorkPage.h"

#include <QMetaEnum>

namespace
{
/// For a platform that does the listening itself.
struct ProximityReaderViewModel : NFCReaderViewModel {
    void Start() override { Resume(); }
    void Resume() override
    {
        if (const auto listener = Services::get<IProximityDeviceService>())
            run([listener] { return listener->StartListeningAsync(); });
    }
};

const PageEntry nfcReader = workPage<NFCReaderViewModel>("NFCReaderPage");
const PageEntry nfcReaderWin = workPage<ProximityReaderViewModel>("NFCReaderPageWin");

void ShowAlert(const QString &message, const QString &title = "NFC", const QString &button = "Cancel")
{
    launch(nullptr, [=] { return Dialogs::instance().showMessage(message, title, button); });
}

QString GetMessage(const NdefRecord &record)
{
    QStringList lines{"Message: " + record.message(), "RawMessage: " + QString::fromUtf8(record.payload),
        QString("Type: %1").arg(QMetaEnum::fromType<NdefRecord::Format>().valueToKey(record.typeFormat))};
    if (!record.mimeType.isEmpty())
        lines << "MimeType: " + record.mimeType;
    return lines.join('\n');
}

std::optional<NdefRecord> sampleRecord(NdefRecord::Format format)
{
    const QString mimeType = "application/com.companyname.nfcsample";
    const QByteArray text = "NFC works wonderfully!";
    switch (format) {
    case NdefRecord::WellKnown:
        return NdefRecord{.typeFormat = format, .mimeType = mimeType, .payload = text, .languageCode = "en"};
    case NdefRecord::Mime:
        return NdefRecord{format, mimeType, text};
    case NdefRecord::Uri:
        return NdefRecord{.typeFormat = format, .payload = "https://example.com/nfc"};
    default:
        return {};
    }
}
}

void NFCReaderViewModel::Start()
{
    const auto reader = Services::get<NfcReader>();
    if (!reader)
        return;
    reader->setLegacyMode(false);
    if (!reader->isSupported())
        return;
    m_reader = reader;
    connect(reader.get(), &NfcReader::messageReceived, this, &NFCReaderViewModel::OnMessageReceived);
    connect(reader.get(), &NfcReader::messagePublished, this, &NFCReaderViewModel::OnMessagePublished);
    connect(reader.get(), &NfcReader::tagDiscovered, this, &NFCReaderViewModel::OnTagDiscovered);
    reader->startListening();
}

void NFCReaderViewModel::Resume()
{
    if (m_reader)
        m_reader->startListening();
}

void NFCReaderViewModel::Leave()
{
    BaseViewModel::Leave();
    if (const auto reader = std::exchange(m_reader, nullptr)) {
        reader->disconnect(this);
        reader->stopListening();
    }
}

void NFCReaderViewModel::OnMessageReceived(const std::optional<NfcTag> &tag)
{
    if (tag && !tag->identifier.isEmpty())
        ShowAlert(tag->identifier.toHex(':').toUpper(), "NFC Scan", "OK");
    else if (tag && !tag->records.isEmpty())
        ShowAlert(GetMessage(tag->records.first()), "Tag Info");
    else
        ShowAlert("No tag found");
}

void NFCReaderViewModel::OnTagDiscovered(NfcTag tag, bool format)
{
    if (!m_reader->isWritingSupported())
        return ShowAlert("Writing tag is not supported on this device");
    const std::optional<NdefRecord> record = sampleRecord(RecordType);
    if (!format && !record)
        return ShowAlert("Record can't be null.");
    tag.records = {record.value_or(NdefRecord())};
    try {
        format ? m_reader->clearMessage(tag) : m_reader->publishMessage(tag, false);
    } catch (...) {
        ShowAlert(errorMessage(std::current_exception()));
    }
}

void NFCReaderViewModel::OnMessagePublished(const NfcTag &tag)
{
    try {
        m_reader->stopPublishing();
        ShowAlert(tag.isEmpty ? "Formatting tag operation successful" : "Writing tag operation successful");
    } catch (...) {
        ShowAlert(errorMessage(std::current_exception()));
    }
}
