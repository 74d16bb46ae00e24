#pragma once

#include "core/properties/Property.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

/// How many moves wait on the device, how many of them failed, and whether they are being sent. It follows the queue by
/// itself. `QueueBoxes` shows all of it; a layout that wants a single figure makes one of these:
///
///     QueueCounters { id: queue }
///     BoundText { format: "Error Count: {0:n0}"; values: [queue.LocTransErrCount] }
class QueueCounters : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// Leaves out what waits for another packhouse system than that of this installation.
    PROPERTY(bool, IsCurrentBackEndOnly, false)
    /// Covers the page while the queue opens, unless it is empty.
    PROPERTY(QString, BusyText)
    PROPERTY(int, LocTransCount, 0)
    PROPERTY(int, LocTransErrCount, 0)
    /// The background is sending.
    PROPERTY(bool, IsVisibleWhenSending, false)
    Q_PROPERTY(QColor BatchCountColor READ getBatchCountColor NOTIFY changedIsVisibleWhenSending)

public:
    explicit QueueCounters(QObject *parent = nullptr);

    QColor getBatchCountColor() const { return colorOf(m_IsVisibleWhenSending); }
    static QColor colorOf(bool isSending);

    /// Counts again; of counts that overlap the last one is shown.
    Q_INVOKABLE void OnRefreshTransaction();
    /// Opens the queue: "All" of it, or what is in "Error".
    Q_INVOKABLE void OnShowBatches(const QString &mode);

private:
    int m_refreshes = 0;
};
