#pragma once

#include "core/pages/Page.h"

/// The stretch from a sign-in to the log-out or the next sign-in. Whatever began in one must not store its user in
/// another.
class Session
{
public:
    /// The one that goes on now.
    Session();
    bool isOver() const;

    /// False from a log-out until the next sign-in, also after a restart. The last operator stays the current user
    /// meanwhile, so that their moves can still be sent.
    static bool isSomebodySignedIn();

private:
    std::weak_ptr<Page> m_root;
    int m_userId;
};
