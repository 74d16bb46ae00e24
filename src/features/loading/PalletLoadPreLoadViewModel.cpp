#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/Constants.h"
#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/BOMasterdataPalletLoadPreload.h"
#include "masterdata/Masterdata.h"
#include "settings/Settings.h"

PalletLoadPreLoadViewModel::PalletLoadPreLoadViewModel(bool isPreloading)
    : m_isPreloading(isPreloading)
    , m_uprightSteps(isPreloading ? QStringList{"Envelope", "Pallets"} : QStringList{"Envelope", "Pallets", "LO Data"})
{
    using Self = PalletLoadPreLoadViewModel;
    setTitle(isPreloading ? "Preload" : "Loadout");
    setLoadWeightVisible(isPreloading);

    connect(&m_header, &CoolstoreChoice::changedSelectedMaterialGroup, this, &Self::followMaterialGroup);
    connect(&m_choice, &EnvelopeChoice::chosen, this, [this](const QString &number) { openEnvelope(number); });
    connect(this, &Self::changedIsSharedContainer, this, &Self::updateButtons);
    connect(this, &Self::changedIsLandscape, this, [this] { goTo(m_step); });
}

QCoro::Task<> PalletLoadPreLoadViewModel::Load()
{
    m_header.fill();
    if (!m_isPreloading)
        co_await m_recent.LoadLast5SavedEnvelopesFromDb();
}

void PalletLoadPreLoadViewModel::Start()
{
    // No job: a slow download must neither lock a button nor tell anything.
    launch(shared_from_this(), [this] { return InitAsync(); });
}

void PalletLoadPreLoadViewModel::Resume()
{
    // The room map may have been at another site, and has fetched its rooms.
    if (m_isPreloading && BOMasterdataLocation::GetLocationRooms().isEmpty())
        Start();
}

QString PalletLoadPreLoadViewModel::unsavedWork() const
{
    return loadedRequest(true) == m_opened->saved ? QString() : neededToCommit();
}

/// A load that was only saved comes back without its pallets and signatures.
QString PalletLoadPreLoadViewModel::neededToCommit() const
{
    if (m_opened->isCommitted)
        return {};
    if (!m_ScannedPallets.isEmpty())
        return countOf(m_ScannedPallets.size(), "scanned pallets");
    if (m_signatures.isSigned())
        return "the signatures";
    return hasNewData() ? "what you entered for envelope " + m_Envelope.EnvelopeNumber : QString();
}

/// Whether anything else was entered and not saved.
bool PalletLoadPreLoadViewModel::hasNewData() const
{
    QStringList data = entered().keys();
    data.removeAll("Approved Person"); // was saved with the checklist
    data.removeAll("Pack Category Totals"); // come with the order, after all else was shown
    return !m_isPreloading && isEnvelopeOpen() && (m_load.isChanged(data) || hasNewTotals());
}

void PalletLoadPreLoadViewModel::Leave()
{
    BaseViewModel::Leave();
    if (!m_isPreloading)
        m_recent.SaveLastFiveEnvelopes();
}

QCoro::Task<> PalletLoadPreLoadViewModel::InitAsync()
{
    co_await m_location.InitManualLocation();
    // A download that fails has recorded that, and what the device has stored is used.
    co_await errorOf(Masterdata::GetLocationsNoUIAsync(Settings::StickyInternalSite()));
    if (!m_isPreloading && DeviceState::instance().isInternetAvailable())
        co_await errorOf(Masterdata::GetPalletLoadPreloadMasterData());
    co_await m_location.InitManualLocation();
}

QCoro::Task<> PalletLoadPreLoadViewModel::PopulateTruckCompaniesProtocols()
{
    using Lists = BOMasterdataPalletLoadPreload;
    m_truck.offer(co_await Lists::GetTruckingCompaniesByRoleIDAsync(Constants::TruckingCompanyRole::Pallets));

    QList<MasterdataLoadoutProtocols> protocols = co_await Lists::GetLoadoutProtocolsAsync();
    MasterdataLoadoutProtocols &none = *protocols.emplace(0);
    none.ID = -1;
    none.Code = none.Description = " ";
    m_ClearanceProtocol.replaceRange(protocols);
}

void PalletLoadPreLoadViewModel::followMaterialGroup()
{
    setLoadWeightVisible(isKiwifruitGroup());
    setTempRecorderExtraVisible(!isKiwifruitGroup());
    UpdatePackCategoryTotals();
}

bool PalletLoadPreLoadViewModel::isMarketersGroup() const
{
    return m_header.groupCode().toUpper() == CoolstoreChoice::MarketerGroupCode;
}

bool PalletLoadPreLoadViewModel::isKiwifruitGroup() const
{
    return m_header.groupCode().toUpper().startsWith(CoolstoreChoice::MarketerGroupCode);
}

void PalletLoadPreLoadViewModel::requireHeader() const
{
    if (!m_header.getSelectedMaterialGroup())
        throw CustomException("Invalid Material Group", "Validation Error");
    if (!m_header.getSelectedSite())
        throw CustomException("Invalid Site/Coolstore", "Validation Error");
}

void PalletLoadPreLoadViewModel::requireEnvelopesHeader() const
{
    requireHeader();
    if (isEnvelopeOpen() && m_opened->header != std::pair(m_header.groupId(), m_header.siteCode()))
        throw CustomException("Envelope " + m_Envelope.EnvelopeNumber
                + " was opened for another Material Group or Coolstore.\nPlease choose that again, or open it anew.",
            "Validation Error");
}

QString PalletLoadPreLoadViewModel::AppUserName()
{
    return Settings::CurrentUser().UserName;
}
