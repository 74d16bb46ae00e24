#include "design/photo/PhotoCamera.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"

static const PageEntry photoCameraEntry(
    "PhotoCamera", [](const QVariantMap &) { return std::make_shared<PhotoCamera>(); });

void PhotoCamera::Taken(const QString &path)
{
    m_giver.give(path);
    Navigator::instance().close(this);
}

void PhotoCamera::Cancel()
{
    Navigator::instance().close(this);
}
