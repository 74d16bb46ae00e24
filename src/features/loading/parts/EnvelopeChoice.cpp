/*
 * Holds a list of envelopes for a popup and narrows it by market, ship or container. offer()
 * stores the full list in m_currentEnvelopes, fills the filter choices from it and opens the
 * popup. Changed filters lead through m_filterDelay to RefreshCurentEnvelopes(), which rebuilds
 * the visible rows from the full list, so loosening a filter brings rows back. Accepting emits the
 * number of the selected envelope.
 */
#include "features/loading/parts/EnvelopeChoice.h"

EnvelopeChoice::EnvelopeChoice()
{
    m_filterDelay.setSingleShot(true);
    m_filterDelay.setInterval(std::chrono::milliseconds(300));
    connect(&m_filterDelay, &QTimer::timeout, this, &EnvelopeChoice::RefreshCurentEnvelopes);
    // A further change within 300 ms restarts the timer, so quick typing leads to one refresh
    // after the last change.
    for (const auto changed :
        {&EnvelopeChoice::changedSelectedEnvelopeMarketFilter, &EnvelopeChoice::changedSelectedEnvelopeShipFilter,
            &EnvelopeChoice::changedSelectedEnvelopeContainerIdFilter})
        connect(this, changed, &m_filterDelay, qOverload<>(&QTimer::start));
}

void EnvelopeChoice::offer(const QList<wire::CurrentEnvelope> &envelopes)
{
    const auto differentOf = [&](QString wire::CurrentEnvelope::*field) {
        QStringList texts;
        for (const wire::CurrentEnvelope &envelope : envelopes)
            texts << envelope.*field;
        texts.removeDuplicates();
        return texts;
    };
    QStringList containers = differentOf(&wire::CurrentEnvelope::ContainerId);
    // An empty filter text means no filter, so a blank container can't serve as a choice.
    containers.removeAll(QString());
    std::sort(containers.begin(), containers.end(),
        [](const QString &a, const QString &b) { return a.localeAwareCompare(b) < 0; });
    setCurrentMarkets(differentOf(&wire::CurrentEnvelope::Market));
    setCurrentShips(differentOf(&wire::CurrentEnvelope::Ship));
    setCurrentContainerIds(containers);

    setSelectedEnvelopeMarketFilter("");
    setSelectedEnvelopeShipFilter("");
    setSelectedEnvelopeContainerIdFilter("");
    m_currentEnvelopes = envelopes;
    RefreshCurentEnvelopes();
    setShowPopup(true);
}

void EnvelopeChoice::RefreshCurentEnvelopes()
{
    // offer() resets the filters and then refreshes directly; stopping the timer spares a second
    // run for those same changes.
    m_filterDelay.stop();
    QList<wire::CurrentEnvelope> shown = m_currentEnvelopes;
    shown.removeIf([this](const wire::CurrentEnvelope &envelope) { return !passesFilters(envelope); });
    m_CurrentEnvelopesFiltered.replaceRange(shown);
    // A row that was filtered out can't stay selected, or accepting would send an envelope the
    // operator no longer sees.
    if (m_SelectedCurentEnvelope && !shown.contains(*m_SelectedCurentEnvelope))
        setSelectedCurentEnvelope({});
}

bool EnvelopeChoice::passesFilters(const wire::CurrentEnvelope &envelope) const
{
    const QString &market = m_SelectedEnvelopeMarketFilter;
    const QString &ship = m_SelectedEnvelopeShipFilter;
    const QString &container = m_SelectedEnvelopeContainerIdFilter;
    if (!market.isEmpty() && !ship.isEmpty() && !container.isEmpty())
        return envelope.Market == market && envelope.Ship == ship && envelope.ContainerId == container;
    // With market and ship set but no container, the market alone decides and the ship is ignored.
    if (!market.isEmpty())
        return envelope.Market == market;
    if (!ship.isEmpty())
        return envelope.Ship == ship;
    return container.isEmpty() || envelope.ContainerId == container;
}

void EnvelopeChoice::OnEnvelopePopupAcept()
{
    if (!m_SelectedCurentEnvelope || m_SelectedCurentEnvelope->Envelope.isEmpty())
        return;
    if (setShowPopup(false))
        Q_EMIT chosen(m_SelectedCurentEnvelope->Envelope);
}

void EnvelopeChoice::OnEnvelopePopupDecline()
{
    setSelectedCurentEnvelope({});
    setShowPopup(false);
}
