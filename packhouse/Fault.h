#pragma once

#include "packhouse/Reply.h"

#include <chrono>
#include <optional>

namespace practice
{
/// What goes wrong with one request. "Stored" faults do the work first: the client can't know that.
struct Fault {
    /// Answers this and does nothing: an error, or status 200 with rubbish.
    static Fault answer(int status, QByteArray body = {}) { return {Reply(status, std::move(body)), Whole}; }
    static Fault answer(Reply reply) { return {std::move(reply), Whole}; }
    /// Hears the request, does nothing and never answers.
    static Fault silence() { return {Reply(500), Never}; }
    static Fault storedThenSilence() { return {{}, Never}; }
    /// Closes the connection instead of answering.
    static Fault storedThenHangUp() { return {{}, Nothing}; }
    /// Closes the connection in the middle of the answer's body.
    static Fault cutShort() { return {{}, Half}; }
    /// Answers in twenty pieces with a pause before each, as a poor network does.
    static Fault slow(std::chrono::milliseconds pause) { return {{}, Whole, pause}; }
    /// Answers byte after byte, for as long as the client listens.
    static Fault endless() { return {Reply(200, QByteArray(1'000'000, 'x')), Endless}; }

    enum Delivery { Whole, Half, Nothing, Never, Endless };
    std::optional<Reply> instead; ///< answered in place of doing the work
    Delivery delivery = Whole;
    std::chrono::milliseconds pause{0};
};
}
