#pragma once

#include "core/Constants.h"
#include "core/pages/Navigator.h"
#include "database/MasterdataVersion.h"
#include "database/Rows.h"
#include "features/binreceipt/BinReceiptNewViewModel.h"
#include "features/binreceipt/BinReceiptViewModel.h"
#include "packhouse/areas/BinReceipt.h"
#include "settings/Settings.h"
#include "support/ErrorPages.h"
#include "support/ScreenTest.h"

#include <QJsonDocument>
#include <QJsonObject>

inline const QString AtSite = "/api/v4/BinReceipt";

/// The QR code of a load of two bins of lot 1700, with these members changed.
inline QString binCard(const QJsonObject &changes = {})
{
    const int today = QDate::currentDate().toString("yyyyMMdd").toInt();
    QJsonObject card{{"site", "HILL"}, {"bin_type", "PLAS"}, {"store_location_room", "YARD"},
        {"store_location_row", "2"}, {"store_method", "CA"}, {"bin_count", 2}, {"trucking_docket", "Q77"},
        {"trucking_company", "VALE"}, {"harvest_team", "G2"}, {"receipt_date", today}, {"harvest_date", today},
        {"yard_number", 1700}};
    for (const QString &key : changes.keys())
        card[key] = changes[key];
    return QJsonDocument(card).toJson(QJsonDocument::Compact).toUpper(); // as every label comes, "NULL" too
}

/// What both pages are worked with.
template <class ViewModel> struct ReceiptPage : ScreenTest<ViewModel> {
    ReceiptPage()
    {
        Settings::setDocketNumberPrefix("D");
        Settings::setPickGangPrefix("G");
        Settings::setTruckingCompanyPrefix("T");
    }

    void reopen(const QString &page)
    {
        Navigator::instance().back();
        this->open(page);
    }
    /// As though the packhouse had its gangs and trucking companies only since then.
    void reopenWithOldLists(const QString &page)
    {
        Rows<MasterdataPickingGang>().remove();
        Rows<MasterdataTruckCompanies>().remove();
        Rows<MasterdataVersion>().set(&MasterdataVersion::Hash, "older");
        this->device.packhouse.order("/api/v4/MasterdataBinReceipts", practice::Fault::answer(500));
        reopen(page);
    }
    void keyLot(const QString &lot)
    {
        ASSERT_TRUE(Dialogs::instance().current());
        EXPECT_EQ(Dialogs::instance().current()->message, "Enter Bin Lot");
        this->scan(lot);
    }
    void enterTemperature(const QString &lot, const QString &degrees)
    {
        this->tapCell("gridBinLotSmy", lot, "BinTemperature");
        this->enter(degrees);
    }
    QStringList binsOnScreen()
    {
        QStringList numbers;
        for (const BinReceipt_Bin &bin : this->vm->scanned()->getBins())
            numbers << bin.BinNumber;
        return numbers;
    }

    practice::BinReceipts books() { return this->device.packhouse.data()->template own<practice::BinReceipts>(); }
    /// What the site has booked under this number, a line for each bin and each lot.
    QStringList booked(const QString &docketNumber)
    {
        QStringList lines;
        const practice::BinReceipts all = books();
        const auto *docket = practice::findIn(all.received, &practice::TruckDocket::number, docketNumber);
        if (!docket)
            return lines;
        for (const auto &bin : docket->bins) {
            const QString place = this->device.packhouse.data()->fieldBin(bin.number)->place.inWords();
            lines << QStringList{bin.number, bin.lot, bin.gang, bin.type, bin.storageMethod, place}.join(' ').trimmed();
        }
        for (const auto &lot : docket->lots)
            lines << (lot.code + ": " + lot.temperature + (lot.isEndOfMA ? " end" : "")).trimmed();
        return lines;
    }
    static int rowsOnDevice()
    {
        return Rows<BinReceipt_Docket>().count() + Rows<BinReceipt_Bin>().count()
            + Rows<BinReceipt_BinLotSmy>().count();
    }
};

/// The page is open once a test has said `begin()`: settings come before that.
struct HandheldReceipt : ReceiptPage<BinReceiptViewModel> {
    void begin()
    {
        shell.resize({480, 800});
        open("BinReceiptView");
    }
    void enterHeader(const QString &number, int bins)
    {
        scan("D" + number);
        choose("ddlTruckCo", "VALE - Vale Haulage");
        enter("numSpinerQty", QString::number(bins));
    }
    void finishDocket(const QString &number, const QStringList &bins)
    {
        enterHeader(number, int(bins.size()));
        tap("btnNext");
        scanAll(QStringList{"GG1"} + bins);
        tap("btnNext");
        tap("btnNext");
    }
};

struct TabletReceipt : ReceiptPage<BinReceiptNewViewModel> {
    void begin()
    {
        shell.resize({1280, 800});
        open("BinReceiptLandscapeView");
    }
    void enterHeader(const QString &number, int bins)
    {
        scanAll({"D" + number, "TVALE"});
        choose("ddlSite", "Harbour Coolstore");
        enter("numSpinerQty", QString::number(bins));
    }
    void saveHeader(const QString &number, int bins)
    {
        enterHeader(number, bins);
        tap("btnSaveHeader");
        scan("GG1");
        choose("ddlBinType", "Wooden bin");
    }
    void finishDocket(const QString &number, const QStringList &bins)
    {
        saveHeader(number, int(bins.size()));
        scanAll(bins);
        tap("btnSaveDocket");
    }
    void sendAll()
    {
        tap("lblBatchAll");
        tap("btnSend");
    }
    /// For the next bin: produce, gang, bin type and storage method.
    QStringList chosen()
    {
        const DocketForm &form = *vm->form();
        return {form.getSelectedProduce()->ProduceCode, form.getSelectedPickingGang()->Code,
            form.getSelectedBinType()->PalletTypeCode, form.getSelectedStoreMethod()->Code};
    }
};
