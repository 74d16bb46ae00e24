#include "ConditionCheckPage.h"
#include "core/pages/Navigator.h"
#include "support/Seed.h"

#include <QRandomGenerator>

namespace
{
/// A checker who misreads labels, taps other lines, leaves out Return, forgets to save and thinks better of it.
struct ForgetfulCheckerFaults : ConditionCheck {
    QRandomGenerator random;

    /// Takes a step. What was pressed, counted, written or scanned before it is still there afterwards, or was saved as
    /// it stood, or was given up when asked.
    void step()
    {
        const QString before = work();
        const qsizetype saves = checks().size();
        const bool goesOn = act();
        const bool isGivenUp = answer();
        if (checks().size() > saves)
            EXPECT_EQ(savedWork(), before);
        else if (!before.isEmpty() && !goesOn && !isGivenUp)
            EXPECT_EQ(work(), before);
        if (!Navigator::instance().isOpen("ConditionCheck")) {
            open(PermissionTypeEnum::ConditionCheck);
            enter("txtReference", "2463");
            type("txtQCPin", "4711");
        }
    }

private:
    QString anyOf(const ObservableList<std::shared_ptr<CCKGrowerLine>> &lines)
    {
        return lines[random.bounded(lines.size())]->Packrun;
    }

    /// True when the step itself changes the work.
    bool act()
    {
        static const QStringList pallets{"22000001", "22000002", "22000003", "22000011", "22000012", "22000013"};
        const QString pallet = pallets[random.bounded(pallets.size())];
        const bool isOpen = vm->getIsLineOpen();
        switch (random.bounded(isOpen ? 16 : 6)) {
        case 0:
            scan(pallet);
            return false;
        case 1:
            EXPECT_TRUE(isUnused(pallet.chopped(1)) || Dialogs::instance().current()) << "it may be taken for a pin";
            return false;
        case 2:
            type("txtQCPin", random.bounded(2) ? "4711" : "4712");
            return false;
        case 3:
        case 4:
            if (vm->getSourceGrowerLines().isEmpty())
                scan(pallet);
            else
                choose(lines, anyOf(vm->getSourceGrowerLines()));
            return false;
        case 5:
            random.bounded(2) || !item("btnCancel")->isEnabled() ? back() : tap("btnCancel");
            return false;
        case 6:
        case 7:
            count("Inside", random.bounded(2) ? "Soft" : "Rot", {"btnPlus5"});
            return true;
        case 8:
            if (!shows("notesEditor"))
                tap("Notes");
            type("notesEditor", "Wet");
            tap("OPTIONS");
            return true;
        case 9:
        case 10:
            choose("cmbSampleSize", "100");
            tap(random.bounded(3) ? "btnPass" : "btnFail");
            return true;
        case 11:
        case 12:
            if (!vm->getIsDonorPalletEnabled() || vm->getDonorGrowerLines().isEmpty())
                scan(pallet);
            else
                choose(donorLines, anyOf(vm->getDonorGrowerLines()));
            return false;
        case 13:
            scan(vm->getDestPalletNumber() + "00000" + QString::number(random.bounded(1, 9)));
            return true;
        default:
            if (vm->getIsSaveEnabled())
                tap("btnSave");
            return false;
        }
    }

    /// True when the checker has agreed to go on without saving something.
    bool answer()
    {
        bool isGivenUp = false;
        for (settle(); const DialogRequest *request = Dialogs::instance().current();) {
            const bool agrees = request->cancelText.isEmpty() || random.bounded(2);
            isGivenUp |= agrees && request->message.contains("Not saved");
            alert(agrees ? "confirm" : "cancel");
        }
        return isGivenUp;
    }

    /// Empty while there is nothing to lose.
    QString work() const
    {
        QStringList defects, packs;
        for (const CCKDefectsFound &row : vm->getDefects()->getDefectsFound())
            defects << QString("%1=%2").arg(row.DefectID).arg(row.Quantity);
        for (const Line &pack : vm->getPackScannedCollection())
            packs << pack.PackNumber + '|' + QString::number(pack.SeqNo);
        const QString result = vm->getHasPassed() ? "True" : vm->getHasFailed() ? "False" : "";
        const QString made = result + ' ' + defects.join(',') + ' ' + packs.join(',') + ' ' + vm->getNotes();
        const CCKGrowerLine *line = vm->getSelectedPalletGrowerLine();
        return made.trimmed().isEmpty() ? ""
                                        : vm->getSourcePalletNumber() + ' ' + (line ? line->Packrun : "") + ' ' + made;
    }
    QString savedWork()
    {
        const QJsonValue header = checks().last()["header"];
        QStringList defects;
        for (const QJsonValue defect : checks().last()["defectsFound"].toArray())
            defects << QString("%1=%2").arg(defect["defectID"].toInt()).arg(defect["qty"].toInt());
        return QStringList{header["palletNumber"].toString(), header["packrunCode"].toString(),
            header["resultIsPass"].toString(), defects.join(','), header["donorPacks"].toString(),
            header["notes"].toString()}
            .join(' ');
    }
};
}

TEST_F(ForgetfulCheckerFaults, LosesNothingUnasked)
{
    random.seed(printedSeed());
    const int wanted = isThorough() ? 50 : 3;
    for (int steps = 0; checks().size() < wanted && !HasFailure(); ++steps) {
        ASSERT_LT(steps, 500 * wanted) << "hardly anything can be saved";
        step();
    }
}
