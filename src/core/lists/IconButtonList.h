#pragma once

#include "core/async/Async.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"

/// One icon in a row of icons. It can be pressed when it has something to do.
class IconButtonModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(bool IsTappable READ getIsTappable CONSTANT)
    PROPERTY(int, Id)
    PROPERTY(QString, IconSource)

public:
    /// `state` is the card that the icon stands on, if any.
    using Tapped = std::function<QCoro::Task<>(IconButtonModel *icon, QObject *state)>;

    IconButtonModel(int id, QString iconSource, Tapped tapped = {})
        : m_Id(id)
        , m_IconSource(std::move(iconSource))
        , m_tapped(std::move(tapped))
    {
    }
    bool getIsTappable() const { return bool(m_tapped); }
    const Tapped &tapped() const { return m_tapped; }

private:
    Tapped m_tapped;
};

/// A row of icons, and how large they are.
class IconButtonList : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<IconButtonModel>, Icons)
    PROPERTY(int, IconSize, 20)
    PROPERTY(int, Padding, 3)
    Q_PROPERTY(int IconButtonSize READ getIconButtonSize NOTIFY changedIconButtonSize)

public:
    IconButtonList();

    int getIconButtonSize() const { return m_IconSize + 2 * m_Padding; }

    void AddIcon(const QString &iconSource);
    void AddIconButton(int id, const QString &iconSource, IconButtonModel::Tapped tapped);

    /// Does what the icon at `row` is there for.
    Q_INVOKABLE void tap(int row, QObject *state = nullptr);

Q_SIGNALS:
    void changedIconButtonSize();
};
