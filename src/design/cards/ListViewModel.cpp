/*
 * Keeps the state of a card list: its columns, its layout, its add button and whether it is empty.
 * Setting ShowEmptyList picks the layout, the remembered one if there is an identifier, and marks
 * the list as presented. A changed layout is also written back to the device.
 */
#include "design/cards/ListViewModel.h"

#include "database/BODeviceRegistry.h"
#include "device/DeviceInfo.h"

#include <algorithm>

ListViewModel::ListViewModel()
{
    if (DeviceInfo::current().isPhone())
        m_MaximumColumns = 1;
    // The getter combines both flags, so a change of ShowAddButton can change its answer too.
    connect(this, &ListViewModel::changedShowAddButton, this, &ListViewModel::changedShowFloatingAddButton);
}

void ListViewModel::UseDefaultColumnCount()
{
    setMaximumColumns(DeviceInfo::current().idiom == DeviceInfo::Phone ? 1 : 2);
}

void ListViewModel::fitColumns(double width)
{
    // With a card width of 350, a width of 800 gives 2 columns; 300 gives 0, which is raised to 1,
    // and 1500 gives 4, which is cut to 3.
    if (m_MaximumCardWidth > 0 && width > 0)
        setMaximumColumns(std::clamp(int(width / m_MaximumCardWidth), 1, 3));
}

void ListViewModel::setShowFloatingAddButton(bool show)
{
    if (show == m_showFloatingAddButton)
        return;
    m_showFloatingAddButton = show;
    Q_EMIT changedShowFloatingAddButton();
}

void ListViewModel::setGridLayout(int layout)
{
    if (layout == m_gridLayout)
        return;
    m_gridLayout = layout;
    Q_EMIT changedGridLayout();
    present();
    if (!isKept())
        return;
    // The key and the layout are captured as copies, so saving doesn't need this model to live on.
    launch(nullptr, [key = ControlUniqueIdentifier, value = GridLayoutEnum::Value(layout)]() -> QCoro::Task<> {
        BODeviceRegistry registry;
        co_await registry.SaveGridLayout(key, value);
    });
}

void ListViewModel::setShowEmptyList(bool show)
{
    // The flag starts as true, so the first call must pass even if it sets true again; otherwise
    // the list would never count as presented.
    if (show == m_showEmptyList && m_isPresented)
        return;
    // This is set before the layout because setGridLayout may already announce IsPresented, and
    // whoever reacts to that reads this flag.
    m_showEmptyList = show;
    setGridLayout(
        isKept() ? BODeviceRegistry().GetPreferredGridLayout(ControlUniqueIdentifier) : GridLayoutEnum::CardLayout);
    Q_EMIT changedShowEmptyList();
    present();
}

void ListViewModel::present()
{
    if (!std::exchange(m_isPresented, true))
        Q_EMIT changedIsPresented();
}
