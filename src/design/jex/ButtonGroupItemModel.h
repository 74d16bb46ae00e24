#pragma once

#include "core/async/Async.h"
#include "core/properties/Property.h"
#include "design/atoms/ControlType.h"

/// One button of a ButtonGroup.
class ButtonGroupItemModel : public QObject, public std::enable_shared_from_this<ButtonGroupItemModel>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(int, Id, 0)
    PROPERTY(QString, Label)
    PROPERTY(ControlType::JexButtonType, ButtonType, ControlType::JexButtonType::Tertiary)
    PROPERTY(bool, ButtonEnabled, true)
    /// 0 for as wide as the group makes it.
    PROPERTY(int, WidthRequest, 0)

public:
    using Command = std::function<void()>;
    using AsyncCommand = std::function<QCoro::Task<>(std::shared_ptr<ButtonGroupItemModel> item)>;

    ButtonGroupItemModel(const QString &label, ControlType::JexButtonType type, Command tapped, bool isEnabled = true)
        : m_Label(label)
        , m_ButtonType(type)
        , m_ButtonEnabled(isEnabled)
        , m_tapped(std::move(tapped))
    {
    }
    /// Its job may take a while; an error reaches the crash log.
    ButtonGroupItemModel(int id, const QString &label, ControlType::JexButtonType type, AsyncCommand tapped)
        : m_Id(id)
        , m_Label(label)
        , m_ButtonType(type)
        , m_asyncTapped(std::move(tapped))
    {
    }

    Q_INVOKABLE void tap()
    {
        if (m_asyncTapped)
            launch(shared_from_this(), [this] { return m_asyncTapped(shared_from_this()); });
        if (m_tapped)
            m_tapped();
    }

private:
    Command m_tapped;
    AsyncCommand m_asyncTapped;
};
