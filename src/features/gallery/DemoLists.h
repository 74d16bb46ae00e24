/*
 * Builds sample lookup items and buttons for the demo pages.
 */
#pragma once

#include "core/lists/LookupModelBase.h"
#include "design/jex/ButtonGroupItemModel.h"

namespace demo
{
using Lookups = QList<std::shared_ptr<LookupModelBase>>;
using ButtonType = ControlType::JexButtonType;

/// Items with these descriptions, and keys that count up.
inline Lookups lookups(const QStringList &descriptions, int firstKey = 1)
{
    // Keys follow the order of the descriptions: with firstKey 1, three of them get 1, 2 and 3. No
    // descriptions give an empty list.
    Lookups items;
    for (const QString &description : descriptions)
        items << std::make_shared<LookupModelBase>(firstKey++, description);
    return items;
}

/// The first is too long for any field.
inline Lookups sports()
{
    return lookups({"The quick brown fox jumped over the lazy dog, the lazy dog raised an eyebrow then promptly went "
                    "back to sleep.",
        "Soccer", "Rugby", "Basketball", "Snooker", "Polo"});
}

// The command is moved into the new item, and the caller gets shared ownership of it.
inline auto button(const QString &label, ButtonType type, ButtonGroupItemModel::Command tapped)
{
    return std::make_shared<ButtonGroupItemModel>(label, type, std::move(tapped));
}
}
