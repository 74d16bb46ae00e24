/*
 * Routes enter themselves in a shared list when they are constructed, and find picks the first
 * that fits a request's method and path. The list holds plain pointers, so a route has to live as
 * long as requests are looked up. A Booking wraps its handler so that the data goes back to its
 * former state unless the reply has status 200.
 */
#include "packhouse/Route.h"

#include <QUrl>

#include <algorithm>

namespace practice
{
// Created at the first call, so that static routes in other files can enter themselves in whatever
// order those files are initialised.
static QList<const Route *> &routes()
{
    static QList<const Route *> all;
    return all;
}

Route::Route(const char *method, const char *path, Handler handler, Access access)
    : handler(std::move(handler))
    , access(access)
    , m_method(method)
    , m_path(QString::fromUtf8(path).split('/'))
{
    // Plain paths come before those with a {placeholder} that would match them too.
    if (QByteArray(path).contains('{'))
        routes().append(this);
    else
        routes().prepend(this);
}

bool Route::matches(Request &request) const
{
    const QStringList asked = request.path.split('/');
    if (request.method != m_method || asked.size() != m_path.size())
        return false;
    // Collected apart, so that a route that fails at a later segment leaves the request unchanged.
    QMap<QString, QString> values;
    for (int i = 0; i < asked.size(); ++i) {
        // Unescaped after the split, so an escaped slash stays within its value. "{number}" gives
        // the name "number".
        if (m_path[i].startsWith('{'))
            values.insert(m_path[i].mid(1, m_path[i].size() - 2), QUrl::fromPercentEncoding(asked[i].toUtf8()));
        else if (m_path[i] != asked[i])
            return false;
    }
    // A placeholder replaces a query value of the same name.
    request.parameters.insert(values);
    return true;
}

const Route *Route::find(Request &request)
{
    const auto found = std::ranges::find_if(routes(), [&](const Route *route) { return route->matches(request); });
    return found == routes().end() ? nullptr : *found;
}

QStringList Route::duplicates()
{
    QStringList all, twice;
    for (const Route *route : std::as_const(routes())) {
        const QString operation = route->m_method + ' ' + route->m_path.join('/');
        (all.contains(operation) ? twice : all) << operation;
    }
    return twice;
}

// Needs a request with a user, as it reads the name through the pointer.
void enterInJournal(const Request &request, SampleData &data)
{
    data.journal << JournalEntry{request.path, request.user->userName, request.json(), request.parameters};
}

static Route::Handler booked(Route::Handler handler)
{
    return [handler = std::move(handler)](const Request &request, SampleData &data) {
        // A copy of all data, taken before the handler can change anything.
        const SampleData before = data;
        try {
            const Reply reply = handler(request, data);
            if (reply.status == 200)
                enterInJournal(request, data);
            else
                data = before;
            return reply;
        } catch (...) {
            // Undoes what the handler did before it threw; the exception goes on, so that the
            // caller still learns the reason.
            data = before;
            throw;
        }
    };
}

Booking::Booking(const char *method, const char *path, Handler handler)
    : Route(method, path, booked(std::move(handler)))
{
}
}
