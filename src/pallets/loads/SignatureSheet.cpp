/*
 * Collects a load's signatures through one drawing at a time, and keeps a picture of the approved
 * person's name to stand in under "Prepared By". Sign() sets the target, and
 * OnSignaturePopupSave() moves the current strokes to the property of that type. A change of the
 * name or of the "Prepared By" strokes leads to drawName().
 */
#include "pallets/loads/SignatureSheet.h"

#include <QBuffer>
#include <QImage>
#include <QPainter>

SignatureSheet::SignatureSheet(Scope &load)
    : m_load(load)
{
    connect(this, &SignatureSheet::changedApprovedPerson, this, [this] {
        // Cleared first because drawName() may return early, which would leave the picture of the
        // previous name.
        m_nameAsPicture = "";
        drawName();
    });
    connect(this, &SignatureSheet::changedPreparedBySignatureStrokes, this, &SignatureSheet::drawName);
}

void SignatureSheet::Sign(SignatureType type)
{
    // Looked up by the enum's value, so the order must follow SignatureType: PreparedBy is 2 and
    // gives "Prepared By".
    static const QStringList titles{"", "Driver Signature", "Prepared By", "PIPS Verified", "ZOZ Confirmation"};
    setCurrentSignatureType(type);
    setSignatureTitle(titles.value(type));
    setIsSigning(true);
}

void SignatureSheet::OnSignaturePopupSave()
{
    switch (m_CurrentSignatureType) {
    case Driver:
        setDriverSignatureStrokes(m_CurrentSignatureStrokes);
        break;
    case PreparedBy:
        setPreparedBySignatureStrokes(m_CurrentSignatureStrokes);
        break;
    case PIPSVerified:
        setPIPSVerifiedSignatureStrokes(m_CurrentSignatureStrokes);
        break;
    case ZOZConfirmation:
        setZOZConfirmationSignatureStrokes(m_CurrentSignatureStrokes);
        break;
    case None:
        break;
    }
    // Emptied after the copy, so the next signature starts blank.
    setCurrentSignatureStrokes({});
}

bool SignatureSheet::isSigned() const
{
    return !(m_DriverSignatureStrokes.isEmpty() && m_PreparedBySignatureStrokes.isEmpty()
        && m_PIPSVerifiedSignatureStrokes.isEmpty() && m_ZOZConfirmationSignatureStrokes.isEmpty());
}

void SignatureSheet::drawName()
{
    if (m_ApprovedPerson.isEmpty() || !m_PreparedBySignatureStrokes.isEmpty())
        return;

    QImage picture(1400, 250, QImage::Format_RGB32);
    picture.fill(Qt::white);
    QFont font("Open Sans");
    font.setPixelSize(90);
    QPainter painter(&picture);
    painter.setFont(font);
    painter.setPen(Qt::black);
    // 180 is the text's baseline, not its top. A name wider than the picture is cut off at the
    // right.
    painter.drawText(1, 180, m_ApprovedPerson);
    painter.end();

    QBuffer png;
    picture.save(&png, "PNG");
    m_nameAsPicture = QString::fromLatin1(png.data().toBase64());
}
