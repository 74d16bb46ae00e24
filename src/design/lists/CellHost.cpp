#include "design/lists/CellHost.h"

#include <QQmlContext>
#include <QQmlEngine>
#include <QQmlInfo>

namespace
{
bool has(const QObject *object, const QString &property)
{
    return object->metaObject()->indexOfProperty(property.toLatin1().constData()) >= 0;
}
}

QQuickItem *createCell(QQmlComponent *component, QQuickItem *parent, const QVariantMap &values)
{
    QQmlContext *context = component->creationContext();
    QObject *made = component->beginCreate(context ? context : qmlContext(parent));
    auto *item = qobject_cast<QQuickItem *>(made);
    QVariantMap known;
    for (auto value = values.cbegin(); item && value != values.cend(); ++value)
        if (has(item, value.key()))
            known.insert(value.key(), value.value());
    if (item) {
        item->setParent(parent);
        item->setParentItem(parent);
    }
    if (made) {
        component->setInitialProperties(made, known);
        component->completeCreate();
    }
    if (item)
        return item;
    qmlWarning(parent) << "a cell must be an item. " << component->errorString();
    delete made;
    return nullptr;
}

void fillCell(QQuickItem *item, const QVariantMap &values)
{
    for (auto value = values.cbegin(); value != values.cend(); ++value)
        if (has(item, value.key()))
            item->setProperty(value.key().toLatin1().constData(), value.value());
}

CellHost::CellHost(QQuickItem *parent)
    : QQuickItem(parent)
{
    connect(this, &CellHost::cellChanged, this, &CellHost::create);
    connect(this, &CellHost::rowChanged, this, [this] {
        if (m_item)
            fillCell(m_item, {{"row", m_row}});
    });
}

void CellHost::componentComplete()
{
    QQuickItem::componentComplete();
    create();
}

void CellHost::create()
{
    if (!isComponentComplete())
        return;
    delete m_item;
    m_item = m_cell ? createCell(m_cell, this, {{"row", m_row}}) : nullptr;
    if (!m_item)
        return;
    connect(m_item, &QQuickItem::heightChanged, this, &CellHost::fit);
    connect(m_item, &QQuickItem::implicitWidthChanged, this, &CellHost::fit);
    fit();
}

void CellHost::fit()
{
    if (!m_item)
        return;
    setImplicitSize(m_item->implicitWidth(), m_item->height());
    if (width() > 0)
        m_item->setWidth(width());
}

void CellHost::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    fit();
}
