#pragma once

#include "design/lists/Option.h"
#include "features/reports/pivot/PivotTable.h"

#include <QFont>

/// The texts of a PivotGridView: the first level of a table's rows against the first level of its columns. Every line
/// has the fields of its key, a cell for each column, and its total. A table without rows or columns has no cells.
class PivotCells : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// A PivotTable of integers.
    OPTION(QVariant, table)
    /// Without any, the fields of the first row's key.
    OPTION(QStringList, rowFields)
    /// What the cells are written in; the header in its bold form.
    OPTION(QFont, font)

    Q_PROPERTY(QStringList header MEMBER m_header NOTIFY arranged)
    Q_PROPERTY(QVariantList lines MEMBER m_lines NOTIFY arranged)
    /// Its first cell spans all fields.
    Q_PROPERTY(QStringList totals MEMBER m_totals NOTIFY arranged)
    Q_PROPERTY(int fieldCount MEMBER m_fieldCount NOTIFY arranged)
    /// Of the longest text in each column.
    Q_PROPERTY(QList<int> textWidths MEMBER m_textWidths NOTIFY arranged)

public:
    explicit PivotCells(QObject *parent = nullptr);

Q_SIGNALS:
    void arranged();

private:
    Q_SLOT void CreateGrid();
    void CreateCells(const PivotTable<int> &table);
    void measure();

    QStringList m_header;
    QVariantList m_lines;
    QStringList m_totals;
    int m_fieldCount = 0;
    QList<int> m_textWidths;
};
