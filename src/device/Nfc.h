#pragma once

#include <QCoroTask>
#include <QList>
#include <QObject>

#include <optional>

/// One record of an NDEF message.
struct NdefRecord {
    Q_GADGET

public:
    enum Format { Empty, WellKnown, Mime, Uri, External, Unknown, Unchanged, Reserved };
    Q_ENUM(Format)

    Format typeFormat = Empty;
    QString mimeType{};
    QByteArray payload{};
    QString uri{};
    QString languageCode{};

    /// Its address where it has one, else what the payload says. A payload may be shorter than its header claims.
    QString message() const;
};

struct NfcTag {
    QByteArray identifier{};
    QList<NdefRecord> records{};
    bool isEmpty = false;
};

/// Reads and writes NFC tags. `Services::get<NfcReader>()` is null on a device without a reader, and the client brings
/// none of its own. Signals come on the UI thread; what fails throws.
class NfcReader : public QObject
{
    Q_OBJECT

public:
    virtual bool isSupported() const = 0;
    virtual bool isWritingSupported() const = 0;
    virtual void setLegacyMode(bool isOn) = 0;
    virtual void startListening() = 0;
    virtual void stopListening() = 0;
    virtual void publishMessage(const NfcTag &tag, bool makeReadOnly) = 0;
    virtual void stopPublishing() = 0;
    virtual void clearMessage(const NfcTag &tag) = 0;

Q_SIGNALS:
    void messageReceived(const std::optional<NfcTag> &tag);
    /// A tag is there to be written, or to be formatted.
    void tagDiscovered(const NfcTag &tag, bool format);
    void messagePublished(const NfcTag &tag);
};

/// For platforms that listen for nearby devices in a way of their own. The client brings none.
struct IProximityDeviceService {
    virtual ~IProximityDeviceService() = default;
    virtual QCoro::Task<> StartListeningAsync() = 0;
    virtual QCoro::Task<> OnMessageReceived(QObject *sender, QByteArray message) = 0;
};
