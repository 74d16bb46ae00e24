#pragma once

#include "packhouse/Json.h"
#include "packhouse/SampleData.h"

// A pallet as the server describes it, for every area that answers with one.
namespace practice
{
/// "2026053" is Wednesday of week 5; empty for no date.
QString weekDate(QDate date);
/// "A" allocated, "PA" pre-allocated, or empty.
QString allocationOf(const Pallet &pallet);
/// "P" once it is preloaded, "C" once its load is committed, else its allocation.
QString loadoutStatusOf(const Pallet &pallet);

/// The whole answer of an enquiry.
Json enquiryAnswer(const Pallet &pallet, SampleData &data);
/// The whole answer with "palletData": the header and the grower lines.
Json palletDataAnswer(const Pallet &pallet, SampleData &data);
/// The whole answer for a validation: the pallet as the packhouse itself describes it.
Json validationDataAnswer(const Pallet &pallet, SampleData &data);
/// The whole answer with "packs".
Json packsAnswer(const Pallet &pallet, SampleData &data, bool withDeleted);
}
