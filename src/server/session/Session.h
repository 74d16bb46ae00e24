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

private:
    std::weak_ptr<Page> m_root;
    int m_userId;
};
