#pragma once

#include "design/layout/LayoutItem.h"

#include <QImage>

/// A box with a radius for each corner (from the top left clockwise), a border width for each side (from the left
/// clockwise) and a soft shadow. What stands in it fills it within the `padding`.
class RoundBox : public LayoutItem
{
    Q_OBJECT
    QML_ELEMENT
    QML_ATTACHED(Place)
    /// One number for all corners, or [top left, top right, bottom right, bottom left].
    Q_PROPERTY(QVariant radius READ radius WRITE setRadius NOTIFY lookChanged)
    /// One number for all sides, or [left, top, right, bottom].
    Q_PROPERTY(QVariant borderWidth READ borderWidth WRITE setBorderWidth NOTIFY lookChanged)
    Q_PROPERTY(QColor borderColor READ borderColor WRITE setBorderColor NOTIFY lookChanged)
    Q_PROPERTY(bool shadow READ shadow WRITE setShadow NOTIFY lookChanged)

public:
    explicit RoundBox(QQuickItem *parent = nullptr);
    static Place *qmlAttachedProperties(QObject *child) { return new Place(child); }

    QVariant radius() const { return m_radius; }
    void setRadius(const QVariant &radius);
    QVariant borderWidth() const { return m_borderWidth; }
    void setBorderWidth(const QVariant &width);
    QColor borderColor() const { return m_borderColor; }
    void setBorderColor(const QColor &color);
    bool shadow() const { return m_shadow; }
    void setShadow(bool shadow);

signals:
    void lookChanged();

protected:
    Place *placeOf(QQuickItem *child) const override;
    qreal naturalWidth() override;
    void placeAcross(qreal left, qreal width) override;
    qreal naturalHeight() override;
    void placeDown(qreal top, qreal height) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *data) override;

private:
    void changeLook();

    QVariant m_radius = 0;
    QVariant m_borderWidth = 0;
    QColor m_borderColor = Qt::transparent;
    bool m_shadow = false;
};
