#include "rework/saving/MoveRequest.h"

#include "rework/BOReWork.h"
#include "rework/header/ReworkHeader.h"

wire::MovePackBetweenPalletsRequest moveRequestOf(
    const ReworkHeader &header, const QString &reference, const Line &move, const wire::PalletdataHeader &destination)
{
    return {.CoolstoreIntegrationId = header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = header.siteCode(),
        .ReferenceField = reference,
        .RepackTeam = header.teamCode(),
        .Reason = "",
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
        .AutoLocateWarmRoomCode = "",
        .AutoLocateWarmRowCode = "",
        .OrderNumber = "",
        .TotalFruit = move.TotalFruit};
}
