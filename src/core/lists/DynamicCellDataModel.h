#pragma once

#include "core/lists/DynamicCellElementModel.h"
#include "core/lists/IconButtonList.h"

/// One card of a list: a title, any number of lines, a footer, icons, and up to two buttons.
class DynamicCellDataModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(DynamicCellElementModel *CellTitle READ getCellTitle CONSTANT)
    Q_PROPERTY(DynamicCellElementModel *CellFooter READ getCellFooter CONSTANT)
    Q_PROPERTY(IconButtonList *IconList READ getIconList CONSTANT)
    Q_PROPERTY(bool ShowIcons READ getShowIcons NOTIFY changedShowIcons)
    Q_PROPERTY(bool ShowActionButtons READ getShowActionButtons NOTIFY changedShowActionButtons)
    LIST(std::shared_ptr<DynamicCellElementModel>, CellContent)
    PROPERTY(bool, IsSynced)
    PROPERTY(bool, IsShowSynced)
    PROPERTY(bool, IsShowMenuIcon, true)
    PROPERTY(bool, IsShowEmail)
    PROPERTY(bool, IsShowReport)
    PROPERTY(bool, IsShowHeaderDelimiter)
    PROPERTY(bool, IsShowFooterDelimiter)
    PROPERTY(QString, MenuImageSource, "icon_card_meatball")
    PROPERTY(bool, ShowPrimaryActionButton)
    PROPERTY(bool, ShowSecondaryActionButton)
    PROPERTY(QString, PrimaryActionButtonText)
    PROPERTY(QString, SecondaryActionButtonText)
    PROPERTY(int, ItemIndex, -1)
    PROPERTY(bool, IsSelectable)
    PROPERTY(bool, IsSingleSelect, true)
    ANNOUNCED_PROPERTY(bool, IsSelected)

public:
    /// Which of its icons a card was tapped on.
    enum MenuItemIndex { Sync = 1, Meatball = 2 };
    Q_ENUM(MenuItemIndex)

    DynamicCellDataModel();

    /// The caller's own key and record behind the card.
    QVariant CellKey;
    QVariant CellDataObject;
    std::function<void()> PrimaryActionButtonTapped;
    std::function<void()> SecondaryActionButtonTapped;

    DynamicCellElementModel *getCellTitle() { return &m_title; }
    DynamicCellElementModel *getCellFooter() { return &m_footer; }
    IconButtonList *getIconList() { return &m_icons; }
    bool getShowIcons() const { return !m_icons.getIcons().isEmpty(); }
    bool getShowActionButtons() const { return m_ShowPrimaryActionButton || m_ShowSecondaryActionButton; }

    Q_INVOKABLE void tapPrimaryActionButton();
    Q_INVOKABLE void tapSecondaryActionButton();

Q_SIGNALS:
    void changedShowIcons();
    void changedShowActionButtons();

private:
    DynamicCellElementModel m_title;
    DynamicCellElementModel m_footer;
    IconButtonList m_icons;
};
