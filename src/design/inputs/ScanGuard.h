#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Keeps scans away from a page while one of its entries has the focus: the scanner types into the entry instead.
/// Scanning goes on when the focus leaves, and also when the entry is taken down while it has it.
class ScanGuard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Kind kind MEMBER m_kind)
    /// The title of the page that the messages are for.
    Q_PROPERTY(QString page MEMBER m_page)
    Q_PROPERTY(bool active READ isActive WRITE setActive)

public:
    enum Kind {
        None,
        /// Whatever the scanner, IsScanningOn is off.
        Setting,
        /// The same, and the page lets its scan handler go.
        SettingAndHandler,
        /// The same, but only where the scanner types like a keyboard or is plugged in by USB.
        WedgeOrUsb,
        /// The same, but only where the scanner types like a keyboard.
        Wedge,
        /// As Wedge, for pages that take their scan handler back with "AddScanHandler".
        WedgeAddHandler,
        /// The page lets its scan handler go where the scanner types like a keyboard; no setting changes.
        WedgeHandler,
        /// IsNeededScanning is off.
        NeededSetting,
    };
    Q_ENUM(Kind)

    using QObject::QObject;
    ~ScanGuard() override { setActive(false); }

    bool isActive() const { return m_active; }
    void setActive(bool active);

private:
    void switchScanning(bool on) const;

    Kind m_kind = None;
    Kind m_pausedKind = None;
    QString m_page;
    bool m_active = false;
};
