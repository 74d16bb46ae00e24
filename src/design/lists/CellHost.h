#pragma once

#include "design/lists/Option.h"

#include <QQmlComponent>
#include <QQuickItem>

/// Makes an item of a component, as a child of `parent`, and hands it those of the values that it has properties for.
QQuickItem *createCell(QQmlComponent *component, QQuickItem *parent, const QVariantMap &values);
/// Gives an item new values for the properties that it has.
void fillCell(QQuickItem *item, const QVariantMap &values);

/// Shows a component that a page has written, with one record as its `row`. As wide as it is made and as high as the
/// component wants. Unlike a Loader it also takes components that are bound to the ids of their page.
class CellHost : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    OPTION(QQmlComponent *, cell, nullptr)
    OPTION(QVariant, row)

public:
    explicit CellHost(QQuickItem *parent = nullptr);

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    void create();
    void fit();

    QQuickItem *m_item = nullptr;
};
