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
    LIST(std::shared_ptr<LookupModelBase>, SportsList)
    PROPERTY(LookupModelBase *, SelectedSport)
    PROPERTY(bool, IsSportEnabled, true)
    PROPERTY(bool, IsSportInvalid, false)
    PROPERTY(QString, SportHelperText, "Must select one")
    LIST(std::shared_ptr<ButtonGroupItemModel>, SportListOptions)

    LIST(std::shared_ptr<LookupModelBase>, AnimalsList)

    LIST(std::shared_ptr<LookupModelBase>, Dinosaurs)
    Q_PROPERTY(SearchFlyoutModel *DinosaursFlyoutModel READ dinosaursFlyoutModel CONSTANT)
    PROPERTY(LookupModelBase *, SelectedDino)
    PROPERTY(bool, DinoIsOptional, false)
    LIST(std::shared_ptr<ButtonGroupItemModel>, DinosaurListOptions)

    LIST(std::shared_ptr<LookupModelBase>, CarsList)
    PROPERTY(QVariantList, MultiFavouriteCars)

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
