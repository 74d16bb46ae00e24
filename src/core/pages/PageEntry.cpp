#include "core/pages/PageEntry.h"

std::map<std::string, PageEntry::Make> &PageEntry::all()
{
    static std::map<std::string, Make> entries;
    return entries;
}

std::shared_ptr<Page> PageEntry::make(const QString &name, const QVariantMap &arguments)
{
    const auto found = all().find(name.toStdString());
    const std::shared_ptr<Page> page = found == all().end() ? nullptr : found->second(arguments);
    if (page)
        page->setObjectName(name);
    return page;
}
