#pragma once

#include "design/signature/Signature.h"

#include <QQuickPaintedItem>

/// Takes down what a finger, a pen or the mouse draws on it.
class SignatureInk : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Signature signature READ signature WRITE setSignature NOTIFY signatureChanged)
    Q_PROPERTY(bool isBlank READ isBlank NOTIFY isBlankChanged)

public:
    explicit SignatureInk(QQuickItem *parent = nullptr);

    const Signature &signature() const { return m_signature; }
    void setSignature(const Signature &signature);
    bool isBlank() const { return m_signature.isEmpty(); }
    Q_INVOKABLE void clear();

Q_SIGNALS:
    void signatureChanged();
    void isBlankChanged();
    /// The operator has ended a stroke or cleared it all.
    void edited();

protected:
    void paint(QPainter *painter) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;

private:
    void change(const Signature &signature);
    void addPoint(QPointF point);
    void endStroke();

    Signature m_signature;
    bool m_isDrawing = false;
};
