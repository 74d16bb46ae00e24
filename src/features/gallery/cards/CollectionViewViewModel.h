/*
 * Declares sample rows, groups with a header, and the view model that offers the groups to QML.
 */
#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "core/records/Record.h"

struct DetailModel {
    RECORD(DetailModel)
    FIELD(QString, Name)
    FIELD(QString, Location)
    FIELD(QString, ImageUrl)
    FIELD(int, Value)
};

// Rows are held by value, so changing those of one group leaves the others alone.
struct AnimalGroup {
    RECORD(AnimalGroup)
    FIELD(QString, Header)
    FIELD(QList<DetailModel>, Details)
};

/// Sample rows in groups, for trying out lists that have both.
class CollectionViewViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(AnimalGroup, FindingsCollection, Scope::Page)

public:
    CollectionViewViewModel();
};
