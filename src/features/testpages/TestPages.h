#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataFruitSize.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"

#include <QUrl>

// Pages on which a developer tries controls and services on a device. Nothing in the client leads to them.

/// Two boxes, of which the second follows the first.
class ComboTestViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataLocationRoom, Rooms, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedRoom, Scope::Page)
    /// Of the room that was chosen last.
    LIST(MasterdataLocationRow, LocRows, Scope::Page)

public:
    ComboTestViewModel();
    QCoro::Task<> Load() override;
};

struct MyDemoClass {
    RECORD(MyDemoClass)
    FIELD(int, Id)
    FIELD(QString, Name)
    FIELD(QString, Description)
};

/// Shows when the search input raises which event.
class ControlsTestViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, MyText, Scope::Page, "")
    PROPERTY(MyDemoClass, MyTag, Scope::Page, MyDemoClass{-123, "BlaBla", "hmm, nothing here"})

public:
    Q_INVOKABLE void OnCompleted();
    Q_INVOKABLE void OnImageTapped();
};

/// Downloads masterdata, shows some of it, and shows the last scan. What fails stands in the crash log.
class MasterdataTestViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataLocationRoom, Rooms, Scope::Page)
    LIST(MasterdataFruitSize, FruitSizes, Scope::Page)
    /// In place of the rooms.
    PROPERTY(bool, ShowsFruitSizes, Scope::Page, false)
    /// Of the camera or of a built-in scanner.
    PROPERTY(QString, LastScan, Scope::Page, "")

public:
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void GetLocations();
    Q_INVOKABLE void DisplayLocations();
    Q_INVOKABLE void GetFruitSize();
    Q_INVOKABLE void DisplayFruitSize();
    /// Opens the camera, whatever the device's scanner is.
    Q_INVOKABLE void CameraScan();
    /// Five areas in turn, up to the first that fails.
    Q_INVOKABLE void DownloadAll();

private:
    void attempt(Job job) { run(std::move(job), {.onFailure = JobOptions::Silence}); }
};

/// Hands a number to the desktop's dialer, and zooms into pictures.
class TestImageViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// One of those that are reserved for fiction.
    PROPERTY(QString, PhoneNo, Scope::Page, "+12025550142")

public:
    /// Where nothing takes the call, PhoneNo says so.
    Q_INVOKABLE void Call();
    Q_INVOKABLE void DisplayImage(const QUrl &source);
};
