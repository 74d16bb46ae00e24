#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/conditioncheck/ConditionCheckViewModel.h"
#include "pallets/MaterialText.h"
#include "pallets/quality/CheckedLines.h"
#include "pallets/ScannedCode.h"
#include "pallets/services/BOEnquiry.h"
#include "rework/header/ReworkReference.h"
#include "rework/pallet/PalletCheck.h"
#include "rework/pallet/PalletReader.h"
#include "server/Ask.h"
#include "settings/Settings.h"

#include <QScopeGuard>

namespace
{
constexpr auto retrievingPallet = "Retrieving pallet data, please wait...";

/// Of a week date with a long year.
QString weekAndDayOf(const QString &isoDate)
{
    return isoDate.mid(4, 3);
}
}

void ConditionCheckViewModel::PalletNumber_CompletedCommand(const QString &text)
{
    const QString number = palletNumberIn(text);
    const auto take = [this, number]() -> QCoro::Task<> {
        // A number that was refused must not stand over the details of another pallet.
        const auto ended = qScopeGuard([this] {
            if (!m_SourcePalletNumber.isEmpty())
                setPalletNumber(m_SourcePalletNumber);
            if (!m_DestPalletNumber.isEmpty())
                setDonorPalletNumber(m_DestPalletNumber);
        });
        co_await OnPalletNumber_Completed(number);
    };
    enqueue(take, {.opens = number});
}

void ConditionCheckViewModel::FormIsValid(const QString &itemScan) const
{
    const auto require = [](bool holds, const QString &message) {
        if (!holds)
            throw CustomException(message, ValidationFailed);
    };
    require(m_header.hasGroup(), "Material Group is required.");
    require(m_header.hasSite(), "Coolstore is required.");
    require(m_sample.getSelectedSampleTeam().has_value(), "Sample Team is required.");
    ReworkReference::validate(m_Reference, {ReworkReference::Number, ReworkReference::Digits});
    require(!itemScan.isEmpty(), "Pallet Number is required.");
}

QCoro::Task<> ConditionCheckViewModel::OnPalletNumber_Completed(QString itemScan)
{
    FormIsValid(itemScan);
    if (!co_await m_orders.takeTyped()) // its market decides which lines may be checked
        co_return;
    requireOrder();
    const auto enquiry = co_await ask(EnquiryClient().PalletdataFromCoolstoreAsync(itemScan, m_header.groupId()),
        {.busy = retrievingPallet, .title = "Error", .tells = Asking::FailureOnly});
    if (enquiry.outcome == Verdict::Refused)
        RaiseOnError(enquiry.message);
    if (!enquiry)
        co_return;

    const ReworkPallet pallet = ReworkPallet::of(enquiry->PalletData);
    ValidatePalletScan(pallet.header);
    if (m_IsDonorPalletEnabled)
        co_await takeDonor(pallet);
    else
        co_await takeSource(pallet);
}

void ConditionCheckViewModel::requireOrder() const
{
    if (Settings::ForceMarketOrder() && !m_orders.isComplete())
        throw CustomException(
            "Please select a valid Order/Market.\r\nSettings require an Order to be specified", ValidationFailed);
}

void ConditionCheckViewModel::ValidatePalletScan(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, ValidationFailed)
        .mayBeReworked(PalletCheck::Short)
        .site(m_header.siteCode(), "Pallet has incorrect Coolstore : {found}")
        .materialGroup(m_header.groupCode(), "Pallet has incorrect Material Group : " + pallet.MaterialGroupCode);
}

void ConditionCheckViewModel::checkSource(const wire::PalletdataHeader &pallet) const
{
    const PalletCheck check(pallet, ValidationFailed);
    const auto &order = m_orders.getSelectedOrder();
    if (!m_DestPalletNumber.isEmpty())
        check.notAmong({m_DestPalletNumber}, "Source Pallet cannot be the same as the Donor Pallet.");
    const bool hasOrder = order && !(m_orders.isOfPallet() && pallet.OrderNumber.isEmpty());
    check.refuseIf(Settings::ForceMarketOrder() && !hasOrder, "Order must be selected.");

    if (Settings::AutoPopulateOrderOnPalletScan())
        return;
    const QString &allocated = pallet.OrderNumber;
    const QString &chosen = m_orders.getSelectedOrderCode(); // the list's row may only have been looked at
    if (Settings::ValidatePreAllocatedOrderAgainstChosenOrder()) {
        check.refuseIf(!chosen.isEmpty() && chosen != allocated,
            "Pallet Order {found} does not match the selected Order {wanted}.", allocated, chosen);
    } else {
        check.refuseIf(!chosen.isEmpty() && !allocated.isEmpty() && chosen != allocated,
            "Pallet is Allocated to Order {found} but user has chosen Order {wanted}.", allocated, chosen);
    }
}

void ConditionCheckViewModel::checkDonor(const wire::PalletdataHeader &pallet) const
{
    using Header = PalletCheck::Header;
    const auto mismatch = [](const char *attribute) {
        return QString("Source Pallet '{wanted}' and Donor Pallet '{found}' %1 mismatch.").arg(attribute);
    };
    const PalletCheck check(pallet, ValidationFailed);
    check.notAmong({m_SourcePalletNumber}, "Donor Pallet cannot be the same as the Source Pallet.");
    if (Settings::DonorPalletISOCheck())
        check.notOutOfDate("Donor Pallet has an invalid Ok Until ISO Date {found}.");
    check.same(*m_sourceHeader, &Header::Brand, mismatch("Brand"))
        .same(*m_sourceHeader, &Header::Variety, mismatch("Variety"))
        .same(*m_sourceHeader, &Header::FruitClass, mismatch("Class"))
        .same(*m_sourceHeader, &Header::GrowingMethod, mismatch("Grow Method"))
        .same(*m_sourceHeader, &Header::FruitSize, mismatch("Size"))
        .noMarketHold(m_orders.markets(),
            "The pallet {pallet} has a {wanted} Market Hold\r\nPallet is restricted from the specified market.");
}

QCoro::Task<bool> ConditionCheckViewModel::mayReplace(QString shown, QString next, QString work)
{
    co_return shown == next ? work.isEmpty() : co_await AskToGoOnWith("pallet " + next, work);
}

QCoro::Task<> ConditionCheckViewModel::takeSource(ReworkPallet pallet)
{
    checkSource(pallet.header);
    if (!co_await mayReplace(m_SourcePalletNumber, pallet.number(), unsavedWork()))
        co_return;
    showSource(pallet);
    // The order comes first: its market decides whether a line may be checked.
    if (Settings::AutoPopulateOrderOnPalletScan())
        co_await AutoPopulateOrderOnPalletScan(pallet.header.OrderNumber);
    if (m_SourceGrowerLines.size() == 1)
        co_await openLine(m_SourceGrowerLines.first().get());
}

QCoro::Task<> ConditionCheckViewModel::takeDonor(ReworkPallet pallet)
{
    checkDonor(pallet.header);
    if (!co_await mayReplace(
            m_DestPalletNumber, pallet.number(), countOf(m_PackScannedCollection.size(), "scanned packs")))
        co_return;
    const auto packs
        = co_await ask(BOEnquiry::GetPalletPacks(pallet.number()), {.busy = retrievingPallet, .title = "Error"});
    // A donor of which the server lists no packs can still give loose fruit.
    if (packs.outcome == Verdict::Failed)
        co_return;
    showDonor(pallet);
    *m_donorPacks = packs->Packs;
    setIsSaveEnabled(false);
}

QCoro::Task<> ConditionCheckViewModel::AutoPopulateOrderOnPalletScan(QString orderNumber)
{
    m_orders.dropOrderOfPallet();
    if (orderNumber.isEmpty() || !co_await m_orders.LoadOpenOrders())
        co_return;
    const auto order = m_orders.openOrder(orderNumber);
    if (!order)
        co_return co_await Dialogs::instance().showError("Order " + orderNumber + " is not an Open Order.", "Error");
    m_orders.setSelectedOrder(order);
    co_await m_orders.OrderNumberOverride(order->Order, order->Ship, order->Market, OrderChoice::CameWithPallet);
}

void ConditionCheckViewModel::showSource(const ReworkPallet &pallet)
{
    const wire::PalletdataHeader &header = pallet.header;
    m_work.begin();
    *m_sourceHeader = header;
    setPalletNumber(pallet.number());
    setSourcePalletNumber(pallet.number());
    setMaterial(materialTextOf(header));
    setPackISO(weekAndDayOf(header.PackDate));
    setOkUntilISO(weekAndDayOf(header.OkUntilDate));
    setSourceDryMatter(header.DryMatter);
    setSourceMarketHolds(header.MarketHolds);
    setSourceBlockedHolds(header.BlockedHolds);
    setSourceInternalHolds(header.InternalHolds);
    m_SourceGrowerLines.replaceRange(checkedLinesOf(header, pallet.growerLines));
}

void ConditionCheckViewModel::showDonor(const ReworkPallet &pallet)
{
    const wire::PalletdataHeader &header = pallet.header;
    m_donor.begin();
    *m_donorHeader = header;
    setDonorPalletNumber(pallet.number());
    setDestPalletNumber(pallet.number());
    setDonorMaterial(materialTextOf(header));
    setDonorDryMatter(header.DryMatter);
    setIsDryMatterDifferent(m_DonorDryMatter != m_SourceDryMatter);
    setDestMarketHolds(header.MarketHolds);
    setDestBlockedHolds(header.BlockedHolds);
    setDestInternalHolds(header.InternalHolds);
    m_DonorGrowerLines.replaceRange(checkedLinesOf(header, pallet.growerLines));
}
