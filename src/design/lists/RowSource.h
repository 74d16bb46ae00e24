#pragma once

#include "design/lists/Field.h"

#include <QAbstractItemModel>
#include <QPointer>
#include <QVariant>

#include <memory>

/// The rows of a list of records or objects or of a script's array; none for anything else.
QVariantList plainRows(const QVariant &list);

/// Any list as numbered rows: an item model (followed live), a list of records or objects, or a script's array. An
/// object of a plain list that is deleted leaves an empty row at once, which goes with the next turn of the event loop.
class RowSource : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    QVariant source() const { return m_source; }
    void setSource(const QVariant &source);
    const QVariantList &rows() const { return m_rows; }
    /// Writes into the row where its owner keeps it; false for a copy that nobody would see.
    bool write(int row, const Field &field, const QVariant &value);

Q_SIGNALS:
    /// Rows came, went or moved, or all are new.
    void rearranged();
    void changed(int first, int last);

private:
    void follow(QAbstractItemModel *model);
    void watchObjects();
    void dropEmptyRows();
    QVariantList read(int first, int last) const;
    QVariant readRow(int row) const;

    QVariant m_source;
    QPointer<QAbstractItemModel> m_model;
    QHash<int, QByteArray> m_roles;
    int m_rowRole = -1;
    QVariantList m_rows;
    /// Hears of the end of the present rows.
    std::unique_ptr<QObject> m_watcher;
};
