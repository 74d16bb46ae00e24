#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/radidar/RadidarModels.h"

struct Verdict;

/// What the radidar pages say and ask alike.
class RadidarViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

protected:
    static constexpr auto GettingBinData = "Getting Bin Data, please wait...";
    static QString gettingBin(const QString &number) { return "Getting Bin " + number + " data...\nPlease wait..."; }

    /// A question about a scan. It comes with a sound, since the operator's eyes are on the labels.
    static QCoro::Task<bool> askAloud(const QString &question, const QString &title);
    /// Whether a sleeve that is scanned again is to leave the page's list.
    static QCoro::Task<bool> askToUnlist(const QString &sleeveNumber);

    /// The server's own words open the error page; any other failure is an alert with this title.
    QCoro::Task<> report(Verdict verdict, QString title);
};
