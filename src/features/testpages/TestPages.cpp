#include "features/testpages/TestPages.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "design/photo/TestImagePopup.h"
#include "device/Crashes.h"
#include "device/Scanner.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/Masterdata.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"
#include "settings/Settings.h"

#include <QDesktopServices>

static const PageEntry testPages[] = {
    workPage<BaseViewModel>("TestNumeric"),
    workPage<BaseViewModel>("MainTestPage"),
    workPage<ComboTestViewModel>("ComboTestView"),
    workPage<ControlsTestViewModel>("ControlsTestView"),
    workPage<MasterdataTestViewModel>("Test"),
    workPage<TestImageViewModel>("TestImage"),
};

// Boxes and inputs

ComboTestViewModel::ComboTestViewModel()
{
    connect(this, &ComboTestViewModel::changedSelectedRoom, this, [this] {
        if (m_SelectedRoom)
            m_LocRows.replaceRange(BOMasterdataLocation::GetLocationRowsForRoomId(m_SelectedRoom->RoomID));
    });
}

QCoro::Task<> ComboTestViewModel::Load()
{
    co_return m_Rooms.replaceRange(BOMasterdataLocation::GetLocationRooms());
}

void ControlsTestViewModel::OnCompleted()
{
    run([] { return Dialogs::instance().showMessage("Completed the data entry", "OnCompleted"); });
}

void ControlsTestViewModel::OnImageTapped()
{
    run([] { return Dialogs::instance().showMessage("Tapped on image", "OnImageTapped"); });
}

// Masterdata and scanner

bool MasterdataTestViewModel::HandleScan(const QString &text)
{
    const int scanner = Settings::ScannerType();
    const bool isShown = scanner == Scanner::DeviceCamera || scanner == Scanner::IntermecCK65Scanner;
    if (isShown)
        setLastScan(text);
    return isShown;
}

void MasterdataTestViewModel::GetLocations()
{
    attempt([] { return Masterdata::GetLocations(Settings::StickyInternalSite()); });
}

void MasterdataTestViewModel::DisplayLocations()
{
    attempt([this]() -> QCoro::Task<> {
        m_Rooms.replaceRange(co_await BOMasterdataLocation::GetLocationRoomsAsync());
        setShowsFruitSizes(false);
    });
}

void MasterdataTestViewModel::GetFruitSize()
{
    attempt(&Masterdata::GetPalletEnquiryMasterdata);
}

void MasterdataTestViewModel::DisplayFruitSize()
{
    attempt([this]() -> QCoro::Task<> {
        m_FruitSizes.replaceRange(co_await BOMasterdataPalletEnquiry::GetFruitSizesAsync());
        setShowsFruitSizes(true);
    });
}

void MasterdataTestViewModel::CameraScan()
{
    setLastScan("");
    Navigator::instance().pushModal(PageEntry::make("CameraBarcodeScanControl"));
}

void MasterdataTestViewModel::DownloadAll()
{
    attempt([]() -> QCoro::Task<> {
        co_await Masterdata::GetLocations(Settings::StickyInternalSite());
        co_await Masterdata::GetPalletEnquiryMasterdata();
        co_await Masterdata::GetBinReceipts();
        co_await Masterdata::GetMaterialGroupMasterdata();
        co_await Masterdata::GetPalletTransferMasterData();
    });
}

// Dialer and pictures

void TestImageViewModel::Call()
{
    if (m_PhoneNo.isEmpty())
        return;
    QUrl address;
    address.setScheme("tel");
    address.setPath(m_PhoneNo);
    if (QDesktopServices::openUrl(address))
        return;
    const Exception unsupported("Phone Dialer is not supported on this device.");
    Crashes::TrackError(unsupported);
    setPhoneNo(unsupported.message());
}

void TestImageViewModel::DisplayImage(const QUrl &source)
{
    TestImagePopup::Show(source, {400, 400});
}
