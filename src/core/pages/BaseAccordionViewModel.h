#pragma once

#include "core/lists/AccordionDataSource.h"
#include "core/pages/BaseViewModel.h"

/// A menu whose rows lead to pages. On a wide screen the chosen page stands beside the menu; otherwise, or when the
/// operator doesn't want that, it opens above it.
class BaseAccordionViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(AccordionDataSource *DataSource READ getDataSource CONSTANT)
    Q_PROPERTY(
        bool ShowContentOnSide READ getShowContentOnSide WRITE setShowContentOnSide NOTIFY changedShowContentOnSide)
    Q_PROPERTY(bool CanShowContentOnSide READ getCanShowContentOnSide NOTIFY changedCanShowContentOnSide)
    Q_PROPERTY(bool HideContentOnSide READ getHideContentOnSide NOTIFY changedCanShowContentOnSide)
    Q_PROPERTY(Page *SelectedView READ getSelectedView NOTIFY changedSelectedView)

public:
    static constexpr int INVALID_MENU_ITEM_ID = -1;

    BaseAccordionViewModel();

    AccordionDataSource *getDataSource() { return &m_dataSource; }
    /// What the operator wishes.
    bool getShowContentOnSide() const { return m_showContentOnSide; }
    void setShowContentOnSide(bool show);
    /// What the screen allows as well.
    bool getCanShowContentOnSide() const { return m_canShowContentOnSide; }
    bool getHideContentOnSide() const { return !m_canShowContentOnSide; }
    Page *getSelectedView() const { return m_selectedView.get(); }

    /// Fills the menu. Derived view models call it when they are ready.
    void InitAccordionMenu();
    /// To be called whenever the size of the page has changed.
    Q_INVOKABLE void RefreshView();
    /// Opens what a row of the menu leads to; nothing happens for a row that there isn't.
    QCoro::Task<> NavigateTo(int menuItemId);
    QCoro::Task<> SelectDefaultMenuItem();

    bool BeforeNavigateBack(Page *page) override;

Q_SIGNALS:
    void changedShowContentOnSide();
    void changedCanShowContentOnSide();
    void changedSelectedView();

protected:
    virtual QList<std::shared_ptr<AccordionMenuItem>> BuildAccordionMenu() = 0;
    /// The page that a row leads to; null refuses. The id is -1 when no row is the default one.
    virtual QCoro::Task<std::shared_ptr<Page>> OnSelectedViewChanging(int menuItemId) = 0;
    virtual bool ShouldShowContentOnSide() const = 0;
    virtual void AfterSelectedViewChanged() { }

private:
    QCoro::Task<bool> UpdateSelectedView(int menuItemId);
    void select(std::shared_ptr<Page> view);

    AccordionDataSource m_dataSource;
    std::shared_ptr<Page> m_selectedView;
    bool m_showContentOnSide = true;
    bool m_canShowContentOnSide = false;
    bool m_isViewHidden = false;
    int m_requests = 0;
};
