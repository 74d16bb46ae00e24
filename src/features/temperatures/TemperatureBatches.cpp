// What PalletTemperatureViewModel does with whole batches: saving, sending, showing and deleting them.

#include "features/temperatures/PalletTemperatureViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "features/temperatures/TemperatureRequest.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/clients/PalletTemperatureClient.h"
#include "settings/CurrentSystem.h"

void PalletTemperatureViewModel::ChooseRoom(const QVariant &room)
{
    enqueue([this, next = optionalIn<MasterdataLocationRoom>(room)]() -> QCoro::Task<> {
        if (co_await settleRoom(next ? next->RoomCode : ""))
            setSelectedCoolstoreRoom(next);
    });
}

/// False when the operator stays in the room before.
QCoro::Task<bool> PalletTemperatureViewModel::settleRoom(QString next)
{
    const QString readings = unsavedWork();
    if (readings.isEmpty() || !m_SelectedCoolstoreRoom || m_SelectedCoolstoreRoom->RoomCode == next)
        co_return true;
    if (next.isEmpty()) // or the next one that is chosen would take them unasked
        co_return false;
    const QString before = m_SelectedCoolstoreRoom->RoomCode;
    const auto areOfBefore = co_await Dialogs::instance().choose("Not saved yet: " + readings + " in room " + before
            + ".\n\nSave that for " + before + " before you go on in " + next + '?',
        getTitle());
    if (areOfBefore != true) // the room before was a mistake, unless the question was left
        co_return areOfBefore.has_value();
    if (m_ScannedPalletList.isEmpty() && !isReadingTyped()) { // air alone makes no batch
        if (!co_await AskToGoOnWith("room " + next))
            co_return false;
        m_work.end();
    } else {
        co_await SaveTemperature();
    }
    co_return unsavedWork().isEmpty();
}

void PalletTemperatureViewModel::PalletTemp_SaveCommand()
{
    runAlone([this] { return SaveTemperature(); }, {.onFailure = JobOptions::ErrorPage});
}

QCoro::Task<> PalletTemperatureViewModel::SaveTemperature()
{
    Dialogs &dialogs = Dialogs::instance();
    if (!m_SelectedCoolstoreRoom) {
        m_steps.setCurrent(0); // where a handheld has its picker
        co_return co_await dialogs.showError("Please select coolstore room", getTitle());
    }
    if (!m_SelectedCoolstoreIntegration)
        co_return co_await dialogs.showError("Please select coolstore integration", getTitle());
    if (isAirTemperatureTyped() && !OnAirTemperature_Completed(m_AirTemperature)) // before "Next", without Return
        co_return;
    if (isReadingTyped() && m_pallet->PalletNumber.isEmpty())
        co_return co_await dialogs.showError("Please enter pallet information to add", getTitle(), "OK");
    if (!co_await settleReading())
        co_return;
    if (m_ScannedPalletList.isEmpty())
        co_return co_await dialogs.showError("Please enter pallet information first before save", getTitle(), "OK");

    BusyMessage cover("Saving, please wait..."); // nothing may be added that would be cleared unsaved
    co_await BOPalletTemperature::AddBatch(batchOnScreen());
    m_work.end();
    m_steps.setCurrent(0);
    co_await LoadExistingPalletTemp();
    cover.close();
    co_await dialogs.showMessage("Saved successfully", getTitle(), "OK");
}

WholeTemperatureBatch PalletTemperatureViewModel::batchOnScreen() const
{
    WholeTemperatureBatch batch;
    batch.header = {.CoolstoreIntegrationId = m_SelectedCoolstoreIntegration->CoolstoreIntegrationID,
        .RoomCode = m_SelectedCoolstoreRoom->RoomCode,
        .CreatedDateTime = DateTime::now(),
        .AppUserName = Settings::CurrentUser().UserName,
        .Comment = m_Comment,
        .MaterialGroupCode = m_SelectedCoolstoreIntegration->MaterialGroupCode,
        .System = Utils::currentSystem()};
    for (const auto &sample : m_ScannedAirTemperatureList)
        batch.air << copyRecord<PalletTemp_AirTemp>(sample);
    for (const auto &reading : m_ScannedPalletList) {
        auto pallet = copyRecord<PalletTemp_Pallets>(reading);
        pallet.InternalTemperature = reading.Internal;
        pallet.ExternalTemperature = reading.External;
        batch.pallets << pallet;
    }
    return batch;
}

void PalletTemperatureViewModel::PalletTemp_SendAllCommand()
{
    runAlone([this] { return SendTemperature(); }, {.title = getTitle()});
}

QCoro::Task<> PalletTemperatureViewModel::SendTemperature()
{
    Dialogs &dialogs = Dialogs::instance();
    co_await LoadExistingPalletTemp();
    if (m_HeaderList.isEmpty())
        co_return co_await dialogs.showError("Please save the batch first", getTitle(), "OK");
    if (!DeviceState::instance().isInternetAvailable())
        throw CustomException("Please go online and send Transaction");

    const QList<PalletTemp_Header> headers = m_HeaderList.rows();
    for (const PalletTemp_Header &header : headers) {
        if (Utils::isOfOtherSystem(header.System)) {
            co_await dialogs.showError("The batch of room " + header.RoomCode + " is sent when this device works for "
                    + header.System + " again.",
                getTitle());
            continue;
        }
        const auto batch = co_await BOPalletTemperature::GetBatch(header.Id);
        if (!batch)
            continue;
        const Verdict sent = co_await send(*batch);
        if (sent.outcome == Verdict::Failed)
            co_return co_await dialogs.showError(sent.message, getTitle());
        if (sent)
            co_await dialogs.showMessage("Pallet Temperature has been sent successfully", getTitle(), "OK");
        else
            co_await dialogs.showError(sent.message, "Tarsel/Virelo Error");
    }
    if (m_ScannedPalletList.isEmpty() && m_PalletNumber.isEmpty())
        m_steps.setCurrent(0);
}

/// A batch that is accepted has left the device before anybody is told: an alert can stand for hours.
QCoro::Task<Verdict> PalletTemperatureViewModel::send(WholeTemperatureBatch batch)
{
    const BusyMessage cover("Sending Pallet Temperature Data, please wait...");
    const auto request = TemperatureRequest::of(batch, Settings::CurrentUser().UserName);
    const Verdict sent = co_await ask(PalletTemperatureClient().SetPalletTemperatureAsync(request),
        {.tells = Asking::Nothing}, TemperatureRequest::judge);
    if (sent)
        co_await BOPalletTemperature::DeleteBatchHeader(batch.header.Id);
    co_await LoadExistingPalletTemp();
    co_return Verdict(sent);
}

QCoro::Task<> PalletTemperatureViewModel::LoadExistingPalletTemp()
{
    const QList<PalletTemp_Header> headers = co_await BOPalletTemperature::GetHeaderListAsync();
    m_batchPalletAllCollection = co_await BOPalletTemperature::GetPalletListAsync();
    const int selected = m_SelectedBatch ? m_SelectedBatch->Id : 0;
    const auto stillThere = firstWith(headers, &PalletTemp_Header::Id, selected);
    m_HeaderList.replaceRange(headers);
    setBatchCount(m_HeaderList.size());
    if (!setSelectedBatch(stillThere ? stillThere : firstOf(headers)))
        OnBatchSelectionChangeCommand();
}

void PalletTemperatureViewModel::OnBatchSelectionChangeCommand()
{
    QList<PalletTemp_Pallets> pallets = m_batchPalletAllCollection;
    pallets.removeIf([this](const auto &pallet) { return !m_SelectedBatch || pallet.HeaderId != m_SelectedBatch->Id; });
    m_BatchPalletCollection.replaceRange(pallets);
    setSelectedBatchPallet(firstOf(pallets));
}

void PalletTemperatureViewModel::OnBatchDeleteCommand(const QVariant &row)
{
    const auto batch = optionalIn<PalletTemp_Header>(row);
    if (!batch)
        return;
    const auto job = [this, batch]() -> QCoro::Task<> {
        co_await BOPalletTemperature::DeleteBatchHeader(batch->Id);
        co_await LoadExistingPalletTemp();
    };
    enqueue(job, {.title = getTitle()});
}

void PalletTemperatureViewModel::OnBatchPalletDeleteCommand(const QVariant &row)
{
    const auto pallet = optionalIn<PalletTemp_Pallets>(row);
    if (!pallet)
        return;
    const auto job = [this, pallet]() -> QCoro::Task<> {
        co_await BOPalletTemperature::DeleteBatchPallet(pallet->HeaderId, pallet->PalletNumber);
        co_await LoadExistingPalletTemp();
    };
    enqueue(job, {.title = getTitle()});
}
