#pragma once

#include "database/Rows.h"

/// The first of these rows that has this code. Unlike in `where`, an absent code finds a row that has none.
template <class T> std::optional<T> firstByCode(QString T::*column, const QString &code, const Rows<T> &rows = {})
{
    if (!code.isNull())
        return rows.where(column, code).first();
    const std::optional<T> lowest = rows.orderBy(column).first(); // absent texts sort first
    return lowest && ((*lowest).*column).isNull() ? lowest : std::nullopt;
}

template <class T> QCoro::Task<std::optional<T>> firstByCodeAsync(QString T::*column, const QString &code)
{
    return inBackground([=] { return firstByCode(column, code); });
}
