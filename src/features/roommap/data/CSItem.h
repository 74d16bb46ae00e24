#pragma once

#include "core/records/Record.h"
#include "pallets/ScannedCode.h"

#include <QColor>

inline bool isBlankText(const QString &text)
{
    return QStringView(text).trimmed().isEmpty();
}

/// A pallet on the room map. A bin with the fruit of several growers counts as one.
struct CSItem {
    RECORD(CSItem)
    FIELD(QString, PalletNumber)
    FIELD(int, MaterialGroupId)
    FIELD(int, ProduceId)
    FIELD(QString, Site)
    FIELD(QString, LocationRoom)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(DateTime, LastLocationTime, 2099, 12, 31) ///< that day stands for none
    FIELD(QString, Material)
    FIELD(QString, Brand)
    FIELD(QString, Variety)
    FIELD(QString, FruitClass)
    FIELD(QString, GrowMethod)
    FIELD(QString, FruitSize)
    FIELD(QString, PackType) ///< its second letter is the stacking, the next two are the pack style
    FIELD(QString, LabellingIndicator)
    FIELD(double, Packs)
    FIELD(bool, PartPalletFlag)
    FIELD(QString, Packruns) ///< with commas between them, as the holds are
    FIELD(QString, DryMatter)
    FIELD(QString, StorageMethod)
    FIELD(QString, StoringCharacteristic)
    FIELD(QString, MaturityIndicator)
    FIELD(int, LoadoutPriority)
    FIELD(QString, OrderNumber)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, MissionRequestNumber)
    FIELD(QString, LOStatus) ///< "A" allocated, "PA" pre-allocated, "P" preloaded, "C" gone
    FIELD(QString, RKStatus)
    FIELD(QString, CCStatus)
    FIELD(QString, PackISO)
    FIELD(QString, OKUntilISO)
    FIELD(QString, OKChinaISO)
    FIELD(QString, MarketHolds)
    FIELD(QString, InternalHolds)
    FIELD(QString, BlockHolds)
    FIELD(QString, RejectType)
    FIELD(QString, FruitWeight)
    FIELD(QColor, VarietyBackColor, Qt::transparent)
    FIELD(QColor, FruitSizeBackColor, Qt::transparent)
    FIELD(QColor, FruitSizeTextColor, Qt::black)
    FIELD(QString, LocationMessage) ///< why the room on screen can't take it

    Q_PROPERTY(QString LastLocationAsString READ LastLocationAsString)
    Q_PROPERTY(QString LastLocationTimeAsString READ LastLocationTimeAsString)
    Q_PROPERTY(QString PackCode READ PackCode)
    Q_PROPERTY(QString PackISOWk READ PackISOWk)
    Q_PROPERTY(QString OkUntilISOWk READ OkUntilISOWk)
    Q_PROPERTY(QString OKChinaISOWK READ OKChinaISOWK)
    Q_PROPERTY(bool IsHasLocationMessage READ IsHasLocationMessage)

    /// Empty for a pallet that stands nowhere.
    QString LastLocationAsString() const
    {
        const QStringList parts{LocationRoom, LocationRow, LocationColumn, LocationHeight};
        return parts.join("").isEmpty() ? "" : parts.join('-');
    }
    QString LastLocationTimeAsString() const
    {
        const bool isKnown = !LastLocationTime.isDefault() && LastLocationTime != DateTime(2099, 12, 31);
        return isKnown ? LastLocationTime.toString("dd/MM/yyyy HH:mm") : "";
    }
    /// Why nobody finds it where it was drawn like this: another device has moved it. Empty while it is there `now`.
    QString movedSince(const CSItem &now) const
    {
        if (now.LOStatus == u"C")
            return PalletNumber + " has been loaded out.";
        const bool isLater = !now.LastLocationTimeAsString().isEmpty()
            && now.LastLocationTime.toQDateTime() > LastLocationTime.toQDateTime();
        const QString place = now.LastLocationAsString();
        return !isLater || place.isEmpty() || place == LastLocationAsString()
            ? ""
            : QString("%1 was moved to %2 at %3.").arg(PalletNumber, place, now.LastLocationTime.toString("HH:mm"));
    }
    QString PackCode() const { return PackType.size() >= 4 ? PackType.first(4) : ""; }
    QString PackISOWk() const { return weekOf(PackISO); }
    QString OkUntilISOWk() const { return weekOf(OKUntilISO); }
    QString OKChinaISOWK() const { return weekOf(OKChinaISO); }
    bool IsHasLocationMessage() const { return !isBlankText(LocationMessage); }

private:
    /// "2026053" without its year.
    static QString weekOf(const QString &iso) { return iso.size() == 7 ? iso.sliced(4) : ""; }
};

/// One grower's fruit on a pallet.
struct CSItemGrowerInfo {
    RECORD(CSItemGrowerInfo)
    FIELD(QString, Packrun)
    FIELD(QString, Grower)
    FIELD(QString, MaturityArea)
    FIELD(QString, PackDate)
    FIELD(int, Packs)
    FIELD(int, Fruit)
};

/// What an enquiry tells of a pallet.
struct CSItemEnq {
    CSItem PalletInfo;
    QList<CSItemGrowerInfo> Growers;
};

/// A field bin on the room map.
struct CSBin {
    RECORD(CSBin)
    FIELD(QString, BinNumber)
    FIELD(QString, BinLot)
    FIELD(QString, GrowerCode)
    FIELD(QString, Kpin)
    FIELD(QString, MaturityAreaCode)
    FIELD(QString, ProduceCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, RoomCode)
    FIELD(QString, RowCode)
    FIELD(QString, Column)
    FIELD(QString, Height)
    FIELD(QString, LocationMessage) ///< why the room on screen can't take it

    Q_PROPERTY(QString LastLocation READ LastLocation)
    Q_PROPERTY(bool IsHasLocationMessage READ IsHasLocationMessage)

    /// That of a multi-grower bin begins with a letter, and it stands on the map like a pallet.
    static bool isNumber(const QString &text)
    {
        return ScannedCode(text).kind == ScannedCode::Bin && text.front().isDigit();
    }
    QString LastLocation() const { return QStringList{RoomCode, RowCode, Column, Height}.join('-'); }
    bool IsHasLocationMessage() const { return !isBlankText(LocationMessage); }
};
