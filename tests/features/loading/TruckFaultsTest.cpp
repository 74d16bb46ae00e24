#include "LoadingDevice.h"

#include "locations/BOLocationTransaction.h"
#include "pallets/header/FirstWith.h"
#include "support/Insist.h"
#include "support/Signing.h"

#include <QJsonDocument>

namespace
{
struct Truck {
    QString envelope;
    QStringList preloaded; ///< besides those that are on it
    QString group = "ZOVEVA";
    bool isContainer = false, isShared = false, wantsTotals = false;
};

/// From the first pallet that is preloaded to the printed note.
struct FaultyTruck : LoadingDevice {
    static inline Truck truck;
    /// What an undisturbed job leaves in the packhouse's books, by envelope.
    static inline QMap<QString, QStringList> undisturbed;

    FaultyTruck()
    {
        shell.resize(lying);
        open(PermissionTypeEnum::LoadoutValidation); // the device has its lists of trucks from the day before
        back();
    }

    void job()
    {
        preload();
        load();
        sendWaitingMoves();
        if (!undisturbed.contains(truck.envelope))
            undisturbed[truck.envelope] = books();
    }
    void check(const Mishap &mishap)
    {
        EXPECT_TRUE(mishap.wasJobFinished);
        EXPECT_EQ(books(), undisturbed[truck.envelope]);
    }

    void preload()
    {
        begin(PermissionTypeEnum::Loadouts);
        scan("KR15 01 B 1");
        for (const QString &pallet : truck.preloaded)
            insist(
                *this, [&] { isOpen() ? scanItem(pallet) : scanEnvelope(truck.envelope); },
                [&] { return firstWith(vm->getPallets(), &EnvelopePalletModel::PalletNumber, pallet).has_value(); });
        back();
    }
    void load()
    {
        begin(PermissionTypeEnum::LoadoutValidation);
        insist(
            *this, [&] { scanEnvelope(truck.envelope); }, [&] { return isOpen() && !vm->getOrderLines().isEmpty(); });
        for (const QString &pallet : palletsOn(truck.envelope))
            scanItem(pallet);
        if (truck.wantsTotals)
            fillInTotals();
        tap("btnNext");
        fillInLoad();
        if (truck.isContainer && !truck.isShared)
            insist(
                *this, [&] { tap("btnValidate"); }, [&] { return vm->getIsValidated(); });
        insist(
            *this, [&] { tap("btnCommit"); }, [&] { return !isOpen(); });
    }

    void begin(PermissionTypeEnum::Value tile)
    {
        open(tile);
        const auto &groups = vm->header()->getMaterialGroups();
        vm->header()->setSelectedMaterialGroup(
            firstWith(groups, &MasterdataCoolstoreIntegration::MaterialGroupCode, truck.group));
    }
    bool isOpen() const { return vm->getEnvelope().EnvelopeNumber == truck.envelope; }
    void scanItem(const QString &number) { number.startsWith('M') ? scan(number) : scanPallet(number); }
    void fillInTotals()
    {
        choose("cboBaseENTR", "E - Euro P10");
        choose("cboBaseENBX", "D - Coles");
        enter("txtTotalENTR", "1");
        enter("txtTotalENBX", "1");
    }
    void fillInLoad()
    {
        enter("txtTruckNo", "42117");
        signWith(*this, "btnPreparedBySignature");
        signWith(*this, "btnPIPVerifiedSignature");
        if (!truck.isContainer)
            return;
        enter("entryContainer", "QRVU1500005");
        enter("txtTareWeight", truck.isShared ? "4200" : "2200");
        insist(
            *this, [&] { enter("txtTempRecorder", "1590000001"); }, [&] { return !vm->getTempRecorder().isEmpty(); });
        signWith(*this, "btnDriverSignature");
    }
    /// What the task timer does.
    void sendWaitingMoves()
    {
        launch(nullptr, [] { return BOLocationTransaction::TaskAutoProcessAsync("tarsel"); });
        settle();
    }

    QStringList books()
    {
        practice::Envelope envelope = booked(truck.envelope);
        envelope.header.remove("loadoutDateTime");
        QStringList books{envelope.isCommitted ? "committed" : "open", QJsonDocument(envelope.header).toJson()};
        for (const QString &pallet : palletsOn(truck.envelope))
            books << pallet + " from " + placeOf(pallet);
        if (!device.packhouse.data()->prints.isEmpty())
            books << "note";
        return books;
    }
};
}

TEST(TruckFaults, WhateverAnswerIsLostTheTruckLeavesWithTheSameBooks)
{
    const QList<Truck> trucks{
        {.envelope = "150001", .preloaded = {"15000001", "15000021"}, .isContainer = true},
        {.envelope = "150004", .preloaded = {"15000001"}, .isContainer = true, .isShared = true},
        {.envelope = "150005", .preloaded = {"15000001"}},
        {.envelope = "150006", .preloaded = {"15000001"}, .isContainer = true, .isShared = true},
        {.envelope = "150008", .preloaded = {"M150000003"}, .group = "ORCHARD"},
        {.envelope = "150009", .preloaded = {"15000001"}, .wantsTotals = true},
    };
    for (const Truck &truck : isThorough() ? trucks : trucks.first(1)) {
        SCOPED_TRACE(truck.envelope.toStdString());
        FaultyTruck::truck = truck;
        withEachFault<FaultyTruck>();
    }
}
