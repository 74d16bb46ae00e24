#pragma once

#include "features/roommap/data/CSItem.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "server/Ask.h"
#include "server/records/RoomMapRecords.h"

#include <QHash>

/// What the room map's questions to the server are about.
struct RoomMapScope {
    int coolstoreIntegrationId = -1;
    QString produceCode;
    QString coolstoreCode;
    /// Set once the page has closed.
    std::stop_token closed;
};

/// The colours of a produce's varieties and sizes, read once for all its pallets.
class PalletColours
{
public:
    static QCoro::Task<PalletColours> of(std::optional<MasterdataCoolstoreIntegration> group, QString produceCode);

    void paint(CSItem &pallet) const;

private:
    QHash<QString, QColor> VarietyBackColors, FruitSizeBackColors, FruitSizeForeColors;
};

/// Asks the server for the room map, and turns its answers into the map's own records.
namespace RoomMapHelper
{
/// Of the whole room, unless rows are named.
QCoro::Task<wire::GetPalletsForRoomResult> GetPalletsForRoomCodeAndRows(
    const RoomMapScope &scope, const QString &roomCode, const std::optional<QString> &rowCode = {});
QCoro::Task<wire::GetBinsForRoomResult> GetBinsForRoomCode(const RoomMapScope &scope, const QString &roomCode);

// These three tell the operator why there is none. The latter two are for scans: they cover the page meanwhile, and say
// so when it is the network that fails.
QCoro::Task<std::optional<CSItemEnq>> GetPalletEnqData(QString palletNo, std::stop_token overtaken);
QCoro::Task<std::optional<CSItem>> GetPalletData(QString palletNo, std::stop_token overtaken);
QCoro::Task<std::optional<CSBin>> GetBinData(QString binNo, std::stop_token overtaken);

/// Before something is booked that goes by the map. Silent: without an answer there is none.
QCoro::Task<std::optional<CSItem>> readPalletAgain(QString palletNo);

CSItem palletOf(const wire::RoomMapItem &item, const QString &roomCode);
CSBin binOf(const wire::RoomMapBin &bin);

/// Whether the request never reached the server, or its answer never came.
bool isNetworkFailure(const Verdict &verdict);
/// The operator's part of "code|text|detail".
QString ParseAndGetErrorMessage(const QString &message);
}
