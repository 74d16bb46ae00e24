#pragma once

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"

/// Stands in for a page of another feature that this test program isn't linked with.
struct NamedPage : Page {
    explicit NamedPage(QVariantMap arguments)
        : arguments(std::move(arguments))
    {
    }
    QUrl layout() const override { return {}; }
    const QVariantMap arguments;

    static PageEntry entry(const char *name)
    {
        return PageEntry(name, [name](const QVariantMap &arguments) {
            const auto page = std::make_shared<NamedPage>(arguments);
            page->setObjectName(QString::fromLatin1(name));
            return page;
        });
    }
};

/// The name of the page on top, if it is one of these.
inline QString topPage()
{
    const Page *page = Navigator::instance().current();
    return page ? page->objectName() : QString();
}
