#pragma once

#include "features/reports/pivot/PivotKey.h"

#include <QHash>

#include <functional>
#include <vector>

/// Records grouped by rows and by columns. Groups stand in the order in which their keys first came, and every total is
/// the aggregate of just the records that it stands for.
template <class Aggregate> struct PivotTable {
    struct Column {
        PivotKey Value;
        Aggregate Aggregates{};
        std::vector<Column> SubColumns;
        bool operator==(const Column &) const = default;
    };
    struct Row {
        PivotKey Value;
        Aggregate Aggregates{};
        /// Only those that this row's records have, in an order of their own: match them by key.
        std::vector<Column> ColumnAggregates;
        std::vector<Row> SubRows;
        bool operator==(const Row &) const = default;
    };

    Aggregate Aggregates{};
    std::vector<Column> ColumnAggregates;
    std::vector<Row> Rows;
    bool operator==(const PivotTable &) const = default;
};

/// Each SetRow and SetColumn adds a level inside those before it:
///
///     GetPivotTableBuilder(bins, countOf).SetRow(&Bin::Docket).SetColumn(&Bin::Gang).Build();
template <class Record, class Aggregate> class PivotTableBuilder
{
public:
    using Records = QList<Record>;
    using KeyFunction = std::function<PivotKey(const Record &)>;
    using Table = PivotTable<Aggregate>;

    PivotTableBuilder(Records list, std::function<Aggregate(const Records &)> aggregateFunction)
        : m_aggregateFunction(std::move(aggregateFunction))
        , m_list(std::move(list))
    {
    }

    PivotTableBuilder &SetRow(KeyFunction key)
    {
        m_rowFunctions.push_back(std::move(key));
        return *this;
    }
    PivotTableBuilder &SetColumn(KeyFunction key)
    {
        m_columnFunctions.push_back(std::move(key));
        return *this;
    }
    Table Build() const
    {
        return {m_aggregateFunction(m_list), ComputeColumns(m_list, m_columnFunctions),
            ComputeRows(m_list, m_rowFunctions)};
    }

private:
    using Levels = std::span<const KeyFunction>;
    using Groups = std::vector<std::pair<PivotKey, Records>>;

    /// By the first of these levels; none without a level.
    static Groups grouped(const Records &records, Levels levels)
    {
        Groups groups;
        if (levels.empty())
            return groups;
        QHash<PivotKey, size_t> places;
        for (const Record &record : records) {
            const PivotKey key = levels.front()(record);
            const size_t place = places.value(key, groups.size());
            if (place == groups.size()) {
                places.insert(key, place);
                groups.emplace_back(key, Records());
            }
            groups[place].second << record;
        }
        return groups;
    }
    std::vector<typename Table::Column> ComputeColumns(const Records &records, Levels levels) const
    {
        std::vector<typename Table::Column> columns;
        for (const auto &[key, group] : grouped(records, levels))
            columns.push_back({key, m_aggregateFunction(group), ComputeColumns(group, levels.subspan(1))});
        return columns;
    }
    std::vector<typename Table::Row> ComputeRows(const Records &records, Levels levels) const
    {
        std::vector<typename Table::Row> rows;
        for (const auto &[key, group] : grouped(records, levels))
            rows.push_back({key, m_aggregateFunction(group), ComputeColumns(group, m_columnFunctions),
                ComputeRows(group, levels.subspan(1))});
        return rows;
    }

    std::vector<KeyFunction> m_rowFunctions;
    std::vector<KeyFunction> m_columnFunctions;
    std::function<Aggregate(const Records &)> m_aggregateFunction;
    Records m_list;
};

template <class Record, class Function> auto GetPivotTableBuilder(QList<Record> list, Function aggregateFunction)
{
    using Aggregate = std::invoke_result_t<Function, const QList<Record> &>;
    return PivotTableBuilder<Record, Aggregate>(std::move(list), std::move(aggregateFunction));
}
