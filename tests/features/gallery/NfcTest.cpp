#include "core/Services.h"
#include "features/gallery/DemoScreen.h"
#include "features/gallery/nfc/NFCReaderViewModel.h"

namespace
{
struct MadeUpReader : NfcReader {
    bool hasNfc = true, canWrite = true, isListening = false, isBroken = false;
    QStringList written;

    bool isSupported() const override { return hasNfc; }
    bool isWritingSupported() const override { return canWrite; }
    void setLegacyMode(bool) override { }
    void startListening() override { isListening = true; }
    void stopListening() override { isListening = false; }
    void publishMessage(const NfcTag &tag, bool) override { write(tag.records.first().mimeType); }
    void stopPublishing() override { }
    void clearMessage(const NfcTag &) override { write("nothing"); }
    void write(const QString &what)
    {
        if (isBroken)
            throw Exception("The tag has gone");
        written << what;
    }
};

struct NfcDemo : DemoScreen<NFCReaderViewModel> {
    const std::shared_ptr<MadeUpReader> reader = std::make_shared<MadeUpReader>();

    NfcDemo()
    {
        Services::each<NfcReader>([reader = reader] { return reader; });
    }
    ~NfcDemo() override
    {
        Services::all().erase(typeid(NfcReader));
        Services::all().erase(typeid(IProximityDeviceService));
    }
};

NfcTag tagWith(const NdefRecord &record)
{
    return {.records = {record}};
}
}

TEST_F(NfcDemo, EachTagGetsOneAlert)
{
    const auto info = [](const QString &lines) { return Told{"Tag Info", lines}; };
    const NdefRecord text{NdefRecord::WellKnown, "", "\002enhello"};
    const std::pair<std::optional<NfcTag>, Told> cases[] = {
        {NfcTag{"\x04\xa1\xb2", {text}}, {"NFC Scan", "04:A1:B2"}},
        {tagWith(text), info("Message: hello\nRawMessage: \002enhello\nType: WellKnown")},
        {tagWith({NdefRecord::Mime, "text/plain", "hi"}),
            info("Message: hi\nRawMessage: hi\nType: Mime\nMimeType: text/plain")},
        {tagWith({NdefRecord::Uri, "", "x", "tel:1"}), info("Message: tel:1\nRawMessage: x\nType: Uri")},
        {tagWith({NdefRecord::WellKnown, "", "?en"}), info("Message: \nRawMessage: ?en\nType: WellKnown")}, // claims 63
        {tagWith({NdefRecord::WellKnown}), info("Message: \nRawMessage: \nType: WellKnown")},
        {NfcTag(), {"NFC", "No tag found"}},
        {std::nullopt, {"NFC", "No tag found"}},
    };
    open("NFCReaderPage");
    open("IndexButtons");
    back(); // appearing again mustn't listen twice
    picture("Nfc");
    for (const auto &[tag, expected] : cases) {
        Q_EMIT reader->messageReceived(tag);
        EXPECT_EQ(alerts(), QList{expected});
    }
}

TEST(NdefText, IsReadAsUtf16WithOrWithoutAMark)
{
    for (const char *hex : {"82656e006800e9", "82656efeff006800e9", "82656efffe6800e900"})
        EXPECT_EQ((NdefRecord{NdefRecord::WellKnown, "", QByteArray::fromHex(hex)}.message()), "hé") << hex;
}

TEST_F(NfcDemo, NoTagIsToldOnceThePageIsLeftInAnyWay)
{
    const std::function<void()> ways[] = {[&] { back(); }, [] { Navigator::instance().closeAll(); }};
    for (const auto &leave : ways) {
        open("NFCReaderPage");
        const auto kept = vm->shared_from_this();
        EXPECT_TRUE(reader->isListening);
        leave();
        Q_EMIT reader->messageReceived(NfcTag{"\x01"});
        EXPECT_EQ(alerts(), QList<Told>());
        EXPECT_FALSE(reader->isListening);
    }
}

TEST_F(NfcDemo, WithoutAReaderThePagesAreQuiet)
{
    reader->hasNfc = false;
    open("NFCReaderPage");
    EXPECT_FALSE(reader->isListening);
    back();
    Services::all().erase(typeid(NfcReader));
    for (const char *page : {"NFCReaderPage", "NFCReaderPageWin"}) {
        open(page);
        EXPECT_TRUE(shows("scanner listening..."));
    }
}

TEST_F(NfcDemo, TheOtherPageAsksThePlatformToListen)
{
    struct Listener : IProximityDeviceService {
        int starts = 0;
        QCoro::Task<> StartListeningAsync() override
        {
            ++starts;
            co_return;
        }
        QCoro::Task<> OnMessageReceived(QObject *, QByteArray) override { co_return; }
    };
    const auto listener = std::make_shared<Listener>();
    Services::each<IProximityDeviceService>([listener] { return listener; });
    open("NFCReaderPageWin");
    EXPECT_EQ(listener->starts, 1);
    EXPECT_FALSE(reader->isListening);
}

TEST_F(NfcDemo, WritingTellsHowItWent)
{
    open("NFCReaderPage");
    Q_EMIT reader->tagDiscovered({}, false);
    Q_EMIT reader->tagDiscovered({}, true);
    Q_EMIT reader->messagePublished({.isEmpty = true});
    vm->RecordType = NdefRecord::Mime;
    Q_EMIT reader->tagDiscovered({}, false);
    Q_EMIT reader->messagePublished({});
    reader->isBroken = true;
    Q_EMIT reader->tagDiscovered({}, true);
    reader->canWrite = false;
    Q_EMIT reader->tagDiscovered({}, true);

    QStringList messages;
    for (const Told &alert : alerts())
        messages << alert.message;
    EXPECT_EQ(messages,
        QStringList({"Record can't be null.", "Formatting tag operation successful", "Writing tag operation successful",
            "The tag has gone", "Writing tag is not supported on this device"}));
    EXPECT_EQ(reader->written, QStringList({"nothing", "application/com.companyname.nfcsample"}));
}
