/*
 * Keeps drawings as a list of marks, which can be moved, copied into other drawings and divided
 * between pages before paint hands them to a painter. Their order matters, as later marks cover
 * earlier ones. Measuring, wrapping and painting use the same enlarged font, so that a text takes
 * the room that was reckoned for it. To divide a drawing, lastGapAbove looks for a place and
 * cutOff splits the marks there.
 */
#include "features/reports/pdf/PdfGraphics.h"

#include <QFontMetricsF>
#include <QPainter>
#include <QTextLayout>

namespace
{
/// Fonts come in whole pixels and round their measures, so texts are measured and painted enlarged.
constexpr qreal fontScale = 20;

QFont enlarged(const PdfStandardFont &standard)
{
    QFont font("Liberation Sans");
    font.setStyleHint(QFont::Helvetica);
    font.setHintingPreference(QFont::PreferNoHinting);
    // Size 10 becomes 200 pixels, so measures taken with this font have to be divided by
    // fontScale.
    font.setPixelSize(int(standard.Size * fontScale));
    font.setBold(standard.Style & PdfStandardFont::Bold);
    font.setItalic(standard.Style & PdfStandardFont::Italic);
    font.setUnderline(standard.Style & PdfStandardFont::Underline);
    font.setStrikeOut(standard.Style & PdfStandardFont::Strikeout);
    return font;
}

QStringList paragraphsOf(QString text)
{
    // An empty text gives one empty paragraph and thus has the height of one line.
    return text.remove('\r').split('\n');
}
}

qreal PdfStandardFont::lineHeight() const
{
    return QFontMetricsF(enlarged(*this)).lineSpacing() / fontScale;
}

QSizeF PdfStandardFont::MeasureString(const QString &text) const
{
    const QFontMetricsF metrics(enlarged(*this));
    const QStringList lines = paragraphsOf(text);
    qreal width = 0;
    for (const QString &line : lines)
        width = std::max(width, metrics.horizontalAdvance(line));
    return {width / fontScale, qreal(lines.size()) * lineHeight()};
}

QStringList PdfStandardFont::wrap(const QString &text, qreal width) const
{
    QTextOption breaks;
    breaks.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    QStringList lines;
    for (const QString &paragraph : paragraphsOf(text)) {
        QTextLayout layout(paragraph, enlarged(*this));
        layout.setTextOption(breaks);
        layout.beginLayout();
        for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine()) {
            // The width decides how many characters the line takes, so it must be set before they
            // are read and before createLine goes on after them. 100 points are 2000 here.
            line.setLineWidth(width * fontScale);
            lines << paragraph.mid(line.textStart(), line.textLength());
        }
        layout.endLayout();
    }
    return lines;
}

void PdfGraphics::DrawLines(const QStringList &lines, const PdfStandardFont &font, const QColor &brush, QPointF at)
{
    const qreal height = font.lineHeight();
    for (const QString &line : lines) {
        // An empty line leaves no mark but still takes its height. The box needs no width: cutting
        // looks at its top and bottom, painting at its corner.
        if (!line.isEmpty())
            m_marks.push_back({QRectF(at, QSizeF(0, height)), brush, Text{line, font}});
        at.ry() += height;
    }
}

void PdfGraphics::DrawPageField(
    const QString &format, const PdfStandardFont &font, const QColor &brush, const QRectF &bounds)
{
    // The format is kept as it is, because the number of pages isn't known until the document is
    // saved.
    m_marks.push_back({bounds, brush, Text{format, font, true}});
}

void PdfGraphics::DrawLine(const QLineF &line, const QColor &pen, qreal width)
{
    // A normalized box no longer tells which diagonal the line follows, so that is noted. From (0,
    // 10) to (20, 0) the product is -200: the line rises. Transparent lines leave no mark, which
    // is how borders are switched off.
    if (pen.alpha() > 0)
        m_marks.push_back({QRectF(line.p1(), line.p2()).normalized(), pen, Line{width, line.dx() * line.dy() < 0}});
}

void PdfGraphics::DrawRectangle(const QRectF &rectangle, const QColor &brush)
{
    if (brush.alpha() > 0)
        m_marks.push_back({rectangle, brush, Fill{}});
}

void PdfGraphics::DrawImage(const QImage &image, const QRectF &rectangle)
{
    m_marks.push_back({rectangle, {}, image});
}

void PdfGraphics::Draw(const PdfGraphics &other, QPointF at)
{
    // Marks are copied, so the same drawing can be placed repeatedly, as grid headers are.
    for (Mark mark : other.m_marks) {
        mark.box.translate(at);
        m_marks.push_back(std::move(mark));
    }
}

qreal PdfGraphics::lastGapAbove(qreal y) const
{
    // Without this tolerance, a tiny overlap of neighbouring lines would count as a cut and push
    // the place up line by line.
    constexpr qreal rounding = 0.01; // lines of text touch each other
    const auto isCut = [&](const Mark &mark) {
        return !mark.canBeCut() && mark.box.top() < y - rounding && mark.box.bottom() > y + rounding;
    };
    // Moving up to the top of one mark may cut another, so the search starts again. From 50, a
    // picture from 20 to 60 leads to 20, and a text from 12 to 24 then to 12. The result can be 0
    // when there is no gap.
    for (auto cut = std::ranges::find_if(m_marks, isCut); cut != m_marks.end();
         cut = std::ranges::find_if(m_marks, isCut))
        y = cut->box.top();
    return y;
}

PdfGraphics PdfGraphics::cutOff(qreal y)
{
    PdfGraphics above;
    // The list is emptied first and refilled with what stays below.
    for (Mark &mark : std::exchange(m_marks, {})) {
        // Lines and fills are split: a border from 0 to 900 cut at 700 leaves 0 to 700 above and 0
        // to 200 in the rest. Texts and pictures stay whole and go to the side where their middle
        // lies, so a slight overlap doesn't matter.
        const bool isAcross = mark.canBeCut() && mark.box.top() < y && mark.box.bottom() > y;
        if (isAcross) {
            above.m_marks.emplace_back(mark).box.setBottom(y);
            mark.box.setTop(y);
        } else if (mark.box.center().y() < y) {
            above.m_marks.push_back(mark);
            continue;
        }
        m_marks.emplace_back(mark).box.translate(0, -y);
    }
    return above;
}

void PdfGraphics::paint(QPainter &painter, int pageNumber, int pageCount) const
{
    for (const Mark &mark : m_marks) {
        const QRectF &box = mark.box;
        if (const auto *image = std::get_if<QImage>(&mark.what)) {
            painter.drawImage(box, *image);
        } else if (const auto *line = std::get_if<Line>(&mark.what)) {
            painter.setPen(QPen(mark.color, line->width, Qt::SolidLine, Qt::FlatCap));
            painter.drawLine(
                line->rises ? QLineF(box.bottomLeft(), box.topRight()) : QLineF(box.topLeft(), box.bottomRight()));
        } else if (std::holds_alternative<Fill>(mark.what)) {
            painter.fillRect(box, mark.color);
        } else {
            paintText(painter, mark, pageNumber, pageCount);
        }
    }
}

void PdfGraphics::paintText(QPainter &painter, const Mark &mark, int pageNumber, int pageCount)
{
    // This is a copy, as the placeholders are filled in for one page and the mark must keep them
    // for the next.
    auto [text, standardFont, isPageField] = std::get<Text>(mark.what);
    QPointF corner = mark.box.topLeft();
    if (isPageField) {
        text.replace("{0}", QString::number(pageNumber)).replace("{1}", QString::number(pageCount));
        // The left end can only be found now, since page 10 takes more room than page 9.
        corner.setX(mark.box.right() - standardFont.MeasureString(text).width());
    }
    const QFont font = enlarged(standardFont);
    painter.save();
    painter.translate(corner);
    painter.scale(1 / fontScale, 1 / fontScale);
    painter.setFont(font);
    painter.setPen(mark.color);
    // Text is placed by its baseline, so the ascent brings its top to the corner. It is in
    // enlarged pixels, which the scale above turns back into points.
    painter.drawText(QPointF(0, QFontMetricsF(font).ascent()), text);
    painter.restore();
}
