#pragma once

#include "server/records/CommonRecords.h"

#include <QCoroTask>
#include <QJsonObject>

#include <stop_token>

/// Which load an industry checklist is about, and what its page says of it. An envelope fills all of it; a transfer
/// begins with `ofTransfer()`.
struct ChecklistDetails {
    RECORD(ChecklistDetails)
    FIELD(bool, IsEnvelope, true)
    FIELD(int, EntityId) ///< the envelope's or the transfer's
    FIELD(int, CoolstoreIntegrationId)
    FIELD(bool, HasChecklist) ///< the server has one already
    FIELD(bool, IsNotReadOnly, true)
    FIELD(QString, Supplier)
    FIELD(QString, CoolstoreCode)
    FIELD(DateTime, DateAndTime)
    FIELD(QString, LoadoutNoteNumber)
    FIELD(QString, ShipmentType)
    FIELD(QString, Shipment)
    FIELD(QString, Destination)
    FIELD(QString, TruckNumber)
    FIELD(QString, Container)
    FIELD(QString, OrderNumber)
    FIELD(QString, GlobalText)
    FIELD(QString, TempRecorderNumber)
    FIELD(QString, TempSealNumber)
    FIELD(QString, Temperature) ///< shown once a stored checklist is loaded
    OPTIONAL_FIELD(bool, PestProofing)

    static ChecklistDetails ofTransfer(int coolstoreIntegrationId, int transferId);
};

/// What the page IndustryPIPSChecklist is opened with, as its argument "checklist":
///
///     co_await PipsChecklist{details, [self = QPointer(this)] { if (self) self->setHasChecklist(true); }}.open();
struct PipsChecklist {
    ChecklistDetails details{};
    /// The server has taken the checklist.
    std::function<void()> saved{};
    /// An envelope's checklist names the approved person, who may stand under "Prepared By".
    std::function<void(const QString &name)> approved{};

    QCoro::Task<> open() const;

    /// What the server has stored for an envelope or a transfer.
    static QCoro::Task<wire::WsResponseModel> fetch(
        bool isEnvelope, int coolstoreIntegrationId, int entityId, std::stop_token overtaken = {});
    /// The checklist in such an answer; nothing when its data is no object.
    static std::optional<QJsonObject> storedIn(const wire::WsResponseModel &answer);
};
