#pragma once

#include "support/Rounds.h"

#include <QRandomGenerator>

#include <cstdio>

/// The seed for one round of a random test. ./check plays the same rounds each time, so that it fails only for a
/// change; `./bench rounds` plays new ones. It is printed at once, for rounds that never end too: QUORVEL_SEED repeats
/// it.
inline quint32 printedSeed()
{
    static quint32 rounds = 0;
    quint32 seed = qEnvironmentVariable("QUORVEL_SEED").toUInt();
    if (seed == 0)
        seed = isThorough() ? QRandomGenerator::global()->generate() : ++rounds;
    std::printf("QUORVEL_SEED=%u\n", seed);
    std::fflush(stdout);
    return seed;
}
