/*
 * Stores the entered sample on the device, sends pending samples to the server and keeps the list
 * of stored samples current. Saving validates the form, writes the sample, clears the form and
 * then, with internet, sends just that sample. Sending reads the rows back from the device, so a
 * new sample and one left over from earlier take the same path. After each change m_samples is
 * read again, and the visible list is filtered from it.
 */
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "features/sampling/BZSamplingViewModel.h"
#include "server/Ask.h"
#include "server/clients/QMSamplingClient.h"
#include "settings/Settings.h"

#include <QVersionNumber>

namespace
{
wire::QMSample onTheWire(const QMSampleTransaction &row)
{
    // copyRecord can't match fields that are named differently in the two records, so those are
    // set by hand below. The record id also changes type and travels as text.
    auto sample = copyRecord<wire::QMSample>(row);
    sample.SampleDateTime = row.CreatedDate;
    sample.AppSampleRecordID = QString::number(row.AppSampleRecordId);
    sample.QmSampleId = row.QMSampleId;
    // The server expects these although samples of this device have none.
    sample.DonorPalletCode = sample.DeliveryNumber = sample.OrderNumber = sample.DonorPackrunCode = "";
    sample.PalletCode = sample.PackCode = sample.TruckDocketNumber = "";
    return sample;
}

// Takes the rows by value because this is a coroutine: its frame then owns them across each
// co_await, whatever happens to the caller's list.
QCoro::Task<wire::QMSampleSubmitRequest> requestFor(QList<QMSampleTransaction> rows)
{
    QList<wire::QMSample> samples;
    QList<wire::QMSampleItem> items;
    for (const QMSampleTransaction &row : std::as_const(rows)) {
        samples << onTheWire(row);
        const auto counts = co_await BOBZSampling::GetQMSampleItemTransaction(row.QMSampleId);
        // Items of all samples go into one flat list and find their sample by the ids they carry.
        // Two samples with three counts and none give two samples and three items.
        for (const QMSampleItemTransaction &count : counts)
            items.append({count.SampleId, count.DefectId, count.DefectQty, count.QMSampleId});
    }
    co_return wire::QMSampleSubmitRequest{samples, items};
}
}

void BZSamplingViewModel::SampleSaved_ClickedCommand()
{
    runAlone([this] { return OnSampleSave_Clicked(); });
}

void BZSamplingViewModel::SampleSentAll_ClickedCommand(int qmSampleId)
{
    runAlone([this, qmSampleId] { return OnSampleSend_Clicked(qmSampleId); });
}

void BZSamplingViewModel::SampleDeleted_ClickedCommand(int qmSampleId)
{
    enqueue([this, qmSampleId]() -> QCoro::Task<> {
        co_await BOBZSampling::DeleteSample(qmSampleId);
        co_await RefreshSampleTransaction();
    });
}

// Guards enteredSample(), which reads the optional choices unchecked. The first unmet need in the
// table throws, so the order of the rows decides which message is shown.
void BZSamplingViewModel::IsValidSampleRequest() const
{
    bool isSizeANumber = false;
    // Only the success flag matters here: "50" passes, while an empty text or "12.5" fails.
    m_SampleQty.toInt(&isSizeANumber);
    const std::pair<bool, const char *> needs[] = {
        {m_SelectedQCPin.has_value(), "Please enter QCPin"},
        {m_SelectedGrowerMA.has_value(), "Please select Grower/Packrun"},
        {m_SelectedSampleType.has_value(), "Please select Sample Type"},
        {m_SelectedRuleSet.has_value(), "Please select Rule Set"},
        {m_SelectedGrader.has_value(), "Please select Grader"},
        {isSizeANumber, "Please enter the Sample Size as a whole number"},
    };
    for (const auto &[isMet, message] : needs)
        if (!isMet)
            throw CustomException(message, "Validation Failed");
}

QMSampleTransaction BZSamplingViewModel::enteredSample() const
{
    const MasterdataQMGrowerMA &area = *m_SelectedGrowerMA;
    const QString packrun = m_SelectedPackrun ? m_SelectedPackrun->Packrun : "";
    // Fruit class, fruit size and pack type may be left open. A record with an empty code then
    // stands in, so the fields below can be read either way.
    const auto fruitClass = m_SelectedFruitClass.value_or(MasterdataQMFruitClass{.FruitClassCode = ""});
    const auto fruitSize = m_SelectedFruitSize.value_or(MasterdataQMFruitSize{.FruitSizeCode = ""});
    const auto packType = m_SelectedPackType.value_or(MasterdataQMPackType{.PackTypeCode = ""});
    // Each call creates a new SampleId, so call this once per sample. Designated initializers have
    // to follow the order in which the record declares its fields; a new one goes in at its
    // declared place. The batch code is the last character of the packrun: "1234B" gives "B".
    return {.SampleId = QUuid::createUuid(),
        .SampleTypeId = m_SelectedSampleType->SampleTypeId,
        .SampleTypeDescription = m_SelectedSampleType->SampleTypeDescription,
        .QualityControlUserId = m_SelectedQCPin->QualityControlUserId,
        .QcName = m_SelectedQCPin->QcName,
        .GrowerCode = area.GrowerCode,
        .MaturityCode = area.MaturityCode,
        .CreatedDate = DateTime::now(),
        .SampleSize = m_SampleQty.toInt(),
        .DefectQty = m_defects.getTotalDefectCount(),
        .Result = "",
        .AppUserId = Settings::CurrentUser().Id,
        .GrowerId = area.GrowerId,
        .MaturityAreaId = area.MaturityAreaId,
        .PackrunCode = packrun,
        .PackrunBatchCode = packrun.isEmpty() ? "" : packrun.right(1),
        .Notes = m_Comment,
        .SampleTypeRuleSetId = m_SelectedRuleSet->SampleTypeRuleSetId,
        .DeviceId = DeviceInfo::current().model,
        .AppName = "Quorvel",
        .AppVersion = QVersionNumber::fromString(QCoreApplication::applicationVersion()).toString(),
        .FruitClassId = fruitClass.FruitClassId,
        .FruitClassCode = fruitClass.FruitClassCode,
        .VarietyId = area.VarietyId,
        .VarietyCode = area.VarietyCode,
        .FruitSizeId = fruitSize.FruitSizeId,
        .FruitSizeCode = fruitSize.FruitSizeCode,
        .PackTypeId = packType.PackTypeId,
        .PackTypeCode = packType.PackTypeCode,
        .GraderId = m_SelectedGrader->GraderId,
        .GraderCode = m_SelectedGrader->GraderCode,
        .FacilityId = m_SelectedGrader->FacilityId};
}

QCoro::Task<> BZSamplingViewModel::OnSampleSave_Clicked()
{
    // Throws before anything is stored or cleared, so the entries remain for correction.
    IsValidSampleRequest();
    const int qmSampleId = co_await BOBZSampling::SaveQMSampling(enteredSample(), m_defects.counts());
    // Only after saving, as enteredSample() and counts() read the form that this clears. From here
    // on the sample exists on the device, and a failed send leaves it pending.
    ResetSample();
    co_await RefreshSampleTransaction();
    if (DeviceState::instance().isInternetAvailable())
        co_await OnSampleSend_Clicked(qmSampleId);
}

QCoro::Task<> BZSamplingViewModel::OnSampleSend_Clicked(int qmSampleId)
{
    // AllPending becomes an empty filter, which selects every unsent sample; another id selects
    // that one alone.
    const auto pending = co_await BOBZSampling::GetQMSampleUnSubmittedTransaction(
        qmSampleId == AllPending ? std::nullopt : std::optional(qmSampleId));
    const wire::QMSampleSubmitRequest request = co_await requestFor(pending);
    const auto answer
        = co_await ask(QMSamplingClient().SubmitAsync(request), {.busy = "Sending sample request, please wait..."});
    // Without an answer nothing is marked, so the samples stay pending and can be sent again.
    if (!answer)
        co_return;
    // Marks just the samples that the server names in its results, each with its own message;
    // others in the request remain pending.
    for (const wire::QMSampleResult &result : answer->Results)
        co_await BOBZSampling::MarkAsSent(result.SampleId, result.ResultMessage);
    co_await RefreshSampleTransaction();
    co_await Dialogs::instance().showMessage("Sample request has been submitted successfully", {}, "OK");
}

QCoro::Task<> BZSamplingViewModel::RefreshSampleTransaction()
{
    m_samples = co_await BOBZSampling::GetQMSampleTransactionAsync();
    ShowSample_RefreshedCommand(m_ShowSent);
}

void BZSamplingViewModel::ShowSample_RefreshedCommand(bool showSent)
{
    // Filters a copy of m_samples without reading the database. The argument isn't written to
    // ShowSent, so the next refresh goes by that property again.
    QList<QMSampleTransaction> shown = m_samples;
    shown.removeIf([showSent](const QMSampleTransaction &sample) { return sample.IsSent != showSent; });
    m_SampleTransCollection.replaceRange(shown);
}
