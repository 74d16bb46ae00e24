/*
 * Decides whether a load may be committed as far as its PIPS checklist goes. requireForCommit()
 * looks first whether the material group is enforced, then isComplete() fetches the stored
 * checklist and tests it for a maintainer's name. Being offline counts as incomplete, so an
 * enforced group can't be committed without a connection.
 */
#include "pallets/loads/PipsChecklistValidator.h"

#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "pallets/loads/PipsChecklist.h"
#include "server/Ask.h"
#include "settings/Settings.h"

namespace PipsChecklistValidator
{
static QCoro::Task<bool> isComplete(Load load, int coolstoreIntegrationId, int entityId)
{
    if (!DeviceState::instance().isInternetAvailable())
        co_return false;
    // A failed fetch tells the operator nothing here. It arrives as an empty result, which reads
    // as incomplete.
    const auto stored = co_await ask(
        PipsChecklist::fetch(load == Envelope, coolstoreIntegrationId, entityId), {.tells = Asking::Nothing});
    co_return stored &&ExtractPipsMaintainedByFromResult(*stored);
}

QCoro::Task<bool> IsEnvelopeChecklistCompleteAsync(int coolstoreIntegrationId, int envelopeId)
{
    return isComplete(Envelope, coolstoreIntegrationId, envelopeId);
}

QCoro::Task<bool> IsTransferChecklistCompleteAsync(int coolstoreIntegrationId, int transferId)
{
    return isComplete(Transfer, coolstoreIntegrationId, transferId);
}

bool ExtractPipsMaintainedByFromResult(const wire::WsResponseModel &answer)
{
    const std::optional<QJsonObject> stored = PipsChecklist::storedIn(answer);
    // A missing key, a JSON null and a name of blanks all end as an empty string, so none of them
    // completes the checklist.
    return stored && !stored->value("pipsMaintainedBy").toVariant().toString().trimmed().isEmpty();
}

bool IsPipsEnforcementEnabledFor(int materialGroupId)
{
    return Settings::PipsChecklistEnforcementMaterialGroups().contains(materialGroupId);
}

QCoro::Task<> requireForCommit(Load load, MasterdataCoolstoreIntegration group, int entityId)
{
    // The order matters: for a group that isn't enforced the server is never asked, so its commit
    // also passes offline.
    if (!IsPipsEnforcementEnabledFor(group.MaterialGroupID)
        || co_await isComplete(load, group.CoolstoreIntegrationID, entityId))
        co_return;
    throw CustomException(load == Envelope ? "Unable to commit loadout - PIPS checklist incomplete"
                                           : "Unable to commit transfer - PIPS checklist incomplete",
        "PIPS Checklist");
}
}
