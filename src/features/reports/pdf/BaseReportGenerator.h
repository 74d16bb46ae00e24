#pragma once

#include "core/errors/MethodResult.h"
#include "features/reports/pdf/PdfGrid.h"
#include "features/reports/pdf/ToolkitUtils.h"

#include <QCoroTask>

/// Makes A4 documents with a logo above, and the operator's name and the page number below every page:
///
///     BaseReportGenerator report;
///     report.CreateNewDocument(logo);
///     report.AddElementToDocument(report.CreateLabel("Bins", 12, PdfStandardFont::Bold), 0, 0);
///     report.AddElementToDocument(*TableToolkit().CreateTable(1, nullptr, bins), 0, 10);
///     co_await report.SaveToFile("Bins");
///
/// Lengths are points. A picture's pixels count as points.
class BaseReportGenerator : public ToolkitUtils
{
public:
    int DefaultFontSize = 10;
    // These two are for reports to use.
    int DefaultHeadingFontSize = 12;
    PdfPaddings DefaultTablePadding{2, 2, 2, 2};

    std::shared_ptr<PdfDocument> Document;
    /// Where the last element was placed; nothing on a new page.
    std::optional<PdfLayoutResult> PrevLayoutResult;
    /// Null without a document.
    PdfPage *LastPage() const;

    /// Takes the place of the one before. Without a logo it has no header.
    std::shared_ptr<PdfDocument> CreateNewDocument(const QByteArray &logo = {});
    void AddPageToDocument();

    /// So far below the last element. What doesn't fit goes on on new pages.
    void AddElementToDocument(const PdfLayoutElement &element, qreal x, qreal y);
    /// A rule across the page.
    void DrawLine(qreal yOffset);
    /// A size of -1 is the DefaultFontSize.
    PdfTextElement CreateLabel(const QString &text, int fontSize = -1, int style = PdfStandardFont::Regular) const;
    /// Just there, and what follows takes no notice of it. Throws without a page.
    static PdfLayoutResult DrawLabel(PdfPage *page, const PdfTextElement &label, qreal x, qreal y);

    /// Throws when the bytes are no picture.
    static QImage CreateImage(const QByteArray &bytes);
    /// Its size when it is shrunk into this box, or with `force` also enlarged.
    static QSize ResizeImage(const QImage &image, int maxWidth, int maxHeight, bool force = false);
    static QSize ResizeImage(const QByteArray &bytes, int maxWidth, int maxHeight, bool force = false);
    /// In the corner of the graphics. It counts as the last element.
    QRectF DrawImage(PdfGraphics &graphics, const QByteArray &bytes, int maxWidth, int maxHeight);

    /// Like words in lines of this width, below the last element. `rowOffset` stands above each line.
    void DrawTemplatesInStack(const QList<PdfTemplate> &templates, int topOffset, int width, int gap, int rowOffset);
    /// Side by side. One that doesn't fit takes those after it to the top of a new page.
    void DrawTemplateRow(const QList<PdfTemplate> &row, qreal y, int gap);

    static QString FormatDateTime(const DateTime &moment);

    /// Keeps the document as <fileName>.pdf and opens it; see FileSystemService::SaveAndView.
    QCoro::Task<MethodResult> SaveToFile(QString fileName) const;

private:
    PdfDocument &document() const;
    PdfPage &lastPage() const { return document().Page(document().PageCount() - 1); }
    void AddDocumentHeader(const QByteArray &logo);
    void AddDocumentFooter();
    /// Answers how far down the row reaches on the page where it ends.
    qreal placeRow(const QList<PdfTemplate> &row, qreal y, int gap);
};
