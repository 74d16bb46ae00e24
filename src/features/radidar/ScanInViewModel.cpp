#include "features/radidar/ScanInViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "device/AudioService.h"
#include "device/Notices.h"
#include "features/radidar/BORadIdar.h"
#include "pallets/header/FirstWith.h"

namespace
{
QCoro::Task<> tellOnScanIn(const QString &message, const QString &title = "Invalid scan")
{
    return Dialogs::instance().showError(message, title, "Ok");
}

Asking askingOnScanIn(const QString &title, const QString &busy = {})
{
    return {.busy = busy, .title = title, .button = "Ok"};
}

/// Sleeves are scanned faster than the server answers: a failure names its own, as the page may show another.
Asking askingAbout(const QString &sleeve, const QString &title, const QString &busy)
{
    Asking asking = askingOnScanIn(title, busy);
    asking.failureText = "Sleeve " + sleeve + ": %1";
    return asking;
}
}

ScanInViewModel::ScanInViewModel()
{
    setTitle("Scan In");
}

bool ScanInViewModel::HandleScan(const QString &text)
{
    const QString scan = RadidarNumber::tidied(text);
    const bool isOfSleeve = RadidarNumber::isSleeve(scan) || RadidarNumber::isCutSleeve(scan);
    enqueue([this, scan] { return OnScan(scan); }, {.opens = isOfSleeve || !mayOpen(scan) ? "" : scan});
    return true;
}

QCoro::Task<> ScanInViewModel::OnScan(QString scan)
{
    if (RadidarNumber::isSleeve(scan))
        co_return co_await Scan_SleeveAsync(scan);
    if (RadidarNumber::isBin(scan))
        co_return co_await Bin_ScanAsync(scan);
    if (!m_OpenBin.isEmpty())
        co_return Utils::TellUnusedScan(scan);
    AudioService::PlayDefaultRingtone();
    co_await tellOnScanIn("Scan data is not recognized to be a Bin or a Sleeve");
}

void ScanInViewModel::OnBinEntered(const QString &text)
{
    const QString number = RadidarNumber::tidied(text);
    enqueue([this, number] { return enterBin(number); }, {.opens = number});
}

QCoro::Task<> ScanInViewModel::enterBin(QString number)
{
    if (RadidarNumber::isBin(number))
        return LoadBinAsync(number);
    setBinNumber(m_OpenBin);
    return tellOnScanIn("Scan data is not recognized to be a Bin");
}

void ScanInViewModel::OnSleeveEntered(const QString &text)
{
    enqueue([this, number = RadidarNumber::tidied(text)] {
        return RadidarNumber::isSleeve(number) ? Scan_SleeveAsync(number)
                                               : tellOnScanIn("Scan data is not recognized to be a Sleeve");
    });
}

QCoro::Task<> ScanInViewModel::Bin_ScanAsync(QString number)
{
    setBinNumber(m_OpenBin);
    const bool isOpen = number == m_OpenBin;
    if (!m_OpenBin.isEmpty() && !isOpen) {
        if (!co_await askAloud("Would you like to Scan In this Bin " + number + "?", "New Bin scan detected"))
            co_return;
        m_work.end();
    }
    co_await LoadBinAsync(number);
    if (isOpen)
        Dialogs::instance().showToast("Bin " + number + " is open already.");
}

QCoro::Task<> ScanInViewModel::LoadBinAsync(QString number)
{
    Asking asking = askingOnScanIn("Unable to get Bin data", gettingBin(number));
    asking.beforeAlert = [this] { setBinNumber(m_OpenBin); };
    const auto bin = co_await BORadIdar::GetBinData(number, asking);
    if (!bin)
        co_return;
    if (bin->BinNumber.trimmed() != m_OpenBin)
        m_work.end();
    showBin(*bin);
    m_KPins.removeIf([](const KpinSmy &kpin) { return kpin.Count <= 0; });
}

QCoro::Task<> ScanInViewModel::Scan_SleeveAsync(QString number)
{
    setBinNumber(m_OpenBin);
    if (m_OpenBin.isEmpty())
        co_await tellOnScanIn("Please scan a Bin first before scanning a Sleeve", "No Current Bin Number");
    else if (m_sleevesInStore->contains(number))
        co_await removeSleeve(number);
    else
        co_await addSleeve(number);
}

QCoro::Task<> ScanInViewModel::addSleeve(QString number)
{
    if (!co_await AskToStayWith("bin " + m_OpenBin))
        co_return;
    const auto bin = co_await BORadIdar::AddSleveToBin(number, m_OpenBin,
        askingAbout(number, "Unable to add Sleeve to Bin ",
            "Adding Sleeve " + number + " to Bin " + m_OpenBin + ",\nPlease wait..."));
    if (bin)
        UpdateScreenWithBinData(number, *bin, false);
}

QCoro::Task<> ScanInViewModel::removeSleeve(QString number)
{
    if (!co_await askAloud(
            "Sleeve " + number + " is already in Bin " + m_OpenBin + " \n \nWould you like to remove it?",
            "Sleeve already in a Bin"))
        co_return;
    const auto bin = co_await BORadIdar::RemoveSleveFromBin(number, m_OpenBin,
        askingAbout(number, "Unable to remove Sleeve from Bin ",
            "Removing Sleeve " + number + " from Bin " + m_OpenBin + ",\nPlease wait..."));
    if (bin)
        UpdateScreenWithBinData(number, *bin, true);
}

void ScanInViewModel::OnNewBin()
{
    runAlone([this] { return createBin(); });
}

QCoro::Task<> ScanInViewModel::createBin()
{
    m_work.end();
    const auto number = co_await BORadIdar::CreateBin(askingOnScanIn("Unable to create Bin"));
    if (!number)
        co_return;
    setOpenBin(*number);
    setBinNumber(m_OpenBin);
    setBinReceiptDate(DateTime::today());
}

void ScanInViewModel::OnPrintCard()
{
    runAlone([this] { return printCard(); });
}

QCoro::Task<> ScanInViewModel::printCard()
{
    setBinNumber(m_OpenBin);
    if (m_OpenBin.isEmpty())
        co_await tellOnScanIn("Plese scan or enter a valid Bin Number", "Invalid Bin Number");
    else if (co_await AskToStayWith("bin " + m_OpenBin)
        && co_await BORadIdar::PrintBinCard(m_OpenBin, askingOnScanIn("Unable to print bin card")))
        co_await tellOnScanIn("Bin card successfully printed.", "Print bin card");
}

void ScanInViewModel::OnPrintLabels()
{
    const QVariantMap sleeve{{"Material", m_SleeveMaterial}, {"KPIN", m_ScannedSleeveKPIN}};
    enqueue([sleeve]() -> QCoro::Task<> { co_await Navigator::instance().open("RadidarPrintingView", sleeve); });
}

void ScanInViewModel::showBin(const wire::RadidarBinModel &bin)
{
    setOpenBin(bin.BinNumber.trimmed());
    setBinNumber(m_OpenBin);
    setBinMaterial(bin.MaterialMnemonic);
    setBinReceiptDate(bin.ReceiptDate);
    setBinRegion(bin.RegionDescription);
    setRadidarDestination(RadidarDestination::nameOf(bin.RadidarDestination, RadidarDestination::PfOnScanIn)
                              .value_or(bin.RadidarDestination));

    QList<KpinSmy> kpins;
    for (const wire::RadidarKPinCountModel &counts : bin.KPinCounts)
        kpins.append({counts.KPin, counts.InstoreCount});
    m_KPins.replaceRange(kpins);

    m_sleevesInStore->clear();
    QList<DateTime> harvests;
    for (const wire::RadidarSleeveModel &sleeve : bin.Sleeves)
        if (sleeve.Status == SleeveStatus::InStore) {
            *m_sleevesInStore << sleeve.SleeveNumber;
            harvests << sleeve.HarvestDate;
        }
    setBinHarvestDate(harvests.isEmpty() ? DateTime() : std::ranges::min(harvests));

    setSleeveCount(int(m_sleevesInStore->size()));
    setMaxSleeveCount(bin.MaxSleeveCount);
    setIsProgressBarVisible(m_MaxSleeveCount > 0);
    setScanInProgress(m_IsProgressBarVisible ? m_SleeveCount * 100 / m_MaxSleeveCount : 0);
    setProgressText(QString("%1 / Max %2 sleeves").arg(m_SleeveCount).arg(m_MaxSleeveCount));
}

void ScanInViewModel::UpdateScreenWithBinData(
    const QString &scan, const wire::RadidarBinModel &bin, bool isRemoveSleeve)
{
    showBin(bin);
    setProgressText("Scanned " + m_ProgressText);
    const auto sleeve = firstWith(bin.Sleeves, &wire::RadidarSleeveModel::SleeveNumber, scan)
                            .value_or(wire::RadidarSleeveModel{.SleeveNumber = scan});
    showSleeve(isRemoveSleeve ? wire::RadidarSleeveModel() : sleeve);
}

void ScanInViewModel::showSleeve(const wire::RadidarSleeveModel &sleeve)
{
    setSleeveNumber(sleeve.SleeveNumber);
    setSleeveMaterial(sleeve.MaterialMnemonic);
    setScannedSleeveKPIN(sleeve.KPin);
    setSleeveHarvestDate(sleeve.HarvestDate);
    setSleevePackDate(sleeve.PackDate);
}
