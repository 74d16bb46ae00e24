#include "design/lists/RowSource.h"

#include <QJSValue>
#include <QQmlListReference>
#include <QSequentialIterable>

QVariantList plainRows(const QVariant &source)
{
    QVariantList rows;
    if (source.metaType() == QMetaType::fromType<QJSValue>()) {
        const auto script = source.value<QJSValue>();
        if (!script.isArray())
            return script.isUndefined() || script.isNull() ? rows : plainRows(script.toVariant());
        const quint32 count = script.property("length").toUInt();
        rows.reserve(count);
        for (quint32 i = 0; i < count; ++i)
            rows << script.property(i).toVariant(QJSValue::RetainJSObjects);
        return rows;
    }
    if (source.metaType() == QMetaType::fromType<QQmlListReference>()) {
        const auto list = source.value<QQmlListReference>();
        for (qsizetype i = 0; i < list.count(); ++i)
            rows << QVariant::fromValue(list.at(i));
        return rows;
    }
    if (source.typeId() == QMetaType::QString || !source.canConvert<QSequentialIterable>())
        return rows;
    const auto sequence = source.value<QSequentialIterable>();
    rows.reserve(sequence.size());
    for (const QVariant &row : sequence)
        rows << row;
    return rows;
}

void RowSource::setSource(const QVariant &source)
{
    if (m_model)
        m_model->disconnect(this);
    m_watcher.reset();
    m_roles.clear();
    m_source = source;
    m_model = qobject_cast<QAbstractItemModel *>(source.value<QObject *>());
    if (m_model) {
        follow(m_model);
        m_rows = read(0, m_model->rowCount() - 1);
    } else {
        m_rows = plainRows(source);
        watchObjects();
    }
    Q_EMIT rearranged();
}

bool RowSource::write(int row, const Field &field, const QVariant &value)
{
    if (field.write(m_rows.value(row), value))
        return true;
    const int role = m_roles.key(field.path().toUtf8(), -1);
    return m_model && role >= 0 && m_model->setData(m_model->index(row, 0), value, role);
}

void RowSource::follow(QAbstractItemModel *model)
{
    m_roles = model->roleNames();
    m_rowRole = m_roles.key("modelData", -1);
    const auto readAll = [this, model] {
        m_rows = read(0, model->rowCount() - 1);
        Q_EMIT rearranged();
    };
    connect(model, &QAbstractItemModel::modelReset, this, readAll);
    connect(model, &QAbstractItemModel::layoutChanged, this, readAll);
    connect(model, &QAbstractItemModel::rowsMoved, this, readAll);
    connect(model, &QObject::destroyed, this, [this] {
        // Its rows have gone with it. Nobody is told yet: they may ask another source that hasn't heard of it.
        m_rows.fill({});
        m_source.clear();
        QMetaObject::invokeMethod(this, &RowSource::dropEmptyRows, Qt::QueuedConnection);
    });
    connect(model, &QAbstractItemModel::rowsInserted, this, [this](const QModelIndex &, int first, int last) {
        if (first == m_rows.size()) {
            m_rows += read(first, last);
        } else {
            for (int row = first; row <= last; ++row)
                m_rows.insert(row, readRow(row));
        }
        Q_EMIT rearranged();
    });
    connect(model, &QAbstractItemModel::rowsRemoved, this, [this](const QModelIndex &, int first, int last) {
        m_rows.remove(first, last - first + 1);
        Q_EMIT rearranged();
    });
    connect(model, &QAbstractItemModel::dataChanged, this, [this](const QModelIndex &first, const QModelIndex &last) {
        for (int row = first.row(); row <= last.row(); ++row)
            m_rows[row] = readRow(row);
        Q_EMIT changed(first.row(), last.row());
    });
}

void RowSource::watchObjects()
{
    for (qsizetype row = 0; row < m_rows.size(); ++row) {
        const QObject *object = objectOf(m_rows.at(row));
        if (!object)
            continue;
        if (!m_watcher)
            m_watcher = std::make_unique<QObject>();
        connect(object, &QObject::destroyed, m_watcher.get(), [this, row] {
            m_rows[row].clear();
            // Nobody is told yet: whoever deletes the object may be half gone too.
            if (std::exchange(m_source, {}).isValid())
                QMetaObject::invokeMethod(this, &RowSource::dropEmptyRows, Qt::QueuedConnection);
        });
    }
}

void RowSource::dropEmptyRows()
{
    QVariantList rows = m_rows;
    if (!m_source.isValid() && rows.removeAll(QVariant()) > 0)
        setSource(rows);
}

QVariantList RowSource::read(int first, int last) const
{
    QVariantList rows;
    rows.reserve(last - first + 1);
    for (int row = first; row <= last; ++row)
        rows << readRow(row);
    return rows;
}

QVariant RowSource::readRow(int row) const
{
    const QModelIndex index = m_model->index(row, 0);
    if (m_rowRole >= 0)
        return m_model->data(index, m_rowRole);
    QVariantMap fields;
    for (auto role = m_roles.cbegin(); role != m_roles.cend(); ++role)
        fields.insert(QString::fromUtf8(role.value()), m_model->data(index, role.key()));
    return fields;
}
