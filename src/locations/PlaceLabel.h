#pragma once

#include "settings/Settings.h"

#include <optional>

/// A label that gives one part of a place. Which part, its prefix tells: the settings have one for each.
struct PlaceLabel {
    enum Part { Room, Row, Column, Level };

    Part part = Room;
    /// Empty where the device has none for this part, which then fits any scan.
    QString prefix;
    /// What follows the prefix.
    QString code;

    /// The first of these parts whose prefix the scan begins with. Prefixes that are set come before those that aren't.
    static std::optional<PlaceLabel> read(
        const QString &scan, std::initializer_list<Part> parts = {Room, Row, Column, Level})
    {
        std::optional<PlaceLabel> withoutPrefix;
        for (const Part part : parts) {
            const QString prefix = prefixOf(part);
            if (!prefix.isEmpty() && scan.startsWith(prefix))
                return PlaceLabel{part, prefix, scan.mid(prefix.size())};
            if (prefix.isEmpty() && !withoutPrefix)
                withoutPrefix = PlaceLabel{part, prefix, scan};
        }
        return withoutPrefix;
    }

    /// Nothing unless the scan begins with a prefix, and goes on after it.
    static std::optional<PlaceLabel> readPrefixed(
        const QString &scan, std::initializer_list<Part> parts = {Room, Row, Column, Level})
    {
        const std::optional<PlaceLabel> label = read(scan, parts);
        return label && !label->prefix.isEmpty() && !label->code.isEmpty() ? label : std::nullopt;
    }

    static QString prefixOf(Part part)
    {
        return part == Room  ? Settings::LocationRoomPrefix()
            : part == Row    ? Settings::LocationRowPrefix()
            : part == Column ? Settings::LocationColumnPrefix()
                             : Settings::LocationLevelPrefix();
    }
};
