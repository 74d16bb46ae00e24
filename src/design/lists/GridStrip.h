#pragma once

#include <QFont>
#include <QImage>
#include <QQuickPaintedItem>

/// One painted cell of a strip.
struct GridCell {
    enum Look { Text, Check, Switch, Picture, Chip, Empty };
    QRectF box;
    Look look = Text;
    QString text;
    QImage picture;
    QColor fill;
    QColor ink;
    QFont font;
    Qt::Alignment alignment = Qt::AlignLeft;
    bool on = false;
    bool editable = false;
};

/// How strips are drawn around their cells.
struct GridPaint {
    QColor fill;
    QColor line;
    QColor accent;
    bool columnLines = false;
    /// The line that the keyboard is on.
    bool isCurrent = false;
    int padding = 6;
};

/// A row of painted cells, kept as one picture: scrolling a grid only moves such pictures.
class GridStrip : public QQuickPaintedItem
{
    Q_OBJECT

public:
    explicit GridStrip(QQuickItem *parent);
    void show(QList<GridCell> cells, const GridPaint &look);
    const QList<GridCell> &cells() const { return m_cells; }
    void paint(QPainter *painter) override;

private:
    void paintCell(QPainter &painter, const GridCell &cell) const;
    QList<GridCell> m_cells;
    GridPaint m_look;
};

/// What a JexIcon shows for this source, drawn for this size; empty when there is nothing.
QImage gridPicture(const QVariant &source, const QSize &size);
