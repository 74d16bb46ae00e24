#include "features/transfers/TransferTexts.h"

namespace TransferTexts
{
constexpr QStringView BarcodePrefix = u"401";
constexpr qsizetype SiteCodeLength = 4;

bool hasBarcodePrefix(const QString &text)
{
    return text.startsWith(BarcodePrefix);
}

QString numberIn(const QString &text)
{
    const bool isBarcode = hasBarcodePrefix(text) && text.trimmed().size() != OwnNumberLength;
    return text.sliced(isBarcode ? BarcodePrefix.size() : 0).trimmed();
}

QString numberToLookUp(const QString &number, const QStringList &sites, const QString &sendingSite)
{
    const bool beginsWithSite = number.size() > SiteCodeLength && sites.contains(number.first(SiteCodeLength));
    return beginsWithSite || number.contains(sendingSite) ? number : sendingSite + number;
}

static std::optional<DateTime> writtenDateIn(const QString &text)
{
    static const QStringList days{"d/M/yyyy", "d/M/yy", "d-M-yyyy", "d MMM yyyy", "d MMMM yyyy", "yyyy-MM-dd"};
    static const QStringList times{"", " h:mm:ss tt", " h:mm tt", " H:mm:ss", " H:mm"};
    const QString plain = text.simplified().toUpper().replace(".M.", "M"); // "p.m." is "PM"
    for (const QString &day : days)
        for (const QString &time : times)
            if (const auto date = DateTime::fromString(plain, day + time))
                return date;
    return DateTime::fromWire(text.toStdString());
}

DateTime dateIn(const QString &text)
{
    const std::optional<DateTime> date = writtenDateIn(text);
    return date && !date->date().isDefault() ? *date : DateTime::today();
}
}
