#include "design/signature/SignatureInk.h"

#include <QMouseEvent>
#include <QPainter>

#include <algorithm>
#include <utility>

SignatureInk::SignatureInk(QQuickItem *parent)
    : QQuickPaintedItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAntialiasing(true);
}

void SignatureInk::setSignature(const Signature &signature)
{
    if (m_signature == signature)
        return;
    m_isDrawing = false;
    change(signature);
}

void SignatureInk::change(const Signature &signature)
{
    const bool wasBlank = isBlank();
    m_signature = signature;
    update();
    Q_EMIT signatureChanged();
    if (wasBlank != isBlank())
        Q_EMIT isBlankChanged();
}

void SignatureInk::clear()
{
    m_isDrawing = false;
    change({});
    Q_EMIT edited();
}

void SignatureInk::paint(QPainter *painter)
{
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(QPen(Qt::black, 3, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (const QList<QPointF> &stroke : m_signature.strokes)
        Signature::paintStroke(painter, stroke);
}

void SignatureInk::mousePressEvent(QMouseEvent *event)
{
    setKeepMouseGrab(true); // a page that scrolls would take the stroke away
    m_isDrawing = true;
    Signature begun = m_signature;
    begun.strokes << QList<QPointF>();
    change(begun);
    addPoint(event->position());
}

void SignatureInk::mouseMoveEvent(QMouseEvent *event)
{
    if (m_isDrawing)
        addPoint(event->position());
}

void SignatureInk::mouseReleaseEvent(QMouseEvent *)
{
    endStroke();
}

void SignatureInk::mouseUngrabEvent()
{
    endStroke();
}

void SignatureInk::addPoint(QPointF point)
{
    m_signature.strokes.last() << QPointF(std::clamp(point.x(), 0.0, width()), std::clamp(point.y(), 0.0, height()));
    update();
}

void SignatureInk::endStroke()
{
    setKeepMouseGrab(false);
    if (!std::exchange(m_isDrawing, false))
        return;
    Q_EMIT signatureChanged();
    Q_EMIT edited();
}
