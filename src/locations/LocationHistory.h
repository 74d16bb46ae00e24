#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "pallets/locations/LocationModel.h"

#include <QCoroTask>

/// What this device has put away lately, or where one pallet has been: a member of a view model, which awaits it in one
/// of its jobs, and shown by `LocationHistoryPopup`. What fails is thrown, and nothing opens.
class LocationHistory : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The newest first.
    LIST(LocationModel, PalletLocationHistory)
    PROPERTY(QString, ShowPalletLocationTitle)
    PROPERTY(bool, IsItemNumberHiddenInLocationPopup, false)
    PROPERTY(bool, IsOpen, false)

public:
    struct Pallet {
        QString number;
        int coolstoreIntegrationId = -1;
        QString produceCode;
    };
    enum Form {
        /// A line for each that the server has.
        Plain,
        /// With the site of each place, a repeated line only once, and a row that is named like its room left whole.
        Tidied,
    };

    QCoro::Task<> showDevice(QString title);
    /// Asks the packhouse system; a CustomException says why it didn't tell.
    QCoro::Task<> showPallet(Pallet pallet, QString title, Form form = Plain);

private:
    void show(const QList<LocationModel> &places, const QString &title, bool isOfOneItem);
};
