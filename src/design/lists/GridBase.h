#pragma once

#include "design/lists/GridOrder.h"
#include "design/lists/GridRow.h"
#include "design/lists/RowSource.h"
#include "design/lists/Selection.h"

#include <QQmlListProperty>

/// The working part of a DataGrid: order, widths, selection and the lines that are on screen. DataGrid.qml adds what
/// moves it: flicking, scroll bars, taps and keys.
class GridBase : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "columns")
    /// An item model, a list of records or objects, or an array.
    Q_PROPERTY(QVariant rows READ rows WRITE setRows NOTIFY rowsChanged)
    Q_PROPERTY(QQmlListProperty<GridColumn> columns READ columns CONSTANT)
    /// The rows that the filter lets through.
    Q_PROPERTY(int count READ count NOTIFY countChanged)

    /// How columns without a sizer of their own get their width; Fill lets the last one take the rest.
    Q_PROPERTY(GridColumn::Sizer sizer MEMBER m_sizer NOTIFY widthsChanged)
    Q_PROPERTY(qreal rowHeight MEMBER m_rowHeight NOTIFY widthsChanged)
    Q_PROPERTY(qreal headerHeight MEMBER m_headerHeight NOTIFY widthsChanged)
    /// How many of the first columns stay when the others scroll sideways.
    Q_PROPERTY(int frozenColumns MEMBER m_frozenColumns NOTIFY widthsChanged)
    /// Makes the grid as high as its rows, so that the page scrolls and not the grid.
    Q_PROPERTY(bool fitContent MEMBER m_fitContent NOTIFY widthsChanged)

    /// DataGrid.None, Single or Multiple. A layout binds the selection and stores what the operator makes of it:
    ///
    ///     selectedItem: root.vm.SelectedLine
    ///     onSelected: root.vm.SelectedLine = selectedItem
    ///
    /// `selected` comes first, `selectionChanged` after it. When the view model keeps its old row, so does the grid.
    Q_PROPERTY(int selectionMode MEMBER m_selectionMode NOTIFY lookChanged)
    Q_PROPERTY(QVariant selectedItem READ selectedItem WRITE setSelectedItem NOTIFY selectionChanged)
    Q_PROPERTY(QVariantList selectedItems READ selectedItems WRITE setSelectedItems NOTIFY selectionChanged)
    /// A function row => bool that may refuse a selection before it happens.
    Q_PROPERTY(QJSValue canSelect MEMBER m_canSelect NOTIFY lookChanged)

    /// A function row => look: a colour, or {background, color, bold}. It is asked whenever a row is drawn.
    Q_PROPERTY(QJSValue rowStyle MEMBER m_rowStyle NOTIFY lookChanged)
    /// A function row => bool: only these rows are shown.
    Q_PROPERTY(QJSValue filter MEMBER m_filter NOTIFY orderChanged)
    /// Whether a tap on a header sorts.
    Q_PROPERTY(bool sortable MEMBER m_sortable NOTIFY lookChanged)
    /// Whether the third tap on a header gives the rows their own order back.
    Q_PROPERTY(bool triStateSorting MEMBER m_triStateSorting NOTIFY lookChanged)
    /// Whether a further header sorts within the equal rows of the earlier ones.
    Q_PROPERTY(bool multiSorting MEMBER m_multiSorting NOTIFY lookChanged)
    /// A text for the bottom line; the columns' sums stand there as well.
    Q_PROPERTY(QString summary MEMBER m_summary NOTIFY widthsChanged)

    Q_PROPERTY(QFont font MEMBER m_font NOTIFY widthsChanged)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY lookChanged)
    /// One colour for each line in turn; empty leaves the grid's own ground.
    Q_PROPERTY(QVariantList rowColors MEMBER m_rowColors NOTIFY lookChanged)
    Q_PROPERTY(QColor ink MEMBER m_ink NOTIFY lookChanged)
    Q_PROPERTY(QColor line MEMBER m_line NOTIFY lookChanged)
    Q_PROPERTY(QColor accent MEMBER m_accent NOTIFY lookChanged)
    Q_PROPERTY(QColor headerColor MEMBER m_headerColor NOTIFY lookChanged)
    Q_PROPERTY(QColor headerInk MEMBER m_headerInk NOTIFY lookChanged)
    Q_PROPERTY(QColor selectionColor MEMBER m_selectionColor NOTIFY lookChanged)
    Q_PROPERTY(QColor selectionInk MEMBER m_selectionInk NOTIFY lookChanged)
    Q_PROPERTY(bool columnLines MEMBER m_columnLines NOTIFY lookChanged)

    /// The input in the cells of an entry column.
    Q_PROPERTY(QQmlComponent *entryCell MEMBER m_entryCell NOTIFY lookChanged)
    /// Where lines are drawn, which part of it is seen, and how large it is.
    Q_PROPERTY(QQuickItem *surface MEMBER m_surface NOTIFY lookChanged)
    Q_PROPERTY(QRectF view MEMBER m_view NOTIFY viewChanged)
    Q_PROPERTY(QSizeF content READ content NOTIFY contentChanged)
    /// The line that is pushed aside to show its actions, and how far.
    Q_PROPERTY(int swipedPlace MEMBER m_swipedPlace NOTIFY viewChanged)
    Q_PROPERTY(qreal swipeOffset MEMBER m_swipeOffset NOTIFY viewChanged)

public:
    enum SelectionMode { NoSelection, SingleSelection, MultipleSelection };

    explicit GridBase(QQuickItem *parent = nullptr);
    ~GridBase() override;

    QVariant rows() const { return m_source.source(); }
    void setRows(const QVariant &rows);
    QQmlListProperty<GridColumn> columns();
    int count() { return int(order().size()); }
    QSizeF content() const { return m_content; }

    QVariant selectedItem() const { return m_selection.rows().value(0); }
    void setSelectedItem(const QVariant &row);
    QVariantList selectedItems() const { return m_selection.rows(); }
    void setSelectedItems(const QVariantList &rows);

    /// The row at this place of what is shown, counted from 0; nothing outside.
    Q_INVOKABLE QVariant rowAt(int place);
    /// Where this row is shown now; -1 when it isn't.
    Q_INVOKABLE int placeOf(const QVariant &row);
    Q_INVOKABLE int placeAt(qreal y);
    /// The line's place on the surface, without the header that covers the top.
    Q_INVOKABLE QRectF boxOf(int place);
    /// The cell's place on the surface; columns are counted as declared.
    Q_INVOKABLE QRectF cellBox(int place, int column);
    /// Draws every cell anew and asks all styles, filters and functions again.
    Q_INVOKABLE void refresh();
    /// Sorts by this column as a tap on its header does.
    Q_INVOKABLE void sortBy(int column);
    Q_INVOKABLE void clearSorting();

    /// What a finger or the mouse does at this point of the surface. False when nothing is there.
    Q_INVOKABLE bool tap(const QPointF &point);
    Q_INVOKABLE bool hold(const QPointF &point);
    /// Selects the row so many lines further, as the arrow keys do; returns its place.
    Q_INVOKABLE int step(int lines);
    /// Selects or unselects the row of the last step or tap.
    Q_INVOKABLE void toggleCurrent();
    /// What a cell's own input calls when the operator changed it.
    Q_INVOKABLE void edit(GridColumn *column, int place, const QVariant &value);

Q_SIGNALS:
    void rowsChanged();
    void countChanged();
    void widthsChanged();
    void orderChanged();
    void lookChanged();
    void viewChanged();
    void contentChanged();
    void selectionChanged();
    /// The operator chose this row (in a multiple selection: chose or unchose it).
    void selected(const QVariant &row);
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
    void placeHeader();
    void placeSummary();
    QString summaryOf(const GridColumn &column);
    bool hasSummary() const;
    void paintLine(GridRow &line, const QList<GridCell> &cells, const GridPaint &look);
    GridPaint paintOn(const QColor &fill) const;

    const Column *columnAt(qreal x) const;
    void tapHeader(const Column &column);
    void select(int place);
    void onRowsChanged(int first, int last);

    RowSource m_source;
    QList<GridColumn *> m_columns;
    QList<Column> m_shown;
    qreal m_frozenWidth = 0;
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
    int m_current = -1;

    GridColumn::Sizer m_sizer = GridColumn::Fill;
    qreal m_rowHeight = 50;
    qreal m_headerHeight = 30;
    int m_frozenColumns = 0;
    bool m_fitContent = false;
    int m_selectionMode = NoSelection;
    Selection m_selection;
    bool m_isChoosing = false;
    QJSValue m_canSelect;
    QJSValue m_rowStyle;
    QJSValue m_filter;
    bool m_sortable = false;
    bool m_triStateSorting = false;
    bool m_multiSorting = false;
    QString m_summary;
    QFont m_font;
    QColor m_color = Qt::white;
    QVariantList m_rowColors;
    QColor m_ink = Qt::black;
    QColor m_line = Qt::lightGray;
    QColor m_accent = Qt::darkGreen;
    QColor m_headerColor = Qt::white;
    QColor m_headerInk = Qt::black;
    QColor m_selectionColor = Qt::lightGray;
    QColor m_selectionInk = Qt::black;
    bool m_columnLines = false;
    QQmlComponent *m_entryCell = nullptr;
    QPointer<QQuickItem> m_surface;
    QRectF m_view;
    int m_swipedPlace = -1;
    qreal m_swipeOffset = 0;
};
