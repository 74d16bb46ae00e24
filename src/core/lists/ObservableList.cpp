#include "core/lists/ObservableList.h"

#include <QMetaProperty>
#include <QQmlEngine>

namespace
{
constexpr int firstPropertyRole = ObservableListModel::RowRole + 1;

QObject *object(const void *address)
{
    return static_cast<QObject *>(const_cast<void *>(address));
}

/// QObject's own properties are no business of a row.
int firstProperty(const QMetaObject &meta)
{
    return meta.inherits(&QObject::staticMetaObject) ? QObject::staticMetaObject.propertyCount() : 0;
}
}

ObservableListModel::ObservableListModel(QMetaType type)
    : m_type(type)
{
}

QVariant ObservableListModel::get(int row) const
{
    return data(index(row), RowRole);
}

int ObservableListModel::find(const QVariant &row) const
{
    QVariant sought = row;
    if (!holdsObjects() && !sought.convert(m_type))
        return -1;
    for (int i = 0; i < count(); ++i)
        if (holdsObjects() ? address(i) == row.value<QObject *>() : m_type.equals(address(i), sought.constData()))
            return i;
    return -1;
}

QVariant ObservableListModel::data(const QModelIndex &index, int role) const
{
    if (!hasIndex(index.row(), index.column(), index.parent()))
        return {};
    const void *row = address(index.row());
    if (role == RowRole)
        return holdsObjects() ? QVariant(m_type, &row) : QVariant(m_type, row);
    const QMetaObject *meta = m_type.metaObject();
    if (!meta || role < firstPropertyRole)
        return {};
    const QMetaProperty property = meta->property(role - firstPropertyRole);
    return holdsObjects() ? property.read(object(row)) : property.readOnGadget(row);
}

bool ObservableListModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    const QMetaObject *meta = m_type.metaObject();
    if (!meta || role < firstPropertyRole || !index.isValid())
        return false;
    const QMetaProperty property = meta->property(role - firstPropertyRole);
    void *row = writableAddress(index.row());
    if (!(holdsObjects() ? property.write(object(row), value) : property.writeOnGadget(row, value)))
        return false;
    if (!property.hasNotifySignal())
        Q_EMIT dataChanged(index, index, {role, RowRole});
    return true;
}

QHash<int, QByteArray> ObservableListModel::roleNames() const
{
    QHash<int, QByteArray> names{{RowRole, "modelData"}};
    if (const QMetaObject *meta = m_type.metaObject())
        for (int i = firstProperty(*meta); i < meta->propertyCount(); ++i)
            names.insert(firstPropertyRole + i, meta->property(i).name());
    return names;
}

int ObservableListModel::role(const QString &property) const
{
    const QMetaObject *meta = m_type.metaObject();
    const int found = meta ? meta->indexOfProperty(property.toUtf8().constData()) : -1;
    return found < 0 ? -1 : firstPropertyRole + found;
}

void ObservableListModel::watch(QObject *row)
{
    if (m_watched[row]++ > 0)
        return;
    QQmlEngine::setObjectOwnership(row, QQmlEngine::CppOwnership);
    static const QMetaMethod notified = staticMetaObject.method(staticMetaObject.indexOfSlot("rowNotified()"));
    const QMetaObject *meta = m_type.metaObject();
    QSet<int> signalIndexes;
    for (int i = firstProperty(*meta); i < meta->propertyCount(); ++i)
        if (const QMetaProperty property = meta->property(i); property.hasNotifySignal())
            signalIndexes.insert(property.notifySignalIndex());
    for (const int signal : std::as_const(signalIndexes))
        connect(row, meta->method(signal), this, notified);
}

void ObservableListModel::unwatch(QObject *row)
{
    if (--m_watched[row] > 0)
        return;
    m_watched.remove(row);
    disconnect(row, nullptr, this, nullptr);
}

void ObservableListModel::rowNotified()
{
    const QMetaObject *meta = m_type.metaObject();
    QList<int> roles;
    for (int i = firstProperty(*meta); i < meta->propertyCount(); ++i)
        if (meta->property(i).notifySignalIndex() == senderSignalIndex())
            roles << firstPropertyRole + i;
    for (int i = 0; i < count(); ++i)
        if (address(i) == sender())
            Q_EMIT dataChanged(index(i), index(i), roles);
}
