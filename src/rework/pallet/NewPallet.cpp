#include "rework/pallet/NewPallet.h"

#include "core/errors/CustomException.h"
#include "rework/BOReWork.h"
#include "rework/pallet/ReworkPallet.h"
#include "server/clients/ReworkClient.h"

namespace
{
QCoro::Task<std::optional<QString>> numberOfNewPallet(wire::CreateAndGetNewPalletRequest request)
{
    const auto made = co_await ask(ReworkClient().CreateAndGetNewPalletAsync(request),
        {.busy = "Creating pallet data, please wait...", .title = "Oops", .refusalTitle = "CreateNewPallet Error"});
    if (!made)
        co_return std::nullopt;
    co_return QString(ReworkPallet::of(made->PalletData).number());
}
}

void NewPallet::ValidateNewPallet() const
{
    const auto require = [](bool isThere, const char *message) {
        if (!isThere)
            throw CustomException(message, "Validation Failed");
    };
    require(source.has_value(), "Source Pallet is required.");
    require(!labels.customerLabel.isNull(), "Customer Label is required.");
    require(!labels.packIndicator.isNull(), "Pack Indicator is required.");
    require(!labels.packLabel.isNull(), "Pack Label is required.");
    require(material.has_value(), "Pack Type is required.");
    require(!source->RuzPlant.isEmpty(), "Plant is required.");
}

QCoro::Task<std::optional<QString>> NewPallet::create(const CoolstoreChoice &header, const QString &reference) const
{
    ValidateNewPallet();
    return numberOfNewPallet({.CoolstoreIntegrationId = header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = header.siteCode(),
        .ReferenceField = reference,
        .SourcePalletNumber = source->PalletNumber,
        .MaterialNumber = material->Material,
        .PackType = material->PackType,
        .CustomerLabel = labels.customerLabel,
        .PackLabel = labels.packLabel,
        .PackIndicator = labels.packIndicator,
        .Marketer = source->Marketer,
        .RuzPlant = source->RuzPlant});
}
