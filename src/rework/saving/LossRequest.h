#pragma once

#include "server/records/ReworkRecords.h"

class LossChoices;
class ReworkHeader;

/// The work that a repack books its losses under.
struct RepackWork {
    QString reference;
    int repackType = 0;
    QString palletNumber;
    QString order;
};

/// What all loss requests of one repack have in common; the line and its counts are the caller's to fill in.
wire::SetRepackPalletRequest lossRequestOf(
    const ReworkHeader &header, const LossChoices &losses, const RepackWork &work);
