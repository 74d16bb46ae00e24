#include "packhouse/areas/loading/Envelopes.h"
#include "packhouse/Route.h"

#include <QJsonArray>

using namespace practice;

static Json confirmed()
{
    return Json::object({{"result", true}, {"errorMessage", ""}});
}

static Envelope &envelopeNamedIn(const QJsonValue &asked, SampleData &data, decltype(envelopeAt) find = openEnvelopeAt)
{
    return find(
        data, asked["envelopeNo"].toString(), asked["siteCode"].toString(), asked["coolstoreIntegrationID"].toInt());
}

static Envelope &envelopeWithId(int id, SampleData &data)
{
    return need(findIn(data.own<EnvelopeBook>().envelopes, &Envelope::id, id), "There is no such envelope");
}

static const Booking preverify("POST", "/api/v4/LoadPreload/Preverify", [](const Request &request, SampleData &data) {
    const QJsonValue asked = request.json();
    Envelope &envelope = openEnvelopeAt(data, asked["envelopeNumber"].toString(), asked["coolstoreCode"].toString(),
        asked["coolstoreIntegrationID"].toInt());
    if (data.load(envelope.number)->pallets.isEmpty())
        refuse("Envelope " + envelope.number + " has no pallets");
    envelope.isPreverified = true;
    return confirmed();
});

static const Route isSetUp(
    "POST", "/api/v4/LoadPreload/isCoolstoreSetUpForELNService", [](const Request &request, SampleData &data) {
        const QString code = request.json()["siteCode"].toString();
        if (const Site *site = findIn(data.sites, &Site::code, code); !site || site->isExternal)
            refuse(code + " sends no electronic loadout notes");
        return confirmed();
    });

static const Route isRecorder(
    "POST", "/api/v4/LoadPreload/isValidTemperatureRecorder", [](const Request &request, SampleData &data) {
        const bool isKnown = data.own<EnvelopeBook>().recorders.contains(request.json()["tempRecorderNo"].toString());
        return Json::object({{"result", isKnown}, {"errorMessage", ""}});
    });

static Reply setAsLoaded(const Request &request, SampleData &data)
{
    const QJsonValue asked = request.json();
    Envelope &envelope = envelopeNamedIn(asked, data);
    for (const QJsonValue &number : asked["palletNumbers"].toArray()) {
        if (!data.load(envelope.number)->pallets.contains(number.toString()))
            refuse("Pallet " + number.toString() + " is not on envelope " + envelope.number);
        data.pallet(number.toString())->loading = Pallet::Loaded;
    }
    envelope.header = asked.toObject();
    envelope.isShared = asked["sharedContainer"].toBool();
    return confirmed();
}

static const Booking loaded("POST", "/api/v4/LoadPreload/setEnvelopeAndPalletsAsLoaded", setAsLoaded);

static void requireReadyToLeave(const Envelope &envelope, SampleData &data)
{
    const QStringList &pallets = data.load(envelope.number)->pallets;
    if (pallets.isEmpty())
        refuse("Envelope " + envelope.number + " has no pallets");
    for (const QString &number : pallets)
        if (data.own<EnvelopeBook>().notOkPallets.contains(number))
            refuse("Pallet " + number + " has unsent transactions");
    if (envelope.header["truckNo"].toString().isEmpty())
        refuse("Envelope " + envelope.number + " has no truck");
}

static const Booking validate(
    "POST", "/api/v4/LoadPreload/isValidLoadout", [](const Request &request, SampleData &data) {
        Envelope &envelope = envelopeNamedIn(request.json(), data);
        requireReadyToLeave(envelope, data);
        if (std::exchange(envelope.isValidated, true))
            refuse("Envelope " + envelope.number + " has already been staged");
        return Json::object({{"errorMessage", ""}, {"returnString", ""}, {"isValidLoadoutResponse", true}});
    });

static const Booking commit("POST", "/api/v4/LoadPreload/commitLoadout", [](const Request &request, SampleData &data) {
    Envelope &envelope = envelopeNamedIn(request.json(), data);
    requireReadyToLeave(envelope, data);
    envelope.isCommitted = true;
    for (const QString &number : data.load(envelope.number)->pallets)
        data.pallet(number)->loading = Pallet::Gone;
    return confirmed();
});

static Reply printNote(const Request &request, SampleData &data)
{
    const QJsonValue asked = request.json();
    const Envelope &envelope = envelopeNamedIn(asked, data, envelopeAt);
    if (envelope.header.isEmpty())
        refuse("Envelope " + envelope.number + " has not been loaded");
    data.prints << Print{"loadout note", envelope.number, asked["loadoutNotePrinter"].toString(), {},
        asked["loadoutNoteNumCopies"].toInt()};
    return confirmed();
}

static const Booking printLoadout("POST", "/api/v4/LoadPreload/printLoadoutReport", printNote);
static const Booking reprintLoadout("POST", "/api/v4/LoadPreload/reprintLoadoutReport", printNote);

static const Route getChecklist(
    "GET", "/api/v4/LoadPreload/getEnvelopeChecklist", [](const Request &request, SampleData &data) {
        return envelopeWithId(request["envelopeId"].toInt(), data).checklist.answer();
    });

static const Booking saveChecklist(
    "POST", "/api/v4/LoadPreload/saveEnvelopeChecklist", [](const Request &request, SampleData &data) {
        Envelope &envelope = envelopeWithId(request.json()["envelopeIdField"].toInt(), data);
        if (envelope.isCommitted)
            refuse("Envelope " + envelope.number + " is committed");
        envelope.checklist.save(request.json());
        return confirmed();
    });

/// One page with these lines.
static QByteArray pdfOf(const QStringList &lines)
{
    QByteArray text = "BT /F1 12 Tf 16 TL 60 800 Td";
    for (const QString &line : lines)
        text += " (" + line.toLatin1() + ") '";
    text += " ET";
    const QByteArrayList objects{"<</Type/Catalog/Pages 2 0 R>>", "<</Type/Pages/Kids[3 0 R]/Count 1>>",
        "<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>",
        "<</Length " + QByteArray::number(text.size()) + ">>\nstream\n" + text + "\nendstream",
        "<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>"};

    QByteArray pdf = "%PDF-1.4\n", places = "xref\n0 6\n0000000000 65535 f \n";
    for (qsizetype at = 0; at < objects.size(); ++at) {
        places += QByteArray::number(pdf.size()).rightJustified(10, '0') + " 00000 n \n";
        pdf += QByteArray::number(at + 1) + " 0 obj\n" + objects[at] + "\nendobj\n";
    }
    return pdf + places + "trailer\n<</Size 6/Root 1 0 R>>\nstartxref\n" + QByteArray::number(pdf.size()) + "\n%%EOF\n";
}

static const Route palletList(
    "GET", "/api/v4/LoadPreload/getEnvelopePDFReportStream", [](const Request &request, SampleData &data) {
        const Envelope &envelope = envelopeWithId(request["envelopeId"].toInt(), data);
        const QByteArray pdf
            = pdfOf(QStringList{"Pallets of envelope " + envelope.number} + data.load(envelope.number)->pallets);
        return confirmed() + Json::object({{"data", QString::fromLatin1(pdf.toBase64())}});
    });
