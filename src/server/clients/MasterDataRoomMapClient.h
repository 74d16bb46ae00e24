#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/RoomMapMasterdata.h"

struct MasterDataRoomMapClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataRoomMapModel> GetMasterdataRoomMapAsync(QString hash)
    {
        return get("/api/v4/MasterDataRoomMap").query("hash", hash);
    }
};
