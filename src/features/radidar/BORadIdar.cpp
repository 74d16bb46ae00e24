#include "features/radidar/BORadIdar.h"

#include "pallets/header/FirstWith.h"
#include "server/AskOrLook.h"
#include "server/clients/RadidarClient.h"

namespace
{
constexpr auto byWords
    = [](const auto &answer) { return Judge::refusedUnless(answer.ErrorMessage.trimmed().isEmpty(), answer); };

/// The flag, or whatever else `holds`, must be there too.
template <class Holds> auto byWordsAnd(Holds holds)
{
    return [holds](const auto &answer) {
        return Judge::refusedUnless(!byWords(answer) && std::invoke(holds, answer), answer);
    };
}

/// Asks, and keeps of an accepted answer what `take` makes of it.
template <class T, class Answer, class Take, class Rule = decltype(byWords)>
QCoro::Task<Asked<T>> askFor(QCoro::Task<Answer> request, Asking asking, Take take, Rule rule = byWords)
{
    const Asked<Answer> asked = co_await ask(std::move(request), std::move(asking), rule);
    co_return Asked<T>{Verdict(asked), asked ? std::optional<T>(std::invoke(take, *asked)) : std::nullopt};
}

template <class Answer, class Rule = decltype(byWords)>
QCoro::Task<Verdict> askToDo(QCoro::Task<Answer> request, Asking asking, Rule rule = byWords)
{
    co_return Verdict(co_await ask(std::move(request), std::move(asking), rule));
}

constexpr auto hasBin = [](const wire::GetBinDetailResponse &answer) { return answer.Bin.has_value(); };

QCoro::Task<Asked<wire::RadidarBinModel>> askForBin(QCoro::Task<wire::GetBinDetailResponse> request, Asking asking)
{
    return askFor<wire::RadidarBinModel>(
        std::move(request), std::move(asking), [](const auto &answer) { return *answer.Bin; }, byWordsAnd(hasBin));
}

/// After a lost answer the bin itself tells: it has come to hold the sleeve, or no longer does.
QCoro::Task<Asked<wire::RadidarBinModel>> changeBin(
    QCoro::Task<wire::GetBinDetailResponse> request, QString sleeve, QString bin, bool holdsSleeve, Asking asking)
{
    const auto look = [=]() -> QCoro::Task<std::optional<wire::GetBinDetailResponse>> {
        auto found = co_await RadidarClient().BinOrSleeveDetailAsync(bin);
        const auto line = firstWith(found.Bin.value().Sleeves, &wire::RadidarSleeveModel::SleeveNumber, sleeve);
        const bool isHeld = line && line->Status == SleeveStatus::InStore;
        co_return isHeld == holdsSleeve ? std::optional(std::move(found)) : std::nullopt;
    };
    const auto changed = co_await askOrLook(std::move(request), std::move(asking), look, byWordsAnd(hasBin));
    co_return Asked<wire::RadidarBinModel>{Verdict(changed), changed ? changed->Bin : std::nullopt};
}

template <class Row> QList<Row> sortedForReading(QList<Row> rows, QString Row::*text)
{
    std::ranges::stable_sort(
        rows, [](const QString &a, const QString &b) { return a.localeAwareCompare(b) < 0; }, text);
    return rows;
}

MasterdataKPIN kpinOf(const wire::RadidarOrchardModel &orchard, bool isSource)
{
    const QString description = QString("%1 - %2 (%3)").arg(orchard.KPin, orchard.KPinName, orchard.VarietyDescription);
    return {.Id = orchard.KPinID,
        .Code = orchard.KPin,
        .Description = description,
        .VarietyCode = orchard.VarietyCode,
        .RegionDescription = orchard.RegionDescription,
        .AdjustedDescription = description.section('(', 0, 0, QString::SectionSkipEmpty),
        .RadidarDestination = isSource ? orchard.RadidarDestination : QString()};
}
}

auto BORadIdar::GetKpinsAsync(bool sourceOnly, Asking asking) -> Result<QList<MasterdataKPIN>>
{
    const auto wanted = [sourceOnly](const wire::GetOrchardResponse &answer) {
        QList<MasterdataKPIN> kpins;
        for (const wire::RadidarOrchardModel &orchard : answer.KPins)
            if ((orchard.RadidarStatus == "S") == sourceOnly)
                kpins << kpinOf(orchard, sourceOnly);
        return sortedForReading(kpins, &MasterdataKPIN::Code);
    };
    return askFor<QList<MasterdataKPIN>>(RadidarClient().GetAllOrchardsAsync(), asking, wanted);
}

auto BORadIdar::GetMaterialsAsync(Asking asking) -> Result<QList<RadidarMaterial>>
{
    const auto all = [](const wire::GetMaterialMasterdataResponse &answer) {
        QList<RadidarMaterial> materials;
        for (const wire::RadidarMaterialModel &material : answer.Materials)
            materials.append({material.MaterialID, material.Description, material.MaterialNumber});
        return sortedForReading(materials, &RadidarMaterial::Description);
    };
    return askFor<QList<RadidarMaterial>>(RadidarClient().GetMaterialsAsync(), asking, all);
}

auto BORadIdar::GetBinData(QString binOrSleeve, Asking asking) -> Result<wire::RadidarBinModel>
{
    return askForBin(RadidarClient(asking.overtaken).BinOrSleeveDetailAsync(binOrSleeve), asking);
}

auto BORadIdar::CreateBin(Asking asking) -> Result<QString>
{
    return askFor<QString>(RadidarClient().CreateBinAsync(), asking, &wire::CreateNewBinResponse::BinNumber,
        byWordsAnd([](const auto &answer) { return !answer.BinNumber.trimmed().isEmpty(); }));
}

auto BORadIdar::AddSleveToBin(QString sleeveNumber, QString binNumber, Asking asking) -> Result<wire::RadidarBinModel>
{
    return changeBin(
        RadidarClient().AddSleeveToBinAsync(sleeveNumber, binNumber), sleeveNumber, binNumber, true, asking);
}

auto BORadIdar::RemoveSleveFromBin(QString sleeveNumber, QString binNumber, Asking asking)
    -> Result<wire::RadidarBinModel>
{
    return changeBin(
        RadidarClient().RemoveSleeveFromBinAsync(sleeveNumber, binNumber), sleeveNumber, binNumber, false, asking);
}

auto BORadIdar::MoveSleeve(QString sleeveNumber, QString binNumber, Asking asking) -> Outcome
{
    return askToDo(RadidarClient().MoveSleeveAsync(sleeveNumber, binNumber), asking);
}

auto BORadIdar::SaveTransactionAsync(wire::SaveDispatchRequest request, Asking asking)
    -> Result<QList<wire::SleevesInError>>
{
    return askFor<QList<wire::SleevesInError>>(
        RadidarClient().SaveDispatchAsync(request), asking, &wire::SaveDispatchResponse::Errors);
}

auto BORadIdar::PrintSleeveLabels(wire::RadidarSleeveLabel label, Asking asking) -> Outcome
{
    return askToDo(RadidarClient().PrintSleeveLabelAsync(label), asking);
}

auto BORadIdar::ReprintSleeves(QStringList sleeves, Asking asking) -> Outcome
{
    return askToDo(RadidarClient().ReprintSleeveLabelsAsync(sleeves), asking);
}

auto BORadIdar::PrintBinCard(QString binNumber, Asking asking) -> Outcome
{
    return askToDo(RadidarClient().PrintRadidarBinLabelAsync(binNumber), asking,
        Judge::byResult(&wire::PrintResponse::PrintResponseResult));
}

auto BORadIdar::ReprintBins(QStringList bins, Asking asking) -> Outcome
{
    for (const QString &bin : std::as_const(bins)) {
        const Verdict printed = co_await askToDo(RadidarClient().PrintRadidarBinLabelAsync(bin), asking,
            byWordsAnd(&wire::PrintResponse::PrintResponseResult));
        if (!printed)
            co_return Verdict(printed);
    }
    co_return Verdict();
}
