#pragma once

#include "core/pages/Property.h"
#include "design/signature/Signature.h"

/// The signatures of a load. A view model holds it; a SignatureBlock shows each one, and one SignatureSheetPopup takes
/// them all. A drawing that was cancelled is there again when the popup opens next.
class SignatureSheet : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum SignatureType { None, Driver, PreparedBy, PIPSVerified, ZOZConfirmation };
    Q_ENUM(SignatureType)

private:
    PROPERTY(Signature, DriverSignatureStrokes)
    PROPERTY(Signature, PreparedBySignatureStrokes)
    PROPERTY(Signature, PIPSVerifiedSignatureStrokes)
    PROPERTY(Signature, ZOZConfirmationSignatureStrokes)
    /// Stands under "Prepared By" until somebody signs there.
    PROPERTY(QString, ApprovedPerson)

    PROPERTY(bool, IsSigning, false)
    PROPERTY(SignatureType, CurrentSignatureType, None)
    PROPERTY(QString, SignatureTitle)
    PROPERTY(Signature, CurrentSignatureStrokes)

public:
    SignatureSheet();

    /// The approved person's name as a PNG in Base64, from the moment that it first stands in for the signature.
    const QString &PreparedBySignatureEncoded() const { return m_nameAsPicture; }

    /// Opens the popup.
    Q_INVOKABLE void Sign(SignatureSheet::SignatureType type);
    Q_INVOKABLE void OnSignaturePopupSave();
    Q_INVOKABLE void OnSignaturePopupCancel() { setCurrentSignatureType(None); }
    bool isSigned() const;
    /// Nobody has signed, and nobody is approved.
    void clear();

private:
    void drawName();

    QString m_nameAsPicture = "";
};
