#pragma once

#include "core/properties/Property.h"
#include "design/signature/Signature.h"

/// The signatures of a load. A view model holds it; a SignatureBlock shows each one, and one SignatureSheetPopup takes
/// them all. A drawing that was cancelled is there again when the popup opens next. All of it ends with the load.
class SignatureSheet : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum SignatureType { None, Driver, PreparedBy, PIPSVerified, ZOZConfirmation };
    Q_ENUM(SignatureType)

private:
    Scope &m_load;

    PROPERTY(Signature, DriverSignatureStrokes, m_load)
    PROPERTY(Signature, PreparedBySignatureStrokes, m_load)
    PROPERTY(Signature, PIPSVerifiedSignatureStrokes, m_load)
    PROPERTY(Signature, ZOZConfirmationSignatureStrokes, m_load)
    /// Stands under "Prepared By" until somebody signs there.
    PROPERTY(QString, ApprovedPerson, m_load)

    PROPERTY(bool, IsSigning, m_load, false)
    PROPERTY(SignatureType, CurrentSignatureType, m_load, None)
    PROPERTY(QString, SignatureTitle, m_load)
    PROPERTY(Signature, CurrentSignatureStrokes, m_load)

public:
    explicit SignatureSheet(Scope &load);

    /// The approved person's name as a PNG in Base64, from the moment that it first stands in for the signature.
    const QString &PreparedBySignatureEncoded() const { return m_nameAsPicture; }

    /// Opens the popup.
    Q_INVOKABLE void Sign(SignatureSheet::SignatureType type);
    Q_INVOKABLE void OnSignaturePopupSave();
    Q_INVOKABLE void OnSignaturePopupCancel() { setCurrentSignatureType(None); }
    bool isSigned() const;

private:
    void drawName();

    QString m_nameAsPicture = "";
};
