#pragma once

#include <QColor>
#include <QList>
#include <QMetaType>
#include <QRectF>
#include <QString>
#include <QtQml/qqmlregistration.h>

/// A small text on a position, on a ground of its own colour if it has one.
struct MapMark {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(QString text MEMBER text)

public:
    QString text;
    QColor fill;
    QColor ink = Qt::black;
    /// Where it stands in the position: 0 is the left or upper edge, 1 the right or lower one.
    QPointF at{.5, .5};
    /// Of its letters, in the map's units; 0 for those of the map's font.
    int size = 0;
    bool isBold = false;
    /// With a colour here, a line of it goes around the mark.
    QColor border{};

    friend bool operator==(const MapMark &, const MapMark &) = default;
};

/// One place of a PositionMap, in the map's own units.
struct MapPosition {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QRectF box MEMBER box)
    Q_PROPERTY(QString text MEMBER text)

public:
    /// What the page knows the place by.
    QString key;
    QRectF box;
    /// The map shows through a transparent one.
    QColor fill = Qt::white;
    QColor border = Qt::gray;
    qreal borderWidth = 1;
    QString text;
    QColor ink = Qt::black;
    /// With a colour here, the text stands in a band of it along the upper edge.
    QColor band;
    QList<MapMark> marks;
    /// Of the text's letters, in the map's units; 0 for those of the map's font. What doesn't fit is shortened.
    int size = 0;
    bool isBold = false;
    /// Of the two upper corners.
    qreal radius = 0;
    /// So much of the box is kept free around the border, and shows the `highlight` when that is a colour.
    qreal margin = 0;
    QColor highlight;
    /// A label takes none.
    bool takesTaps = true;

    friend bool operator==(const MapPosition &, const MapPosition &) = default;
};
