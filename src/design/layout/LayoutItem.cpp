/*
 * Measures and places the visible children for the layouts built on it, and paints the ground
 * behind them. Changes to children, padding or spacing request a polish; arrange() then works in a
 * fixed order: collect the children, measure and place them across, then measure and place them
 * down, since a height may depend on the final width. The derived class supplies these measuring
 * and placing steps and uses widthOf(), heightOf(), standAcross() and standDown() for the single
 * child. m_arranging marks a running pass, so that size changes caused by the pass don't start
 * another.
 */
#include "design/layout/LayoutItem.h"

#include "design/layout/Sides.h"

#include <QQmlProperty>
#include <QQuickWindow>
#include <QScopedValueRollback>

#include <cmath>
#include <QSGRectangleNode>

namespace
{

/// Whether a width or height was set by whoever made the item; Qt tells only the item itself.
struct SetSize : QQuickItem {
    // Naming the protected member through the derived struct yields a pointer to a member of
    // QQuickItem, so it can be called on a plain item without a cast.
    static bool hasWidth(const QQuickItem *item) { return (item->*&SetSize::widthValid)(); }
    static bool hasHeight(const QQuickItem *item) { return (item->*&SetSize::heightValid)(); }
};

} // namespace

LayoutItem::LayoutItem(QQuickItem *parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

LayoutItem::~LayoutItem()
{
    // Children outlive this part of their parent, and hide as they go.
    for (QQuickItem *child : childItems())
        child->disconnect(this);
}

void LayoutItem::setPadding(const QVariant &padding)
{
    if (padding == m_padding)
        return;
    m_padding = padding;
    m_inner = toMargins(padding);
    rearrange();
    emit paddingChanged();
}

void LayoutItem::setSpacing(qreal spacing)
{
    if (spacing == m_spacing)
        return;
    m_spacing = spacing;
    rearrange();
    emit spacingChanged();
}

void LayoutItem::setColor(const QColor &color)
{
    if (color == m_color)
        return;
    m_color = color;
    matchInk();
    update();
    emit colorChanged();
}

void LayoutItem::matchInk()
{
    const QQmlProperty ink(this, "palette.windowText");
    // On a ground that is less than half opaque, texts go back to the colour they inherit.
    if (m_color.alphaF() < 0.5) {
        ink.reset();
        return;
    }
    // Turns an sRGB part into linear light. A grey of 0.5 comes to about 0.214, which is above the
    // limit below and gets black text.
    const auto linear
        = [](float part) { return part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f); };
    const float luminance
        = 0.2126f * linear(m_color.redF()) + 0.7152f * linear(m_color.greenF()) + 0.0722f * linear(m_color.blueF());
    // From here on black stands out more than white does.
    ink.write(QColor(luminance > 0.179f ? Qt::black : Qt::white));
}

// A `preferredWidth` of 0 or more wins, then a created width above 0, then the implicit width,
// rounded up. The minimum is applied before the margins are added: created with 40, a minimum of
// 50 and margins of 5 on both sides make 60.
qreal LayoutItem::widthOf(const Child &child) const
{
    qreal width = m_createdSizes.value(child.item).width();
    if (child.place && child.place->preferredWidth >= 0)
        width = child.place->preferredWidth;
    else if (width <= 0)
        width = std::ceil(child.item->implicitWidth());
    return qMax(width, child.place ? child.place->minimumWidth : 0) + child.margins.left() + child.margins.right();
}

qreal LayoutItem::heightOf(const Child &child) const
{
    qreal height = m_createdSizes.value(child.item).height();
    if (child.place && child.place->preferredHeight >= 0)
        height = child.place->preferredHeight;
    else if (height <= 0)
        height = std::ceil(child.item->implicitHeight());
    return qMax(height, child.place ? child.place->minimumHeight : 0) + child.margins.top() + child.margins.bottom();
}

// Without a horizontal alignment the child fills the width. With one it takes at most its own: a
// child of 41 in 100 leaves 59, so it moves by 59 to stand at the right or by 30 to stand in the
// centre. The margins are taken off inside its share.
void LayoutItem::standAcross(const Child &child, qreal left, qreal width)
{
    const Qt::Alignment align = child.place ? child.place->align & Qt::AlignHorizontal_Mask : Qt::Alignment();
    const qreal taken = align ? qMin(widthOf(child), width) : width;
    const qreal spare = width - taken;
    left += align & Qt::AlignRight ? spare : align & Qt::AlignHCenter ? qRound(spare / 2) : 0;
    child.item->setX(left + child.margins.left());
    child.item->setWidth(qMax(0.0, taken - child.margins.left() - child.margins.right()));
}

void LayoutItem::standDown(const Child &child, qreal top, qreal height)
{
    const Qt::Alignment align = child.place ? child.place->align & Qt::AlignVertical_Mask : Qt::Alignment();
    const qreal taken = align ? qMin(heightOf(child), height) : height;
    const qreal spare = height - taken;
    top += align & Qt::AlignBottom ? spare : align & Qt::AlignVCenter ? qRound(spare / 2) : 0;
    child.item->setY(top + child.margins.top());
    child.item->setHeight(qMax(0.0, taken - child.margins.top() - child.margins.bottom()));
}

void LayoutItem::componentComplete()
{
    QQuickItem::componentComplete();
    arrange();
}

void LayoutItem::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemChildAddedChange) {
        watch(data.item);
        rearrange();
    } else if (change == ItemChildRemovedChange) {
        data.item->disconnect(this);
        m_createdSizes.remove(data.item);
        // A change of height alone places m_children without collecting them again, so a removed
        // item has to leave the list at once.
        m_children.removeIf([&](const Child &child) { return child.item == data.item; });
        rearrange();
    } else if (change == ItemVisibleHasChanged && data.boolValue) {
        // arrange() does nothing while the layout is hidden; what changed meanwhile is made up for
        // here.
        arrange();
    }
}

void LayoutItem::watch(QQuickItem *child)
{
    // Placing a child can change its implicit size. arrange() measures again by itself, so a
    // polish requested then would only start another pass.
    const auto changed = [this] {
        if (!m_arranging)
            rearrange();
    };
    connect(child, &QQuickItem::implicitWidthChanged, this, changed);
    connect(child, &QQuickItem::implicitHeightChanged, this, changed);
    // Also while this places its children: one may be shown because another has become narrow.
    connect(child, &QQuickItem::visibleChanged, this, &LayoutItem::rearrange);
}

void LayoutItem::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() == before.size())
        return;
    update();
    // arrange() may resize the layout through its implicit size, and reads the new size itself
    // afterwards.
    if (m_arranging || !isComponentComplete())
        return;
    if (now.width() != before.width()) {
        arrange();
        return;
    }
    // Only the height has changed, and widths don't depend on it, so setting the vertical places
    // is enough.
    const QScopedValueRollback guard(m_arranging, true);
    placeDown(m_inner.top(), qMax(0.0, height() - m_inner.top() - m_inner.bottom()));
}

// Qt calls this before the next frame, once for however many rearrange() calls came before.
void LayoutItem::updatePolish()
{
    arrange();
}

void LayoutItem::collectChildren()
{
    m_children.clear();
    for (QQuickItem *item : childItems()) {
        if (!item->isVisible())
            continue;
        // Remembered before the layout sets a size of its own, because from then on Qt reports the
        // size as set. -1 means that none was given.
        if (!m_createdSizes.contains(item))
            m_createdSizes[item]
                = {SetSize::hasWidth(item) ? item->width() : -1, SetSize::hasHeight(item) ? item->height() : -1};
        Place *place = placeOf(item);
        // This runs in every pass; the unique connection keeps connections from piling up.
        if (place)
            connect(place, &Place::changed, this, &LayoutItem::rearrange, Qt::UniqueConnection);
        const Child child{item, place, place ? toMargins(place->margins) : QMarginsF()};
        const auto hasSize = [&] { return widthOf(child) > 0 || heightOf(child) > 0; };
        // A Column whose texts are as wide as itself has no size before it is given any width.
        if (!hasSize() && !SetSize::hasWidth(item))
            item->setWidth(100);
        // What makes other items (a Repeater) or only listens has no size and must not cost a gap.
        if (hasSize() || place)
            m_children << child;
    }
}

void LayoutItem::arrange()
{
    // Below a hidden item everything counts as hidden: keep what there is until it is shown.
    if (m_arranging || !isComponentComplete() || !isVisible())
        return;
    const QScopedValueRollback guard(m_arranging, true);
    collectChildren();
    // A text that was squeezed until now measures itself anew in its new width, and may differ by a pixel.
    bool isSettled = false;
    for (int tries = 0; tries < 2 && !isSettled; ++tries) {
        const qreal natural = naturalWidth();
        // A layout without a set width takes this one at once, so width() is read only afterwards.
        // Children of 200 with a padding of 10 ask for 220; in a layout of 150 they get 130,
        // starting at 10.
        setImplicitWidth(natural + m_inner.left() + m_inner.right());
        placeAcross(m_inner.left(), qMax(0.0, width() - m_inner.left() - m_inner.right()));
        isSettled = naturalWidth() == natural;
    }
    setImplicitHeight(naturalHeight() + m_inner.top() + m_inner.bottom());
    placeDown(m_inner.top(), qMax(0.0, height() - m_inner.top() - m_inner.bottom()));
}

QSGNode *LayoutItem::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    if (m_color.alpha() == 0) {
        delete node;
        return nullptr;
    }
    // The node is the one this method returned last time, hence the cast.
    auto *ground = static_cast<QSGRectangleNode *>(node);
    if (!ground)
        ground = window()->createRectangleNode();
    ground->setRect(boundingRect());
    ground->setColor(m_color);
    return ground;
}

// Goes from the shortest length up and looks for the limit that the long ones must share. For 50,
// 100 and 200 in 240, three times 50 fits, which leaves 190 for two; twice 100 does not, so both
// are cut to 95.
void shortenToFit(QList<qreal> &lengths, qreal available)
{
    qreal total = 0;
    for (const qreal length : std::as_const(lengths))
        total += length;
    if (total <= available)
        return;
    QList<qreal> sorted = lengths;
    std::sort(sorted.begin(), sorted.end());
    qreal rest = qMax(0.0, available);
    qsizetype open = sorted.size();
    for (const qreal length : std::as_const(sorted)) {
        if (length * open > rest)
            break;
        rest -= length;
        --open;
    }
    // Rounding down keeps the sum within the available length. `open` reaches 0 when there is
    // nothing to cut, as with lengths of 0 in a negative space, and must not be divided by.
    const qreal longest = open > 0 ? std::floor(rest / open) : 0;
    for (qreal &length : lengths)
        length = qMin(length, longest);
}
