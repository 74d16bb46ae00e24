#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "design/cards/NavCardModel.h"

/// Tiles like those of the home page, with short, repeated and overlong titles.
class NavCardsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<NavCardModel>, NavCards, Scope::Page)

public:
    NavCardsViewModel();

private:
    NavCardModel &add(const QString &title, const QString &picture = "Reports.png");
};
