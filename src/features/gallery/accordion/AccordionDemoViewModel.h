#pragma once

#include "core/pages/BaseAccordionViewModel.h"
#include "core/records/Record.h"
#include "features/gallery/DemoLists.h"

#include <QColor>

struct EnglishLanguagePackModel {
    RECORD(EnglishLanguagePackModel)
    FIELD(QString, Title)
    FIELD(QString, Description)
};

/// What a language leads to: a page of its own with a PageName, or else only a Message.
class LanguageDemoView : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(EnglishLanguagePackModel, Pack)
    PROPERTY(QString, PageName)
    PROPERTY(QColor, Ground)
    PROPERTY(QString, Message)
};

/// A menu of regions, their languages, and the kinds of English.
class AccordionDemoViewModel : public BaseAccordionViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ButtonGroupItemModel>, FooterButtons, Scope::Page)
    PROPERTY(QString, SelectedMenuItemText, Scope::Page, "")

public:
    AccordionDemoViewModel();

    Q_INVOKABLE void HandleWidth(double width);

protected:
    QList<std::shared_ptr<AccordionMenuItem>> BuildAccordionMenu() override;
    QCoro::Task<std::shared_ptr<Page>> OnSelectedViewChanging(int menuItemId) override;
    bool ShouldShowContentOnSide() const override { return m_width > 700; }
    void AfterSelectedViewChanged() override;

private:
    /// Marks up to five rows, or takes the marks away again.
    void ShowRandomValidationError();

    double m_width = 0;
    bool m_errorsShown = false;
};
