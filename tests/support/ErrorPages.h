#pragma once

#include "core/pages/Navigator.h"
#include "design/pages/ErrorPage.h"
#include "support/ScreenTest.h"

/// Reads the error page and closes it. Absent when none is on top.
inline QString readErrorPage(ScreenFixture &screen)
{
    const auto *page = qobject_cast<ErrorPage *>(Navigator::instance().current());
    if (!page)
        return {};
    const QString words = page->detail();
    screen.tap("OK");
    return words;
}
