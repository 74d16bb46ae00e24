#pragma once

#include "design/layout/Place.h"

#include <QColor>
#include <QHash>
#include <QQuickItem>

/// What all layouts share: an inner distance, a ground colour, and children that are placed whenever one of them or the
/// layout itself changes its size. Hidden children take no room.
///
/// Widths are settled before heights, so that a text that wraps is as high as its final width makes it. A child is as
/// large as it would like to be (its implicit size), as `preferredWidth` and `preferredHeight` say, or as the `width`
/// and `height` it was created with.
class LayoutItem : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QVariant padding READ padding WRITE setPadding NOTIFY paddingChanged)
    Q_PROPERTY(qreal spacing READ spacing WRITE setSpacing NOTIFY spacingChanged)
    Q_PROPERTY(QColor color READ color WRITE setColor NOTIFY colorChanged)

public:
    explicit LayoutItem(QQuickItem *parent = nullptr);
    ~LayoutItem() override;

    QVariant padding() const { return m_padding; }
    void setPadding(const QVariant &padding);
    qreal spacing() const { return m_spacing; }
    void setSpacing(qreal spacing);
    QColor color() const { return m_color; }
    void setColor(const QColor &color);

signals:
    void paddingChanged();
    void spacingChanged();
    void colorChanged();

protected:
    struct Child {
        QQuickItem *item;
        const Place *place;
        QMarginsF margins;
    };

    /// The place written at this child, or nothing.
    virtual Place *placeOf(QQuickItem *child) const = 0;
    virtual qreal naturalWidth() = 0;
    virtual void placeAcross(qreal left, qreal width) = 0;
    virtual qreal naturalHeight() = 0;
    virtual void placeDown(qreal top, qreal height) = 0;

    const QList<Child> &children() const { return m_children; }
    /// What the child would like to have, its margins included.
    qreal widthOf(const Child &child) const;
    qreal heightOf(const Child &child) const;
    void standAcross(const Child &child, qreal left, qreal width);
    void standDown(const Child &child, qreal top, qreal height);

    /// Places everything anew before the next picture.
    void rearrange() { polish(); }

    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void updatePolish() override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *data) override;

private:
    void arrange();
    /// Texts without a colour of their own stay readable on a ground that doesn't follow the theme.
    void matchInk();
    void collectChildren();
    void watch(QQuickItem *child);

    QVariant m_padding = 0;
    QMarginsF m_inner;
    qreal m_spacing = 6;
    QColor m_color = Qt::transparent;
    QList<Child> m_children;
    QHash<QQuickItem *, QSizeF> m_createdSizes;
    bool m_arranging = false;
};

/// Shortens the longest lengths until all of them fit, and leaves the short ones alone.
void shortenToFit(QList<qreal> &lengths, qreal available);
