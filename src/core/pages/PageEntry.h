#pragma once

#include "core/pages/Page.h"

#include <QVariantMap>

#include <functional>
#include <map>

/// Makes a page known by name: other features open it so, with arguments that the page names in its header, and a test
/// opens them all without any. Stands once in the page's own source file.
struct PageEntry {
    using Make = std::function<std::shared_ptr<Page>(const QVariantMap &arguments)>;
    PageEntry(const char *name, Make make) { all().emplace(name, std::move(make)); }

    static std::map<std::string, Make> &all();
    /// Null when no page of this name is built in.
    static std::shared_ptr<Page> make(const QString &name, const QVariantMap &arguments = {});
};
