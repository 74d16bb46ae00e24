#include "features/partner/PartnerRows.h"

#include <QRegularExpression>

partner::ItemFacts partner::factsOf(const EnquiryItem &item)
{
    ItemFacts facts{
        item.szFacility, item.szDocket, shortDateOf(item.szDocketReceiptDate), item.szOrderNumber, item.szPicklistType};
    const auto withStatus = [&](const char *status, const char *ink, const char *ground) {
        facts.LocationStatus = status;
        facts.LocationStatusForeColor = ink;
        facts.LocationStatusBackColor = ground;
        return facts;
    };
    switch (item.instoreNum) {
    case Transferred:
        return withStatus("Transferred", "white", "red");
    case Instore:
        return withStatus("Instore", "black", "lightgreen");
    case eReturned:
        return withStatus("Returned", "black", "yellow");
    case Unknown:
        return withStatus("Unknown", "white", "red");
    default:
        return facts;
    }
}

QString partner::shortDateOf(const QString &text)
{
    if (const auto moment = DateTime::fromWire(text.toStdString()))
        return moment->format("d");
    static const QRegularExpression timeOfDay(R"(\s+\d+:\d.*)");
    const QString day = QString(text).remove(timeOfDay);
    for (const char *format : {"d/M/yyyy", "d", "yyyy-MM-dd"})
        if (const auto date = DateTime::fromString(day, format, QLocale()))
            return date->format("d");
    return text;
}
