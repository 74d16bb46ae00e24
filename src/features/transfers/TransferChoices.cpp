#include "features/transfers/PalletTransferViewModel.h"

#include "core/errors/CustomException.h"
#include "features/transfers/TransferTexts.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

/// The row of a new list that stands for what was chosen from the old one; none when it has no such row.
template <class Site> static std::optional<Site> chosenAgain(const Optional<Site> &chosen, const QList<Site> &sites)
{
    return chosen ? firstWith(sites, &Site::Code, chosen->Code) : std::nullopt;
}

void PalletTransferViewModel::followChoices()
{
    using Self = PalletTransferViewModel;
    connect(this, &Self::changedSelectedCoolstoreIntegration, this, &Self::OnCoolstoreIntegration_SelectedChanged);
    connect(this, &Self::changedSendingSite, this, &Self::OnSendingSite_SelectedChanged);
    connect(this, &Self::changedReceivingSite, this, &Self::OnReceivingSite_SelectedChanged);
    connect(this, &Self::changedExReceivingSite, this, &Self::OnReceivingExCoolstore_SelectedChanged);
    connect(this, &Self::changedIsExternal, this, &Self::OnTransferType_SelectionChanged);
}

void PalletTransferViewModel::OnCoolstoreIntegration_SelectedChanged()
{
    if (!m_SelectedCoolstoreIntegration) {
        setSendingSite({});
        setSendingSupplier({});
        return;
    }
    const MasterdataCoolstoreIntegration &group = *m_SelectedCoolstoreIntegration;
    QList<MasterdataSite> sites = m_allSites;
    sites.removeIf([&](const MasterdataSite &site) {
        return site.MaterialGroupId != group.MaterialGroupID
            || site.CoolstoreIntegrationId != group.CoolstoreIntegrationID;
    });
    m_SiteCollection.replaceRange(sites);

    const std::optional<MasterdataSite> own = siteWith(Settings::StickyInternalSite());
    if (m_receiptData) {
        setSendingSite(chosenAgain(m_SendingSite, sites));
        setSendingSupplier({});
        setReceivingSupplier({});
        setReceivingSite(own);
    } else {
        setSendingSupplier(supplierWith(group.RUZSupplierCode));
        setSendingSite(own);
    }
}

void PalletTransferViewModel::OnSendingSite_SelectedChanged()
{
    if (!m_SendingSite)
        return;
    updateInternalDestinationSites();
    UpdateExternalDestinationSites();
    setSendingSupplier(supplierWith(m_SendingSite->SupplierCode));
}

void PalletTransferViewModel::OnReceivingSite_SelectedChanged()
{
    if (m_ReceivingSite && !m_IsExternal)
        setReceivingSupplier(supplierWith(m_ReceivingSite->SupplierCode));
}

void PalletTransferViewModel::OnReceivingExCoolstore_SelectedChanged()
{
    if (m_IsExternal)
        setReceivingSupplier(m_ExReceivingSite ? supplierWith(m_ExReceivingSite->SupplierCode) : std::nullopt);
}

void PalletTransferViewModel::OnTransferType_SelectionChanged()
{
    if (m_IsExternal) {
        setExReceivingSite({});
        setReceivingSupplier({});
        UpdateExternalDestinationSites();
        return;
    }
    const auto &group = m_SelectedCoolstoreIntegration;
    setReceivingSupplier(group ? supplierWith(group->RUZSupplierCode) : std::nullopt);
    if (m_SendingSite)
        updateInternalDestinationSites();
}

void PalletTransferViewModel::updateInternalDestinationSites()
{
    QList<MasterdataSite> sites = m_SiteCollection.rows();
    sites.removeIf([&](const MasterdataSite &site) { return site.IsExternal || site.Code == m_SendingSite->Code; });
    m_SiteCollectionExcludingSource.replaceRange(sites);
    if (!m_receiptData) // the receiving end chooses its own site from all
        setReceivingSite(chosenAgain(m_ReceivingSite, sites));
}

void PalletTransferViewModel::UpdateExternalDestinationSites()
{
    QList<MasterdataExternalCoolstore> sites = m_externalSites;
    if (m_SendingSite)
        sites.removeIf([&](const MasterdataExternalCoolstore &site) { return site.Code == m_SendingSite->Code; });
    m_ExSiteCollectionExcludingSource.replaceRange(sites);
    setExReceivingSite(chosenAgain(m_ExReceivingSite, sites));
}

std::optional<MasterdataSite> PalletTransferViewModel::siteWith(const QString &code) const
{
    return firstWith(m_SiteCollection, &MasterdataSite::Code, code);
}

std::optional<MasterdataSupplier> PalletTransferViewModel::supplierWith(const QString &code) const
{
    return firstWith(m_SupplierCollection, &MasterdataSupplier::Code, code);
}

std::optional<QString> PalletTransferViewModel::receivingCode() const
{
    const auto codeOf = [](const auto &site) { return site ? std::optional(site->Code) : std::nullopt; };
    return m_IsExternal ? codeOf(m_ExReceivingSite) : codeOf(m_ReceivingSite);
}

const MasterdataCoolstoreIntegration &PalletTransferViewModel::requireGroup() const
{
    if (!m_SelectedCoolstoreIntegration)
        throw CustomException("Invalid Coolstore Integration!", "Validation");
    return *m_SelectedCoolstoreIntegration;
}

QString PalletTransferViewModel::requireSendingCode(const QString &title) const
{
    if (!m_SendingSite)
        throw CustomException("Sending Site is required", title);
    return m_SendingSite->Code;
}

QString PalletTransferViewModel::requireReceivingCode(const QString &title) const
{
    const std::optional<QString> code = receivingCode();
    if (!code)
        throw CustomException("Receiving Site is required", title);
    return *code;
}

void PalletTransferViewModel::requireTransferNumber(const QString &title) const
{
    if (m_TransferNumber.isEmpty())
        throw CustomException("Please enter transfer number", title);
}

QString PalletTransferViewModel::withSendingSite(const QString &number) const
{
    return number.size() == TransferTexts::OwnNumberLength ? requireSendingCode() + number : number;
}

QString PalletTransferViewModel::fullTransferNumber() const
{
    if (isAnotherMeant())
        refuseUntilLookedUp();
    return m_shown->number.isEmpty() ? withSendingSite(m_TransferNumber) : m_shown->wholeNumber;
}
