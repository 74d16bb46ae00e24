#pragma once

#include "core/lists/LookupModelBase.h"

/// The rows of a table as items to choose from.
template <LookupRow Row> class LookupModelCollection : public ObservableList<std::shared_ptr<LookupModelBase>>
{
public:
    using Item = std::shared_ptr<LookupModelBase>;

    explicit LookupModelCollection(const QList<Row> &rows = {}) { AddRange(rows); }

    void AddRange(const QList<Row> &rows) { addRange(itemsOf(rows)); }
    void ReplaceWith(const QList<Row> &rows) { replaceRange(itemsOf(rows)); }

    /// The first item with this key, or nothing.
    Item GetItem(int key) const
    {
        const int row = indexIf([key](const Item &item) { return item->getLookupKey() == key; });
        return row < 0 ? nullptr : at(row);
    }
    /// The row behind it, or a default one.
    Row GetDataObject(int key) const
    {
        const Item item = GetItem(key);
        return item ? item->getDataObject().template value<Row>() : Row();
    }
    QList<Row> DataObjects() const
    {
        QList<Row> rows;
        for (const Item &item : *this)
            rows << item->getDataObject().template value<Row>();
        return rows;
    }

private:
    static QList<Item> itemsOf(const QList<Row> &rows)
    {
        QList<Item> items;
        for (const Row &row : rows)
            items << std::make_shared<LookupModelBase>(row);
        return items;
    }
};
