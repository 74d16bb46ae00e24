#pragma once

#include "support/ErrorPages.h"

/// As an operator who reads what the client says, agrees, and takes a step again until it has worked.
inline void insist(ScreenFixture &screen, const std::function<void()> &step, const std::function<bool()> &hasWorked)
{
    constexpr int endless = 5;
    const auto readAll = [&] {
        do
            while (Dialogs::instance().current())
                screen.alert();
        while (!readErrorPage(screen).isEmpty());
    };
    readAll();
    for (int tries = 0; !hasWorked(); ++tries) {
        if (tries == endless)
            throw ScreenFixture::StepFailed("However often the operator tries, it doesn't work");
        step();
        readAll();
    }
}
