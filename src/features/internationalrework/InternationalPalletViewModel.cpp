#include "features/internationalrework/InternationalPalletViewModel.h"

#include "core/errors/CustomException.h"
#include "core/text/AppResources.h"
#include "core/text/Utils.h"
#include "device/DeviceState.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/Masterdata.h"
#include "pallets/MaterialText.h"
#include "pallets/quality/CheckedLines.h"
#include "pallets/ScannedCode.h"
#include "rework/header/ReworkReference.h"
#include "rework/pallet/HeldPallet.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"

#include <QScopeGuard>

InternationalPalletViewModel::InternationalPalletViewModel(const QString &title)
{
    setTitle(title);
}

QString InternationalPalletViewModel::referenceOfToday()
{
    return Utils::DateToISO(DateTime::now(), Utils::ShortYear);
}

void InternationalPalletViewModel::Start()
{
    const auto fill = [this]() -> QCoro::Task<> {
        fillLists();
        // Signing in doesn't fetch these lists, so the first visit has none until they have come.
        if (DeviceState::instance().isInternetAvailable()
            && co_await ask(Masterdata::GetInternationalMasterData(), {.title = getTitle()}))
            fillLists();
    };
    run(fill, {.title = "Error Init"});
}

void InternationalPalletViewModel::fillLists()
{
    m_MarketHolds.replaceRange(BOMasterdataRework::GetTZMarkets());
    setSelectedMarketHold(stillChosen(m_SelectedMarketHold, m_MarketHolds.rows()));
}

void InternationalPalletViewModel::PalletNumber_CompletedCommand(const QString &text)
{
    const QString number = palletNumberIn(text);
    const auto take = [this, number]() -> QCoro::Task<> {
        // A refused number must not stand over the pallet that is still loaded.
        const auto showLoaded = qScopeGuard([this, &number] {
            if (m_Source && !number.isEmpty())
                setPalletNumber(m_SourcePalletNumber);
        });
        co_await OnPalletNumber_Completed(number);
    };
    enqueue(take, {.title = getTitle(), .opens = number});
}

void InternationalPalletViewModel::scanUnlessHeld(const QString &number)
{
    const auto scan = [this, number]() -> QCoro::Task<> {
        if (!m_Source || m_PalletNumber.isEmpty())
            co_await OnPalletNumber_Completed(number);
        else
            tellOfHeld(number);
    };
    enqueue(scan, {.title = getTitle(), .opens = number});
}

void InternationalPalletViewModel::tellOfHeld(const QString &scanned) const
{
    tellOfHeldPallet(m_Source->PalletNumber, scanned);
}

void InternationalPalletViewModel::FormIsValid(const QString &number, const LookUpRules &rules) const
{
    if (m_Reference.isEmpty())
        refuse(rules.noReference);
    if (!ReworkReference::isNumber(m_Reference))
        refuse(rules.referenceNotNumeric);
    ReworkReference::validate(m_Reference, {ReworkReference::Digits});
    if (number.isEmpty())
        refuse(rules.noPalletNumber);
}

auto InternationalPalletViewModel::EnquiryByPallet(QString number, LookUpRules rules)
    -> QCoro::Task<std::optional<FoundPallet>>
{
    FormIsValid(number, rules);
    const auto answer = co_await ask(EnquiryClient().PalletDataFromPackhouseAsync(number),
        {.busy = AppResources::Retrieving_pallet_data__please_wait(),
            .title = getTitle(),
            .tells = Asking::FailureOnly});
    if (answer && answer->PalletData && !answer->PalletData->PalletHeader.isEmpty())
        co_return FoundPallet{answer->PalletData->PalletHeader.first(), answer->PalletData->PalletGrowerLines};
    if (answer.outcome == Verdict::Refused)
        RaiseOnError(answer.message);
    else if (answer && rules.tellsOfNoHeader)
        RaiseOnError("There is no data for pallet " + number + ".");
    co_return std::nullopt;
}

bool InternationalPalletViewModel::isHeldForMarket(const wire::PalletdataHeader &header) const
{
    return m_SelectedMarketHold && !header.MarketHolds.isEmpty()
        && header.MarketHolds.contains(m_SelectedMarketHold->Code);
}

void InternationalPalletViewModel::showSource(const FoundPallet &pallet)
{
    const auto &[header, lines] = pallet;
    setSource(header);
    setPalletNumber(header.PalletNumber);
    setSourceMaterial(materialTextOf(header));
    setSourcePalletNumber(header.PalletNumber);
    setSourceMarketHolds(header.MarketHolds);
    setSourceBlockedHolds(header.BlockedHolds);
    setSourceInternalHolds(header.InternalHolds);
    m_SourceGrowerLines.replaceRange(checkedLinesOf(header, lines));
}

void InternationalPalletViewModel::showHolds(bool ofSource)
{
    setCanShowSourceHoldPopup(ofSource);
    setCanShowDestHoldPopup(!ofSource);
    setCanShowHoldPopup(true);
}

QString InternationalPalletViewModel::neededSourceNumber() const
{
    if (!m_Source || m_PalletNumber.isEmpty())
        refuse(AppResources::Pallet_Number_is_required());
    return m_Source->PalletNumber;
}

void InternationalPalletViewModel::refuse(const QString &why)
{
    throw CustomException(why, AppResources::Validation_Failed());
}
