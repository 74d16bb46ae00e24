#pragma once

#include <QString>

#include <optional>

/// What a label on a rack says. Its first character is its prefix, whichever that is. The codes are only cut out:
/// whether there is such a place, and what the operator is told when there is none, is the page's to say.
struct RackingLabel {
    QString room, row, level;

    /// Whether this is such a label: its prefix, which is set for the site, also says its type.
    static bool isOne(const QString &scan);
    /// Reads one. Nothing when a part is missing.
    static std::optional<RackingLabel> read(const QString &barcode);

    /// Type B, "BC1AB3": the last character is the level, the two before it the row, the rest the room. Nothing for
    /// fewer than four characters.
    static std::optional<RackingLabel> cutFromEnd(const QString &barcode);
    /// Type K, "KC1 AB 3". A part that is repeated counts once. Nothing when fewer than three are left, or
    /// when the repeated one is the level.
    static std::optional<RackingLabel> cutAtSpaces(const QString &barcode);
    /// Type K, "KC1_AB_3": three characters each for room and row, filled up with "_".
    static RackingLabel cutPadded(const QString &barcode);
    /// Type I, "IC1__AB": four characters for the room, two for the row, and no level.
    static RackingLabel cutWithoutLevel(const QString &barcode);

    bool operator==(const RackingLabel &) const = default;
};
