#pragma once

#include "core/Constants.h"
#include "core/lists/LookupModelBase.h"
#include "core/pages/BaseAccordionViewModel.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataFruitLossCode.h"
#include "masterdata/tables/MasterdataFruitLossReason.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataPalletisationPrinter.h"
#include "masterdata/tables/MasterdataPickingGang.h"
#include "masterdata/tables/MasterdataPrintingStation.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "settings/PipsEnforcementMaterialGroupOption.h"
#include "settings/SettingsUtils.h"

/// What the settings pages need beside the settings themselves: their menu, what there is to choose from, and the few
/// settings that do more than keep a value. There is nothing to save: what the operator changes is stored at once.
class SettingsViewModel : public BaseAccordionViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// The signed-in user also sees what isn't meant for packhouses.
    Q_PROPERTY(bool IsOrvanes READ getIsOrvanes CONSTANT)
    /// The server stands in the packhouse.
    Q_PROPERTY(bool IsOnSite READ getIsOnSite CONSTANT)

    // What the masterdata offers
    LIST(MasterdataMaterialGroup, MaterialGroupCollection, Scope::Page)
    LIST(MasterdataProduce, ProduceCollection, Scope::Page)
    LIST(std::shared_ptr<PipsEnforcementMaterialGroupOption>, PipsEnforcementMaterialGroups, Scope::Page)
    LIST(MasterdataFruitLossCode, FruitLossCodeCollection, Scope::Page)
    LIST(MasterdataFruitLossReason, FruitLossReasonCodeCollection, Scope::Page)
    LIST(MasterdataLocationRoom, LostRooms, Scope::Page)
    /// All but the room for lost pallets.
    LIST(MasterdataLocationRoom, DamagedRooms, Scope::Page)
    /// Rooms that take bins as they arrive.
    LIST(MasterdataLocationRoom, RoomCollection, Scope::Page)
    LIST(MasterdataPickingGang, PickGangCollection, Scope::Page)
    LIST(MasterdataBinType, BinTypeCollection, Scope::Page)
    /// The bin types that have an id.
    LIST(MasterdataBinType, PalletTypeCollection, Scope::Page)
    LIST(MasterdataGrader, GraderCollection, Scope::Page)
    LIST(MasterdataPrintingStation, PrintingStationCollection, Scope::Page)
    LIST(MasterdataPalletisationPrinter, PalletisationPrinterCollection, Scope::Page)
    LIST(MasterdataProductionFacility, FacilityCollection, Scope::Page)

    // What the client itself offers: the setting holds the LookupKey
    LIST(std::shared_ptr<LookupModelBase>, ScannerTypeCollection, Scope::Page)
    LIST(std::shared_ptr<LookupModelBase>, LocationMethodCollection, Scope::Page)
    LIST(std::shared_ptr<LookupModelBase>, SaveMethodCollection, Scope::Page)

    // Settings that do more than keep a value, or show another one than is stored
    Q_PROPERTY(int TaskTimerFrequency READ getTaskTimerFrequency WRITE setTaskTimerFrequency NOTIFY changedSettings)
    Q_PROPERTY(bool IsAllowComboboxFiltering READ getIsAllowComboboxFiltering WRITE setIsAllowComboboxFiltering NOTIFY
            changedSettings)
    Q_PROPERTY(QString DefaultMaterialGroupCode READ getDefaultMaterialGroupCode WRITE setDefaultMaterialGroupCode
            NOTIFY changedSettings)
    Q_PROPERTY(int LocationMethod READ getLocationMethod WRITE setLocationMethod NOTIFY changedSettings)
    Q_PROPERTY(int SaveMethod READ getSaveMethod WRITE setSaveMethod NOTIFY changedSettings)
    Q_PROPERTY(int LostPalletRoomId READ getLostPalletRoomId WRITE setLostPalletRoomId NOTIFY changedSettings)
    Q_PROPERTY(QString DamagedPalletRoom READ getDamagedPalletRoom WRITE setDamagedPalletRoom NOTIFY changedSettings)
    Q_PROPERTY(int PalletisationPrinterId READ getPalletisationPrinterId WRITE setPalletisationPrinterId NOTIFY
            changedSettings)
    Q_PROPERTY(QString LastRefreshTZMultiMasterDataAsString READ getLastRefreshTZMultiMasterDataAsString NOTIFY
            changedSettings)
    Q_PROPERTY(QString LastRefreshTZApplesMasterDataAsString READ getLastRefreshTZApplesMasterDataAsString NOTIFY
            changedSettings)

public:
    SettingsViewModel();

    /// To be called with the size of the display, at first and whenever it changes.
    Q_INVOKABLE void HandleSizeAllocated(double width, double height);
    /// Sees to what other pages begin with: defaults where there are none, and what there is for bin receipts. Nobody
    /// waits for it.
    void start()
    {
        run([this] { return Init(); }, {.onFailure = JobOptions::Silence});
    }
    /// Reads all lists anew, and chooses defaults where a packhouse needs one and has none.
    QCoro::Task<> Load() override;
    /// Lets go of the page beside the menu.
    void close() { BaseAccordionViewModel::BeforeNavigateBack(nullptr); }

    bool BeforeNavigateBack(Page *page) override;

    bool getIsOrvanes() const { return Utils::IsOrvanes(); }
    bool getIsOnSite() const { return Settings::APIType() == Constants::eAPIType::OnSite; }

    /// Seconds between two runs of the background work; a running timer follows at once, 0 stops it.
    int getTaskTimerFrequency() const { return Settings::TaskTimerFrequency(); }
    void setTaskTimerFrequency(int seconds);
    /// The operator is done with that number: one of 0 or less clears the history.
    Q_INVOKABLE void OnMaxLocationHistory_Finished();
    bool getIsAllowComboboxFiltering() const { return Settings::IsAllowComboboxFiltering(); }
    void setIsAllowComboboxFiltering(bool allow);

    /// The fruit-loss lists and StickyCoolstoreIntegrationId follow.
    QString getDefaultMaterialGroupCode() const { return Settings::DefaultMaterialGroupCode(); }
    void setDefaultMaterialGroupCode(const QString &code);

    /// Decides which save methods there are.
    int getLocationMethod() const;
    void setLocationMethod(int method) { Settings::setLocationMethod(method); }
    /// The first one there is when another is stored.
    int getSaveMethod() const;
    void setSaveMethod(int method) { Settings::setSaveMethod(method); }

    /// Each of these is stored with the id and the code of the chosen row.
    int getLostPalletRoomId() const;
    void setLostPalletRoomId(int id);
    QString getDamagedPalletRoom() const { return Settings::DamagedPalletRoom(); }
    void setDamagedPalletRoom(const QString &code);
    int getPalletisationPrinterId() const { return Settings::PalletisationPrinterId(); }
    void setPalletisationPrinterId(int id);

    QString getLastRefreshTZMultiMasterDataAsString() const;
    QString getLastRefreshTZApplesMasterDataAsString() const;

Q_SIGNALS:
    void changedSettings();

protected:
    QList<std::shared_ptr<AccordionMenuItem>> BuildAccordionMenu() override;
    QCoro::Task<std::shared_ptr<Page>> OnSelectedViewChanging(int menuItemId) override;
    bool ShouldShowContentOnSide() const override { return m_isWide; }

private:
    /// The office may have made the operator an administrator since the sign-in, or no longer one. A page that stands
    /// alone stays open.
    void followAdministrator();
    QCoro::Task<> Init();
    void PopulateSaveMethodCollection();
    void ListPipsEnforcement();
    void followPipsEnforcement();
    QCoro::Task<> LoadRooms();
    /// Answers the coolstore integration that the lists are of, 0 when there is none.
    QCoro::Task<int> LoadFruitLoss();
    /// Other pages begin with the coolstores of the default material group.
    QCoro::Task<> UseMaterialGroup();

    bool m_isWide = false;
    bool m_isForAdministrator = false;
};
