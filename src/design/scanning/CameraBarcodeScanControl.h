#pragma once

#include "core/pages/Page.h"

#include <functional>

/// The camera as a scanner: closes with the first code that it reads, and every page hears it as any other scan.
class CameraBarcodeScanControl : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString Title MEMBER m_title CONSTANT)
    Q_PROPERTY(QString Hint MEMBER m_hint CONSTANT)
    Q_PROPERTY(QString HeldLabel MEMBER m_heldLabel CONSTANT)

public:
    explicit CameraBarcodeScanControl(const QString &heldLabel = {});
    /// Gives the code to one asker instead.
    CameraBarcodeScanControl(QString title, QString hint, std::function<void(const QString &)> scanned);

    Q_INVOKABLE void Handle_OnScanResult(const QString &text);
    Q_INVOKABLE void Cancel();

private:
    QString m_title;
    QString m_hint;
    QString m_heldLabel;
    std::function<void(const QString &)> m_scanned;
};
