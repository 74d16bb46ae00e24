#include "features/rollingrepack/Staging.h"
#include "support/RandomPallet.h"

TEST(Staging, TheOrderOfTheScansDecidesNothing)
{
    for (const Staging::Target target : {Staging::Move, Staging::Loss})
        expectSameBookingsInAnyOrder([&](const ReworkPallet &source, const QList<PalletPacksModel> &scans) {
            Staging staging;
            staging.put(source);
            for (const PalletPacksModel &pack : scans) {
                staging.checkLineLimit(pack);
                staging.stage(pack, target);
            }
            QList<BookedFruit> booked;
            for (const PackPayment &payment : staging.payments())
                booked.append({payment.taken, payment.packNumbers});
            return booked;
        });
}
