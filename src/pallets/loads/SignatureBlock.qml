import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// One signature of a SignatureSheet under its caption, with the button to sign. The page has one SignatureSheetPopup.
///
///     SignatureBlock { sheet: root.vm.Signatures; type: SignatureSheet.Driver; caption: "Driver signature" }
RoundBox {
    id: block

    required property SignatureSheet sheet
    required property int type
    property alias caption: heading.text
    /// What the signer declares.
    readonly property string declaration: type !== SignatureSheet.Driver ? ""
        : "Container has a seal applied. I will take all reasonable steps to ensure its security to the point of "
        + "delivery and will notify the transport co-ordinator immediately if there is any suspicion that security "
        + "has been compromised."

    borderColor: Theme.line
    borderWidth: 1
    padding: [10, 6]
    radius: Theme.radius

    FormGrid {
        columns: "*,auto"

        CaptionLabel {
            id: heading

            StarGrid.columnSpan: 2
            look: Theme.defaultBoldLabelStyle
        }
        RoundBox {
            borderColor: Theme.line
            borderWidth: 1
            color: "white"
            padding: 3
            radius: Theme.radius

            SignatureCanvas {
                signature: [
                    block.sheet.DriverSignatureStrokes, block.sheet.PreparedBySignatureStrokes,
                    block.sheet.PIPSVerifiedSignatureStrokes, block.sheet.ZOZConfirmationSignatureStrokes
                ][block.type - 1]
                signer: block.type === SignatureSheet.PreparedBy ? block.sheet.ApprovedPerson : ""
            }
        }
        AppButton {
            StarGrid.preferredWidth: 72
            automationId: ["btnDriverSignature", "btnPreparedBySignature", "btnPIPVerifiedSignature",
                "btnZOZConfirmationSignature"][block.type - 1]
            iconOnTop: true
            iconSource: "sign.png"
            look: Theme.standardButtonStyle
            text: "Sign"

            onClicked: block.sheet.Sign(block.type)
        }
        CaptionLabel {
            StarGrid.columnSpan: 2
            fontSize: Theme.captionSize
            text: block.declaration
            visible: block.declaration !== ""
        }
    }
}
