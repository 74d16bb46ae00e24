#pragma once

#include "core/lists/IconButtonList.h"
#include "core/pages/BaseViewModel.h"
#include "features/gallery/DemoLists.h"

/// Groups of buttons that only say that they were tapped.
class ButtonsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ButtonGroupItemModel>, StackedButtons)
    LIST(std::shared_ptr<ButtonGroupItemModel>, DynamicStackedButtons)
    LIST(std::shared_ptr<ButtonGroupItemModel>, LeftAlignedHorizontalButtons)
    LIST(std::shared_ptr<ButtonGroupItemModel>, CenterAlignedHorizontalButtons)
    LIST(std::shared_ptr<ButtonGroupItemModel>, RightAlignedHorizontalButtons)
    LIST(std::shared_ptr<ButtonGroupItemModel>, FooterButtons)
    Q_PROPERTY(IconButtonList *Icons READ icons CONSTANT)

public:
    ButtonsViewModel();
    IconButtonList *icons() { return &m_icons; }

private:
    IconButtonList m_icons;
};
