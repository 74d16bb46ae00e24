#include "features/customenvelope/MultiGrowerLoadoutViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "features/customenvelope/CustomEnvelopeRules.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "server/AskOrLook.h"
#include "server/clients/CustomEnvelopeClient.h"

static bool isUnsaved(const MultiGrowerLoadoutBin &bin)
{
    return !bin.IsExisting;
}

bool MultiGrowerLoadoutViewModel::HandleScan(const QString &text)
{
    const bool isTyped = text == m_BinScan.toUpper();
    setBinScan("");
    const QString number = CustomEnvelopeRules::binNumberIn(text);
    if (number.size() != ScannedCode::PalletLength && number.size() != ScannedCode::BinLength) {
        if (isTyped)
            enqueue([] { return showError("Pallet/bin number must be 8 or 10 characters.", "Invalid scan"); });
        return isTyped;
    }
    enqueue([this, number] {
        const QString envelope = m_EnvelopeNo.trimmed();
        if (HasEnvelope() && !envelope.isEmpty())
            return OnProcessScanAsync(number);
        const QString reason = envelope.isEmpty()
            ? "no envelope is open."
            : "envelope " + envelope + " is not open yet. Press Return behind its number.";
        return showError("Bin " + number + " was not added: " + reason, "No envelope");
    });
    return true;
}

QCoro::Task<> MultiGrowerLoadoutViewModel::OnProcessScanAsync(QString number)
{
    static const QString question = "Bin already added to this Envelope!\nDo you wish to remove it?\n\n"
                                    "Select Yes to remove the bin\nSelect No to Cancel the process.";
    const int at = m_ScannedBins.indexIf(
        [&](const auto &bin) { return bin.BinNumber.compare(number, Qt::CaseInsensitive) == 0; });
    if (at < 0 && co_await AskToStayWith("envelope " + m_loaded->number))
        m_ScannedBins.insert(0, {.BinNumber = number});
    else if (at >= 0 && co_await Dialogs::instance().confirm(question, "Bin " + number + " already added"))
        m_ScannedBins.removeAt(at);
}

void MultiGrowerLoadoutViewModel::SaveCommand()
{
    runAlone([this] { return SubmitAsync(false); });
}

void MultiGrowerLoadoutViewModel::CommitCommand()
{
    runAlone([this] { return SubmitAsync(true); });
}

QCoro::Task<> MultiGrowerLoadoutViewModel::SubmitAsync(bool commit)
{
    const Asking asking{.title = commit ? "Commit failed" : "Save failed", .button = AlertButton};
    if (!HasEnvelope()) {
        co_await showError("Select an envelope before saving.", "No envelope");
        co_return;
    }
    if (m_EnvelopeNo.trimmed() != m_loaded->number) {
        showLoadedNumber();
        co_await showError("These bins are on envelope " + m_loaded->number + '.', asking.title);
        co_return;
    }
    co_await catchUp(commit);
    const wire::CustomEnvelopeEditRequest edit = BuildEditRequest(commit);
    if (!edit.LoadoutTemperature && !m_LoadoutTemp.trimmed().isEmpty()) {
        co_await showError("Loadout Temp must be a number.", asking.title);
        co_return;
    }
    const SharedRecord::State sent = m_shared.state();
    const Verdict answered = co_await ask(CustomEnvelopeClient().EditAsync(edit), asking, Judge::ByResult);
    m_shared.noteSaved(answered, sent);
    if (answered.isInDoubt())
        m_loaded->unanswered << edit.PalletNumbers;
    if (!answered)
        co_return;
    *m_loaded = {.number = m_loaded->number, .saved = edit};
    m_loaded->saved.LoadoutDate = m_LoadedHeader->LoadoutDate; // that of a commit isn't the operator's
    for (int row = 0; row < m_ScannedBins.size(); ++row)
        m_ScannedBins.change(row, [](MultiGrowerLoadoutBin &bin) { bin.IsExisting = true; });

    if (!commit) {
        Dialogs::instance().showSnackbar("Loadout has been saved successfully.");
    } else if (co_await askOrLook(
                   CustomEnvelopeClient().CommitAsync({.EnvelopeId = edit.EnvelopeId}), asking,
                   [this] { return isCommittedByNow(); }, Judge::ByResult)) {
        Dialogs::instance().showSnackbar("Loadout has been committed successfully.");
        m_work.end();
        m_CurrentEnvelopes.clear();
    }
}

QCoro::Task<bool> MultiGrowerLoadoutViewModel::isCommittedByNow() const
{
    const auto open = co_await CustomEnvelopeClient().GetUncommittedAsync(
        m_SelectedCoolstore->CoolstoreId, m_SelectedMaterialGroup->Id);
    if (!open.Result)
        throw Exception(open.ErrorMessage);
    co_return std::ranges::none_of(
        open.Envelopes, [this](const auto &envelope) { return envelope.EnvelopeId == m_LoadedHeader->EnvelopeId; });
}

wire::CustomEnvelopeEditRequest MultiGrowerLoadoutViewModel::BuildEditRequest(bool commit) const
{
    // The ids, the reference and the date go back as they came.
    auto request = copyRecord<wire::CustomEnvelopeEditRequest>(*m_LoadedHeader);
    if (m_SelectedTruckingCompany)
        request.TruckingCompanyId = m_SelectedTruckingCompany->TruckingCompanyId;
    else if (firstWith(m_TruckingCompanies, &VZ_TruckingCompany::TruckingCompanyId, request.TruckingCompanyId))
        request.TruckingCompanyId.reset(); // taken back; one that isn't listed stays
    const QString truck = m_TruckNumber.trimmed();
    request.TruckNumber = truck.isEmpty() ? QString() : truck;
    if (commit)
        request.LoadoutDate = DateTime::now();
    request.LoadoutTemperature = CustomEnvelopeRules::ParseTemp(m_LoadoutTemp);
    request.PalletNumbers = binNumbers(); // sent also when there is none
    return request;
}

QStringList MultiGrowerLoadoutViewModel::binNumbers() const
{
    QStringList numbers;
    for (const MultiGrowerLoadoutBin &bin : m_ScannedBins)
        numbers << bin.BinNumber;
    return numbers;
}

QJsonObject MultiGrowerLoadoutViewModel::entered() const
{
    const QJsonObject request = SharedRecord::membersOf(BuildEditRequest(false));
    const QString company = m_SelectedTruckingCompany ? m_SelectedTruckingCompany->TruckingCompanyDescription : "";
    return {{"Trucking Company", company}, {"Truck Number", request["truckNumber"]},
        {"Loadout Temp", request["loadoutTemperature"]}, {"Bins", request["palletNumbers"]}};
}

void MultiGrowerLoadoutViewModel::CancelCommand()
{
    giveUp([this] { return OnCancelAsync(); });
}

QCoro::Task<> MultiGrowerLoadoutViewModel::OnCancelAsync()
{
    const bool hasScans = std::ranges::any_of(m_ScannedBins, isUnsaved);
    if (hasScans && co_await Dialogs::instance().confirmLoss("Clear all unsaved scans?", "Cancel"))
        m_ScannedBins.removeIf(isUnsaved);
}

QString MultiGrowerLoadoutViewModel::unsavedWork() const
{
    if (!HasEnvelope() || BuildEditRequest(false) == m_loaded->saved)
        return {};
    const auto scans = std::ranges::count_if(m_ScannedBins, isUnsaved);
    return scans > 0 ? countOf(scans, "scanned bins") : "what you changed on envelope " + m_loaded->number;
}
