#include "features/connect/About.h"

#include "core/pages/PageEntry.h"

static const PageEntry aboutEntry("About", [](const QVariantMap &) { return std::make_shared<About>(); });
