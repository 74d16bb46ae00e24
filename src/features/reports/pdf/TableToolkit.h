#pragma once

#include "features/reports/pdf/PdfGrid.h"
#include "features/reports/pdf/ToolkitUtils.h"

#include <functional>

struct TableCell {
    QVariant CellValue;
};

/// Is known by its field alone.
struct TableColumn {
    explicit TableColumn(const QString &fieldName, ::PdfGridColumn *gridColumn = nullptr)
        : FieldName(fieldName)
        , Caption(fieldName)
        , PdfGridColumn(gridColumn)
    {
    }

    QString FieldName;
    QString Caption;
    bool IsVisible = true;
    ::PdfGridColumn *PdfGridColumn;

    bool operator==(const TableColumn &other) const { return FieldName == other.FieldName; }
    friend size_t qHash(const TableColumn &column, size_t seed = 0) { return qHash(column.FieldName, seed); }
};

struct TableRow {
    /// The record that it shows.
    QVariant DataRow;
    /// One for each column, also for hidden ones.
    QList<TableCell> Cells;
};

/// A cell that has just got its value and style, and may get others.
struct TableCellCreatedEventArgs {
    int TableId;
    /// 0 in the header too.
    int RowIndex;
    /// Among the columns that show.
    int ColumnIndex;
    PdfGridCell &Cell;
    const TableColumn &Column;
    bool IsHeaderCell;
    QVariant DataRow;
};

/// Makes tables for documents: a grey header, and a row for each record, every other one shaded.
class TableToolkit
{
public:
    PdfPaddings TablePadding{2, 2, 2, 2};
    int FontSize = 10;
    std::function<void(QObject *sender, PdfGrid &grid, const TableCellCreatedEventArgs &args)> OnTableCellAdded;

    /// A column for each field that the record doesn't hide; see DisplayAnnotation. No records give an empty grid.
    template <class Record>
    std::shared_ptr<PdfGrid> CreateTable(int tableId, QObject *sender, const QList<Record> &records) const
    {
        QVariantList anyRecords;
        for (const Record &record : records)
            anyRecords << QVariant::fromValue(record);
        return tableOf(tableId, sender, GetPropertiesFromDataSource(records), anyRecords);
    }
    /// Each column learns its PdfGridColumn. A hidden one leaves its room empty at the right.
    std::shared_ptr<PdfGrid> CreateTable(
        int tableId, QObject *sender, QList<TableColumn> &columns, const QList<TableRow> &rows) const;
    /// A further row, bold between two rules, for the caller's totals.
    PdfGridRow &CreateSummaryRow(PdfGrid &grid) const;

    // The steps, for tables that are put together differently.

    template <class Record> static QList<ReportProperty> GetPropertiesFromDataSource(const QList<Record> &records)
    {
        return records.isEmpty() ? QList<ReportProperty>() : ToolkitUtils::GetProperties<Record>();
    }
    static bool IsColumnVisible(const ReportProperty &property) { return property.IsShown; }
    static QList<TableColumn> ColumnListFromProperties(PdfGrid &grid, const QList<ReportProperty> &properties);
    static QList<TableRow> RowsFromProperties(
        const QList<TableColumn> &columns, const QList<ReportProperty> &properties, const QVariantList &records);
    void AddTableHeaderToGrid(QObject *sender, int tableId, PdfGrid &grid, const QList<TableColumn> &columns) const;
    void AddTableRowsToGrid(QObject *sender, int tableId, PdfGrid &grid, const QList<TableColumn> &columns,
        const QList<TableRow> &rows) const;

private:
    std::shared_ptr<PdfGrid> tableOf(
        int tableId, QObject *sender, const QList<ReportProperty> &properties, const QVariantList &records) const;
};
