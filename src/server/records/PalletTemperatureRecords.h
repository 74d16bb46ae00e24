/*
 * Takes a set of temperature readings to the server and brings back a flag with a message. The
 * request wraps one PalletTemperatureTrans, which splits the readings into a header, air
 * temperatures and pallet rows. The room is named only in the header, so pallet rows lose their
 * room when taken out of their set.
 */
#pragma once

#include "core/records/Record.h"

// Temperatures measured in pallets and rooms.
namespace wire
{
struct PalletTemperatureTransHeader {
    PLAIN_RECORD(PalletTemperatureTransHeader)
    FIELD(QString, RoomCode)
    FIELD(DateTime, CreatedDateTime)
    FIELD(QString, AppUserName)
    FIELD(QString, Comment)
};

struct PalletTemperatureTransAirTemp {
    PLAIN_RECORD(PalletTemperatureTransAirTemp)
    FIELD(double, AirTemperature)
};

// These temperatures are text, unlike the double of an air reading, so they can be empty and need
// parsing before any arithmetic.
struct PalletTemperatureTransDetails {
    PLAIN_RECORD(PalletTemperatureTransDetails)
    FIELD(QString, PalletNumber)
    FIELD(QString, ExternalTemperature)
    FIELD(QString, InternalTemperature)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(DateTime, CreatedDateTime)
};

// The header is a list too, so check that it is not empty before taking its first row.
struct PalletTemperatureTrans {
    PLAIN_RECORD(PalletTemperatureTrans)
    LIST_FIELD(wire::PalletTemperatureTransHeader, PalletTemperatureHeader)
    LIST_FIELD(wire::PalletTemperatureTransAirTemp, PalletTemperatureAirTemp)
    LIST_FIELD(wire::PalletTemperatureTransDetails, PalletTemperatureTransactions)
};

// Transactions is optional; test that it is present before reading the lists inside it.
struct SetPalletTemperatureRequest {
    PLAIN_RECORD(SetPalletTemperatureRequest)
    FIELD(QString, ErrorMessage)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(QString, AppUserName)
    OPTIONAL_FIELD(wire::PalletTemperatureTrans, Transactions)
};

struct SetPalletTemperaturesAPIResponse {
    PLAIN_RECORD(SetPalletTemperaturesAPIResponse)
    FIELD(bool, SetPalletTemperaturesAPIResult)
    FIELD(QString, ErrorMessage)
};
}
