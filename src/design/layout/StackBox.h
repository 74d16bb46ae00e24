#pragma once

#include "design/layout/LayoutItem.h"

/// Children one below the other, or side by side. Each keeps its own length; what is left goes to those that `expand`,
/// in equal shares. When there is too little room the expanding ones give way first, then the longest.
///
/// A negative `spacing` lets borders overlap.
class StackBox : public LayoutItem
{
    Q_OBJECT
    QML_ELEMENT
    QML_ATTACHED(Place)
    Q_PROPERTY(Qt::Orientation orientation READ orientation WRITE setOrientation NOTIFY orientationChanged)
    /// Gives every child the same length.
    Q_PROPERTY(bool equal READ isEqual WRITE setEqual NOTIFY equalChanged)

public:
    explicit StackBox(QQuickItem *parent = nullptr);
    static Place *qmlAttachedProperties(QObject *child) { return new Place(child); }

    Qt::Orientation orientation() const { return m_orientation; }
    void setOrientation(Qt::Orientation orientation);

    bool isEqual() const { return m_equal; }
    void setEqual(bool equal);

signals:
    void orientationChanged();
    void equalChanged();

protected:
    Place *placeOf(QQuickItem *child) const override;
    qreal naturalWidth() override;
    void placeAcross(qreal left, qreal width) override;
    qreal naturalHeight() override;
    void placeDown(qreal top, qreal height) override;

private:
    /// What all children and the gaps between them take along the stack.
    qreal natural(const QList<qreal> &lengths) const;
    /// How long each child becomes along the stack.
    QList<qreal> shares(QList<qreal> lengths, qreal available) const;

    Qt::Orientation m_orientation = Qt::Vertical;
    bool m_equal = false;
};
