#pragma once

#include "database/Table.h"

/// An envelope that the operator had in hand lately.
struct LastFiveEnvelopes {
    TABLE(LastFiveEnvelopes)
    /// The work it was used for.
    enum EnvelopeTouchSource { Loadouts, Preload };
    Q_ENUM(EnvelopeTouchSource)

    AUTO_KEY(Id)
    FIELD(QString, Envelope)
    FIELD(QString, Order)
    FIELD(QString, ContainerId)
    FIELD(QString, ShipName)
    OPTIONAL_FIELD(DateTime, Time)
    FIELD(EnvelopeTouchSource, Source)
};
