#pragma once

#include "design/lists/Option.h"
#include "design/lists/SelectableItem.h"

#include <QQmlComponent>
#include <QtQml/qqmlregistration.h>

/// One column of a DataGrid: what it shows of a row, how wide it is and what may be done with it.
class GridColumn : public QObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    enum Kind { Text, Check, Switch, Entry, Image, Chip };
    Q_ENUM(Kind)
    /// ByGrid takes the grid's own sizer, Fill takes all width that the others leave.
    enum Sizer { ByGrid, Fixed, Star, Auto, Fill };
    Q_ENUM(Sizer)
    enum Summary { NoSummary, Sum, Count };
    Q_ENUM(Summary)

private:
    OPTION(QString, header)
    /// Stands over this header and those of the neighbours in the same group.
    OPTION(QString, group)
    /// The row's field that is shown; "Pack.Code" goes deeper.
    OPTION(QString, field)
    /// A function row => value, in place of a field.
    OPTION(QJSValue, value)
    OPTION(Kind, kind, Text)
    /// Shown in place of a painted cell. Its root may have the properties `row`, `value`, `column`, `place` and `grid`.
    OPTION(QQmlComponent *, cell, nullptr)
    /// How numbers and dates are written: "n2", "dd/MM/yyyy".
    OPTION(QString, format)
    /// A function (row, value) => look: a colour, or {background, color, bold}.
    OPTION(QJSValue, cellStyle)

    OPTION(Sizer, sizer, ByGrid)
    /// The exact width, unless the column stretches; 0 leaves it to the sizer.
    OPTION(qreal, width, 0)
    OPTION(qreal, minimumWidth, 0)
    OPTION(bool, hidden, false)
    OPTION(bool, wrap, false)

    OPTION(Qt::Alignment, alignment, Qt::AlignLeft)
    OPTION(Qt::Alignment, headerAlignment)
    OPTION(int, fontSize, 0)
    OPTION(bool, bold, false)
    /// Whether a tap changes a tick or switch.
    OPTION(bool, editable, false)
    OPTION(bool, sortable, true)
    /// What the grid's bottom line shows under this column.
    OPTION(Summary, summary, NoSummary)

public:
    explicit GridColumn(QObject *parent = nullptr);

    /// What this column shows of a row, before it is written as text.
    QVariant read(const QVariant &row) const;
    const Field &source() const { return m_source; }

    QQuickItem *grid = nullptr;

Q_SIGNALS:
    void changed();
    /// The operator changed this cell. The row in the view model's list already holds the new value, unless the list is
    /// a plain array of records: then the page has to write it.
    void edited(const QVariant &row, const QVariant &value);

private:
    Field m_source;
    mutable bool m_hasWarned = false;
};

/// What a column asks for when the width is shared out. `content` is the width of its longest text.
struct ColumnWish {
    GridColumn::Sizer sizer = GridColumn::Fixed;
    qreal width = 0;
    qreal minimum = 0;
    qreal content = 0;
};

/// Whole widths for columns side by side. Together they fill `available` when one may stretch; else they may exceed it.
QList<qreal> shareWidth(const QList<ColumnWish> &columns, qreal available);
