#pragma once

#include "features/reports/pdf/PdfGraphics.h"

#include <deque>

class PdfDocument;

/// Places on it count from the corner of its client area: what margins, header and footer leave.
class PdfPage
{
public:
    PdfPage(PdfDocument *document, int index)
        : m_document(document)
        , m_index(index)
    {
    }

    PdfGraphics Graphics;

    QSizeF GetClientSize() const;
    /// A new one after the last.
    PdfPage &next() const;

private:
    PdfDocument *m_document;
    int m_index;
};

/// Where something stands; of what runs over several pages, the last part.
struct PdfLayoutResult {
    PdfPage *Page = nullptr;
    QRectF Bounds;
};

/// Something that takes its place on pages. It never leaves the client area: what doesn't fit goes on on the next page.
class PdfLayoutElement
{
public:
    virtual ~PdfLayoutElement() = default;
    virtual PdfLayoutResult Draw(PdfPage &page, qreal x, qreal y) const = 0;
};

/// A box that is drawn into first and placed as a whole. Only one that no page could hold is divided.
class PdfTemplate : public PdfLayoutElement
{
public:
    PdfTemplate() = default;
    PdfTemplate(qreal width, qreal height)
        : Width(width)
        , Height(height)
    {
    }

    qreal Width = 0;
    qreal Height = 0;
    PdfGraphics Graphics;

    PdfLayoutResult Draw(PdfPage &page, qreal x, qreal y) const override;
};

/// A text, which wraps at the right edge of the page.
class PdfTextElement : public PdfLayoutElement
{
public:
    PdfTextElement(QString text, PdfStandardFont font)
        : Text(std::move(text))
        , Font(font)
    {
    }

    QString Text;
    PdfStandardFont Font;
    QColor Brush = Qt::black;

    PdfLayoutResult Draw(PdfPage &page, qreal x, qreal y) const override;
    /// Just there and without wrapping. Answers what it covers.
    QRectF Draw(PdfGraphics &graphics, QPointF at) const;
};

class PdfLine : public PdfLayoutElement
{
public:
    /// From the place where it is put.
    explicit PdfLine(const QLineF &line)
        : m_line(line)
    {
    }
    PdfLayoutResult Draw(PdfPage &page, qreal x, qreal y) const override;

private:
    QLineF m_line;
};

/// Upright A4 pages.
class PdfDocument
{
public:
    static constexpr QSizeF PageSize{595, 842};

    PdfDocument() = default;
    Q_DISABLE_COPY_MOVE(PdfDocument)

    qreal Margin = 0;
    /// The bands that every page has above and below its client area.
    PdfTemplate Top, Bottom;

    PdfPage &AddPage() { return m_pages.emplace_back(this, PageCount()); }
    int PageCount() const { return int(m_pages.size()); }
    PdfPage &Page(int index) { return m_pages.at(index); }
    QSizeF GetClientSize() const;

    /// The whole file. The document can be added to afterwards.
    QByteArray Save() const;

private:
    std::deque<PdfPage> m_pages;
};
