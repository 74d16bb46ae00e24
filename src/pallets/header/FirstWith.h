#pragma once

#include <algorithm>
#include <optional>

/// The first row of a list whose field has this value: `firstWith(sites, &MasterdataSite::Code, code)`.
template <class List, class Row, class Field, class Value>
std::optional<Row> firstWith(const List &rows, Field Row::*field, const Value &value)
{
    const auto found = std::find_if(rows.begin(), rows.end(), [&](const Row &row) { return row.*field == value; });
    return found == rows.end() ? std::nullopt : std::optional<Row>(*found);
}

/// The first row of a list, if it has any.
template <class List> auto firstOf(const List &rows)
{
    return rows.isEmpty() ? std::nullopt : std::optional(rows.first());
}
