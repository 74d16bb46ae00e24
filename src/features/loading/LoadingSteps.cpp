#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

void PalletLoadPreLoadViewModel::Next()
{
    if (m_EnvelopeNo.trimmed().isEmpty())
        setEnvelopeNo(m_Envelope.EnvelopeNumber);
    const bool leavesPallets = !m_isPreloading && (m_IsLandscape || m_step != EnvelopeStep);
    if (leavesPallets)
        runAlone([this] { return goOnToData(); });
    else
        goTo(PalletsStep);
}

void PalletLoadPreLoadViewModel::Previous()
{
    goTo(m_step == DataStep && !m_IsLandscape ? PalletsStep : EnvelopeStep);
}

QCoro::Task<> PalletLoadPreLoadViewModel::goOnToData()
{
    if (mustScanMore()
        && !co_await Dialogs::instance().confirm(
            "You won't be able to commit the load until all pallets are scanned.\nDo you want to continue?",
            "Validation Failed"))
        co_return;
    co_await PopulateTruckCompaniesProtocols();

    // The truck company of the last envelope is offered for this one.
    if (m_EnvelopeId > 0 && !m_truck.getSelectedTruckCo() && Settings::PreserveTruckCoID() > 0)
        m_truck.setSelectedTruckCo(
            firstWith(m_truck.getTruckCos(), &MasterdataTruckCompanies::ID, Settings::PreserveTruckCoID()));
    updateButtons();
    goTo(DataStep);
}

void PalletLoadPreLoadViewModel::goTo(Step step)
{
    m_step = step;
    steps()->setCurrent(isLyingLoadout() ? int(step == DataStep) : int(step));
    if (steps()->getCurrent() == 0 && m_EnvelopeId > 0 && m_truck.getSelectedTruckCo())
        Settings::setPreserveTruckCoID(m_truck.getSelectedTruckCo()->ID);
}

bool PalletLoadPreLoadViewModel::arePalletsInSight() const
{
    return m_IsLandscape ? m_step != DataStep : m_step == PalletsStep;
}

bool PalletLoadPreLoadViewModel::mustScanMore() const
{
    return Settings::ForcePalletScanning() && m_ToScanPallets > 0 && !HasMultiGrowerBins(m_Pallets);
}

/// They follow the load, not the way that the operator came: an envelope may be scanned on any step.
void PalletLoadPreLoadViewModel::updateButtons()
{
    setEnabledCommit(!mustScanMore());
    setEnabledSave(!Settings::ForcePalletScanning() || !HasMultiGrowerBins(m_Pallets));
    setEnabledValidate(hasContainerToItself() && !isCountedInPacks());
}
