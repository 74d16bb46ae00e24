#pragma once

#include "core/properties/Scope.h"

#include <QAbstractListModel>
#include <QCoreApplication>
#include <QList>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

#include <algorithm>
#include <memory>
#include <type_traits>
#include <utility>

/// Gives up `owner` a moment later: views are deleted in several turns of the event loop, the parts of lists last, and
/// read what they show until then.
template <class Owner> void deleteAfterViews(const Owner &owner)
{
    if (!qApp)
        return;
    const auto timer = new QTimer(qApp);
    // Not one long wait: on a busy device that is over within a single turn.
    QObject::connect(timer, &QTimer::timeout, timer, [timer, owner, turns = 10]() mutable {
        if (--turns == 0)
            timer->deleteLater();
    });
    timer->start(10);
}

/// What layouts see of an ObservableList: a role for each property of its rows, and `modelData` for the whole row, as
/// with a plain array. Writing a role writes the row.
class ObservableListModel : public QAbstractListModel
{
    Q_OBJECT
    QML_NAMED_ELEMENT(ObservableList)
    QML_UNCREATABLE("")
    Q_PROPERTY(int count READ count NOTIFY countChanged)

public:
    static constexpr int RowRole = Qt::UserRole;

    int count() const { return rowCount(); }
    /// The row itself, undefined when there is none there.
    Q_INVOKABLE QVariant get(int row) const;
    /// Where this row stands, -1 when it isn't in the list.
    Q_INVOKABLE int find(const QVariant &row) const;

    QVariant data(const QModelIndex &index, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role) override;
    QHash<int, QByteArray> roleNames() const override;
    /// The role of a property of the rows, -1 when they have none of that name.
    Q_INVOKABLE int role(const QString &property) const;

Q_SIGNALS:
    void countChanged();

protected:
    explicit ObservableListModel(QMetaType type);

    /// Where a row's value stands, or the object that it points to.
    virtual const void *address(int row) const = 0;
    virtual void *writableAddress(int row) = 0;
    bool holdsObjects() const { return m_type.flags().testFlag(QMetaType::PointerToQObject); }
    /// From now on the changes of this row, an object, are changes of the list.
    void watch(QObject *row);
    void unwatch(QObject *row);

private:
    Q_SLOT void rowNotified();

    QMetaType m_type;
    QHash<QObject *, int> m_watched;
};

/// A list that tells its views precisely what changed. Rows are records, plain values, or objects by pointer or
/// shared_ptr; of objects it also tells when one of their properties changes. Belongs to the UI thread.
template <class T> class ObservableList : public ObservableListModel
{
    template <class Row> struct Pointee {
        using Type = void;
    };
    template <class Row> struct Pointee<Row *> {
        using Type = Row;
    };
    template <class Row> struct Pointee<std::shared_ptr<Row>> {
        using Type = Row;
    };
    using Object = typename Pointee<T>::Type;
    static constexpr bool ofObjects = std::is_base_of_v<QObject, Object>;
    using Seen = std::conditional_t<ofObjects, Object *, T>;

public:
    /// Is emptied when its scope ends, if it has one.
    explicit ObservableList(Scope *scope = nullptr)
        : ObservableListModel(QMetaType::fromType<Seen>())
    {
        if (!scope)
            return;
        scope->add([this](bool hasEnded, Scope::Changes &changes) {
            if (!hasEnded || isEmpty())
                return;
            beginResetModel();
            changes.prepend([this] { endResetModel(); }); // before anybody who is told fills it again
            changes << [this, removed = std::exchange(m_rows, {})] {
                Q_EMIT countChanged();
                release(removed);
            };
        });
    }

    const QList<T> &rows() const { return m_rows; }
    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    int size() const { return int(m_rows.size()); }
    bool isEmpty() const { return m_rows.isEmpty(); }
    const T &at(int row) const { return m_rows.at(row); }
    const T &operator[](int row) const { return m_rows.at(row); }
    const T &first() const { return m_rows.first(); }
    const T &last() const { return m_rows.last(); }
    auto begin() const { return m_rows.cbegin(); }
    auto end() const { return m_rows.cend(); }
    bool contains(const T &row) const { return m_rows.contains(row); }
    int indexOf(const T &row) const { return int(m_rows.indexOf(row)); }
    template <class Condition> int indexIf(Condition condition) const
    {
        const auto found = std::find_if(begin(), end(), condition);
        return found == end() ? -1 : int(found - begin());
    }

    void append(const T &row) { insert(size(), row); }
    void insert(int at, const T &row) { insertRange(at, {row}); }
    /// Appends all rows with one announcement.
    void addRange(const QList<T> &rows) { insertRange(size(), rows); }
    void insertRange(int at, QList<T> rows)
    {
        if (rows.isEmpty())
            return;
        beginInsertRows({}, at, at + int(rows.size()) - 1);
        if (at == size())
            m_rows += rows;
        else
            m_rows = m_rows.first(at) + rows + m_rows.sliced(at);
        watchAll(rows);
        endInsertRows();
        Q_EMIT countChanged();
    }

    void removeAt(int row, int count = 1)
    {
        if (count <= 0)
            return;
        beginRemoveRows({}, row, row + count - 1);
        const QList<T> removed = m_rows.sliced(row, count);
        m_rows.remove(row, count);
        endRemoveRows();
        Q_EMIT countChanged();
        release(removed);
    }
    /// Removes the first row that equals this one; false when there is none.
    bool remove(const T &row)
    {
        const int at = indexOf(row);
        if (at >= 0)
            removeAt(at);
        return at >= 0;
    }
    /// Removes the first occurrence of each.
    void removeRange(QList<T> rows)
    {
        for (const T &row : std::as_const(rows))
            remove(row);
    }
    template <class Condition> void removeIf(Condition condition)
    {
        for (int end = size(); end > 0;) {
            int begin = end;
            while (begin > 0 && condition(m_rows.at(begin - 1)))
                --begin;
            removeAt(begin, end - begin);
            end = begin - 1;
        }
    }

    /// Empties the list and takes these rows, with one announcement. An empty list that stays empty announces nothing.
    void replaceRange(QList<T> rows)
    {
        if (m_rows.isEmpty() && rows.isEmpty())
            return;
        beginResetModel();
        const QList<T> removed = std::exchange(m_rows, std::move(rows));
        watchAll(m_rows);
        endResetModel();
        Q_EMIT countChanged();
        release(removed);
    }
    void clear() { replaceRange({}); }

    void replace(int at, const T &row)
    {
        const T before = std::exchange(m_rows[at], row);
        watchAll({row});
        Q_EMIT dataChanged(index(at), index(at));
        release({before});
    }
    /// Lets `change` write to a row and announces it.
    template <class Change> void change(int at, Change change)
    {
        change(m_rows[at]);
        Q_EMIT dataChanged(index(at), index(at));
    }
    /// Afterwards the row stands at `to`.
    void move(int from, int to)
    {
        if (from == to)
            return;
        beginMoveRows({}, from, from, {}, to > from ? to + 1 : to);
        m_rows.move(from, to);
        endMoveRows();
    }

protected:
    const void *address(int row) const override
    {
        if constexpr (ofObjects)
            return static_cast<QObject *>(std::to_address(m_rows.at(row)));
        else
            return &m_rows.at(row);
    }
    void *writableAddress(int row) override
    {
        if constexpr (ofObjects)
            return static_cast<QObject *>(std::to_address(m_rows.at(row)));
        else
            return &m_rows[row];
    }

private:
    void watchAll(const QList<T> &rows)
    {
        if constexpr (ofObjects)
            for (const T &row : rows)
                watch(std::to_address(row));
    }
    void unwatchAll(const QList<T> &rows)
    {
        if constexpr (ofObjects)
            for (const T &row : rows)
                unwatch(std::to_address(row));
    }
    /// The items that showed these rows are deleted a moment later and may read them until then.
    void release(const QList<T> &rows)
    {
        unwatchAll(rows);
        if constexpr (ofObjects && !std::is_pointer_v<T>)
            deleteAfterViews(rows);
    }

    QList<T> m_rows;
};

/// A list of a view model: getName() in C++, Name in layouts. It stays the same object, only its rows change.
#define LIST(type, name, ...)                                                                                          \
    Q_PROPERTY(ObservableListModel *name READ model##name CONSTANT)                                                    \
public:                                                                                                                \
    ObservableList<type> &get##name()                                                                                  \
    {                                                                                                                  \
        return m_##name;                                                                                               \
    }                                                                                                                  \
    const ObservableList<type> &get##name() const                                                                      \
    {                                                                                                                  \
        return m_##name;                                                                                               \
    }                                                                                                                  \
    ObservableListModel *model##name()                                                                                 \
    {                                                                                                                  \
        return &m_##name;                                                                                              \
    }                                                                                                                  \
                                                                                                                       \
private:                                                                                                               \
    ObservableList<type> m_##name{scopeOf(this __VA_OPT__(, ) __VA_ARGS__)};
