#include "packhouse/areas/BinReceipt.h"
#include "packhouse/Route.h"

using namespace practice;

namespace
{
struct Picked {
    int bins;
    QString lot, gang;
    int day = 0;
};

/// One that an orchard has sent ahead and the site has claimed.
void addDocket(SampleData &data, const QString &number, const QString &company, const QList<Picked> &lines, int day = 0)
{
    TruckDocket docket{.number = number,
        .truckingCompany = company,
        .received = inDays(day).startOfDay().addSecs(8 * 3600),
        .processedBy = "anna"};
    for (const Picked &line : lines) {
        if (!findIn(docket.lots, &TruckDocket::Lot::code, line.lot))
            docket.lots << TruckDocket::Lot{line.lot};
        for (int i = 0; i < line.bins; ++i) {
            const QString bin = line.lot + number.right(3) + QString::number(101 + docket.bins.size());
            docket.bins << TruckDocket::Bin{.number = bin, .gang = line.gang, .picked = inDays(line.day)};
        }
    }
    docket.expectedBins = int(docket.bins.size());
    data.own<BinReceipts>().central << docket;
    data.otherNumbers << number;
}

/// One A4 page with one line.
QByteArray pdfSaying(const QByteArray &line)
{
    const QByteArray text = "BT /F1 24 Tf 72 760 Td (" + line + ") Tj ET";
    const QByteArrayList objects{"<< /Type /Catalog /Pages 2 0 R >>", "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
        "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> "
        ">>",
        "<< /Length " + QByteArray::number(text.size()) + " >>\nstream\n" + text + "\nendstream",
        "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>"};
    const QByteArray size = QByteArray::number(objects.size() + 1);
    QByteArray file = "%PDF-1.4\n", places = "xref\n0 " + size + "\n0000000000 65535 f \n";
    for (int i = 0; i < objects.size(); ++i) {
        places += QByteArray::number(file.size()).rightJustified(10, '0') + " 00000 n \n";
        file += QByteArray::number(i + 1) + " 0 obj\n" + objects[i] + "\nendobj\n";
    }
    return file + places + "trailer\n<< /Size " + size + " /Root 1 0 R >>\nstartxref\n"
        + QByteArray::number(file.size()) + "\n%%EOF\n";
}

/// A slice of kiwifruit, 64 by 64.
QByteArray kiwifruitPng()
{
    return QByteArray::fromBase64(
        "iVBORw0KGgoAAAANSUhEUgAAAEAAAABAAgMAAADXB5lNAAAADFBMVEX6+ut4VS19uTweHh7vioMbAAABLklEQVR42o2TzY3CMBCFDVIu"
        "e08TVJESOMQctoRUQRPcuSCRycEdJP24BB8Qfh6PbRixrIVE/Mkzb36N+efZWTu83V+JTafeO3siuthjfRDvINXDBDAXL316EJ+MYjEx"
        "mK1YUD7ZpvsVcGOdfhIws5NiEW0SOFVwST5bMLz4zF479vlIXo8ismYAmR5fG4UF/6OoAoSsm0Rc/PmsC+CZJbCDaii6QwLLg877FtB6"
        "N+YArwLoasyPY8CBno3ZQyaGWkGOHWAlpN2AzX8DlExiNF9A9P1RdgkNQOguIPQmOeeR3NpkS0h/8y3IJYuAa4qSLU1NUZsgzUUbnHfc"
        "KSuNEjCWedkQOLeyy6A0W42DGhg1Unro1FiqwVWjrYZfr4daILViegnVmupFVqv+13kCrV2Q3d7EnVsAAAAASUVORK5CYII=");
}
}

static const Samples reportSamples([](SampleData &data) {
    addDocket(data, "360001", "VALE", {{12, "3600", "G1"}, {8, "3600", "G2"}});
    addDocket(data, "360002", "VALE", {{10, "3601", "G3", -1}, {5, "3601", "G3"}, {4, "3600", "G3"}});
    addDocket(data, "360003", "KIRK", {{3, "3602", ""}, {6, "3602", "G1"}});
    addDocket(data, "360004", "VALE", {{20, "3600", "G1", -1}}, -1);
});

static const Route samplePicture(
    "GET", "/files/kiwifruit.png",
    [](const Request &, SampleData &) { return Reply(200, kiwifruitPng(), "image/png"); }, Route::Everyone);

static const Route sampleDocument(
    "GET", "/files/notice.pdf",
    [](const Request &, SampleData &) { return Reply(200, pdfSaying("Harvest starts at seven"), "application/pdf"); },
    Route::Everyone);
