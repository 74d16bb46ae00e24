#include "features/reports/pivot/PivotCells.h"

#include <QFontMetricsF>
#include <QSet>
#include <QtMath>

static const QString TotalColumnText = "Total";

PivotCells::PivotCells(QObject *parent)
    : QObject(parent)
{
    onOptionChanged(this, staticMetaObject, staticMetaObject.method(staticMetaObject.indexOfSlot("CreateGrid()")));
}

void PivotCells::CreateGrid()
{
    m_header.clear();
    m_lines.clear();
    m_totals.clear();
    m_textWidths.clear();
    m_fieldCount = 0;
    const auto table = m_table.value<PivotTable<int>>();
    if (!table.Rows.empty() && !table.ColumnAggregates.empty()) {
        CreateCells(table);
        measure();
    }
    Q_EMIT arranged();
}

void PivotCells::CreateCells(const PivotTable<int> &table)
{
    QStringList fields = m_rowFields.isEmpty() ? table.Rows.front().Value.fieldNames() : m_rowFields;
    if (fields.isEmpty())
        fields << ""; // "Total" needs a place
    m_fieldCount = int(fields.size());

    QHash<PivotKey, qsizetype> columnIndexes;
    m_header = fields;
    m_totals = QStringList{TotalColumnText};
    for (const auto &column : table.ColumnAggregates) {
        columnIndexes.insert(column.Value, m_header.size());
        m_header << column.Value.text();
        m_totals << QString::number(column.Aggregates);
    }
    m_header << TotalColumnText;
    m_totals << QString::number(table.Aggregates);

    for (const auto &row : table.Rows) {
        QStringList line;
        for (const QString &field : std::as_const(fields))
            line << row.Value.fieldText(field);
        line.resize(m_header.size());
        for (const auto &column : row.ColumnAggregates)
            if (const auto index = columnIndexes.constFind(column.Value); index != columnIndexes.cend())
                line[*index] = QString::number(column.Aggregates);
        line.last() = QString::number(row.Aggregates);
        m_lines << line;
    }
}

void PivotCells::measure()
{
    // Most texts come again and again, and measuring is what takes time.
    QList<QSet<QString>> texts(m_header.size());
    for (const QVariant &line : std::as_const(m_lines)) {
        const QStringList cells = line.toStringList();
        for (qsizetype column = 0; column < cells.size(); ++column)
            texts[column] << cells[column];
    }
    for (qsizetype cell = 0; cell < m_totals.size(); ++cell)
        texts[m_fieldCount - 1 + cell] << m_totals[cell];

    QFont boldFont = m_font;
    boldFont.setBold(true);
    const QFontMetricsF plain(m_font), bold(boldFont);
    for (qsizetype column = 0; column < m_header.size(); ++column) {
        qreal width = bold.horizontalAdvance(m_header[column]);
        for (const QString &text : std::as_const(texts[column]))
            width = std::max(width, plain.horizontalAdvance(text));
        m_textWidths << qCeil(width);
    }
}
