#include "features/validation/PalletValidatorViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "pallets/MaterialText.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/PalletValidationClient.h"
#include "settings/Settings.h"

namespace
{
constexpr auto RetrievingPallet = "Retrieving Pallet data, please wait...";

QCoro::Task<> sayInvalid(QString message)
{
    return Dialogs::instance().showError(message, "Validation", "Ok");
}

/// The "PalletData" of an answer, with at least one header. Nothing when the server has refused or knows no such
/// pallet, which the operator has been told. A request that fails throws.
template <class Answer>
auto palletDataOf(QCoro::Task<Answer> request, QString number) -> QCoro::Task<decltype(Answer::PalletData)>
{
    BusyMessage busy(RetrievingPallet);
    const Answer answer = co_await std::move(request);
    busy.close();
    QString refusal = answer.ErrorMessage;
    if (refusal.isEmpty() && answer.PalletData && !answer.PalletData->PalletHeader.isEmpty())
        co_return answer.PalletData;
    if (refusal.isEmpty())
        refusal = QString("Nothing was found for %1.").arg(number);
    co_await Dialogs::instance().showError(refusal, "Validation");
    co_return std::nullopt;
}

QCoro::Task<bool> goesOnThoughItLacks(int packs)
{
    if (packs <= 0)
        co_return true;
    co_return co_await Dialogs::instance().confirm(
        QString("This pallet is a part pallet and still needs %1 packs to fill, are you sure you wish to continue?")
            .arg(packs),
        "Part Pallet");
}

QString packsText(int packs, int fullCount)
{
    return QString("%1/%2").arg(packs).arg(fullCount);
}

QString imageOfPalletThatLacks(int packs)
{
    return packs == 0 ? "full.png" : "part.png";
}
}

void PalletValidatorViewModel::inTurn(const QString &number, Job lookUp)
{
    enqueue(std::move(lookUp), {.onFailure = JobOptions::ErrorPage, .opens = number});
}

bool PalletValidatorViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (!code.isPallet() && !code.isPack())
        return false;
    inTurn(code.number, [this, text] { return route(text); });
    return true;
}

QCoro::Task<> PalletValidatorViewModel::route(QString text)
{
    const ScannedCode code(text);
    if (code.isPack())
        return m_IsPackhouse ? lookUpPallet(code.number) : lookUpPack(code.number);
    // A number that was typed and refused is no current pallet yet.
    const bool hasCurrent = !m_PalletNumber.isEmpty() && !palletToPrint().PalletNumber.isEmpty();
    return m_IsPackhouse && !hasCurrent ? lookUpPallet(code.number) : lookUpCard(code.number, true);
}

void PalletValidatorViewModel::OnPallet_Completed(const QString &text)
{
    const QString number = ScannedCode(text).number;
    setPalletNumber(number);
    inTurn(number, [this, number] { return lookUpPallet(number); });
}

void PalletValidatorViewModel::OnPack_Completed(const QString &text)
{
    inTurn(text, [this, text] { return lookUpPack(text); });
}

void PalletValidatorViewModel::OnDestPallet_Completed(const QString &text)
{
    const QString number = ScannedCode(text).number;
    inTurn(number, [this, number] { return lookUpCard(number, false); });
}

// The current pallet

QCoro::Task<> PalletValidatorViewModel::lookUpPallet(QString number)
{
    if (!m_SelectedProductionFacility)
        co_return co_await sayInvalid("Please select the Site!");
    if (number.isEmpty())
        co_return co_await sayInvalid("Pallet Number is Empty!");

    const MasterdataProductionFacility facility = *m_SelectedProductionFacility;
    const bool isPack = ScannedCode(number).isPack();
    const QString packNumber = isPack ? number : "";
    const auto found = co_await palletDataOf(
        EnquiryClient().PalletValidationEnquiryAsync(isPack ? "" : number, packNumber, facility.ID, true), number);
    if (!found)
        co_return;

    const Header pallet = found->PalletHeader.first();
    if (pallet.Pallet_Status.toLower() == "carded")
        co_return showCarded(pallet, packNumber);
    if (!co_await goesOnThoughItLacks(pallet.ToFillPacks))
        co_return;
    if (pallet.Production_Facility != facility.Description)
        co_return co_await sayInvalid(
            QString("Pallet is at '%1' not '%2' and cannot be reworked, please change the Site to rework this pallet.")
                .arg(pallet.Production_Facility, facility.Description));
    showCurrent(pallet, found->PalletGrowerLines);
}

void PalletValidatorViewModel::showCurrent(
    const Header &pallet, const QList<wire::PalletValidationdataGrowerlines> &lines)
{
    if (m_current->PalletNumber != pallet.PalletNumber)
        m_work.end();
    *m_current = pallet;
    setPallet(pallet);
    setPalletNumber(pallet.PalletNumber);
    setPalletStatus(pallet.Pallet_Status);
    setPalletMaterialDesc(materialTextOf(pallet) + ' ');
    setPalletPacksCount(packsText(pallet.Packs, pallet.Packs + pallet.ToFillPacks));
    setPalletPackStatusImage(imageOfPalletThatLacks(pallet.ToFillPacks));
    m_LineCollection.replaceRange(lines);
    setIsChecking(false);
}

/// A carded pallet is past the packing line: its pack is the one under check, its number that of the card.
void PalletValidatorViewModel::showCarded(const Header &pallet, const QString &packNumber)
{
    *m_carded = pallet;
    if (m_current->PalletNumber == pallet.PalletNumber) {
        *m_current = pallet;
        setPalletStatus(pallet.Pallet_Status);
    } else if (m_PalletNumber.isEmpty() || m_current->PalletNumber != m_PalletNumber) { // it names none that is shown
        m_shown.end();
        Header withoutPackType = pallet;
        withoutPackType.Pack_Type = "";
        setPallet(withoutPackType);
        if (!packNumber.isEmpty())
            setPalletPackStatusImage(imageOfPalletThatLacks(pallet.ToFillPacks));
    }
    if (packNumber.isEmpty())
        setDestPalletNumber(pallet.PalletNumber);
    else
        showPack(packNumber, pallet.PalletNumber, pallet.Packs, pallet.Packs + pallet.ToFillPacks);
    setIsChecking(true);
    checkValidity();
}

// The pack and the card

QCoro::Task<> PalletValidatorViewModel::lookUpPack(QString packNumber)
{
    if (packNumber.isEmpty())
        co_return co_await sayInvalid("Pack Number is Empty!");
    if (ScannedCode(packNumber).kind != ScannedCode::Pack)
        co_return co_await sayInvalid("Pack Number is not valid!");

    const auto namesItsPallet = [](const wire::GetPalletNumberForPackResponse &answer) {
        return Judge::refusedUnless(answer.ErrorMessage.isEmpty() && !answer.PalletNumber.isEmpty(), answer);
    };
    const auto found = co_await ask(PalletValidationClient().GetPalletNumberForPackAsync(packNumber),
        {.busy = "Retrieving Pack data, please wait...",
            .title = "Pallet Validation",
            .refusalTitle = "Validation",
            .wordlessRefusal = QString("Nothing was found for %1.").arg(packNumber)},
        namesItsPallet);
    if (!found || !co_await goesOnThoughItLacks(m_IsPackhouse ? found->FullPackCount - found->PackCount : 0))
        co_return;
    showPack(packNumber, found->PalletNumber, found->PackCount, found->FullPackCount);
    setIsChecking(true);
    checkValidity();
}

void PalletValidatorViewModel::showPack(
    const QString &packNumber, const QString &palletNumber, int packs, int fullCount)
{
    setPackNumber(packNumber);
    setPackPalletNumber(palletNumber);
    setDestPalletPacksCount(packsText(packs, fullCount));
    setDestPalletPackStatusImage(imageOfPalletThatLacks(fullCount - packs));
}

QCoro::Task<> PalletValidatorViewModel::lookUpCard(QString palletNumber, bool isScanned)
{
    if (m_IsPackhouse ? !m_SelectedProductionFacility : !m_SelectedSite)
        co_return co_await sayInvalid("Site is required, please select a site");
    const auto integration = co_await BOMasterdataMaterialGroup::GetCoolstoreIntegrationByMaterialGroupAsync(
        Settings::DefaultMaterialGroupCode());
    if (!integration)
        co_return co_await sayInvalid("Please set default Material Group in the Application Settings.");

    const auto found = co_await palletDataOf(
        EnquiryClient().PalletdataFromCoolstoreAsync(palletNumber, integration->CoolstoreIntegrationID), palletNumber);
    if (!found)
        co_return;
    const wire::PalletdataHeader &pallet = found->PalletHeader.first();
    const bool isCarded = pallet.PalletStatus == "Carded" || pallet.PalletStatus == "Instore";
    // Without a card, or a pack that its card may be checked against, this is the next pallet.
    if (isScanned && m_IsPackhouse && pallet.PalletNumber != m_PalletNumber && (!isCarded || m_PackNumber.isEmpty())) {
        if (isCarded)
            m_work.end();
        co_return co_await lookUpPallet(pallet.PalletNumber);
    }
    setDestPalletNumber(pallet.PalletNumber);
    setDestPalletCarded(isCarded ? "Y" : "N");
    setDestPalletOwnedBy(pallet.IsOwnedByTarsel ? "TZ" : "Coolstore");
    if (isCarded || pallet.PalletNumber != m_current->PalletNumber) // else the printer comes next
        setIsChecking(true);
    checkValidity();
}

void PalletValidatorViewModel::checkValidity()
{
    if (m_DestPalletNumber.isEmpty() || m_PackPalletNumber.isEmpty())
        return;
    const bool isValid = m_DestPalletNumber == m_PackPalletNumber;
    setImageResult(isValid ? "valid.png" : "invalid.png");
    setImageBackColor(isValid ? "green" : "red");
}
