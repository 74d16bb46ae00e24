#include "features/containers/AssignPalletsToContainerViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "pallets/header/FirstWith.h"
#include "pallets/loads/IQZLoadPreloadService.h"
#include "settings/Settings.h"

QVariant AssignPalletsToContainerViewModel::StillToLoad(const wire::OrderLineData &line)
{
    bool areNumbers = true;
    const auto quantity = [&](const QString &text) {
        bool isNumber = true;
        const int number = text.isNull() ? 0 : text.toShort(&isNumber);
        areNumbers &= isNumber;
        return number;
    };
    const int left = quantity(line.RequestQuantity) - quantity(line.PreLoadedQuantity) - quantity(line.LoadedQuantity);
    return areNumbers ? QVariant(left) : QVariant();
}

QCoro::Task<> AssignPalletsToContainerViewModel::tell(Verdict verdict) const
{
    return Dialogs::instance().showError(
        verdict.message, verdict.outcome == Verdict::Refused ? QString(ValidationFailed) : getTitle());
}

void AssignPalletsToContainerViewModel::OnValidContainer_BrowsedCommand()
{
    const auto browse = [this]() -> QCoro::Task<> {
        co_await BindValidContainer();
        setCanShowValidContainerPopup(true);
    };
    runAlone(browse, {.title = getTitle()});
}

static QList<wire::ValidContainerEnvelope> containersThatNeed(
    const QString &material, const QList<wire::ValidContainerEnvelope> &envelopes)
{
    QList<wire::ValidContainerEnvelope> rows;
    for (const wire::ValidContainerEnvelope &envelope : envelopes)
        for (const wire::LineDetail &line : envelope.LineDetails)
            if (line.Material == material && line.RequestedQty > line.LoadedPreLoadedQty)
                rows << envelope;
    return rows;
}

QCoro::Task<> AssignPalletsToContainerViewModel::BindValidContainer()
{
    if (!m_header.hasGroup() || !m_header.hasSite() || !m_SelectedPallet)
        co_return;
    m_listedOrder = m_SelectedPallet->OrderNumber;
    const auto found = co_await Services::get<IQZLoadPreloadService>()->GetValidContainerOnEnvelope(
        m_header.groupId(), Settings::CurrentUser().UserName, m_header.siteCode(), m_listedOrder);

    m_EnvelopeCollection.clear();
    if (!found)
        co_await tell(found);
    else if (found->ValidContainerEnvelopes.isAbsent())
        co_await Dialogs::instance().showError("No Envelope(s) are created for this Order.", getTitle(), "Ok");
    else
        m_EnvelopeCollection.addRange(containersThatNeed(m_SelectedPallet->Material, found->ValidContainerEnvelopes));
    setSelectedValidContainerEnvelope(
        firstWith(m_EnvelopeCollection, &wire::ValidContainerEnvelope::EnvelopeNumber, m_EnvelopeNumber));
}

void AssignPalletsToContainerViewModel::OnValidContainer_CloseClicked()
{
    const auto select = [this]() -> QCoro::Task<> {
        const Optional<wire::ValidContainerEnvelope> row = m_SelectedValidContainerEnvelope;
        if (!row)
            throw CustomException("Container is required.", ValidationFailed);
        m_header.requireGroupAndSite();
        if (!co_await showEnvelope(row->EnvelopeNumber, row->ContainerId))
            co_return;
        *m_chosenOrder = m_listedOrder;
        setCanShowValidContainerPopup(false);
    };
    runAlone(select, {.title = getTitle()});
}

QCoro::Task<bool> AssignPalletsToContainerViewModel::showEnvelope(QString number, QString containerId)
{
    const auto service = Services::get<IQZLoadPreloadService>();
    const QString site = m_header.siteCode();
    const int group = m_header.groupId();
    const auto lines = co_await service->GetOrderLineAllocationsByEnvelopeNumber(site, number, group);
    if (!lines) {
        co_await tell(lines);
        co_return false;
    }
    const auto envelope = co_await service->GetEnvelopeDetail(site, number, group);
    if (!envelope) {
        co_await tell(envelope);
        co_return false;
    }
    const auto &details = envelope->EnvelopeDetails;
    setEnvelopeNumber(number);
    setContainerID(containerId.isEmpty() && details ? details->ContainerId : containerId);
    m_OrderlineCollection.replaceRange(lines->OrderLines);
    m_EnvelopePallets.replaceRange(envelope->EnvelopePallets);
    co_return true;
}

void AssignPalletsToContainerViewModel::Pallet_PreloadedCommand()
{
    const auto preload = [this]() -> QCoro::Task<> {
        m_header.requireGroupAndSite();
        if (!m_SelectedPallet)
            throw CustomException("Pallet is required.", ValidationFailed);
        if (m_EnvelopeNumber.isEmpty())
            throw CustomException("Container is required.", ValidationFailed);
        ValidatePalletScan(*m_SelectedPallet); // group and site may have been changed since
        if (co_await AskToStayWith("pallet " + m_SelectedPallet->PalletNumber))
            co_await OnPallet_Preloaded(false, m_EnvelopeNumber);
    };
    runAlone(preload, {.title = getTitle()});
}

QCoro::Task<> AssignPalletsToContainerViewModel::OnPallet_Preloaded(bool remove, QString envelopeNumber)
{
    wire::SetPreLoadedPalletRequest request;
    request.AppUsername = Settings::CurrentUser().UserName;
    request.SiteCode = m_header.siteCode();
    request.EnvelopeNo = envelopeNumber;
    request.PalletNumber = m_SelectedPallet->PalletNumber;
    request.UseOrderManagement = Settings::IsUseOrderManagement();
    request.RemovePalletFromEnvelope = remove;
    request.UseAutoRemoveAllocationOnRemovePallet = Settings::IsRemoveAllocatedStatus();
    request.UseStrictValidation = Settings::IsPreLoadStrictValidation();
    request.CoolstoreIntegrationId = m_header.groupId();
    if (const auto booked = co_await Services::get<IQZLoadPreloadService>()->SetPreLoadPallet(request); !booked) {
        co_await tell(booked);
        co_return;
    }

    setIsEnabledSecondPanel(!remove);
    if (co_await showEnvelope(envelopeNumber, envelopeNumber == m_EnvelopeNumber ? m_ContainerID : ""))
        *m_chosenOrder = m_SelectedPallet->OrderNumber;
}
