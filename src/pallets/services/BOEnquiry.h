#pragma once

#include "server/clients/EnquiryClient.h"

struct BOEnquiry {
    /// The packs that are on a pallet now. Why there are none stands in the answer.
    static QCoro::Task<wire::PalletPacks> GetPalletPacks(QString palletNumber)
    {
        return EnquiryClient().GetPalletPacksAsync(palletNumber, false);
    }
};
