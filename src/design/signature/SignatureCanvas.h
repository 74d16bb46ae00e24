#pragma once

#include "design/signature/Signature.h"

#include <QQuickPaintedItem>

/// Shows a signature, black on white.
class SignatureCanvas : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Signature signature READ signature WRITE setSignature NOTIFY signatureChanged)
    /// Who will have signed, shown until they have.
    Q_PROPERTY(QString signer READ signer WRITE setSigner NOTIFY signerChanged)

public:
    explicit SignatureCanvas(QQuickItem *parent = nullptr);

    const Signature &signature() const { return m_signature; }
    void setSignature(const Signature &signature);
    const QString &signer() const { return m_signer; }
    void setSigner(const QString &signer);
    void paint(QPainter *painter) override;

Q_SIGNALS:
    void signatureChanged();
    void signerChanged();

private:
    Signature m_signature;
    QString m_signer;
};
