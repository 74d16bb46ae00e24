#pragma once

#include <QMarginsF>
#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariant>

/// Where and how a child stands in its layout. Written at the child with the name of the layout's type:
/// `StarGrid.column: 1`, `StackBox.expand: true`.
class Place : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int column MEMBER column NOTIFY changed)
    Q_PROPERTY(int row MEMBER row NOTIFY changed)
    Q_PROPERTY(int columnSpan MEMBER columnSpan NOTIFY changed)
    Q_PROPERTY(int rowSpan MEMBER rowSpan NOTIFY changed)
    /// None fills the cell. A direction that is named keeps the child's own size.
    Q_PROPERTY(Qt::Alignment align MEMBER align NOTIFY changed)
    /// Takes a share of the length that a stack has to spare.
    Q_PROPERTY(bool expand MEMBER expand NOTIFY changed)
    Q_PROPERTY(QVariant margins MEMBER margins NOTIFY changed)
    /// Wins over the size that the child would like; below 0 there is none.
    Q_PROPERTY(qreal preferredWidth MEMBER preferredWidth NOTIFY changed)
    Q_PROPERTY(qreal preferredHeight MEMBER preferredHeight NOTIFY changed)
    Q_PROPERTY(qreal minimumWidth MEMBER minimumWidth NOTIFY changed)
    Q_PROPERTY(qreal minimumHeight MEMBER minimumHeight NOTIFY changed)

public:
    using QObject::QObject;

    int column = 0;
    int row = 0;
    int columnSpan = 1;
    int rowSpan = 1;
    Qt::Alignment align;
    bool expand = false;
    QVariant margins;
    qreal preferredWidth = -1;
    qreal preferredHeight = -1;
    qreal minimumWidth = 0;
    qreal minimumHeight = 0;

signals:
    void changed();
};
