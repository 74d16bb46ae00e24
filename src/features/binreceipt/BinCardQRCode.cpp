#include "features/binreceipt/BinCardQRCode.h"

#include "core/records/Json.h"

#include <QJsonDocument>
#include <QJsonObject>

BinCardQRCode readBinCardQRCode(const QString &scanned)
{
    // Stricter than with the server's answers: a number in quotes is no number here, and a number no text.
    const QJsonDocument document = QJsonDocument::fromJson(scanned.toLower().toUtf8()); // scanners also write "NULL"
    if (!document.isObject())
        throw JsonException("The QR code holds no JSON object");
    const auto text = [&](const QString &key) {
        const QJsonValue value = document[key];
        if (!value.isString() && !value.isNull() && !value.isUndefined())
            throw JsonException(key + " must be a text");
        return value.toString().toUpper();
    };
    const auto number = [&](const QString &key) {
        const QJsonValue value = document[key];
        if (!value.isUndefined() && (!value.isDouble() || value.toDouble() != value.toInt()))
            throw JsonException(key + " must be a whole number");
        return value.toInt();
    };
    return {.site = text("site"),
        .bin_type = text("bin_type"),
        .row_count = number("row_count"),
        .store_location_row = text("store_location_row"),
        .store_location_room = text("store_location_room"),
        .store_method = text("store_method"),
        .bin_count = number("bin_count"),
        .trucking_docket = text("trucking_docket"),
        .trucking_company = text("trucking_company"),
        .harvest_team = text("harvest_team"),
        .receipt_date = number("receipt_date"),
        .harvest_date = number("harvest_date"),
        .yard_number = number("yard_number")};
}
