#pragma once

#include <QList>
#include <QObject>
#include <QPointF>
#include <QtQml/qqmlregistration.h>

class QPainter;

/// A signature as it was drawn: strokes of points, in the units of the pad. Without strokes nobody has signed.
class Signature
{
    Q_GADGET
    QML_VALUE_TYPE(signature)
    Q_PROPERTY(QList<QList<QPointF>> strokes MEMBER strokes)
    Q_PROPERTY(bool isEmpty READ isEmpty)

public:
    QList<QList<QPointF>> strokes;

    bool isEmpty() const { return strokes.isEmpty(); }
    /// Strokes of points of x and y without their fractions, as the packhouse system takes them.
    QList<QList<QList<int>>> toWholeNumbers() const;
    /// Draws it as large as it fits, hung from the top.
    void paint(QPainter *painter, QSizeF size) const;
    /// A single touch is a dot.
    static void paintStroke(QPainter *painter, const QList<QPointF> &points);

    friend bool operator==(const Signature &, const Signature &) = default;
};
