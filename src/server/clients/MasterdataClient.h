#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BinMasterdata.h"
#include "server/records/BrenmoMasterdata.h"
#include "server/records/ConditionCheckMasterdata.h"
#include "server/records/GlobalSettingsMasterdata.h"
#include "server/records/InternalHoldsMasterdata.h"
#include "server/records/InternationalMasterdata.h"
#include "server/records/PrintOnlineMasterdata.h"
#include "server/records/ReworkMasterdata.h"
#include "server/records/SamplingMasterdata.h"

/// What the packhouse system lists. Each operation takes the hash of the data that the device has, and answers the
/// current one beside the lists.
struct MasterdataClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataReworkModel> GetMasterdataReworkAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataRework").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataBinTransferModel> MasterdataBinTransferAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataBinTransfer").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataConditionCheckingModel> GetMasterdataConditionCheckingAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataConditionChecking").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataBinTipModel> GetMasterdataBinTipAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataBinTip").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataQMSamplingModel> GetMasterdataQMSamplingAsync(std::optional<int> siteId, QString hash)
    {
        return get("/api/v4/Masterdata/MasterQMSampling").query("siteId", siteId).query("hash", hash);
    }
    QCoro::Task<wire::MasterdataGlobalQuorvelSettingsModel> GetMasterGlobalQuorvelSettingsAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterGlobalQuorvelSettings").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataPrintOnlineModel> MasterdataPrintOnlineAsync(QString hash)
    {
        return get("/api/v4/Masterdata").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataInternationalModel> GetMasterdataInternationalAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataInternational").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataInternationalModel> GetMasterdataInternationalLoadoutsAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataInternationalLoadouts").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataBrenmoModel> GetMasterdataBrenmoAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataBrenmo").query("hash", hash);
    }
    QCoro::Task<wire::MasterdataPalletInternalHoldsModel> GetMasterdataPalletInternalHoldsModelAsync(QString hash)
    {
        return get("/api/v4/Masterdata/MasterdataPalletInternalHolds").query("hash", hash);
    }
};
