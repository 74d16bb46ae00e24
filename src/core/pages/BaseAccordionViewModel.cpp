#include "core/pages/BaseAccordionViewModel.h"

#include "core/pages/Navigator.h"

BaseAccordionViewModel::BaseAccordionViewModel()
{
    connect(&m_dataSource, &AccordionDataSource::tapped, this,
        [this](int id) { run([this, id] { return NavigateTo(id); }); });
}

void BaseAccordionViewModel::InitAccordionMenu()
{
    m_dataSource.getMenuItems().replaceRange(BuildAccordionMenu());
}

void BaseAccordionViewModel::setShowContentOnSide(bool show)
{
    if (m_showContentOnSide != show) {
        m_showContentOnSide = show;
        Q_EMIT changedShowContentOnSide();
    }
    RefreshView();
}

void BaseAccordionViewModel::RefreshView()
{
    const bool wasShown = m_canShowContentOnSide;
    m_canShowContentOnSide = m_showContentOnSide && ShouldShowContentOnSide();
    if (m_canShowContentOnSide != wasShown)
        Q_EMIT changedCanShowContentOnSide();
    if (!m_canShowContentOnSide) {
        m_isViewHidden = m_isViewHidden || wasShown;
        m_dataSource.ClearSelectedMenuItem();
    } else if (!wasShown && (!m_selectedView || m_isViewHidden || Navigator::instance().holds(getSelectedView()))) {
        run([this] { return SelectDefaultMenuItem(); });
    }
}

QCoro::Task<> BaseAccordionViewModel::SelectDefaultMenuItem()
{
    const auto &items = m_dataSource.getMenuItems();
    if (!m_canShowContentOnSide || items.isEmpty())
        co_return;
    const int row = items.indexIf([](const auto &item) { return item->getIsDefault(); });
    co_await UpdateSelectedView(row < 0 ? INVALID_MENU_ITEM_ID : items[row]->getId());
}

QCoro::Task<> BaseAccordionViewModel::NavigateTo(int menuItemId)
{
    if (!m_dataSource.find(menuItemId) || !co_await UpdateSelectedView(menuItemId) || m_canShowContentOnSide)
        co_return;
    m_isViewHidden = true;
    Navigator::instance().push(m_selectedView);
    m_dataSource.ClearSelectedMenuItem();
}

/// False when there is nothing new to show, or the operator has meanwhile chosen another row.
QCoro::Task<bool> BaseAccordionViewModel::UpdateSelectedView(int menuItemId)
{
    const int request = ++m_requests;
    const Busy isBusy = busy();
    const std::shared_ptr<Page> view = co_await OnSelectedViewChanging(menuItemId);
    const bool isOpen = !m_canShowContentOnSide && Navigator::instance().pages().contains(view);
    if (!view || isOpen || request != m_requests)
        co_return false;
    co_await view->load();
    if (request != m_requests)
        co_return false;
    select(view);
    m_dataSource.SetSelectedItem(menuItemId);
    AfterSelectedViewChanged();
    co_return true;
}

void BaseAccordionViewModel::select(std::shared_ptr<Page> view)
{
    m_isViewHidden = false;
    if (m_selectedView == view)
        return;
    // The view that showed it is taken down a moment later.
    const std::shared_ptr<Page> before = std::exchange(m_selectedView, std::move(view));
    Q_EMIT changedSelectedView();
    QMetaObject::invokeMethod(
        this, [before] {}, Qt::QueuedConnection);
}

bool BaseAccordionViewModel::BeforeNavigateBack(Page *)
{
    ++m_requests;
    select(nullptr);
    m_dataSource.ClearSelectedMenuItem();
    return true;
}
