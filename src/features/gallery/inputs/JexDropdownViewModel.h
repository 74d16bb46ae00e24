#pragma once

#include "core/pages/BaseViewModel.h"
#include "design/flyouts/SearchFlyoutModel.h"
#include "features/gallery/DemoLists.h"

namespace DinosaurList
{
/// A list that is long enough to be searched: the genus as code, a note as description. New items with every call.
demo::Lookups GetDinosaurList();
}

/// Drop-downs for one item, for a search and for several items, and buttons that work them from outside.
class JexDropdownViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, SportsList, Scope::Page)
    PROPERTY(LookupModelBase *, SelectedSport, Scope::Page)
    PROPERTY(bool, IsSportEnabled, Scope::Page, true)
    PROPERTY(bool, IsSportInvalid, Scope::Page, false)
    PROPERTY(QString, SportHelperText, Scope::Page, "Must select one")
    LIST(std::shared_ptr<ButtonGroupItemModel>, SportListOptions, Scope::Page)

    LIST(std::shared_ptr<LookupModelBase>, AnimalsList, Scope::Page)

    LIST(std::shared_ptr<LookupModelBase>, Dinosaurs, Scope::Page)
    Q_PROPERTY(SearchFlyoutModel *DinosaursFlyoutModel READ dinosaursFlyoutModel CONSTANT)
    PROPERTY(LookupModelBase *, SelectedDino, Scope::Page)
    PROPERTY(bool, DinoIsOptional, Scope::Page, false)
    LIST(std::shared_ptr<ButtonGroupItemModel>, DinosaurListOptions, Scope::Page)

    LIST(std::shared_ptr<LookupModelBase>, CarsList, Scope::Page)
    PROPERTY(QVariantList, MultiFavouriteCars, Scope::Page)

public:
    JexDropdownViewModel();
    SearchFlyoutModel *dinosaursFlyoutModel() { return &m_dinosaurSearch; }

private:
    void listSports();
    void listDinosaurs();
    void listCars();
    void ValidateSportSelection();
    void SelectBasketball();

    SearchFlyoutModel m_dinosaurSearch;
};
