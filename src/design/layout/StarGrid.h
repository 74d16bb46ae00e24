#pragma once

#include "design/layout/LayoutItem.h"

/// A grid whose columns and rows are written as texts: "35*,auto,100" is a share of what is left, as wide as the widest
/// child, and a fixed length. Shares are exact whatever stands in them. Children may span cells and share one; the
/// later lies on top.
///
///     StarGrid {
///         columns: "auto,*"
///         CaptionLabel { text: "Pallet" }
///         EntryField { StarGrid.column: 1 }
///     }
///
/// A row or column that is used but not declared is as large as its children. Without any declared rows a grid of one
/// row fills its height, and so do the columns.
class StarGrid : public LayoutItem
{
    Q_OBJECT
    QML_ELEMENT
    QML_ATTACHED(Place)
    Q_PROPERTY(QVariant columns READ columns WRITE setColumns NOTIFY columnsChanged)
    Q_PROPERTY(QVariant rows READ rows WRITE setRows NOTIFY rowsChanged)
    /// Differ from `spacing` where they are set.
    Q_PROPERTY(qreal columnSpacing READ columnSpacing WRITE setColumnSpacing NOTIFY spacingsChanged)
    Q_PROPERTY(qreal rowSpacing READ rowSpacing WRITE setRowSpacing NOTIFY spacingsChanged)

public:
    explicit StarGrid(QQuickItem *parent = nullptr);
    static Place *qmlAttachedProperties(QObject *child) { return new Place(child); }

    QVariant columns() const { return m_columns; }
    void setColumns(const QVariant &columns);
    QVariant rows() const { return m_rows; }
    void setRows(const QVariant &rows);
    qreal columnSpacing() const { return m_columnSpacing < 0 ? spacing() : m_columnSpacing; }
    void setColumnSpacing(qreal spacing);
    qreal rowSpacing() const { return m_rowSpacing < 0 ? spacing() : m_rowSpacing; }
    void setRowSpacing(qreal spacing);

signals:
    void columnsChanged();
    void rowsChanged();
    void spacingsChanged();

protected:
    Place *placeOf(QQuickItem *child) const override;
    qreal naturalWidth() override;
    void placeAcross(qreal left, qreal width) override;
    qreal naturalHeight() override;
    void placeDown(qreal top, qreal height) override;

private:
    struct Track {
        enum Kind { Auto, Fixed, Star } kind = Auto;
        qreal value = 0; // of a fixed track its length, of a star its weight
        qreal content = 0; // what its children would like

        /// Takes no room, and no gap beside it either.
        bool isEmpty() const { return kind == Auto ? content <= 0 : kind == Fixed && value <= 0; }
    };
    /// What one child asks of the tracks it stands in.
    struct Need {
        qsizetype first;
        qsizetype span;
        qreal length;
    };

    static QList<Track> declaredTracks(const QVariant &text);
    static void addUsedTracks(QList<Track> &tracks, const QList<Need> &needs);
    static void fillContents(QList<Track> &tracks, const QList<Need> &needs, qreal spacing);
    static qreal gaps(const QList<Track> &tracks, qreal spacing);
    static qreal naturalLength(const QList<Track> &tracks, qreal spacing);
    static Need needOf(int first, int span, qreal length);
    /// Where each track begins, and one more for where the next would; on whole pixels.
    static QList<qreal> edges(const QList<Track> &tracks, qreal length, qreal spacing);

    QVariant m_columns;
    QVariant m_rows;
    qreal m_columnSpacing = -1;
    qreal m_rowSpacing = -1;
    QList<Track> m_columnTracks;
    QList<Track> m_rowTracks;
};
