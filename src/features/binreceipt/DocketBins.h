#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "features/binreceipt/BinReceiptRules.h"
#include "features/binreceipt/BOBinReceipt.h"

/// What the bins of a docket mostly have in common: the picking gang, or a room and its row.
struct BinFields : QList<QString BinReceipt_Bin::*> {
    using QList::QList;
    static const BinFields PickGang, Location;

    QString textOf(const BinReceipt_Bin &bin) const;
    void copy(const BinReceipt_Bin &from, BinReceipt_Bin &to) const;
};

/// The bins and lots of the docket on screen. They change only once the device has stored the change, and row by row:
/// the last bin of a long docket takes no longer than the first.
class DocketBins : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    Scope &m_docket;

    /// All, or without IsShowAll those of a downloaded docket that haven't been scanned yet.
    LIST(BinReceipt_Bin, Bins, m_docket)
    LIST(BinReceipt_BinLotSmy, BinLotSmys, m_docket)
    PROPERTY(bool, IsShowAll, Scope::Page, true)
    PROPERTY(int, BinCount, m_docket, 0)
    PROPERTY(int, BinValidatedCount, m_docket, 0)

public:
    using EachPropertyNamesItsScope = void;

    DocketBins(const BinReceiptRules &rules, Scope &docket);

    void show(const WholeDocket &whole);
    std::optional<BinReceipt_Bin> find(const QString &number) const;

    /// That of the bin that was scanned last.
    std::optional<DateTime> lastPickDate() const;
    QCoro::Task<> changePickDate(DateTime before, DateTime now);
    /// Of the bins that have come: empty when they have none, nothing when they have several.
    std::optional<QString> textOfAll(const BinFields &fields) const;
    QCoro::Task<> changeAll(BinFields fields, BinReceipt_Bin chosen);

    QCoro::Task<> SaveBin(BinReceipt_Bin bin);
    /// Does nothing about a bin that is no longer on screen.
    QCoro::Task<> RemoveBin(BinReceipt_Bin bin);
    QCoro::Task<> tickOff(BinReceipt_Bin bin);
    QList<BinReceipt_Bin> tickedWithoutRoom() const;
    /// For a row of BinLotSmys that the operator has edited. When that fails it shows what is stored again.
    QCoro::Task<> saveEntriesOf(BinReceipt_BinLotSmy lot);

private:
    void RefreshBins();
    void recount();
    int placeOfLot(const QString &lot) const;

    const BinReceiptRules &m_rules;
    Scoped<QList<BinReceipt_Bin>> m_all{m_docket};
};
