#pragma once

#include "database/Table.h"

/// A pallet that is being preloaded at a location. Kept until its move is recorded too, so that neither a lost answer
/// nor the end of the client parts the two.
struct BegunPreload {
    TABLE(BegunPreload)
    UNSENT()
    KEY(QString, Pallet)
    FIELD(QString, Envelope)
    /// The LocationTransaction, as JSON.
    FIELD(QString, Move)
};
