#include "design/signature/SignatureCanvas.h"

#include <QPainter>

SignatureCanvas::SignatureCanvas(QQuickItem *parent)
    : QQuickPaintedItem(parent)
{
    setFillColor(Qt::white);
    setImplicitHeight(100);
}

void SignatureCanvas::setSignature(const Signature &signature)
{
    if (m_signature == signature)
        return;
    m_signature = signature;
    update();
    Q_EMIT signatureChanged();
}

void SignatureCanvas::setSigner(const QString &signer)
{
    if (m_signer == signer)
        return;
    m_signer = signer;
    update();
    Q_EMIT signerChanged();
}

void SignatureCanvas::paint(QPainter *painter)
{
    if (!m_signature.isEmpty()) {
        m_signature.paint(painter, size());
        return;
    }
    QFont font = painter->font();
    font.setFamily("Open Sans");
    font.setPixelSize(52);
    painter->setFont(font);
    const double left = (width() - QFontMetricsF(font).horizontalAdvance(m_signer)) / 2;
    painter->drawText(QPointF(left, height() / 2), m_signer);
}
