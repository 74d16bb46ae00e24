#pragma once

#include "design/lists/Field.h"
#include "design/lists/RowSource.h"

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

/// The rows that a combo box offers: those of any list whose text begins with what was typed, without the taken ones.
class ChoiceList : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariant items READ items WRITE setItems NOTIFY itemsChanged)
    /// The field that stands for a row; without one the rows are texts themselves.
    Q_PROPERTY(QString displayMember READ displayMember WRITE setDisplayMember NOTIFY itemsChanged)
    Q_PROPERTY(QString filter READ filter WRITE setFilter NOTIFY filterChanged)
    /// What was typed may stand anywhere in the text.
    Q_PROPERTY(bool findsWithin MEMBER m_findsWithin)
    /// A list of rows that are not offered.
    Q_PROPERTY(QVariant taken READ taken WRITE setTaken NOTIFY takenChanged)
    Q_PROPERTY(int count READ count NOTIFY countChanged)

public:
    explicit ChoiceList(QObject *parent = nullptr);

    QVariant items() const { return m_source.source(); }
    void setItems(const QVariant &items);
    QString displayMember() const { return m_displayMember; }
    void setDisplayMember(const QString &member);
    QString filter() const { return m_filter; }
    void setFilter(const QString &filter);
    QVariant taken() const { return m_taken.source(); }
    void setTaken(const QVariant &taken);
    int count() const { return int(m_offered.size()); }

    Q_INVOKABLE QString textOf(const QVariant &item) const;
    Q_INVOKABLE QString textOf(const QVariant &item, const QString &member) const;
    /// Whether the list has the item, offered or not.
    Q_INVOKABLE bool has(const QVariant &item) const;
    /// The offered item in this row, undefined when there is none.
    Q_INVOKABLE QVariant at(int row) const;
    /// What a view model stores for "none chosen": null for objects, an empty record or text, else undefined.
    Q_INVOKABLE QVariant nothing() const;
    /// Where this item is offered, -1 when it isn't.
    Q_INVOKABLE int rowOf(const QVariant &item) const;
    Q_INVOKABLE static bool isSame(const QVariant &a, const QVariant &b) { return isSameRow(a, b); }
    /// The rows of any list as an array.
    Q_INVOKABLE static QVariantList rowsOf(const QVariant &list);

    int rowCount(const QModelIndex &parent = {}) const override;
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

Q_SIGNALS:
    void itemsChanged();
    void filterChanged();
    void takenChanged();
    void countChanged();

private:
    void offer();
    bool isTaken(const QVariant &item) const;

    RowSource m_source;
    RowSource m_taken;
    QString m_displayMember;
    Field m_display;
    QString m_filter;
    bool m_findsWithin = false;
    QList<int> m_offered;
};
