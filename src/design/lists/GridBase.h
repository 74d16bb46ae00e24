#pragma once

#include "design/lists/GridOrder.h"
#include "design/lists/GridRow.h"
#include "design/lists/Option.h"
#include "design/lists/RowSource.h"
#include "design/lists/SelectableItem.h"

#include <QQmlListProperty>

/// The working part of a DataGrid: order, widths, selection and the lines that are on screen. DataGrid.qml adds what
/// moves it: flicking, scroll bars, taps and keys.
class GridBase : public SelectableItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "columns")
    /// What tests and automation find it by.
    Q_PROPERTY(QString automationId READ objectName WRITE setObjectName)
    /// An item model, a list of records or objects, or an array.
    Q_PROPERTY(QVariant rows READ rows WRITE setRows NOTIFY rowsChanged)
    Q_PROPERTY(QQmlListProperty<GridColumn> columns READ columns CONSTANT)
    /// The rows that the filter lets through.
    Q_PROPERTY(int count READ count NOTIFY countChanged)

    /// How columns without a sizer of their own get their width; Fill lets the last one take the rest.
    OPTION(GridColumn::Sizer, sizer, GridColumn::Fill)
    OPTION(qreal, rowHeight, 50)
    OPTION(qreal, headerHeight, 30)
    /// How many of the first columns stay when the others scroll sideways.
    OPTION(int, frozenColumns, 0)
    /// Whether the operator can drag the edge of a heading to make its column wider or narrower.
    OPTION(bool, resizableColumns, false)
    /// Makes the grid as high as its rows, so that the page scrolls and not the grid.
    OPTION(bool, fitContent, false)

    /// A function row => look: a colour, or {background, color, bold}. It is asked whenever a row is drawn.
    OPTION(QJSValue, rowStyle)
    /// A function row => bool: only these rows are shown.
    OPTION(QJSValue, filter)
    /// Whether a tap on a header sorts.
    OPTION(bool, sortable, false)
    /// Whether the third tap on a header gives the rows their own order back.
    OPTION(bool, triStateSorting, false)
    /// Whether a further header sorts within the equal rows of the earlier ones.
    OPTION(bool, multiSorting, false)
    /// A text for the bottom line; the columns' sums stand there as well.
    OPTION(QString, summary)

    OPTION(QFont, font)
    OPTION(QColor, color, Qt::white)
    /// One colour for each line in turn; empty leaves the grid's own ground.
    OPTION(QVariantList, rowColors)
    OPTION(QColor, ink, Qt::black)
    OPTION(QColor, line, Qt::lightGray)
    OPTION(QColor, accent, Qt::darkGreen)
    OPTION(QColor, headerColor, Qt::white)
    OPTION(QColor, headerInk, Qt::black)
    OPTION(QColor, selectionColor, Qt::lightGray)
    OPTION(QColor, selectionInk, Qt::black)
    OPTION(bool, columnLines, false)

    /// The input in the cells of an entry column.
    OPTION(QQmlComponent *, entryCell, nullptr)
    /// Where lines are drawn, which part of it is seen, and how large it is.
    Q_PROPERTY(QQuickItem *surface MEMBER m_surface NOTIFY surfaceChanged)
    Q_PROPERTY(QRectF view MEMBER m_view NOTIFY viewChanged)
    Q_PROPERTY(QSizeF content READ content NOTIFY contentChanged)
    /// What the headings cover at the top and the summary at the bottom.
    Q_PROPERTY(qreal headHeight READ headHeight NOTIFY contentChanged)
    Q_PROPERTY(qreal footHeight READ footHeight NOTIFY contentChanged)
    /// The line that is pushed aside to show its actions, and how far.
    Q_PROPERTY(int swipedPlace MEMBER m_swipedPlace NOTIFY swipedPlaceChanged)
    Q_PROPERTY(qreal swipeOffset MEMBER m_swipeOffset NOTIFY swipeOffsetChanged)

public:
    explicit GridBase(QQuickItem *parent = nullptr);
    ~GridBase() override;

    QVariant rows() const { return m_source.source(); }
    void setRows(const QVariant &rows);
    QQmlListProperty<GridColumn> columns();
    int count() { return int(order().size()); }
    QSizeF content() const { return m_content; }
    qreal headHeight() const;
    qreal footHeight() const { return hasSummary() ? m_headerHeight : 0; }

    /// The row at this place of what is shown, counted from 0; nothing outside.
    Q_INVOKABLE QVariant rowAt(int place);
    /// Where this row is shown now; -1 when it isn't.
    Q_INVOKABLE int placeOf(const QVariant &row);
    Q_INVOKABLE int placeAt(qreal y);
    /// That of the line in which something has the focus, such as an entry; or -1.
    Q_INVOKABLE int focusedPlace() const;
    /// The line's place on the surface, without the header that covers the top.
    Q_INVOKABLE QRectF boxOf(int place);
    /// The cell's place on the surface; columns are counted as declared.
    Q_INVOKABLE QRectF cellBox(int place, int column);
    /// Draws every cell anew and asks all styles, filters and functions again.
    Q_INVOKABLE void refresh();
    /// Columns that follow from the data come and go with it.
    Q_INVOKABLE void insertColumn(int at, GridColumn *column);
    Q_INVOKABLE void removeColumn(GridColumn *column);
    /// Sorts by this column as a tap on its header does.
    Q_INVOKABLE void sortBy(int column);

    /// What a finger or the mouse does at this point of the surface. False when nothing is there. The second tap of a
    /// glove does nothing, whichever line it meets: its spot on the window and its times tell.
    Q_INVOKABLE bool tap(const QPointF &point, const QPointF &spot = {}, qint64 pressed = 0, qint64 lifted = 0);
    Q_INVOKABLE bool hold(const QPointF &point);
    /// The page does something with a held row.
    Q_INVOKABLE bool usesHold() const;
    /// The column, counted as declared, whose right edge a finger at this x of the surface takes hold of; or -1.
    Q_INVOKABLE int columnEndingAt(qreal x) const;
    /// The column keeps this width from now on, and those before it keep theirs, so that its edge follows the finger.
    Q_INVOKABLE void resizeColumn(int column, qreal width);
    /// Selects the row so many lines further, as the arrow keys do; returns its place.
    Q_INVOKABLE int step(int lines);
    /// Chooses the row of the last step or tap.
    Q_INVOKABLE void chooseCurrent();
    /// What a cell's own input calls when the operator changed it. Answers what the row holds now.
    Q_INVOKABLE QVariant edit(GridColumn *column, int place, const QVariant &value);

Q_SIGNALS:
    void rowsChanged();
    void countChanged();
    void surfaceChanged();
    void viewChanged();
    void swipedPlaceChanged();
    void swipeOffsetChanged();
    void contentChanged();
    void tapped(const QVariant &row);
    void longPressed(const QVariant &row);

protected:
    void componentComplete() override;
    void updatePolish() override;

private:
    struct Column {
        GridColumn *column;
        qreal x;
        qreal width;
        bool frozen;
        QRectF box(qreal height) const { return {x, 0, width, height}; }
    };
    enum Work { Order = 1, Widths = 2, Look = 4 };

    void need(int work);
    Q_SLOT void renew() { need(Order | Widths | Look); }
    const QList<int> &order();
    void arrange();
    void fitColumns();
    qreal widestText(const GridColumn &column);
    ColumnWish wishOf(const GridColumn &column, bool last);
    void measureRows();
    void resizeContent();
    qreal topOf(int place) const;
    QRectF seen();
    void followOuterScrolling();

    void placeRows();
    GridRow *lineFor(int place, QList<GridRow *> &idle);
    void fill(GridRow &line);
    GridCell cellOf(const Column &column, const QVariant &row, const QVariant &value) const;
    GridCell heading(const QRectF &box, const QString &text, Qt::Alignment alignment) const;
    GridRow *placeEdge(GridRow *&line, qreal top, qreal height);
    void placeHeader();
    QList<GridCell> groupHeadings() const;
    void placeSummary();
    QString summaryOf(const GridColumn &column);
    bool hasSummary() const;
    void paintLine(
        GridRow &line, const QList<GridCell> &cells, const GridPaint &look, const QList<GridCell> &across = {});
    GridPaint paintOn(const QColor &fill) const;

    const Column *columnAt(qreal x) const;
    void tapHeader(const Column &column);
    void onRowsChanged(int first, int last);

    RowSource m_source;
    QList<GridColumn *> m_columns;
    QList<Column> m_shown;
    QHash<const GridColumn *, qreal> m_draggedWidths;
    qreal m_frozenWidth = 0;
    qreal m_fittedWidth = -1;
    QList<int> m_order; // read through order()
    qsizetype m_toldCount = 0;
    QList<qreal> m_tops; // only when rows differ in height
    QList<SortLevel> m_levels;
    int m_work = Order | Widths | Look;
    QSizeF m_content;
    QList<GridRow *> m_lines;
    GridRow *m_header = nullptr;
    GridRow *m_bottom = nullptr;
    QPointer<QQuickItem> m_outer;
    struct Tap {
        QPointF spot; ///< the first tap may have moved the list
        int place = -1;
        const GridColumn *column = nullptr;
        qint64 lifted = 0;
    };
    Tap m_lastTap;
    int m_current = -1;
    bool m_isStepping = false; // by keys, which need to be seen

    QPointer<QQuickItem> m_surface;
    QRectF m_view;
    int m_swipedPlace = -1;
    qreal m_swipeOffset = 0;
};
