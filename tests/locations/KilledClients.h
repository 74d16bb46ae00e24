#pragma once

#include "locations/BOLocationTransaction.h"
#include "packhouse/areas/ItemLocation.h"
#include "packhouse/Packhouse.h"
#include "packhouse/Token.h"
#include "settings/Settings.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QProcess>
#include <QTemporaryDir>
#include <QThread>

#include <cstdio>
#include <random>

/// Kills a client again and again while it records and sends moves to a packhouse that answers every fifth request
/// badly, and looks whether everything arrived that its operator was told is saved. The client is this very program,
/// started once more: its main, or a test, calls workAsKilledClient() when isKilledClient() says so.
namespace killed
{
constexpr int MaxMoves = 20'000;
constexpr int Pallets = 40;

/// What the client knows; a mapped file, so that it outlives it.
struct Notes {
    std::atomic<bool> isAtWork;
    std::atomic<int> begun;
    std::atomic<int> told;
    std::atomic<bool> isTold[MaxMoves];
};

inline Notes &notes(const QString &folder)
{
    auto *file = new QFile(folder + "/notes", qApp);
    if (!file->open(QIODevice::ReadWrite) || !file->resize(sizeof(Notes)))
        qFatal("no room for notes");
    return *reinterpret_cast<Notes *>(file->map(0, sizeof(Notes)));
}

inline QString palletOf(int move)
{
    return QString::number(20'000'000 + move * 7 % Pallets);
}

inline QCoro::Task<> record(Notes &notes, int count)
{
    for (int i = 0; i < count; ++i) {
        const int number = ++notes.begun;
        LocationTransaction move("tarsel");
        move.ItemNumber = palletOf(number);
        move.Room = "KILL";
        move.Row = "A";
        move.Column = number;
        move.Height = "1";
        move.DeviceName = "HH-7";
        move.LocationDateTime = move.CreatedDate = DateTime::now();
        co_await BOLocationTransaction::AddLocationTransactionAsync(move);
        // Here the operator hears it.
        notes.isTold[number] = true;
        ++notes.told;
        launch(nullptr, "send", [pallet = move.ItemNumber] {
            return BOLocationTransaction::SendUnsentLocationTransactionForPalletAsync(pallet, false);
        });
    }
}

inline QCoro::Task<> work(Notes &notes, int count, bool isLast)
{
    launch(nullptr, "background", [] { return BOLocationTransaction::TaskAutoProcessAsync("tarsel"); });
    co_await record(notes, count);
    while (!isLast || co_await BOLocationTransaction::GetLocationTransactionCountAsync() > 0)
        co_await BOLocationTransaction::TaskAutoProcessAsync("tarsel");
    _exit(0);
}

inline bool isKilledClient()
{
    return qEnvironmentVariableIsSet("QUORVEL_KILLED_CLIENT");
}

inline void workAsKilledClient()
{
    const QString folder = qEnvironmentVariable("QUORVEL_KILLED_CLIENT");
    Settings::setOnSiteAPIUrl(qEnvironmentVariable("QUORVEL_PACKHOUSE"));
    Settings::setBackendType("tarsel");
    CurrentAppUser user;
    user.UserName = "ben";
    user.AccessToken = QString::fromLatin1(practice::token::issue("ben", QDateTime::currentDateTime().addSecs(3600)));
    Settings::setCurrentUser(user);
    BOLocationTransaction::AnswerTimeout = std::chrono::milliseconds(400);
    Notes &shared = notes(folder);
    Database::open(folder + "/client.db3");
    shared.isAtWork = true;
    const int count = qEnvironmentVariableIntValue("QUORVEL_MOVES");
    const bool isLast = qEnvironmentVariableIsSet("QUORVEL_LAST");
    launch(nullptr, "work", [&] { return work(shared, count, isLast); });
    QCoreApplication::exec();
}

/// One request in five: an error, silence after the work was done, half an answer, or rubbish.
inline practice::Fault fault(std::minstd_rand &random)
{
    using practice::Fault;
    switch (random() % 20) {
    case 0:
        return Fault::answer(500, "Out of memory");
    case 1:
        return Fault::storedThenSilence();
    case 2:
        return Fault::cutShort();
    case 3:
        return Fault::answer(200, "<html>Welcome</html>");
    default:
        return {};
    }
}

/// What is wrong with the packhouse's book; empty when every move stands there once and in order.
inline QString complaint(const QList<practice::LocationBook::Move> &moves, const Notes &notes)
{
    QHash<QString, int> last;
    QSet<int> stored;
    for (const auto &move : moves) {
        const int number = move.place.column;
        if (stored.contains(number))
            return QString("move %1 was booked twice").arg(number);
        if (last[move.item] > number)
            return QString("move %1 of %2 came after %3").arg(number).arg(move.item).arg(last[move.item]);
        stored << number;
        last[move.item] = number;
    }
    for (int number = 1; number <= notes.begun; ++number)
        if (notes.isTold[number] && !stored.contains(number))
            return QString("move %1 is lost").arg(number);
    return {};
}

/// Answers what went wrong, or an empty text, and prints the figures.
inline QString killClients(int kills, int moves, unsigned seed, const QStringList &arguments = {})
{
    std::minstd_rand random(seed);
    const QTemporaryDir folder;
    Notes &shared = notes(folder.path());
    practice::Packhouse packhouse;
    {
        auto data = packhouse.data();
        data->addRoom({"KILL", "Long room", "HARB", {{"A", MaxMoves}}});
        for (int i = 0; i < Pallets; ++i)
            data->addPallet({palletOf(i)});
    }
    const QString path = "/api/v4/ItemLocation";
    for (int i = 0; i < 20 * moves; ++i)
        packhouse.order(path, fault(random));

    QElapsedTimer time;
    time.start();
    for (int life = 0; life <= kills; ++life) {
        const bool isLast = life == kills;
        const int left = std::max(0, moves - shared.told);
        const int count = isLast ? left : std::min(left, int(random() % unsigned(2 * moves / kills + 1)));
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert("QUORVEL_KILLED_CLIENT", folder.path());
        environment.insert("QUORVEL_PACKHOUSE", packhouse.url().toString());
        environment.insert("QUORVEL_MOVES", QString::number(count));
        if (isLast)
            environment.insert("QUORVEL_LAST", "1");
        QProcess client;
        client.setProcessEnvironment(environment);
        client.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        shared.isAtWork = false;
        client.start(QCoreApplication::applicationFilePath(), arguments);
        if (isLast) {
            if (!client.waitForFinished(120'000))
                return "the queue isn't empty after two minutes";
            break;
        }
        while (!shared.isAtWork && client.state() != QProcess::NotRunning)
            client.waitForFinished(1);
        QThread::usleep(random() % 60'000);
        if (client.state() == QProcess::NotRunning)
            return "the client ended by itself";
        client.kill();
        client.waitForFinished();
    }

    const auto booked = packhouse.data()->own<practice::LocationBook>().moves;
    std::printf("%d kills in %.0f s: %d moves told to be saved, %d in the packhouse after %d requests; seed %u\n",
        kills, double(time.elapsed()) / 1000, int(shared.told), int(booked.size()),
        int(packhouse.requests(path).size()), seed);
    return complaint(booked, shared);
}
}
