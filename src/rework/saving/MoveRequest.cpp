#include "rework/saving/MoveRequest.h"

#include "rework/header/ReworkHeader.h"
#include "rework/ReworkService.h"

wire::MovePackBetweenPalletsRequest moveRequestOf(
    const ReworkHeader &header, const QString &reference, const Line &move, const wire::PalletdataHeader &destination)
{
    return ReworkService::completed({.CoolstoreIntegrationId = header.groupId(),
        .SiteCode = header.siteCode(),
        .ReferenceField = reference,
        .RepackTeam = header.teamCode(),
        .SourcePalletNumber = move.SourcePalletNumber,
        .DestinationPalletNumber = destination.PalletNumber,
        .GrowerLineTransactionId = move.GrowerLineTransactionID,
        .MovePackModels = move.PackNumberList,
        .PackCount = move.Packs,
        .FruitCount = move.Fruit,
        .MaterialNumber = destination.Material,
        .PackType = destination.PackType,
        .PackIndicator = destination.PackIndicator,
        .CustomerLabel = destination.CustomerLabel,
        .PackLabel = destination.PackLabel,
        .IsDonorRepack = false,
        .TotalFruit = move.TotalFruit});
}
