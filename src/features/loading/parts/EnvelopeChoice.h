#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "server/records/LoadPreloadRecords.h"

#include <QTimer>

/// The site's current envelopes, as CurrentEnvelopesPopup offers them.
class EnvelopeChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(bool, ShowPopup, false)
    LIST(wire::CurrentEnvelope, CurrentEnvelopesFiltered)
    OPTIONAL_PROPERTY(wire::CurrentEnvelope, SelectedCurentEnvelope)

    PROPERTY(QStringList, CurrentMarkets)
    PROPERTY(QStringList, CurrentShips)
    PROPERTY(QStringList, CurrentContainerIds)
    /// All three together narrow the list down; otherwise the first that is set does it alone.
    PROPERTY(QString, SelectedEnvelopeMarketFilter, "")
    PROPERTY(QString, SelectedEnvelopeShipFilter, "")
    PROPERTY(QString, SelectedEnvelopeContainerIdFilter, "")

public:
    EnvelopeChoice();

    /// Opens the popup, without filters.
    void offer(const QList<wire::CurrentEnvelope> &envelopes);
    Q_INVOKABLE void OnEnvelopePopupAcept();
    Q_INVOKABLE void OnEnvelopePopupDecline();

Q_SIGNALS:
    void chosen(const QString &envelopeNumber);

private:
    void RefreshCurentEnvelopes();
    bool passesFilters(const wire::CurrentEnvelope &envelope) const;

    QList<wire::CurrentEnvelope> m_currentEnvelopes;
    QTimer m_filterDelay;
};
