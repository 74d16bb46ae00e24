/*
 * Carries a checklist's details and callbacks to its page, and reads what the server has stored
 * for a load. Envelopes and transfers are asked for through different clients, but both answers
 * have one type, so storedIn() can read either.
 */
#include "pallets/loads/PipsChecklist.h"

#include "core/pages/Navigator.h"
#include "server/clients/LoadPreloadClient.h"
#include "server/clients/PalletTransferClient.h"

#include <QJsonDocument>

ChecklistDetails ChecklistDetails::ofTransfer(int coolstoreIntegrationId, int transferId)
{
    ChecklistDetails details;
    // IsEnvelope starts as true, so a transfer has to clear it.
    details.IsEnvelope = false;
    details.EntityId = transferId;
    details.CoolstoreIntegrationId = coolstoreIntegrationId;
    details.ShipmentType = "Transfer";
    details.Container = "n/a";
    details.TempRecorderNumber = "temp recorder number";
    details.TempSealNumber = "temp seal number";
    return details;
}

QCoro::Task<> PipsChecklist::open() const
{
    // The variant holds a copy of the whole struct, callbacks included, so the page doesn't depend
    // on this object.
    const QVariantMap arguments{{"checklist", QVariant::fromValue(*this)}};
    co_await Navigator::instance().open("IndustryPIPSChecklist", arguments);
}

QCoro::Task<wire::WsResponseModel> PipsChecklist::fetch(
    bool isEnvelope, int coolstoreIntegrationId, int entityId, std::stop_token overtaken)
{
    return isEnvelope ? LoadPreloadClient(overtaken).GetEnvelopeChecklistAsync("", coolstoreIntegrationId, entityId)
                      : PalletTransferClient(overtaken).GetTransferChecklistAsync("", coolstoreIntegrationId, entityId);
}

std::optional<QJsonObject> PipsChecklist::storedIn(const wire::WsResponseModel &answer)
{
    const QJsonDocument data = QJsonDocument::fromJson(answer.Data.content());
    // Empty or malformed data gives a null document and so nullopt, just as an array does. An
    // empty object still counts as stored.
    return data.isObject() ? std::optional(data.object()) : std::nullopt;
}
