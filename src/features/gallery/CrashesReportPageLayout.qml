pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

BasePage {
    id: root

    required property CrashesReportPage page
    readonly property var report: page.ReportModel

    shownPage: page
    title: "Crash Report"
    footer: JexPrimaryButton {
        text: "Copy to Clipboard"
        onClicked: root.page.CopyToClipboard()
    }

    ScrollColumn {
        anchors.fill: parent
        spacing: 12

        CaptionLabel {
            text: "No errors logged."
            visible: !root.page.HasReport
        }
        JexInputText {
            automationId: "lblAppErrorTime"
            isReadOnly: true
            labelText: "App Error Time"
            text: root.report.AppErrorTime.format("dd/MM/yyyy hh:mm:ss tt")
            visible: root.page.HasReport
        }
        JexInputTextArea {
            automationId: "txtException"
            isReadOnly: true
            labelText: "Exception"
            text: root.report.Exception
            visible: root.page.HasReport
        }
        JexInputTextArea {
            automationId: "txtStackTrace"
            isReadOnly: true
            labelText: "Stack Trace"
            text: root.report.StackTrace
            visible: text !== ""
        }
        CaptionLabel {
            automationId: "lblDeviceInfo"
            bold: true
            fontSize: Theme.mediumSize
            text: root.report.DeviceInfo
        }
    }
}
