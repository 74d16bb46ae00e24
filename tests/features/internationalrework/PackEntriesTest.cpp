#include "features/donorrepack/DonorRepackViewModel.h"
#include "features/internationalrework/InternationalDonorRepackViewModel.h"
#include "support/ReworkScreen.h"

namespace
{
/// The donor repack at home, where the packs that a pallet loses are entered.
struct AtHome : ReworkScreen<DonorRepackViewModel> {
    const QString pallet = "21000001", sequenceEntry = "txtRpkSequence", packEntry = "txtRpkPackNo",
                  goOn = "btnSavePacks";

    AtHome()
    {
        open(PermissionTypeEnum::DonorRepack);
        enter("txtReferenceNo", "4711");
        scan(pallet);
    }
    PackEntry *entry() { return vm->packEntry(); }
    QList<PalletPacksModel> lost() { return vm->lossPacks()->packs(); }
};

struct Abroad : ScreenTest<InternationalDonorRepackViewModel> {
    const QString pallet = "34000001", sequenceEntry = "txtSeq", packEntry = "txtPackScan",
                  goOn = "containerRepackLosses > btnSave";

    Abroad()
        : ScreenTest("olga")
    {
        shell.resize({1280, 800});
        open(PermissionTypeEnum::DonorRepack);
        scan(pallet);
    }
    PackEntry *entry() { return vm->packScan(); }
    QList<PalletPacksModel> lost() { return vm->packs()->marked(); }
};

enum Way { Typed, TypedOn, Scanned };
struct Line {
    /// The entry with the cursor.
    bool isInSequence;
    /// Into the entry, tapped before or still open, or with the scanner.
    Way way;
    /// "P" stands for the pallet's number.
    QString text;
    /// The packs that are lost by now.
    int packs;
    bool isRefused = false;
};
const Line lines[]{
    {true, Typed, "1", 1},
    {true, TypedOn, "3", 2},
    {true, Scanned, "P000004", 3},
    {true, TypedOn, "5", 4},
    {true, Typed, "P000007", 5},
    {true, Typed, "7", 5, true},
    {true, Typed, "99", 5, true},
    {true, Typed, "0", 5, true},
    {true, Typed, "12345", 5, true},
    {true, Scanned, "P00008", 5, true},
    {false, Scanned, "010942100000000021P000008", 6},
    {false, TypedOn, "P000009", 7},
    {false, Typed, "10", 8},
    {false, Typed, "P000099", 8, true},
};
}

template <class Page> struct PackEntries : Page {
};
using Pages = testing::Types<AtHome, Abroad>;
TYPED_TEST_SUITE(PackEntries, Pages);

TYPED_TEST(PackEntries, TakePacksWhereverTheCursorIs)
{
    for (const Line &line : lines) {
        const QString text = QString(line.text).replace('P', this->pallet);
        const QString entry = line.isInSequence ? this->sequenceEntry : this->packEntry;
        const qsizetype soundsBefore = this->sounds.size();
        if (line.way == Typed) {
            this->enter(entry, text);
        } else if (line.way == TypedOn) {
            EXPECT_TRUE(this->item(entry)->hasActiveFocus());
            this->enter(text);
        } else {
            this->tap(entry);
            this->scan(text);
        }
        const bool isTold = !this->alerts().isEmpty() || this->sounds.size() > soundsBefore
            || this->entry()->getLastPackStatus() != PackEntry::NoStatus;
        EXPECT_EQ(this->lost().size(), line.packs) << text.toStdString();
        EXPECT_EQ(isTold, line.isRefused) << text.toStdString();
    }
}

TYPED_TEST(PackEntries, TheButtonWaitsForAPackThatWasTypedAndRefused)
{
    this->enter(this->sequenceEntry, "1");
    this->type(this->sequenceEntry, "99"); // without Return
    this->tap(this->goOn);
    EXPECT_EQ(this->alerts(), QList<Told>());
    EXPECT_EQ(this->entry()->getLastPackStatus(), PackEntry::Refused);
}
