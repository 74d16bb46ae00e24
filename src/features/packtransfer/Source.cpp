/*
 * Turns a scanned code into the source pallet of a pack transfer. A scan runs alone through
 * enterSource, which clears the old source, checks the header, the pallet and its markets, loads
 * packs and materials, and ends in takeSource, where the pallet becomes the current source.
 * Without a destination the source brings the list of materials to choose from; with one, a
 * further source has to match the material before it. m_checkedMarkets carries the result of the
 * market check over to stillSuitsMarket, which repeats the check when the markets differ by then.
 */
#include "features/packtransfer/PackTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/pallet/PalletCheck.h"
#include "settings/Settings.h"

void PackTransferViewModel::OnSourcePalletEnter(const QString &text)
{
    runAlone([this, text] { return enterSource(palletNumberIn(text.trimmed())); });
}

void PackTransferViewModel::OnChooseSourceGrowerLine(int growerLineId)
{
    // choose() stands last in the condition because it acts on the source: during a running task
    // or an unfinished save it isn't even called.
    if (getIsBusy() || m_IsSaveUnfinished || !m_source.choose(growerLineId))
        return;
    m_line.end();
    showFigures();
}

void PackTransferViewModel::ValidateBeforeScaningPallet() const
{
    m_header.CheckIfValidHeaderData();
    ReworkReference::requireDigits(getReferenceNo());
}

// Past requireFinishedSave, a refusal at any step leaves the page without a source: the old one is
// cleared before the checks and the new one is taken in the last line.
QCoro::Task<> PackTransferViewModel::enterSource(QString palletNumber)
{
    requireFinishedSave();
    setIsHavePackTransfers(false);
    ClearSourcePallet();
    if (palletNumber.isEmpty())
        throw CustomException("The scanned pallet is empty.\nPlease enter a valid pallet", "Invalid scan");
    ValidateBeforeScaningPallet();
    co_await askWhetherReasonIsRequired();
    if (!co_await m_orders.takeTyped())
        co_return;

    const QString checking = "Checking Source Pallet.\nPlease wait ...";
    BusyMessage beforeQuestion(checking);
    ReworkPallet pallet
        = co_await reader().read(palletNumber, {"The scanned Pallet Number does not exist.\n{error}", "Invalid scan"});
    // Closed by hand, because the market check may put a question to the operator. The second
    // message closes with its scope.
    beforeQuestion.close();
    PalletCheck(pallet.header, "Invalid scan").hasFruitPerPack().hasLineIds(pallet.lines);
    if (m_destination)
        checkFurtherSource(pallet);
    co_await CheckForMarketSuitabilityAsync(pallet); // may bring its order

    const BusyMessage afterQuestion(checking);
    pallet = co_await reader().withPacks(
        pallet, PalletReader::WithDeletedPacks, Refusal("No packs on the pallet", "Empty Pallet{pallet}"));
    QList<MaterialRow> materials;
    // An empty or refused list of materials throws here, before takeSource has changed anything.
    if (!m_destination)
        materials = co_await readMaterials(pallet.header);
    takeSource(pallet, materials);
}

void PackTransferViewModel::requireMarket()
{
    if (!Settings::TZ_PackTransfer_ForceOrder_MarketSelection()
        || !m_orders.getSelectedMarketCode().trimmed().isEmpty())
        return;
    m_orders.setIsGone(true); // so that one can be chosen
    throw CustomException(
        "Settings require an Order/Market destination before scanning a pallet.", "Invalid Order / Market");
}

// Settles whose order the markets are checked against. With neither market nor order selected, a
// setting decides whether the pallet's order is taken. If both orders are filled and differ, say
// A1 on the pallet and B2 selected, the operator decides. Otherwise the selection stands. The
// pallet comes by value, since the reference into it is used after the waits.
QCoro::Task<> PackTransferViewModel::CheckForMarketSuitabilityAsync(ReworkPallet source)
{
    const wire::PalletdataHeader &pallet = source.header;
    const QString order = m_orders.getSelectedOrderCode();
    bool takesPalletsOrder = false;
    OrderChoice::Origin origin = OrderChoice::CameWithPallet;
    requireMarket();
    if (m_orders.getSelectedMarketCode().trimmed().isEmpty() && order.trimmed().isEmpty()) {
        takesPalletsOrder = Settings::TZ_PackTransfer_AutoPopulateOrderOnPalletScan();
    } else if (!pallet.OrderNumber.trimmed().isEmpty() && !order.trimmed().isEmpty() && pallet.OrderNumber != order) {
        const auto answer = co_await askOperator("Pallet " + pallet.PalletNumber + " Order mismatch",
            "Pallet order is " + pallet.OrderNumber + ", the order you have chosen is " + order
                + ".\nWhich order do you want to validate the market access against?\n\nIf you choose the selected "
                  "order, the selected market must NOT match any pallet market restriction.",
            pallet.OrderNumber, order, true);
        if (answer == DialogResponse::Closed)
            throw CustomException("Pallet scan & Validation cancelled by user.", "Validation cancelled");
        takesPalletsOrder = answer == DialogResponse::OK;
        origin = OrderChoice::Chosen;
    }

    QList<ReworkPallet> goAlong = m_source.carriedOverTo(source);
    if (m_destination)
        goAlong << *m_destination;
    if (takesPalletsOrder) {
        // The pallet's market is held against the other fruit that goes along. The override
        // follows afterwards, so a hold leaves the selected order as it was.
        checkMarketHolds(goAlong, {pallet.DestinationMarketAccess});
        co_await m_orders.OrderNumberOverride(
            pallet.OrderNumber, pallet.OrderShipment, pallet.DestinationMarketAccess, origin);
    } else {
        checkMarketHolds(goAlong << source, m_orders.markets());
    }
    m_checkedMarkets = m_orders.markets();
}

void PackTransferViewModel::checkMarketHolds(const QList<ReworkPallet> &pallets, const QStringList &markets)
{
    for (const ReworkPallet &pallet : pallets)
        PalletCheck(pallet.header, "Pallet {pallet} Market restricted")
            .noMarketHold(markets, "This pallet has a market restriction for the selected Market: {wanted}");
}

// Needs a destination, which is dereferenced as soon as the markets differ. After a hold
// m_checkedMarkets keeps its old value, so trying the same markets again repeats the check.
QCoro::Task<bool> PackTransferViewModel::stillSuitsMarket()
{
    if (!co_await m_orders.takeTyped())
        co_return false;
    requireMarket();
    m_orders.requireNotGone();
    const QStringList markets = m_orders.markets();
    m_orders.setIsGone(true); // should the fruit not suit it, another one can be chosen
    if (markets != m_checkedMarkets)
        checkMarketHolds(m_source.pallets() + QList{*m_destination}, markets);
    m_checkedMarkets = markets;
    m_orders.accept();
    co_return true;
}

// With 12 fruit to a destination pack, a pallet whose lines add up to 11 is refused and one with
// 12 passes. An empty last material leaves nothing to compare with and skips the first check.
void PackTransferViewModel::checkFurtherSource(const ReworkPallet &pallet) const
{
    const QString &before = m_source.lastMaterial();
    int fruit = 0;
    for (const GrowerPacksModel &line : pallet.lines)
        fruit += line.totalFruit(pallet.header.FruitPerPack);
    PalletCheck(pallet.header, "Invalid source Pallet")
        .refuseIf(!before.isEmpty() && before != pallet.header.Material,
            {"The material on the scanned SourcePallet ({found}) does not match the material on the previous "
             "SourcePallet ({wanted}).",
                "Invalid new SourcePallet Material"},
            pallet.header.Material, before)
        .refuseIf(fruit < destFruitPerPack(), "The SourcePallet ({pallet}) has less than {wanted} fruit on it.", {},
            QString::number(destFruitPerPack()));
}

QCoro::Task<QList<MaterialRow>> PackTransferViewModel::readMaterials(wire::PalletdataHeader pallet) const
{
    const auto answer
        = co_await BOReWork::GetValidMaterials(pallet.PalletNumber, pallet.Material, m_header.groupId(), true);
    // An error message wins over rows that came with it. What is returned has at least one row.
    if (!answer.ErrorMessage.trimmed().isEmpty())
        throw CustomException(
            "No matching Materials available\n\n" + answer.ErrorMessage, "Error getting matching Materials");
    if (answer.MaterialData.isEmpty())
        throw CustomException(
            "No matching Materials available for pallet " + pallet.PalletNumber + ".\n\n", "Matching Materials");
    co_return QList<MaterialRow>(answer.MaterialData);
}

// Doesn't suspend, so the source, its group and the figures change together. With a destination,
// the materials are empty and aren't looked at.
void PackTransferViewModel::takeSource(const ReworkPallet &pallet, const QList<MaterialRow> &materials)
{
    if (!m_destination)
        m_orders.accept();
    m_work.begin();
    m_source.open(pallet);
    *m_sourceGroupId = m_header.groupId();
    setSourcePalletNo(pallet.number());
    if (m_destination)
        setIsRemoveEnabled(true);
    else
        m_materials.offer(m_header.groupId(), pallet.header, materials);
    setIsDestinationPalletEnabled(false);
    showFigures();
}

void PackTransferViewModel::ClearSourcePallet()
{
    m_source.clear();
    m_work.end();
    // With a destination the materials have to stay, as a further source doesn't load them again.
    if (!m_destination)
        m_materials.clear();
    SetIsDestinationPalletEnabled();
    showFigures();
}
