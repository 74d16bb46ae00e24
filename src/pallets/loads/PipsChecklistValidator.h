#pragma once

#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "server/records/CommonRecords.h"

#include <QCoroTask>

/// A checklist is complete once the server holds it with the name of whoever maintained the rules. One that can't be
/// fetched is not.
namespace PipsChecklistValidator
{
QCoro::Task<bool> IsEnvelopeChecklistCompleteAsync(int coolstoreIntegrationId, int envelopeId);
QCoro::Task<bool> IsTransferChecklistCompleteAsync(int coolstoreIntegrationId, int transferId);
bool ExtractPipsMaintainedByFromResult(const wire::WsResponseModel &answer);
bool IsPipsEnforcementEnabledFor(int materialGroupId);

enum Load { Envelope, Transfer };
/// The gate before a commit: throws a CustomException where the group needs a checklist that isn't complete.
QCoro::Task<> requireForCommit(Load load, MasterdataCoolstoreIntegration group, int entityId);
}
