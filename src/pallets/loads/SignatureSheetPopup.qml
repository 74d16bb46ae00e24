import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// Where the signatures of a SignatureSheet are drawn.
SignaturePopup {
    required property SignatureSheet sheet

    open: sheet.IsSigning
    signature: sheet.CurrentSignatureStrokes
    title: sheet.SignatureTitle

    onCancelled: sheet.OnSignaturePopupCancel()
    onEdited: sheet.IsSigning = open
    onSaved: sheet.OnSignaturePopupSave()
    onSigned: sheet.CurrentSignatureStrokes = signature
}
