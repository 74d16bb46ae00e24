#include "features/locations/LocationScreen.h"
#include "support/Rounds.h"
#include "support/Seed.h"

#include <QDirIterator>

#include <random>

using namespace std::chrono_literals;

/// An operator in a hurry, who knows what they have entered.
struct RandomShiftFaults : LocationScreen {
    const unsigned seed = printedSeed();
    std::minstd_rand random{seed};
    /// The moves that they would say they have made.
    QStringList entered;
    QStringList passwords;
    /// What they did, for whoever looks for the fault.
    QStringList diary;
    /// The pallet whose label was read last; empty after a misread.
    QString onForks;

    bool oneIn(unsigned count) { return random() % count == 0; }
    QString anyOf(const QStringList &texts) { return texts[random() % texts.size()]; }

    void scanLine(const QString &text)
    {
        diary << "scan " + text;
        if (oneIn(4))
            hurry([&] { scan(text); });
        else
            scan(text);
    }
    void typeLine(const QString &entry, const QString &text)
    {
        diary << entry + ": " + text;
        alerts(); // nobody can tap an entry under one
        enter(entry, text);
    }
    void give(const QString &entry, const QString &prefix, const QString &code)
    {
        slip();
        oneIn(4) ? typeLine(entry, code) : scanLine(prefix + code);
    }

    /// What happens between two steps, now and then.
    void slip()
    {
        if (oneIn(8)) {
            const QString keys = anyOf({"1", "12", "L", "K2"});
            diary << "brush " + keys;
            shell.keys(keys);
            shell.pause(5s);
        }
        if (oneIn(20)) {
            onForks.clear();
            scanLine(anyOf({"1000100", "100000022", "99999999", "B12"}));
        }
        if (oneIn(6)) {
            diary << "read the alerts";
            alerts();
        }
    }

    void putAway(const QString &pallet)
    {
        slip();
        oneIn(4) ? typeLine("txtName", pallet) : scanLine(oneIn(3) ? "009421000000" + pallet : pallet);
        onForks = pallet;
        const QString room = anyOf({"C1", "C2"});
        const QString row = anyOf({"A", "B"});
        const QString level = anyOf({"1", "2", "3"});
        QString column = "0";
        if (oneIn(4)) {
            slip();
            scanLine(QString("K%1 %2 %3").arg(room, row, level));
        } else {
            column = QString::number(1 + random() % 8);
            give("txtRoom", "R-", room);
            give("txtRow", "W-", row);
            give("txtPosition", "C-", column);
            give("txtLevel", "L", level);
        }
        // The same move again at once is taken for a scanner that read twice, so none is planned.
        if (!onForks.isEmpty())
            entered << QString("%1 %2-%3-%4-%5").arg(pallet, room, row, column, level);
    }
    QString nextPallet()
    {
        QStringList pallets{"10000001", "10000002", "10000003"};
        pallets.removeAll(entered.value(entered.size() - 1).left(8));
        return anyOf(pallets);
    }

    /// The office changes the password and revokes the tokens. The new one looks like the number of a pallet or a bin.
    void signInAgain()
    {
        diary << "sign in again";
        alerts();
        passwords << QString(oneIn(2) ? "Secret%1" : "MySecret%1").arg(10 + passwords.size());
        device.packhouse.data()->user("anna")->password = passwords.last();
        device.packhouse.order(ItemLocation, practice::Fault::answer(401));
        onForks = nextPallet();
        scanAll({onForks, "KC1 C 1"});
        entered << onForks + " C1-C-0-1";
        ASSERT_TRUE(Dialogs::instance().current());
        ASSERT_EQ(Dialogs::instance().current()->entry, DialogRequest::PasswordEntry);
        scan(passwords.last());
        EXPECT_EQ(alerts(), QList<Told>());
        EXPECT_FALSE(Settings::IsUnAuthorizedLogin());
    }

    /// All that was sent, but to the sign-in, all that was told, and every file of the client.
    QByteArray allTraces()
    {
        QByteArray traces;
        for (const practice::Request &request : device.packhouse.requests()) {
            if (request.path != "/api/v4/Login")
                traces += request.path.toUtf8() + request.query + request.headers.values().join() + request.body;
        }
        for (const Told &alert : std::as_const(told))
            traces += alert.title.toUtf8() + alert.message.toUtf8();
        for (const QString &folder : {QDir::homePath(), device.database.folder.path()}) {
            for (QDirIterator files(folder, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
                 files.hasNext();) {
                if (QFile file(files.next()); file.open(QIODevice::ReadOnly))
                    traces += file.readAll();
            }
        }
        return traces.toLower();
    }
};

TEST_F(RandomShiftFaults, EveryStoredMoveWasEnteredAndThePasswordStandsNowhere)
{
    const int pallets = isThorough() ? 400 : 25;
    for (int i = 0; i < pallets; ++i) {
        putAway(nextPallet());
        if (i % 12 == 5)
            signInAgain();
    }
    alerts();
    EXPECT_EQ(saved(), entered) << qPrintable(diary.join(u'\n'));

    finished(BOLocationTransaction::TaskAutoProcessAsync("tarsel"));
    EXPECT_EQ(inPackhouse(), entered.size());
    const QByteArray traces = allTraces();
    for (const QString &password : std::as_const(passwords))
        EXPECT_FALSE(traces.contains(password.toLower().toUtf8()));
}
