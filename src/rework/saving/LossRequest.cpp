#include "rework/saving/LossRequest.h"

#include "rework/BOReWork.h"
#include "rework/header/LossChoices.h"
#include "rework/header/ReworkHeader.h"
#include "settings/Settings.h"

wire::SetRepackPalletRequest lossRequestOf(
    const ReworkHeader &header, const LossChoices &losses, const RepackWork &work)
{
    const QStringList codes = losses.codes();
    return {.CoolstoreIntegrationId = header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = header.siteCode(),
        .ReferenceField = work.reference,
        .RepackTeam = header.teamCode(),
        .ReworkFunctionEnum = work.repackType,
        .PalletNumber = work.palletNumber,
        .LossReason = losses.reason(),
        .LossCodes = codes.isEmpty() ? "" : codes.join('|'),
        .AbandonCode = "N",
        .ReasonNote = "",
        .AutoLocateWarmRoomCode = "",
        .AutoLocateWarmRowCode = "",
        .DefaultFruitLossCode = Settings::Repack_DefaultFruitLossCode(),
        .OtherPallet = "",
        .OrderNumber = work.order,
        .TransactionDateTime = DateTime::now()};
}
