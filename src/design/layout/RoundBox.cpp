/*
 * Paints a box with rounded corners, borders and a shadow as a nine-patch, and lets its children
 * fill it, one over the other. updatePaintNode() gathers the appearance in a BoxLook, pictureOf()
 * finds or paints a small picture for it, and the node stretches the middle of that picture to the
 * size of the box. Boxes of different sizes share a picture as long as their looks are equal. A
 * new look repaints without arranging, since borders take no room from the children.
 */
#include "design/layout/RoundBox.h"

#include "design/layout/Sides.h"

#include <QCache>
#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>
#include <QSGNinePatchNode>
#include <QSGRendererInterface>

#include <cmath>

namespace
{

constexpr int shadowReach = 4;

/// The four corners from the top left clockwise.
using Radii = std::array<qreal, 4>;

// Runs clockwise from the left end of the top edge. arcTo() counts angles counterclockwise from
// three o'clock, so each sweep of -90 turns clockwise. A radius of 0 leaves a sharp corner.
QPainterPath roundedPath(const QRectF &box, const Radii &radii)
{
    const auto [topLeft, topRight, bottomRight, bottomLeft] = radii;
    QPainterPath path(QPointF(box.left() + topLeft, box.top()));
    path.lineTo(box.right() - topRight, box.top());
    path.arcTo(box.right() - 2 * topRight, box.top(), 2 * topRight, 2 * topRight, 90, -90);
    path.lineTo(box.right(), box.bottom() - bottomRight);
    path.arcTo(box.right() - 2 * bottomRight, box.bottom() - 2 * bottomRight, 2 * bottomRight, 2 * bottomRight, 0, -90);
    path.lineTo(box.left() + bottomLeft, box.bottom());
    path.arcTo(box.left(), box.bottom() - 2 * bottomLeft, 2 * bottomLeft, 2 * bottomLeft, -90, -90);
    path.lineTo(box.left(), box.top() + topLeft);
    path.arcTo(box.left(), box.top(), 2 * topLeft, 2 * topLeft, 180, -90);
    path.closeSubpath();
    return path;
}

// Four numbers go to the corners one by one; otherwise the first counts for all, and no numbers
// mean sharp corners. Half the shorter side is the limit: 30 on a box of 100 by 20 becomes 10.
Radii cornerRadii(const QVariant &value, QSizeF size)
{
    const QList<qreal> numbers = toNumbers(value);
    const qreal most = qMin(size.width(), size.height()) / 2;
    Radii radii{};
    for (size_t i = 0; i < radii.size() && !numbers.isEmpty(); ++i)
        radii[i] = qBound(0.0, numbers.size() == 4 ? numbers[i] : numbers[0], most);
    return radii;
}

struct BoxLook {
    Radii radii;
    QMarginsF border;
    QColor fill, borderColor;
    /// Of the shadow.
    int reach;
    qreal ratio;

    qreal corner() const
    {
        // Radii of 6 and borders of 2 give 7: the larger of them and one pixel more, so that curve
        // and border lie wholly in the part that isn't stretched.
        const qreal widest = std::max({border.left(), border.right(), border.top(), border.bottom()});
        return std::ceil(qMax(std::ranges::max(radii), widest)) + 1;
    }
    bool operator==(const BoxLook &) const = default;
};

// The fields left out here can only cause collisions, which operator== resolves.
size_t qHash(const BoxLook &look, size_t seed)
{
    return qHashMulti(seed, look.radii[0], look.fill.rgba(), look.borderColor.rgba());
}

/// The picture holds the four corners and one stretchable pixel between them, however large the box is.
QImage paintBox(const BoxLook &look)
{
    // The names bind by position, so they have to follow the order of the fields in BoxLook.
    const auto &[radii, border, fill, borderColor, reach, ratio] = look;
    const QRectF box(reach, reach, 2 * look.corner() + 1, 2 * look.corner() + 1);
    // With a corner() of 7 and a reach of 4 the box is 15 wide and the picture 23, or 46 pixels at
    // a ratio of 2.
    QImage picture(((box.size() + QSizeF(2 * reach, 2 * reach)) * ratio).toSize(), QImage::Format_ARGB32_Premultiplied);
    picture.setDevicePixelRatio(ratio);
    picture.fill(Qt::transparent);

    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    // Each layer is a faint black and one pixel smaller than the one before; where they overlap
    // near the box they add up to a darker tone. The top edge starts a pixel lower, so the shadow
    // seems to fall downwards.
    for (int i = reach; i > 0; --i) {
        Radii wider = radii;
        for (qreal &radius : wider)
            radius += i;
        painter.setBrush(QColor(0, 0, 0, 9));
        painter.drawPath(roundedPath(box.adjusted(-i, 1 - i, i, i).intersected(picture.rect()), wider));
    }
    const QPainterPath outline = roundedPath(box, radii);
    if (reach > 0) {
        // Cuts the shadow out beneath the box, where it would show through a translucent fill.
        painter.setCompositionMode(QPainter::CompositionMode_Clear);
        painter.drawPath(outline);
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }
    painter.setBrush(fill);
    painter.drawPath(outline);
    if (!border.isNull() && borderColor.alpha() > 0) {
        // An inner corner loses the thicker of its two sides: a radius of 8 between borders of 1
        // and 3 leaves 5.
        const Radii inner{qMax(0.0, radii[0] - qMax(border.left(), border.top())),
            qMax(0.0, radii[1] - qMax(border.right(), border.top())),
            qMax(0.0, radii[2] - qMax(border.right(), border.bottom())),
            qMax(0.0, radii[3] - qMax(border.left(), border.bottom()))};
        painter.setBrush(borderColor);
        painter.drawPath(outline.subtracted(roundedPath(box.marginsRemoved(border), inner)));
    }
    return picture;
}

/// The client has thousands of boxes in a few dozen looks.
QImage pictureOf(const BoxLook &look)
{
    // Owns up to 200 pictures, each counting as one. There is a cache per thread because Qt Quick
    // may render windows on threads of their own, and QCache does no locking.
    thread_local QCache<BoxLook, QImage> pictures(200);
    if (!pictures.contains(look))
        pictures.insert(look, new QImage(paintBox(look)));
    // The copy shares its pixels with the cached picture and outlives it when the cache drops the
    // entry.
    return *pictures[look];
}

} // namespace

RoundBox::RoundBox(QQuickItem *parent)
    : LayoutItem(parent)
{
    // The fill colour belongs to LayoutItem but is part of the look too, so its change is
    // announced as one.
    connect(this, &LayoutItem::colorChanged, this, &RoundBox::changeLook);
}

void RoundBox::changeLook()
{
    update();
    emit lookChanged();
}

void RoundBox::setRadius(const QVariant &radius)
{
    if (radius == m_radius)
        return;
    m_radius = radius;
    changeLook();
}

void RoundBox::setBorderWidth(const QVariant &width)
{
    if (width == m_borderWidth)
        return;
    m_borderWidth = width;
    changeLook();
}

void RoundBox::setBorderColor(const QColor &color)
{
    if (color == m_borderColor)
        return;
    m_borderColor = color;
    changeLook();
}

void RoundBox::setShadow(bool shadow)
{
    if (shadow == m_shadow)
        return;
    m_shadow = shadow;
    changeLook();
}

Place *RoundBox::placeOf(QQuickItem *child) const
{
    return qobject_cast<Place *>(qmlAttachedPropertiesObject<RoundBox>(child, false));
}

qreal RoundBox::naturalWidth()
{
    qreal width = 0;
    for (const Child &child : children())
        width = qMax(width, widthOf(child));
    return width;
}

void RoundBox::placeAcross(qreal left, qreal width)
{
    for (const Child &child : children())
        standAcross(child, left, width);
}

qreal RoundBox::naturalHeight()
{
    qreal height = 0;
    for (const Child &child : children())
        height = qMax(height, heightOf(child));
    return height;
}

void RoundBox::placeDown(qreal top, qreal height)
{
    for (const Child &child : children())
        standDown(child, top, height);
}

QSGNode *RoundBox::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    const QMarginsF border = toMargins(m_borderWidth);
    const bool hasBorder = !border.isNull() && m_borderColor.alpha() > 0;
    if (size().isEmpty() || (color().alpha() == 0 && !hasBorder && !m_shadow)) {
        // Returning null takes the box out of the scene, and the old node is this method's to
        // delete.
        delete old;
        return nullptr;
    }
    const bool software = window()->rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
    const BoxLook look{.radii = cornerRadii(m_radius, size()),
        .border = border,
        .fill = color(),
        .borderColor = m_borderColor,
        .reach = m_shadow ? shadowReach : 0,
        .ratio = software ? 1 : window()->effectiveDevicePixelRatio()};

    auto *node = static_cast<QSGNinePatchNode *>(old);
    if (!node)
        node = window()->createNinePatchNode();
    node->setTexture(window()->createTextureFromImage(pictureOf(look))); // which it owns from now on
    // The shadow lies outside the item's own bounds, so it takes no room in a layout.
    node->setBounds(boundingRect().adjusted(-look.reach, -look.reach, look.reach, look.reach));
    node->setDevicePixelRatio(look.ratio);
    // Has to agree with paintBox(): 4 + 7 = 11 on either side of a picture of 23 leaves the one
    // pixel in the middle to stretch.
    const qreal edge = look.reach + look.corner();
    node->setPadding(edge, edge, edge, edge);
    node->update();
    return node;
}
