#pragma once

#include "design/lists/Field.h"

#include <QJSValue>
#include <QObject>
#include <QQmlComponent>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

/// Lets a property that holds a function tell whether it became another one.
inline bool operator==(const QJSValue &a, const QJSValue &b)
{
    return a.strictlyEquals(b);
}

/// One column of a DataGrid: what it shows of a row, how wide it is and what may be done with it.
class GridColumn : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString header MEMBER header NOTIFY changed)
    /// The row's field that is shown; "Pack.Code" goes deeper.
    Q_PROPERTY(QString field READ fieldName WRITE setFieldName NOTIFY changed)
    /// A function row => value, in place of a field.
    Q_PROPERTY(QJSValue value MEMBER value NOTIFY changed)
    Q_PROPERTY(Kind kind MEMBER kind NOTIFY changed)
    /// Shown in place of a painted cell. Its root may have the properties `row`, `value`, `column`, `place` and `grid`.
    Q_PROPERTY(QQmlComponent *cell MEMBER cell NOTIFY changed)
    /// How numbers and dates are written: "n2", "dd/MM/yyyy".
    Q_PROPERTY(QString format MEMBER format NOTIFY changed)
    /// A function (row, value) => look: a colour, or {background, color, bold}.
    Q_PROPERTY(QJSValue cellStyle MEMBER cellStyle NOTIFY changed)

    Q_PROPERTY(Sizer sizer MEMBER sizer NOTIFY resized)
    /// The exact width, unless the column stretches; 0 leaves it to the sizer.
    Q_PROPERTY(qreal width MEMBER width NOTIFY resized)
    Q_PROPERTY(qreal minimumWidth MEMBER minimumWidth NOTIFY resized)
    Q_PROPERTY(bool hidden MEMBER hidden NOTIFY resized)
    Q_PROPERTY(bool wrap MEMBER wrap NOTIFY resized)

    Q_PROPERTY(Qt::Alignment alignment MEMBER alignment NOTIFY changed)
    Q_PROPERTY(Qt::Alignment headerAlignment MEMBER headerAlignment NOTIFY changed)
    Q_PROPERTY(int fontSize MEMBER fontSize NOTIFY changed)
    Q_PROPERTY(bool bold MEMBER bold NOTIFY changed)
    /// Whether a tap changes a tick or switch.
    Q_PROPERTY(bool editable MEMBER editable NOTIFY changed)
    Q_PROPERTY(bool sortable MEMBER sortable NOTIFY changed)
    /// What the grid's bottom line shows under this column.
    Q_PROPERTY(Summary summary MEMBER summary NOTIFY changed)

public:
    enum Kind { Text, Check, Switch, Entry, Image, Chip };
    Q_ENUM(Kind)
    /// ByGrid takes the grid's own sizer, Fill takes all width that the others leave.
    enum Sizer { ByGrid, Fixed, Star, Auto, Fill };
    Q_ENUM(Sizer)
    enum Summary { NoSummary, Sum, Count };
    Q_ENUM(Summary)

    using QObject::QObject;

    QString fieldName() const { return m_field.path(); }
    void setFieldName(const QString &name);
    /// What this column shows of a row, before it is written as text.
    QVariant read(const QVariant &row) const;
    const Field &source() const { return m_field; }

    QString header;
    QJSValue value;
    Kind kind = Text;
    QQmlComponent *cell = nullptr;
    QString format;
    QJSValue cellStyle;
    Sizer sizer = ByGrid;
    qreal width = 0;
    qreal minimumWidth = 0;
    bool hidden = false;
    bool wrap = false;
    Qt::Alignment alignment = Qt::AlignLeft;
    Qt::Alignment headerAlignment;
    int fontSize = 0;
    bool bold = false;
    bool editable = false;
    bool sortable = true;
    Summary summary = NoSummary;
    QQuickItem *grid = nullptr;

Q_SIGNALS:
    void changed();
    void resized();
    /// The operator changed this cell. The row in the view model's list already holds the new value, unless the list is
    /// a plain array of records: then the page has to write it.
    void edited(const QVariant &row, const QVariant &value);

private:
    Field m_field;
};

/// Calls a script's function; what it throws is reported as a warning and gives nothing.
QVariant callScript(const QObject *owner, const QJSValue &function, const QVariantList &arguments);

/// What a column asks for when the width is shared out. `content` is the width of its longest text.
struct ColumnWish {
    GridColumn::Sizer sizer = GridColumn::Fixed;
    qreal width = 0;
    qreal minimum = 0;
    qreal content = 0;
};

/// Whole widths for columns side by side. Together they fill `available` when one may stretch; else they may exceed it.
QList<qreal> shareWidth(const QList<ColumnWish> &columns, qreal available);
