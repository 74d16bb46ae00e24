#pragma once

#include <QColor>
#include <QFont>
#include <QImage>
#include <QLineF>

#include <variant>
#include <vector>

class QPainter;

// All lengths are points, and y grows downwards.

/// Helvetica, or rather a font with its measures.
struct PdfStandardFont {
    enum Styles { Regular = 0, Bold = 1, Italic = 2, Underline = 4, Strikeout = 8 };

    int Size = 10;
    /// Any of the Styles together.
    int Style = Regular;

    qreal lineHeight() const;
    /// With no other breaks than those in the text.
    QSizeF MeasureString(const QString &text) const;
    /// The text in lines of at most this width, broken between words where that can be done.
    QStringList wrap(const QString &text, qreal width) const;
};

/// What is drawn on a page or a part of one. It is only noted here, since a PDF writer can't return to a page, and
/// painted when the document is saved.
class PdfGraphics
{
public:
    /// One line of text below the other, from this corner on.
    void DrawLines(const QStringList &lines, const PdfStandardFont &font, const QColor &brush, QPointF at);
    /// Ends at the right edge of the bounds. {0} becomes the number of the page, {1} that of all pages.
    void DrawPageField(const QString &format, const PdfStandardFont &font, const QColor &brush, const QRectF &bounds);
    void DrawLine(const QLineF &line, const QColor &pen, qreal width = 1);
    void DrawRectangle(const QRectF &rectangle, const QColor &brush);
    void DrawImage(const QImage &image, const QRectF &rectangle);
    void Draw(const PdfGraphics &other, QPointF at);

    /// The lowest place down to this one at which no line of text and no picture would be cut through.
    qreal lastGapAbove(qreal y) const;
    /// Takes away what lies above this place and returns it; the rest moves up.
    PdfGraphics cutOff(qreal y);

    void paint(QPainter &painter, int pageNumber, int pageCount) const;

private:
    struct Text {
        QString text;
        PdfStandardFont font;
        bool isPageField = false;
    };
    struct Line {
        qreal width;
        bool rises;
    };
    struct Fill {
    };
    struct Mark {
        QRectF box;
        QColor color;
        std::variant<Text, Line, Fill, QImage> what;

        bool canBeCut() const { return std::holds_alternative<Line>(what) || std::holds_alternative<Fill>(what); }
    };

    static void paintText(QPainter &painter, const Mark &mark, int pageNumber, int pageCount);

    std::vector<Mark> m_marks;
};
