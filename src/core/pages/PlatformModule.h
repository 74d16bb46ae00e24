#pragma once

#include <QStringList>

/// The modules of the platform, by the number that tiles carry; 0 marks those of the packhouse itself.
struct PlatformModule {
    enum Index { None, Grow, Quality, Packaging, Crm };

    /// Blanks around the name and letter case don't matter.
    static Index Parse(const QString &name)
    {
        static const QStringList names{"grow", "quality", "packaging", "crm"};
        return Index(names.indexOf(name.trimmed().toLower()) + 1);
    }
};
