#pragma once

#include "design/lists/MapPosition.h"
#include "design/lists/Option.h"

#include <QFont>
#include <QQuickPaintedItem>
#include <QStaticText>

/// Draws the part of a map of positions that is seen. PositionMap.qml moves and scales it.
class PositionCanvas : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<MapPosition> positions READ positions WRITE setPositions RESET clear NOTIFY positionsChanged)
    /// The smallest box around all positions, in the map's own units.
    Q_PROPERTY(QRectF bounds READ bounds NOTIFY positionsChanged)
    /// The point of the map that is drawn in the upper left corner.
    OPTION(QPointF, origin)
    /// How many units of the screen one of the map takes.
    OPTION(qreal, zoom, 1)
    OPTION(QFont, font)

public:
    explicit PositionCanvas(QQuickItem *parent = nullptr);

    const QList<MapPosition> &positions() const { return m_positions; }
    void setPositions(const QList<MapPosition> &positions);
    /// Takes the place of the position with its key, and of no other.
    Q_INVOKABLE void change(const MapPosition &position);
    void clear() { setPositions({}); }
    QRectF bounds() const { return m_bounds; }

    /// The position drawn at this point of the canvas, the uppermost that takes taps; undefined when there is none.
    Q_INVOKABLE QVariant positionAt(const QPointF &point) const;
    /// Where a position stands in the map; empty when no position has this key.
    Q_INVOKABLE QRectF boxOf(const QString &key) const;

    void paint(QPainter *painter) override;

Q_SIGNALS:
    void positionsChanged();

private:
    /// A text as it is wanted: in letters of so many pixels, and no wider than `room`.
    struct Lettering {
        QString text;
        int pixels;
        bool isBold;
        int room;

        friend bool operator==(const Lettering &, const Lettering &) = default;
        friend size_t qHash(const Lettering &key, size_t seed)
        {
            return qHashMulti(seed, key.text, key.pixels, key.isBold, key.room);
        }
    };
    struct Word {
        QFont font;
        QStaticText text;
        QSizeF size;
    };

    int pixelsOf(int size) const;
    const Word &word(const Lettering &lettering);
    void paintPosition(QPainter &painter, const MapPosition &position, const QRectF &box);
    void paintMark(QPainter &painter, const MapMark &mark, const QRect &room);

    QList<MapPosition> m_positions;
    QRectF m_bounds;
    QHash<Lettering, Word> m_words; // laid out for the zoom of the moment
    qreal m_wordZoom = 0;
};
