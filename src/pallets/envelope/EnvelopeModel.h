#pragma once

#include "core/Property.h"

#include <QtQml/qqmlregistration.h>

/// The head of the envelope that is being loaded.
class EnvelopeModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(QString, EnvelopeNumber, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, DeliveryRequestNumber, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, DeliveryNumber, QLatin1String(""))
    PROPERTY(QString, CoolstoreCode, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, ContainerId, QLatin1String(""))
    PROPERTY(QString, DispatchSite, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, ShipNumber, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, ShipName, QLatin1String(""))
    PROPERTY(QString, ShipmentTypeCode, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, LoadPort, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, DestinationPort, QLatin1String(""))
    PROPERTY(QString, MarketArea, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, StartLoadIso, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, EndLoadIso, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, ExpiryIso, QLatin1String(""))
    PROPERTY(QString, ShipmentTypeDescription, QLatin1String(""))
    PROPERTY(QString, GroupType, QLatin1String(""))
    PROPERTY(bool, PreverificationSent, false)
    PROPERTY(QString, PreverificationStatus, QLatin1String(""))
    PROPERTY(bool, PestProofingRequirementsMet, false)
    PROPERTY(QString, PreviousTemporarySealNumber, QLatin1String(""))
    PROPERTY(QString, LoadoutTemperature, QLatin1String(""))
    PROPERTY(QString, LoadoutProtocol, QLatin1String(""))
    PROPERTY(QString, Notes, QLatin1String(""))
    PROPERTY(QString, VarietyCode, QLatin1String(""))
    PROPERTY(QString, PlaceOfReceipt, QLatin1String(""))
    PROPERTY(QString, ExportPort, QLatin1String(""))
    PROPERTY(QString, Revision, QLatin1String(""))
    PROPERTY(QString, SupplierCode, QLatin1String(""))
    PROPERTY(QString, SupplierDescription, QLatin1String(""))
    PROPERTY(QString, CoolstoreDescription, QLatin1String(""))
    PROPERTY(QString, CoolstoreContactNumber, QLatin1String(""))
    PROPERTY(QString, TempSealNumber, QLatin1String(""))
    PROPERTY(QString, SealAppliedBy, QLatin1String(""))
    PROPERTY(QString, TruckNumber, QLatin1String(""))
    PROPERTY(QString, TruckCompany, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, ContainerNumber, QLatin1String(""))
    PROPERTY(QString, TemperatureRecorderNumber, QLatin1String(""))
    PROPERTY(QString, TemperatureRecorderNumberExtra, QLatin1String(""))
    PROPERTY(QString, ExpectedQuantityPalletsInContainer, QLatin1String(""))
    PROPERTY(QString, ContainerTareWeight, QLatin1String(""))
    PROPERTY(bool, SharedContainer, false)
    PROPERTY(QString, UnitOfMeasure, QLatin1String(""))
    PROPERTY(bool, IsNotCommitted, true)
    PROPERTY(bool, IsTolvenik, false)
    PROPERTY(bool, ShowCustomPackCategoryTotals, false)
    PROPERTY(bool, ShowCustomerPalletBasesOnEnvelope, false)
};
