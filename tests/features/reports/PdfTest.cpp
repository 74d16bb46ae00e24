#include "Pictures.h"

#include "device/DataFolder.h"
#include "device/DeviceInfo.h"
#include "device/FileSystemService.h"
#include "features/reports/pdf/BaseReportGenerator.h"
#include "features/reports/pdf/ListToolkit.h"
#include "features/reports/pdf/TableToolkit.h"
#include "support/ScreenTest.h"

#include <QPdfDocument>
#include <QPdfSelection>
#include <QRegularExpression>
#include <QScopeGuard>

namespace
{
struct PickedBin {
    PLAIN_RECORD(PickedBin)
    FIELD(int, Id)
    FIELD(QString, Bin)
    FIELD(QString, Grower)
    OPTIONAL_FIELD(double, NetWeight)

    static QList<DisplayAnnotation> Display() { return {{.Field = "Id", .IsShown = false}, {"NetWeight", "Kilos"}}; }
};

QList<PickedBin> pickedBins(int count)
{
    QList<PickedBin> bins;
    for (int i = 0; i < count; ++i) {
        const QString grower
            = i % 7 == 3 ? "Te Puke Growers' Co-operative, the blocks by the river" : "Māui Müller-Léger";
        bins << PickedBin{777000 + i, QString("B%1").arg(1000 + i), grower, 250.5};
    }
    return bins;
}

QStringList matches(const QString &text, const QString &pattern)
{
    QStringList found;
    for (const auto &match : QRegularExpression(pattern).globalMatch(text))
        found << match.captured();
    return found;
}

QStringList valuesOf(const PdfGridRow &row)
{
    QStringList values;
    for (const PdfGridCell &cell : row.Cells)
        values << cell.Value.toString();
    return values;
}

struct Pdf : ScreenFixture {
    BaseReportGenerator report;
    QPdfDocument read;

    /// As a tablet does it. Answers the file that was opened.
    QString save()
    {
        const auto restore = qScopeGuard([real = DeviceInfo::current()] {
            DeviceInfo::setCurrent(real);
            FileSystemService::setViewer([](const QString &) {});
        });
        DeviceInfo::setCurrent({.idiom = DeviceInfo::Tablet});
        QString opened;
        FileSystemService::setViewer([&](const QString &path) { opened = path; });
        EXPECT_TRUE(finished(report.SaveToFile("Bins")).IsOk());
        EXPECT_EQ(read.load(opened), QPdfDocument::Error::None);
        return opened;
    }
    QString textOf(int page) { return read.getAllText(page).text(); }
    QString wholeText()
    {
        QString text;
        for (int page = 0; page < read.pageCount(); ++page)
            text += textOf(page);
        return text;
    }
    /// What is drawn in this part of a page, a pixel a point.
    QSet<QRgb> coloursIn(int page, const QRect &part)
    {
        const QImage image = read.render(page, {595, 842}).copy(part);
        QSet<QRgb> colours;
        for (int y = 0; y < image.height(); ++y)
            for (int x = 0; x < image.width(); ++x)
                if (qAlpha(image.pixel(x, y)) > 0)
                    colours << image.pixel(x, y);
        return colours;
    }
    void expectFreeFooters()
    {
        for (int page = 0; page < read.pageCount(); ++page)
            EXPECT_EQ(coloursIn(page, {0, 768, 595, 38}).size(), 0) << "page " << page;
    }
    /// Where the text begins, from the corner of the margins.
    std::pair<int, QPoint> placeOf(const QString &text)
    {
        for (int page = 0; page < read.pageCount(); ++page)
            if (const qsizetype at = textOf(page).indexOf(text); at >= 0)
                return {page,
                    read.getSelectionAtIndex(page, int(at), 1).boundingRectangle().topLeft().toPoint()
                        - QPoint(25, 25)};
        return {-1, {}};
    }
};
}

TEST_F(Pdf, ALongTableRunsOverPagesThatAllHaveLogoUserAndNumber)
{
    report.CreateNewDocument(pngOf({400, 200}, Qt::red));
    EXPECT_EQ(report.LastPage()->GetClientSize(), QSizeF(545, 667));
    report.AddElementToDocument(report.CreateLabel("Bins of the day", 12, PdfStandardFont::Bold), 0, 0);
    report.DrawLine(4);
    QList<ReportListItem> details{
        {1, "Site", "Harbour"}, {2, "Season", 2024}, {3, "Variety", "Gold"}, {4, "Gang", "G1"}};
    report.AddElementToDocument(*ListToolkit().CreateList(details, 3), 0, 6);
    const TableToolkit toolkit;
    const auto table = toolkit.CreateTable(1, nullptr, pickedBins(300));
    toolkit.CreateSummaryRow(*table).Cells[2].Value = 75150;
    report.AddElementToDocument(*table, 0, 10);
    report.AddElementToDocument(report.CreateLabel("The end"), 0, 10);
    const QString file = save();

    const int pages = read.pageCount();
    ASSERT_GT(pages, 6);
    ASSERT_FALSE(Settings::CurrentUser().FullName.isEmpty());
    for (int page = 0; page < pages; ++page) {
        SCOPED_TRACE(page);
        EXPECT_EQ(read.pagePointSize(page), QSizeF(595, 842));
        EXPECT_EQ(coloursIn(page, {26, 26, 98, 48}), QSet<QRgb>{0xffff0000});
        EXPECT_EQ(coloursIn(page, {127, 0, 468, 98}).size(), 0);
        EXPECT_TRUE(textOf(page).contains(Settings::CurrentUser().FullName));
        EXPECT_EQ(matches(textOf(page), R"(\d+/\d+)"), QStringList{QString("%1/%2").arg(page + 1).arg(pages)});
        EXPECT_TRUE(textOf(page).contains("Bin Grower Kilos"));
    }
    expectFreeFooters();
    QStringList bins;
    for (const PickedBin &bin : pickedBins(300))
        bins << bin.Bin;
    EXPECT_EQ(matches(wholeText(), R"(B\d{4})"), bins);
    EXPECT_EQ(wholeText().count("Māui Müller-Léger"), 257);
    EXPECT_FALSE(wholeText().contains("777"));
    EXPECT_NEAR(placeOf("Gang").second.x(), placeOf("Site").second.x(), 1);
    EXPECT_GT(placeOf("Gang").second.y(), placeOf("Harbour").second.y());
    EXPECT_EQ(placeOf("The end").first, pages - 1);
    EXPECT_GT(placeOf("The end").second.y(), placeOf("75150").second.y() + 20);

    open("PdfWebViewPage", {{"viewerUrl", file}});
    QQuickItem *view = item("PdfWebView");
    const auto showsLogo = [&] {
        const QPoint middle = view->mapToScene(QPointF(75, 50) * view->width() / 595).toPoint();
        return shell.window()->grabWindow().pixelColor(middle) == Qt::red;
    };
    waitUntil(showsLogo, "the first logo");
    picture("PdfViewer");
    view->setProperty("contentY", view->property("contentHeight").toReal() * 5 / pages);
    waitUntil(showsLogo, "the logo of the sixth page");
}

TEST_F(Pdf, WhatNoPageCanHoldIsDividedBetweenItsLines)
{
    QStringList words;
    for (int i = 0; i < 900; ++i)
        words << QString("w%1").arg(1000 + i);
    Settings::setCurrentUser({});
    report.CreateNewDocument();
    report.AddElementToDocument(report.CreateLabel(words.join(' ')), 300, 700);
    report.AddElementToDocument(
        *TableToolkit().CreateTable(1, nullptr, QList<PickedBin>{{1, "B1", words.join(' '), {}}}), 0, 0);
    save();
    EXPECT_EQ(matches(wholeText(), R"(w\d{4})"), words + words);
    expectFreeFooters();
    EXPECT_EQ(coloursIn(0, {0, 768, 500, 74}).size(), 0) << "a user without a name";
}

TEST_F(Pdf, TemplatesStandLikeWordsInLines)
{
    report.CreateNewDocument();
    const struct {
        const char *name;
        QSize size;
        int page;
        QPoint corner;
    } boxes[]{
        {"T1", {320, 20}, 0, {0, 105}}, // too wide, so alone
        {"T2", {100, 80}, 0, {0, 130}},
        {"T3", {100, 30}, 0, {110, 130}},
        {"T4", {150, 30}, 0, {0, 215}}, // under the tallest
        {"T5", {140, 30}, 0, {0, 250}}, // it would use up the line exactly
        {"T6", {50, 600}, 1, {150, 0}},
        {"T7", {50, 30}, 1, {210, 0}},
        {"T8", {100, 30}, 1, {0, 605}},
    };
    QList<PdfTemplate> templates;
    for (const auto &box : boxes)
        report.CreateLabel(box.name).Draw(templates.emplaceBack(box.size.width(), box.size.height()).Graphics, {});
    report.AddElementToDocument(PdfTemplate(10, 50), 0, 30);
    report.DrawTemplatesInStack(templates, 20, 300, 10, 5);
    save();
    for (const auto &box : boxes) {
        const auto [page, corner] = placeOf(box.name);
        EXPECT_EQ(page, box.page) << box.name;
        EXPECT_LE((corner - box.corner).manhattanLength(), 3) << box.name << " at " << corner.x() << ',' << corner.y();
    }
}

TEST(PdfParts, PicturesShrinkIntoTheirBoxAndGrowOnlyByForce)
{
    const std::tuple<QSize, bool, QSize> pictures[]{{{60, 40}, false, {60, 40}}, {{50, 25}, true, {100, 50}},
        {{200, 25}, false, {100, 12}}, {{27, 200}, false, {14, 100}}};
    for (const auto &[size, force, expected] : pictures)
        EXPECT_EQ(BaseReportGenerator::ResizeImage(pngOf(size, Qt::red), 100, 100, force), expected);
    EXPECT_THROW(BaseReportGenerator::ResizeImage(QByteArray("no picture"), 100, 100), Exception);
    EXPECT_EQ(BaseReportGenerator::CreateBrushFromColor(QColor(255, 0, 0, 128)), QColor(Qt::red));
    EXPECT_TRUE(BaseReportGenerator::FormatDateTime(DateTime(2024, 2, 7, 14, 5)).endsWith(" 14:05 PM"));
}

TEST(PdfParts, TablesShadeEveryOtherRowAndLetTheCallerSeeEachCell)
{
    TableToolkit toolkit;
    QStringList seen;
    toolkit.OnTableCellAdded = [&](QObject *, PdfGrid &, const TableCellCreatedEventArgs &args) {
        if (args.Column.FieldName != "Grower")
            return;
        const QString of = args.IsHeaderCell ? "header" : args.DataRow.value<PickedBin>().Bin;
        seen << QString("%1 %2,%3 %4")
                    .arg(of)
                    .arg(args.RowIndex)
                    .arg(args.ColumnIndex)
                    .arg(args.Cell.Style.BackgroundBrush.alpha());
        args.Cell.Value = "someone";
    };
    const auto table = toolkit.CreateTable(1, nullptr, pickedBins(3));
    EXPECT_EQ(seen, (QStringList{"header 0,1 0", "B1000 0,1 255", "B1001 1,1 0", "B1002 2,1 255"}));
    EXPECT_EQ(valuesOf(table->Rows[1]), (QStringList{"B1001", "someone", "250.5"}));
    EXPECT_TRUE(toolkit.CreateTable(1, nullptr, pickedBins(0))->Headers.empty());

    QList<TableColumn> columns{TableColumn("A"), TableColumn("B"), TableColumn("C")};
    columns[0].IsVisible = false;
    const auto own = toolkit.CreateTable(2, nullptr, columns, {{{}, {{"a"}, {"b"}, {"c"}}}});
    EXPECT_EQ(valuesOf(own->Headers[0]) + valuesOf(own->Rows[0]), (QStringList{"B", "C", "", "b", "c", ""}));
}

TEST(PdfParts, ListsFillTheirLinesAndPadOnlyInnerColumns)
{
    QList<ReportListItem> items{{1, "A", "a"}, {2, "B", "b"}, {3, "C", "c"}, {4, "D", "d"}};
    QList<qreal> sides;
    const auto list = ListToolkit().CreateList(items, 3,
        [&](PdfGrid &, const OnCreateListItemEventArgs &args) { sides << args.ValueCell.Style.CellPadding.Left; });
    EXPECT_EQ(sides, (QList<qreal>{0, 2, 0, 0}));
    ASSERT_EQ(list->Rows.size(), 2);
    EXPECT_EQ(valuesOf(list->Rows[1].Cells[0].Grid->Rows[1]), (QStringList{"d", "", ""}));
    EXPECT_EQ(items[1].HeaderCell->Value, "B");
    EXPECT_THROW(ListToolkit().CreateList(items, 0), Exception);
}

TEST_F(Pdf, TheViewerFetchesWithoutTokensAndSaysWhatItCannotShow)
{
    const auto at = [&](const QString &path) { return device.packhouse.url().resolved(path).toString(); };
    const QString elsewhere = at("/files/notice.pdf").replace("127.0.0.1", "localhost");
    const QString strange = "It is neither from this device nor from its server.";
    Fault moved = Fault::answer(302);
    moved.instead->headers["Location"] = elsewhere.toUtf8();
    device.packhouse.order("/files/moved.pdf", moved);
    open("ReportViewerView");
    const std::pair<QString, QString> failures[]{{"", "It has no address."},
        {dataFolder() + "/none.pdf", "There is no such file."}, {"/etc/hostname", strange}, {elsewhere, strange},
        {at("/files/moved.pdf"), strange}, {at("/files/none.pdf"), "The server answered with status 404."},
        {at("/files/kiwifruit.png"), "It is damaged, or no PDF document."}};
    for (const auto &[address, reason] : failures) {
        open("PdfWebViewPage", {{"viewerUrl", address}});
        EXPECT_EQ(item("lblFailure")->property("text"), "The document can't be shown.\n" + reason);
        picture("PdfViewerFailure");
        back();
    }
    open("PdfWebViewPage", {{"viewerUrl", at("/files/notice.pdf")}});
    EXPECT_NEAR(
        item("PdfWebView")->property("contentHeight").toReal() / item("PdfWebView")->width(), 842.0 / 595, 0.02);
    const auto headers = device.packhouse.requests("/files/notice.pdf").first().headers;
    EXPECT_FALSE(headers.contains("authorization"));
    back();
}
