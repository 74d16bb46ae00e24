#pragma once

#include "rework/header/LabelChoices.h"
#include "rework/materials/RepalMaterial.h"

/// An empty pallet that the server makes for the packs of a source, on the pages that restack and consolidate.
struct NewPallet {
    std::optional<wire::PalletdataHeader> source;
    LabelChoices::Codes labels;
    std::optional<RepalMaterial> material;

    /// Throws a CustomException about the first thing that is missing.
    void ValidateNewPallet() const;
    /// Validates it and has it made. Its number; nothing when the operator has been told why there is none.
    QCoro::Task<std::optional<QString>> create(const CoolstoreChoice &header, const QString &reference) const;
};
