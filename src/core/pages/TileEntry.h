#pragma once

#include <QVariantMap>

#include <chrono>

/// Makes a page the one that a tile of the home page opens. Stands beside the page's own PageEntry:
///
///     static const TileEntry tile(PermissionTypeEnum::Enquiry, {.page = "PalletEnquiryDetails"});
class TileEntry
{
public:
    struct Target {
        const char *page;
        /// Where several pages do the same work, each but one says when it is the right one.
        bool (*when)() = nullptr;
        QVariantMap arguments{};
        /// What the operator reads while a large page is built, and for how long at least.
        const char *busyText = nullptr;
        std::chrono::milliseconds busyFor{10};
    };

    /// The permission is a PermissionTypeEnum.
    TileEntry(int permission, Target target);

    /// What the tile of this permission opens now; null when nothing that is built in does this work.
    static const Target *find(int permission);
};
