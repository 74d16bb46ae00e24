#pragma once

#include "core/pages/Property.h"

#include <QtQml/qqmlregistration.h>

/// The head of the envelope that is being loaded.
class EnvelopeModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(QString, EnvelopeNumber, "")
    ANNOUNCED_PROPERTY(QString, DeliveryRequestNumber, "")
    ANNOUNCED_PROPERTY(QString, DeliveryNumber, "")
    PROPERTY(QString, CoolstoreCode, "")
    ANNOUNCED_PROPERTY(QString, ContainerId, "")
    PROPERTY(QString, DispatchSite, "")
    ANNOUNCED_PROPERTY(QString, ShipNumber, "")
    ANNOUNCED_PROPERTY(QString, ShipName, "")
    PROPERTY(QString, ShipmentTypeCode, "")
    ANNOUNCED_PROPERTY(QString, LoadPort, "")
    ANNOUNCED_PROPERTY(QString, DestinationPort, "")
    PROPERTY(QString, MarketArea, "")
    ANNOUNCED_PROPERTY(QString, StartLoadIso, "")
    ANNOUNCED_PROPERTY(QString, EndLoadIso, "")
    ANNOUNCED_PROPERTY(QString, ExpiryIso, "")
    PROPERTY(QString, ShipmentTypeDescription, "")
    PROPERTY(QString, GroupType, "")
    PROPERTY(bool, PreverificationSent, false)
    PROPERTY(QString, PreverificationStatus, "")
    PROPERTY(bool, PestProofingRequirementsMet, false)
    PROPERTY(QString, PreviousTemporarySealNumber, "")
    PROPERTY(QString, LoadoutTemperature, "")
    PROPERTY(QString, LoadoutProtocol, "")
    PROPERTY(QString, Notes, "")
    PROPERTY(QString, VarietyCode, "")
    PROPERTY(QString, PlaceOfReceipt, "")
    PROPERTY(QString, ExportPort, "")
    PROPERTY(QString, Revision, "")
    PROPERTY(QString, SupplierCode, "")
    PROPERTY(QString, SupplierDescription, "")
    PROPERTY(QString, CoolstoreDescription, "")
    PROPERTY(QString, CoolstoreContactNumber, "")
    PROPERTY(QString, TempSealNumber, "")
    PROPERTY(QString, SealAppliedBy, "")
    PROPERTY(QString, TruckNumber, "")
    PROPERTY(QString, TruckCompany, "")
    ANNOUNCED_PROPERTY(QString, ContainerNumber, "")
    PROPERTY(QString, TemperatureRecorderNumber, "")
    PROPERTY(QString, TemperatureRecorderNumberExtra, "")
    PROPERTY(QString, ExpectedQuantityPalletsInContainer, "")
    PROPERTY(QString, ContainerTareWeight, "")
    PROPERTY(bool, SharedContainer, false)
    PROPERTY(QString, UnitOfMeasure, "")
    PROPERTY(bool, IsNotCommitted, true)
    PROPERTY(bool, IsTolvenik, false)
    PROPERTY(bool, ShowCustomPackCategoryTotals, false)
    PROPERTY(bool, ShowCustomerPalletBasesOnEnvelope, false)
};
