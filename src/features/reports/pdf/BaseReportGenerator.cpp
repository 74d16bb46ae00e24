/*
 * Builds a PDF from top to bottom with PrevLayoutResult as its cursor: a placed element leaves its
 * bounds there, and the next is measured from their bottom. A new page clears the cursor, so that
 * placing starts at the top again. CreateNewDocument comes first, since adding pages or elements
 * throws without a document.
 */
#include "features/reports/pdf/BaseReportGenerator.h"

#include "device/FileSystemService.h"
#include "settings/Settings.h"

#include <QLocale>

namespace
{
constexpr int logoSize = 100;

// Fills each row greedily. With a width of 100 and a gap of 10, templates of 40, 40 and 30 leave
// 60, then 10, then -30, so the third begins a new row. An exact fit leaves 0 and wraps too, and a
// template wider than the line still gets a row.
QList<QList<PdfTemplate>> inRows(const QList<PdfTemplate> &templates, int width, int gap)
{
    QList<QList<PdfTemplate>> rows;
    qreal remaining = 0;
    for (const PdfTemplate &next : templates) {
        remaining -= gap + next.Width;
        if (remaining <= 0 || rows.isEmpty()) {
            rows.emplaceBack();
            remaining = width - next.Width;
        }
        rows.last() << next;
    }
    return rows;
}
}

PdfDocument &BaseReportGenerator::document() const
{
    if (!Document)
        throw Exception("No document has been created.");
    return *Document;
}

PdfPage *BaseReportGenerator::LastPage() const
{
    // The count is checked first because lastPage() would ask an empty document for page -1.
    return Document && Document->PageCount() > 0 ? &lastPage() : nullptr;
}

std::shared_ptr<PdfDocument> BaseReportGenerator::CreateNewDocument(const QByteArray &logo)
{
    Document = std::make_shared<PdfDocument>();
    Document->Margin = 25;
    AddPageToDocument();
    AddDocumentHeader(logo);
    AddDocumentFooter();
    // Drawing the logo has set the cursor. Without this reset the first element would be pushed
    // down by the logo's height.
    PrevLayoutResult.reset();
    return Document;
}

void BaseReportGenerator::AddDocumentHeader(const QByteArray &logo)
{
    if (logo.isEmpty())
        return;
    PdfTemplate band(document().GetClientSize().width(), 0);
    // The height is known only once the logo is scaled: one of 200 by 100 is drawn as 100 by 50,
    // which makes the band 75 high.
    band.Height = DrawImage(band.Graphics, logo, logoSize, logoSize).height() + 25;
    document().Top = band;
}

void BaseReportGenerator::AddDocumentFooter()
{
    PdfTemplate band(document().GetClientSize().width(), 50);
    // Starting at 40 in a band of 50 keeps 40 points clear above the text and leaves 10 for it.
    const QPointF corner(0, 40);
    CreateLabel(Settings::CurrentUser().FullName).Draw(band.Graphics, corner);
    band.Graphics.DrawPageField("{0}/{1}", {DefaultFontSize}, Qt::black, QRectF(corner, QSizeF(band.Width, 10)));
    document().Bottom = band;
}

void BaseReportGenerator::AddPageToDocument()
{
    document().AddPage();
    PrevLayoutResult.reset();
}

void BaseReportGenerator::AddElementToDocument(const PdfLayoutElement &element, qreal x, qreal y)
{
    // With the last element ending at 120, a y of 10 becomes 130; on a new page it stays 10.
    if (PrevLayoutResult)
        y += PrevLayoutResult->Bounds.bottom();
    PrevLayoutResult = element.Draw(lastPage(), x, y);
}

void BaseReportGenerator::DrawLine(qreal yOffset)
{
    AddElementToDocument(PdfLine({0, 1, document().GetClientSize().width(), 1}), 0, yOffset);
}

PdfTextElement BaseReportGenerator::CreateLabel(const QString &text, int fontSize, int style) const
{
    return {text, {fontSize == -1 ? DefaultFontSize : fontSize, style}};
}

PdfLayoutResult BaseReportGenerator::DrawLabel(PdfPage *page, const PdfTextElement &label, qreal x, qreal y)
{
    if (!page)
        throw Exception("A label needs a page to be drawn on.");
    return {page, label.Draw(page->Graphics, {x, y})};
}

QImage BaseReportGenerator::CreateImage(const QByteArray &bytes)
{
    const QImage image = QImage::fromData(bytes);
    if (image.isNull())
        throw Exception("The picture can't be read.");
    return image;
}

QSize BaseReportGenerator::ResizeImage(const QImage &image, int maxWidth, int maxHeight, bool force)
{
    const auto width = float(image.width()), height = float(image.height());
    // The tighter side sets the scale for both, which keeps the proportions: 400 by 300 in a box
    // of 100 by 100 gives 0.25, so 100 by 75.
    const float ratio = std::min(float(maxWidth) / width, float(maxHeight) / height);
    if (ratio >= 1 && !force)
        return image.size();
    return {int(std::lrint(width * ratio)), int(std::lrint(height * ratio))}; // halves go to the even number
}

QSize BaseReportGenerator::ResizeImage(const QByteArray &bytes, int maxWidth, int maxHeight, bool force)
{
    return ResizeImage(CreateImage(bytes), maxWidth, maxHeight, force);
}

QRectF BaseReportGenerator::DrawImage(PdfGraphics &graphics, const QByteArray &bytes, int maxWidth, int maxHeight)
{
    const QImage image = CreateImage(bytes);
    const QRectF rectangle(QPointF(), ResizeImage(image, maxWidth, maxHeight));
    graphics.DrawImage(image, rectangle);
    PrevLayoutResult = {LastPage(), rectangle};
    return rectangle;
}

void BaseReportGenerator::DrawTemplatesInStack(
    const QList<PdfTemplate> &templates, int topOffset, int width, int gap, int rowOffset)
{
    // If the last element ends at 100.4, a topOffset of 5 and a rowOffset of 10 put the first row
    // at 115. If that row is 30 high, the next one starts at 155.
    qreal bottom = topOffset + (PrevLayoutResult ? std::rint(PrevLayoutResult->Bounds.bottom()) : 0);
    for (const QList<PdfTemplate> &row : inRows(templates, width, gap))
        bottom = placeRow(row, bottom + rowOffset, gap);
}

void BaseReportGenerator::DrawTemplateRow(const QList<PdfTemplate> &row, qreal y, int gap)
{
    placeRow(row, y, gap);
}

// The tallest template decides the result, as the cursor holds just the last one drawn, which may
// be shorter.
qreal BaseReportGenerator::placeRow(const QList<PdfTemplate> &row, qreal y, int gap)
{
    qreal x = 0, bottom = y;
    for (const PdfTemplate &next : row) {
        // Checked for each template, so a row can break in the middle. The old bottom means
        // nothing on the new page and is cleared with y, while x stays and keeps the template in
        // its column.
        if (y + next.Height > document().GetClientSize().height()) {
            AddPageToDocument();
            y = bottom = 0;
        }
        PrevLayoutResult = next.Draw(lastPage(), x, y);
        bottom = std::max(bottom, PrevLayoutResult->Bounds.bottom());
        x += next.Width + gap;
    }
    return bottom;
}

QString BaseReportGenerator::FormatDateTime(const DateTime &moment)
{
    return moment.format("d") + ' ' + moment.toString("HH:mm tt", QLocale());
}

// The name is taken by value, since a reference could dangle while the coroutine is suspended.
QCoro::Task<MethodResult> BaseReportGenerator::SaveToFile(QString fileName) const
{
    co_return co_await FileSystemService::SaveAndView(fileName + ".pdf", "application/pdf", document().Save());
}
