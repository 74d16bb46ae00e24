#pragma once

#include "design/layout/LayoutItem.h"

/// Tiles and indicators in lines, each at its own size, with equal gaps before, between and behind them. With `wrap`
/// the next line takes what does not fit.
class FlexBox : public LayoutItem
{
    Q_OBJECT
    QML_ELEMENT
    QML_ATTACHED(Place)
    Q_PROPERTY(bool wrap READ wrap WRITE setWrap NOTIFY wrapChanged)

public:
    explicit FlexBox(QQuickItem *parent = nullptr);
    static Place *qmlAttachedProperties(QObject *child) { return new Place(child); }

    bool wrap() const { return m_wrap; }
    void setWrap(bool wrap);

signals:
    void wrapChanged();

protected:
    Place *placeOf(QQuickItem *child) const override;
    qreal naturalWidth() override;
    void placeAcross(qreal left, qreal width) override;
    qreal naturalHeight() override;
    void placeDown(qreal top, qreal height) override;

private:
    bool m_wrap = false;
    QList<qsizetype> m_lineEnds; // the child behind the last of each line
};
