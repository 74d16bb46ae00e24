#pragma once

#include "packhouse/Refusal.h"
#include "packhouse/Reply.h"
#include "packhouse/Request.h"
#include "packhouse/SampleData.h"

#include <functional>

namespace practice
{
/// One operation of the server, known as soon as it stands in a file of its area:
///
///     static const Route packs("GET", "/api/v4/Packs/{number}", [](const Request &request, SampleData &data) {
///         const Pallet &pallet = need(data.pallet(request["number"]), "Pallet not found");
///         return Json::object({{"packs", …}, {"errorMessage", ""}});
///     });
///
/// Handlers run one at a time. Only who has signed in is served, unless the route is open to everyone.
class Route
{
public:
    using Handler = std::function<Reply(const Request &, SampleData &)>;
    enum Access { SignedIn, Everyone };

    Route(const char *method, const char *path, Handler handler, Access access = SignedIn);

    /// The route for a request, whose {placeholders} are added to its parameters; none when there is no such route.
    static const Route *find(Request &request);

    /// The operations that stand in more than one file: only one of them would ever answer.
    static QStringList duplicates();

    const Handler handler;
    const Access access;

private:
    bool matches(Request &request) const;

    const QByteArray m_method;
    const QStringList m_path;
};

/// A route that changes the books: wholly, or not at all when its handler refuses at any point. What it accepts
/// stands in the journal. It takes a repeated request for a new one.
struct Booking : Route {
    Booking(const char *method, const char *path, Handler handler);
};

/// Notes a request in the journal, for a plain Route that takes or refuses each of its items on its own.
void enterInJournal(const Request &request, SampleData &data);
}
