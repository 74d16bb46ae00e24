#include "server/session/Session.h"

#include "core/pages/Navigator.h"
#include "settings/Settings.h"

/// Signing in and logging out both put another page in its place.
static std::shared_ptr<Page> rootPage()
{
    const auto pages = Navigator::instance().pages();
    return pages.isEmpty() ? nullptr : pages.first();
}

Session::Session()
    : m_root(rootPage())
    , m_userId(Settings::CurrentUser().Id)
{
}

bool Session::isOver() const
{
    return m_root.lock() != rootPage() || m_userId != Settings::CurrentUser().Id;
}
