#pragma once

#include "core/pages/Page.h"
#include "device/ScanControl.h"

/// The camera as a scanner: closes with the first code that it reads, and every page hears it as any other scan.
class CameraBarcodeScanControl : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString Title MEMBER m_title CONSTANT)
    Q_PROPERTY(QString Hint MEMBER m_hint CONSTANT)

public:
    CameraBarcodeScanControl();
    /// Gives the code to one asker instead.
    CameraBarcodeScanControl(QString title, QString hint, ScanControl::Handler scanned);

    Q_INVOKABLE void Handle_OnScanResult(const QString &text);
    Q_INVOKABLE void Cancel();

private:
    QString m_title;
    QString m_hint;
    ScanControl::Handler m_scanned;
};
