#include "features/customenvelope/MultiGrowerLoadoutViewModel.h"

#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/clients/CustomEnvelopeClient.h"

QCoro::Task<bool> MultiGrowerLoadoutViewModel::LoadUncommittedAsync(std::stop_token overtaken)
{
    m_CurrentEnvelopes.clear();
    if (!m_SelectedMaterialGroup || !m_SelectedCoolstore || overtaken.stop_requested())
        co_return true;
    const auto open = co_await ask(CustomEnvelopeClient(overtaken).GetUncommittedAsync(
                                       m_SelectedCoolstore->CoolstoreId, m_SelectedMaterialGroup->Id),
        {.title = "Could not load envelopes", .button = AlertButton, .overtaken = overtaken}, Judge::ByResult);
    if (open)
        m_CurrentEnvelopes.replaceRange(open->Envelopes);
    co_return bool(open);
}

void MultiGrowerLoadoutViewModel::FetchEnvelopesCommand()
{
    runAlone([this] { return OnFetchEnvelopesAsync(); });
}

QCoro::Task<> MultiGrowerLoadoutViewModel::OnFetchEnvelopesAsync()
{
    if (!m_SelectedMaterialGroup || !m_SelectedCoolstore) {
        co_await showError("Select a material group and coolstore first.", "Select envelope");
        co_return;
    }
    co_await LoadUncommittedAsync();
    if (m_SelectedEnvelope) // its count may have changed, or it is gone
        setSelectedEnvelope(firstWith(
            m_CurrentEnvelopes, &wire::UncommittedCustomEnvelopeModel::EnvelopeId, m_SelectedEnvelope->EnvelopeId));
    setShowEnvelopePopup(true);
}

void MultiGrowerLoadoutViewModel::EnvelopeNoCompletedCommand(const QString &typed)
{
    if (!typed.trimmed().isEmpty())
        enqueue([this, typed] { return OnEnvelopeNoEnteredAsync(typed); }, {.opens = typed.trimmed()});
}

std::optional<wire::UncommittedCustomEnvelopeModel> MultiGrowerLoadoutViewModel::listedEnvelope(
    const QString &number) const
{
    const int at = m_CurrentEnvelopes.indexIf([&](const auto &envelope) {
        return envelope.EnvelopeId && envelope.EnvelopeNumber.compare(number, Qt::CaseInsensitive) == 0;
    });
    return at < 0 ? std::nullopt : std::optional(m_CurrentEnvelopes[at]);
}

QCoro::Task<> MultiGrowerLoadoutViewModel::OnEnvelopeNoEnteredAsync(QString typed)
{
    auto envelope = listedEnvelope(typed.trimmed());
    if (!envelope) { // the list is empty after a commit, and others make new envelopes
        showLoadedNumber();
        if (!co_await LoadUncommittedAsync())
            co_return;
        envelope = listedEnvelope(typed.trimmed());
    }
    if (envelope)
        co_await LoadHeaderAsync(*envelope);
    else
        co_await showError("Envelope " + typed + " is not in the uncommitted list for this coolstore.", "Not found");
}

void MultiGrowerLoadoutViewModel::OnEnvelopePopupAccept()
{
    if (!m_SelectedEnvelope || !m_SelectedEnvelope->EnvelopeId || !setShowEnvelopePopup(false))
        return;
    enqueue([this, envelope = *m_SelectedEnvelope] { return LoadHeaderAsync(envelope); },
        {.opens = m_SelectedEnvelope->EnvelopeNumber});
}

void MultiGrowerLoadoutViewModel::OnEnvelopePopupDecline()
{
    setSelectedEnvelope({});
    setShowEnvelopePopup(false);
}

QCoro::Task<> MultiGrowerLoadoutViewModel::LoadHeaderAsync(wire::UncommittedCustomEnvelopeModel envelope)
{
    // The open one, chosen once more, keeps what was scanned and entered for it.
    if (!unsavedWork().isEmpty() && envelope.EnvelopeId == m_LoadedHeader->EnvelopeId) {
        showLoadedNumber();
        co_return co_await catchUp(false);
    }
    if (!co_await AskToGoOnWith("envelope " + envelope.EnvelopeNumber)) {
        showLoadedNumber();
        co_return;
    }
    setEnvelopeNo(envelope.EnvelopeNumber);
    const auto loaded = co_await ask(CustomEnvelopeClient().GetHeaderAsync(envelope.EnvelopeId),
        {.title = "Could not load envelope", .button = AlertButton, .beforeAlert = [this] { showLoadedNumber(); }},
        hasHeader);
    if (!loaded)
        co_return;
    m_work.begin();
    m_loaded->number = envelope.EnvelopeNumber;
    setEnvelopeNo(envelope.EnvelopeNumber);
    setSelectedEnvelope(envelope);
    PopulateHeaderDisplay(*loaded->Header);
    m_shared.noteShown();
}

Judge::Refusal MultiGrowerLoadoutViewModel::hasHeader(const wire::GetCustomEnvelopeHeaderResult &answer)
{
    return Judge::refusedUnless(answer.Result && answer.Header, answer);
}

/// Others scan bins onto the same envelope, and enter its truck.
QCoro::Task<> MultiGrowerLoadoutViewModel::catchUp(bool commit)
{
    const auto look = [id = m_LoadedHeader->EnvelopeId](
                          std::stop_token limit) { return CustomEnvelopeClient(limit).GetHeaderAsync(id); };
    if (const auto now = co_await readAgain(look, hasHeader))
        m_shared.join([&] { PopulateHeaderDisplay(*now->Header); }, "Envelope " + m_loaded->number, commit);
}

void MultiGrowerLoadoutViewModel::PopulateHeaderDisplay(const wire::CustomEnvelopeHeaderModel &header)
{
    setLoadedHeader(header);
    setSelectedTruckingCompany(
        firstWith(m_TruckingCompanies, &VZ_TruckingCompany::TruckingCompanyId, header.TruckingCompanyId));
    setTruckNumber(header.TruckNumber);
    setLoadoutTemp(header.LoadoutTemperature ? header.LoadoutTemperature->toString() : "");
    QStringList saved;
    for (const wire::CustomEnvelopePalletModel &pallet : header.PalletData)
        saved << pallet.PalletNumber;
    const QStringList known
        = withArrived(m_loaded->saved.PalletNumbers, std::exchange(m_loaded->unanswered, {}), saved);
    QList<MultiGrowerLoadoutBin> bins;
    for (const QString &number : joined(known, binNumbers(), saved))
        bins << MultiGrowerLoadoutBin{.BinNumber = number, .IsExisting = saved.contains(number)};
    if (m_ScannedBins.rows() != bins)
        m_ScannedBins.replaceRange(bins);
    m_loaded->saved = BuildEditRequest(false);
    m_loaded->saved.PalletNumbers = saved;
}

void MultiGrowerLoadoutViewModel::showLoadedNumber()
{
    if (HasEnvelope())
        setEnvelopeNo(m_loaded->number);
}
