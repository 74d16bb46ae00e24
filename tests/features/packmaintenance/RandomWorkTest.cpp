#include "MaintenancePage.h"

#include "support/Seed.h"

namespace
{
/// An operator who does anything that the page lets them, on a network that loses one request in five.
struct RandomMaintenance : MaintenancePage {
    static constexpr int Steps = 300;

    QRandomGenerator random{printedSeed()};
    /// The packs whose deletion the operator has agreed to.
    QSet<QString> confirmed;
    int successes = 0;

    template <class List> auto anyOf(const List &list) { return list[random.bounded(int(list.size()))]; }

    void spoilNetwork()
    {
        const QList<Fault> faults{Fault::answer(500), Fault::answer(200, "<html>"), Fault::storedThenHangUp()};
        for (const QString &path :
            {QString("/api/v4/Enquiry"), packsPath, deletePath, createPath, movePath, reinstatePath, labelsPath})
            for (int request = 0; request < 2 * Steps; ++request)
                device.packhouse.order(path, random.bounded(5) == 0 ? anyOf(faults) : Fault());
    }

    void markPack()
    {
        const auto pack = anyOf(vm->getPacks().rows());
        const int way = random.bounded(3);
        if (way == 0 || !vm->getIsLossPacksEnabled())
            scan(pack->PackNumber);
        else if (way == 1 || vm->getUserOptions() == PackMaintenanceViewModel::Validate)
            enter("txtSeqNumber", QString::number(pack->SeqNumber));
        else
            tick(pack->PackNumber);
        if (shows("gridPackSelection")) { // several have that sequence
            choose("gridPackSelection", pack->PackNumber);
            tap("SELECT");
        }
    }

    void save()
    {
        const bool isValidating = vm->getUserOptions() == PackMaintenanceViewModel::Validate;
        QSet<QString> inQuestion;
        for (const auto &pack : vm->getPacks())
            if (isValidating || pack->getSelected())
                inQuestion << pack->PackNumber;
        const qsizetype bookings = device.packhouse.data()->journal.size();

        tapTwice("btnSave");
        if (const DialogRequest *question = Dialogs::instance().current();
            question && question->message.contains("was not used"))
            alert("Yes"); // this pallet is meant
        bool needsBooking = !isValidating;
        if (const DialogRequest *question = Dialogs::instance().current();
            question && !question->cancelText.isEmpty()) {
            needsBooking = random.bounded(isValidating ? 4 : 2) == 0;
            EXPECT_TRUE(alert(needsBooking ? "Yes" : "No").message.contains(QString::number(inQuestion.size())));
            if (needsBooking)
                confirmed += inQuestion;
        }
        const bool isToldAsDone = alerts().value(0).message.contains("success", Qt::CaseInsensitive);
        const qsizetype booked = device.packhouse.data()->journal.size() - bookings;
        EXPECT_LE(booked, needsBooking ? 1 : 0);
        EXPECT_TRUE(!isToldAsDone || !needsBooking || booked == 1);
        successes += isToldAsDone && booked == 1;
    }

    void step()
    {
        const auto option = vm->getUserOptions();
        const bool isMoving = option == PackMaintenanceViewModel::Move;
        const int die = random.bounded(12);
        if (isMoving && die == 2) // also when no pallet has anything left to give
            this->option(anyOf(vm->captions()));
        else if (vm->getGrowerLines().isEmpty() || die == 0 || (isMoving && vm->getSourceGrowerLines().isEmpty()))
            scan(anyOf(QStringList{pallet, source}));
        else if (isMoving && !vm->getSelectedSourceGrowerLine())
            choose("gridSourceGrowerLines", anyOf(QStringList{"10011", "10021"}));
        else if (die == 1 || (!isMoving && !vm->getSelectedGrowerLine() && die < 8))
            line(anyOf(QStringList{"10011", "10021"}));
        else if (die == 2 || option == PackMaintenanceViewModel::None)
            this->option(anyOf(vm->captions()));
        else if (die < 8 && canSave())
            save();
        else if (option == PackMaintenanceViewModel::Create)
            enter("txtCreate", QString::number(random.bounded(1, 4)));
        else if (!vm->getPacks().isEmpty())
            markPack();
        alerts();
        readErrorPage(*this);
    }

    QSet<QString> allLivePacks()
    {
        const QStringList live = livePacks(pallet) + livePacks(source);
        return {live.begin(), live.end()};
    }
};
}

TEST(MaintenanceFaults, NoPackIsDeletedUnaskedAndSuccessIsToldOnlyForWhatTheServerTook)
{
    const int rounds = isThorough() ? 20 : 1;
    int successes = 0;
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        RoundOf<RandomMaintenance> work; // its end looks for packs that are on two pallets
        work.spoilNetwork();
        for (int step = 0; step < work.Steps && !HasFailure(); ++step) {
            const QSet<QString> before = work.allLivePacks();
            work.confirmed.clear();
            work.step();
            EXPECT_TRUE(work.confirmed.contains(before - work.allLivePacks())) << "step " << step;
        }
        successes += work.successes;
    }
    EXPECT_GT(successes, 5 * rounds) << "hardly anything can be saved"; // a single round may have bad luck
}
