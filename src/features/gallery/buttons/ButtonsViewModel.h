/*
 * Declares a view model with one list of buttons for each way of laying them out, and a set of
 * icons. The constructor fills them and QML reads them.
 */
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
    LIST(std::shared_ptr<ButtonGroupItemModel>, StackedButtons, Scope::Page)
    LIST(std::shared_ptr<ButtonGroupItemModel>, DynamicStackedButtons, Scope::Page)
    LIST(std::shared_ptr<ButtonGroupItemModel>, LeftAlignedHorizontalButtons, Scope::Page)
    LIST(std::shared_ptr<ButtonGroupItemModel>, CenterAlignedHorizontalButtons, Scope::Page)
    LIST(std::shared_ptr<ButtonGroupItemModel>, RightAlignedHorizontalButtons, Scope::Page)
    LIST(std::shared_ptr<ButtonGroupItemModel>, FooterButtons, Scope::Page)
    Q_PROPERTY(IconButtonList *Icons READ icons CONSTANT)

public:
    ButtonsViewModel();
    // Points into this object, so it must not be kept longer than the view model. The address
    // doesn't change, which suits a CONSTANT property.
    IconButtonList *icons() { return &m_icons; }

private:
    IconButtonList m_icons;
};
