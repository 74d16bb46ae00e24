#include "features/gallery/inputs/JexDropdownViewModel.h"

#include "core/records/Record.h"
#include "design/pages/WorkPage.h"

#include <QFile>

static const PageEntry dropdownPage = workPage<JexDropdownViewModel>("JexDropdownPage");

static auto dropdownOption(const QString &label, ButtonGroupItemModel::Command tapped)
{
    return demo::button(label, demo::ButtonType::Secondary, std::move(tapped));
}

demo::Lookups DinosaurList::GetDinosaurList()
{
    QFile file(":/qt/qml/Quorvel/Features/Gallery/inputs/dinosaurs.json");
    if (!file.open(QIODevice::ReadOnly))
        throw Exception(file.errorString());
    demo::Lookups dinosaurs;
    for (const QStringList &entry : readJson<QList<QStringList>>(file.readAll()))
        dinosaurs << std::make_shared<LookupModelBase>(int(dinosaurs.size()), entry.value(0), entry.value(1));
    return dinosaurs;
}

JexDropdownViewModel::JexDropdownViewModel()
{
    setTitle("Dropdowns");
    listSports();
    m_AnimalsList.addRange(demo::lookups({"Cats", "Dogs", "Birds", "Rabits", "Whales", "Dolphins", "Turtles", "Lions",
        "Tigers", "Horses", "Elephants", "Mice", "Rats", "Snakes"}));
    listDinosaurs();
    listCars();
}

void JexDropdownViewModel::listSports()
{
    m_SportsList.addRange(demo::sports());
    setSelectedSport(m_SportsList.first().get());
    m_SportListOptions.addRange({
        dropdownOption("Disable", [this] { setIsSportEnabled(!m_IsSportEnabled); }),
        dropdownOption("Validate", [this] { ValidateSportSelection(); }),
        dropdownOption("Select Basketball", [this] { SelectBasketball(); }),
    });
}

void JexDropdownViewModel::ValidateSportSelection()
{
    setIsSportInvalid(!m_SelectedSport || m_SelectedSport == m_SportsList.first().get());
    setSportHelperText(m_IsSportInvalid ? "Please select a valid sport"
                                        : m_SelectedSport->getDescription() + " is currently selected");
}

void JexDropdownViewModel::SelectBasketball()
{
    const int at = m_SportsList.indexIf([](const auto &sport) { return sport->getDescription() == "Basketball"; });
    setSelectedSport(at < 0 ? nullptr : m_SportsList[at].get());
}

void JexDropdownViewModel::listDinosaurs()
{
    m_Dinosaurs.addRange(DinosaurList::GetDinosaurList());
    m_dinosaurSearch.setItemName("dinosaur");
    m_dinosaurSearch.setShowCodeAndDescription(true);
    m_DinosaurListOptions.addRange({
        dropdownOption("Select First", [this] { setSelectedDino(m_Dinosaurs.first().get()); }),
        dropdownOption("Clear",
            [this] {
                setSelectedDino(nullptr);
                m_dinosaurSearch.setSearchTerm("");
            }),
        dropdownOption("Set Search Term", [this] { m_dinosaurSearch.setSearchTerm("Anchiornis"); }),
        dropdownOption(
            "Toggle Search", [this] { m_dinosaurSearch.setAllowSearch(!m_dinosaurSearch.getAllowSearch()); }),
        dropdownOption("Toggle Optional", [this] { setDinoIsOptional(!m_DinoIsOptional); }),
    });
}

void JexDropdownViewModel::listCars()
{
    constexpr int lastFavourite = 3;
    demo::Lookups cars
        = demo::lookups({"Chevrolet", "Ford", "Dodge", "Plymouth", "Buick", "Jeep", "Pontiac", "Lincoln"});
    std::ranges::sort(cars, {}, [](const auto &car) { return car->getDescription(); });
    m_CarsList.addRange(cars);
    for (const auto &car : m_CarsList)
        if (car->getLookupKey() <= lastFavourite)
            m_MultiFavouriteCars << QVariant::fromValue(car.get());
}
