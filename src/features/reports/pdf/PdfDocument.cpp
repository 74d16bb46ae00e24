/*
 * Places boxes on pages and writes the pages to a PDF. Texts and lines first draw themselves into
 * a PdfTemplate, whose Draw looks for the page with enough room. Pages just collect marks until
 * Save paints them in order, between the top and bottom bands. The heights of these bands and the
 * margin determine the client area, so they must be set before anything is placed.
 */
#include "features/reports/pdf/PdfDocument.h"

#include "core/errors/Exception.h"

#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>

QSizeF PdfPage::GetClientSize() const
{
    return m_document->GetClientSize();
}

PdfPage &PdfPage::next() const
{
    // An existing page is reused, so elements that run on from the same page share the one after
    // it.
    return m_index + 1 < m_document->PageCount() ? m_document->Page(m_index + 1) : m_document->AddPage();
}

PdfLayoutResult PdfTemplate::Draw(PdfPage &firstPage, qreal x, qreal y) const
{
    const qreal pageHeight = firstPage.GetClientSize().height();
    if (pageHeight <= 0)
        throw Exception("Header and footer leave no room on the page.");
    PdfPage *page = &firstPage;
    PdfGraphics rest = Graphics;
    qreal restHeight = Height;
    while (y + restHeight > pageHeight) {
        // With a page height of 700, a box of 900 at 600 has 100 left. If a line of text would be
        // cut there and starts at 90, the box is divided at 90 and 810 go on. A box that a page
        // can hold gets 0 and moves on whole.
        qreal fitting = Height > pageHeight && y < pageHeight ? rest.lastGapAbove(pageHeight - y) : 0;
        // At the top of a page there must be progress even without a gap, or the loop would add
        // pages forever.
        if (fitting <= 0 && y <= 0) // a picture that is higher than a page
            fitting = pageHeight;
        if (fitting > 0) {
            page->Graphics.Draw(rest.cutOff(fitting), {x, y});
            restHeight -= fitting;
        }
        page = &page->next();
        y = 0;
    }
    page->Graphics.Draw(rest, {x, y});
    return {page, QRectF(x, y, Width, restHeight)};
}

PdfLayoutResult PdfTextElement::Draw(PdfPage &page, qreal x, qreal y) const
{
    const QStringList lines = Font.wrap(Text, page.GetClientSize().width() - x);
    const QSizeF size = Font.MeasureString(lines.join('\n'));
    PdfTemplate box(size.width(), size.height());
    box.Graphics.DrawLines(lines, Font, Brush, {});
    return box.Draw(page, x, y);
}

QRectF PdfTextElement::Draw(PdfGraphics &graphics, QPointF at) const
{
    graphics.DrawLines(QString(Text).remove('\r').split('\n'), Font, Brush, at);
    return {at, Font.MeasureString(Text)};
}

PdfLayoutResult PdfLine::Draw(PdfPage &page, qreal x, qreal y) const
{
    // Measured from the origin, not from the line's nearer end, so a line that starts further in
    // keeps its distance.
    PdfTemplate box(std::max(m_line.x1(), m_line.x2()), std::max(m_line.y1(), m_line.y2()));
    box.Graphics.DrawLine(m_line, Qt::black);
    return box.Draw(page, x, y);
}

QSizeF PdfDocument::GetClientSize() const
{
    // With a margin of 40, a header of 50 and a footer of 30, the client area is 515 by 682.
    return PageSize.shrunkBy({Margin, Margin + Top.Height, Margin, Margin + Bottom.Height});
}

QByteArray PdfDocument::Save() const
{
    QBuffer file;
    file.open(QIODevice::WriteOnly);
    QPdfWriter writer(&file);
    writer.setPageSize(QPageSize(QPageSize::A4));
    writer.setPageMargins({});
    writer.setResolution(72); // a pixel is a point
    QPainter painter;
    if (!painter.begin(&writer))
        throw Exception("The document can't be written.");
    painter.setRenderHint(QPainter::LosslessImageRendering);

    int number = 0;
    const auto paintAt = [&](const PdfGraphics &graphics, qreal top) {
        // The transform replaces the previous one, so tops count from the page's edge.
        painter.setTransform(QTransform::fromTranslate(Margin, top));
        graphics.paint(painter, number, PageCount());
    };
    for (const PdfPage &page : m_pages) {
        if (++number > 1)
            writer.newPage();
        paintAt(Top.Graphics, Margin);
        // Set while the header's transform still holds, which is why the area starts at
        // Top.Height. It stays there when the transform changes. The extra point keeps lines on
        // the edge from losing half their width.
        painter.setClipRect(QRectF(QPointF(0, Top.Height), GetClientSize()).adjusted(-1, -1, 1, 1));
        paintAt(page.Graphics, Margin + Top.Height);
        painter.setClipping(false);
        paintAt(Bottom.Graphics, PageSize.height() - Margin - Bottom.Height);
    }
    // The end of the file is written here, so the data must not be read earlier.
    painter.end();
    return file.data();
}
