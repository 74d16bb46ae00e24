#pragma once

#include "core/dialogs/Dialogs.h"
#include "support/Eventually.h"
#include "support/Messages.h"

/// What the client told or asked the operator.
struct Told {
    QString title;
    QString message;
    friend bool operator==(const Told &, const Told &) = default;
};

inline void PrintTo(const Told &told, std::ostream *out)
{
    *out << '[' << told.title.toStdString() << "] " << told.message.toStdString();
}

/// Waits for the next alert or question, says yes or no to it, and gives its texts; empty ones when none comes.
inline Told answerNext(bool yes = true)
{
    if (!eventually([] { return Dialogs::instance().current(); }))
        return {};
    DialogRequest *request = Dialogs::instance().current();
    const Told told{request->title, request->message};
    if (yes)
        request->confirm();
    else
        request->refuse();
    return told;
}
