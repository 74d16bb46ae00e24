/*
 * Takes one truck from a new transfer to its receipt while withEachFault disturbs the job, and
 * demands the same books at the server each time. Steps go through insist with a condition that
 * shows whether they took effect, so a lost answer is met as an operator would meet it, by trying
 * again. The first job records its books in undisturbed, and check compares with them.
 */
#include "TransferDevice.h"

#include "support/Insist.h"
#include "support/Signing.h"

#include <QJsonDocument>

namespace
{
/// From "New" to the printed note and, at Hillside, to the receipt.
struct FaultyTruck : TransferDevice {
    // The test sets this before withEachFault, which gets only the type and no arguments for the
    // device.
    static inline bool isExternal = false;
    /// What an undisturbed job leaves in the packhouse's books.
    static inline QStringList undisturbed;

    FaultyTruck()
        : TransferDevice(PermissionTypeEnum::PalletTransferOut)
    {
    }

    void job()
    {
        begin();
        load();
        send();
        if (!isExternal)
            receive();
        // Only the first job after a clear() fills this. books() has at least three entries, so a
        // later, disturbed job can't replace the measure.
        if (undisturbed.isEmpty())
            undisturbed = books();
    }
    void check(const Mishap &mishap)
    {
        EXPECT_TRUE(mishap.wasJobFinished);
        EXPECT_EQ(books(), undisturbed);
    }

    void begin()
    {
        if (isExternal)
            tap("External");
        choose(isExternal ? "ddlExReceivingSite" : "ddlReceivingSite",
            isExternal ? "FARC - Far Coolstore" : "HILL - Hillside Packhouse");
        insist(
            *this,
            [&] {
                // A number without an id means that the page knows the transfer but hasn't loaded
                // it. It is then looked up by that number, because another "New" would make a
                // second transfer.
                const QString number = vm->getTransferNumber();
                number.isEmpty() ? tap("btnCreate") : enter("txtTransferNumber", number);
            },
            [&] { return vm->getTransferId() > 0; });
    }
    void load()
    {
        // Four pallets go on and the last comes off again when it is scanned a second time, which
        // leaves the three that receive() waits for.
        for (const char *pallet : {"27000001", "27000013", "M270000001", "27000002"})
            insist(
                *this, [&] { scan(pallet); }, [&] { return listed().contains(pallet); });
        insist(
            *this, [&] { scan("27000002"); }, [&] { return !listed().contains("27000002"); });
    }
    void send()
    {
        enter("txtPalletCount", "3");
        scan("TKIRK");
        enter("txtTruckNumber", "117");
        enter("txtTemperature", "1.5");
        insist(
            *this, [&] { tap("btnSave"); }, [&] { return wasTold("SaveTransfer"); });
        signWith(*this, "btnDriverSignature");
        // The page empties the transfer number once the commit went through, and that is the sign
        // to stop trying.
        insist(
            *this, [&] { tap("btnCommit"); }, [&] { return vm->getTransferNumber().isEmpty(); });
        back();
    }
    void receive()
    {
        Settings::setStickyInternalSite("HILL");
        open(PermissionTypeEnum::PalletTransferIn);
        // Scanned like a barcode, with the prefix 401 ahead of the number.
        insist(
            *this, [&] { scan("401" + number()); }, [&] { return listed().size() == 3; });
        scanAll(listed());
        insist(
            *this, [&] { tap("btnReceipt"); }, [&] { return vm->getTransferNumber().isEmpty(); });
    }

    bool wasTold(const QString &title) const { return std::ranges::count(told, title, &Told::title) > 0; }
    /// A second "New" after a lost answer leaves an empty transfer behind, and that counts as nothing.
    QString number()
    {
        // Held in a variable so that it outlives the reference to its loads.
        const auto data = device.packhouse.data();
        const auto &loads = data->loads;
        // The search relies on load() having run: 27000001 is loaded first and never taken off,
        // and the result is used without a check for a miss.
        return std::ranges::find_if(loads, [](const practice::Load &load) {
            return load.pallets.contains("27000001");
        })->number;
    }
    QStringList books()
    {
        practice::Transfer transfer = booked(number());
        // A repeated "New" can shift the number from run to run, so number and date leave the copy
        // before the comparison.
        for (const char *own : {"transferNumber", "transferDate"})
            transfer.header.remove(own);
        QStringList books{QString::number(transfer.state), transfer.to, QJsonDocument(transfer.header).toJson()};
        for (const QString &pallet : palletsOn(transfer.number))
            books << pallet + " at " + siteOf(pallet);
        // The note counts once however often it was printed, so a reprint after a fault makes no
        // difference.
        if (!device.packhouse.data()->prints.isEmpty())
            books << "note";
        return books;
    }
};
}

TEST(TransferFaults, WhateverAnswerIsLostTheTruckLeavesWithTheSameBooks)
{
    for (const bool isExternal : {false, true}) {
        FaultyTruck::isExternal = isExternal;
        // An external transfer ends without a receipt and so has other books, which need a measure
        // of their own.
        FaultyTruck::undisturbed.clear();
        withEachFault<FaultyTruck>();
        if (!isThorough())
            break;
    }
}
