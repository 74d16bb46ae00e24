#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "masterdata/BOMasterdataPalletLoadPreload.h"
#include "server/clients/LoadPreloadClient.h"

namespace
{
bool isSameCode(const QString &a, const QString &b)
{
    return a.compare(b, Qt::CaseInsensitive) == 0;
}

wire::CustomPackCategoryTotal savedFor(const QString &category, const QList<wire::CustomPackCategoryTotal> &saved)
{
    const auto found
        = std::ranges::find_if(saved, [&](const auto &each) { return isSameCode(each.PackCategoryCode, category); });
    return found == saved.end() ? wire::CustomPackCategoryTotal() : *found;
}

/// Gives a category that has no row one, with the count and the base that were saved for it.
void addTotal(ObservableList<std::shared_ptr<PackCategoryTotal>> &totals, const QString &category,
    const QList<wire::CustomPackCategoryTotal> &saved)
{
    const auto isItsRow = [&](const auto &total) { return isSameCode(total->getPackCategory(), category); };
    if (category.isEmpty() || totals.indexIf(isItsRow) >= 0)
        return;
    auto total = std::make_shared<PackCategoryTotal>();
    total->setPackCategory(category);
    const auto its = savedFor(category, saved);
    total->setTotal(its.Total.value_or(0));
    total->setCustomerPalletBaseCode(its.CustomerPalletBaseCode);
    totals.append(total);
}

void offerBases(PackCategoryTotal &total, const QList<MasterdataCustomerPalletBase> &bases)
{
    total.setCustomerPalletBaseOptions(bases);
    for (const MasterdataCustomerPalletBase &base : bases)
        if (!total.getSelectedCustomerPalletBase().isValid() && !base.Code.isEmpty()
            && isSameCode(base.Code, total.getCustomerPalletBaseCode()))
            total.setSelectedCustomerPalletBase(QVariant::fromValue(base));
}
}

QCoro::Task<> PalletLoadPreLoadViewModel::RefreshEnvelopeOrderLines(std::stop_token overtaken)
{
    if (m_Envelope.DeliveryRequestNumber.isEmpty())
        co_return;
    const auto order
        = co_await ask(LoadPreloadClient(overtaken).GetPreLoadOrderDataAsync(m_header.siteCode(),
                           m_Envelope.DeliveryRequestNumber, m_Envelope.EnvelopeNumber, m_header.groupId()),
            {.tells = Asking::Nothing, .overtaken = overtaken});
    if (!order) {
        // The next save would otherwise wipe the totals that were saved before.
        for (const wire::CustomPackCategoryTotal &saved : std::as_const(m_opened->savedTotals))
            addTotal(m_PackCategoryTotals, saved.PackCategoryCode, m_opened->savedTotals);
        UpdatePackCategoryTotals();
        raiseUnlessAccepted(*this, order);
        co_return;
    }
    m_OrderLines.replaceRange(EnvelopeRows::ofOrderLines(order->OrderLines));
    QList<EnvelopeOrderLine> active = m_OrderLines.rows();
    active.removeIf([](const EnvelopeOrderLine &line) { return line.ToLoad() == 0; });
    m_OrderLinesActive.replaceRange(active);
    UpdatePackCategoryTotals();
}

void PalletLoadPreLoadViewModel::UpdatePackCategoryTotals()
{
    for (const EnvelopeOrderLine &line : m_OrderLines)
        addTotal(m_PackCategoryTotals, line.PackCategory, m_opened->savedTotals);

    const bool wantsBases = m_Envelope.ShowCustomerPalletBasesOnEnvelope;
    if (wantsBases && m_customerPalletBaseOptions.isEmpty())
        m_customerPalletBaseOptions = BOMasterdataPalletLoadPreload::GetCustomerPalletBases();
    for (const auto &total : m_PackCategoryTotals) {
        total->setCustomerPalletBaseColumnVisible(wantsBases);
        if (wantsBases)
            offerBases(*total, m_customerPalletBaseOptions);
    }

    setPackCategoryTotalsVisible(!m_isPreloading && m_Envelope.ShowCustomPackCategoryTotals && m_TotalPallets > 0);
    setCustomerPalletBaseColumnVisible(m_PackCategoryTotalsVisible && wantsBases);
}

QStringList PalletLoadPreLoadViewModel::joinPackCategoryTotals(const QList<wire::CustomPackCategoryTotal> &now)
{
    QStringList contested;
    using Saved = wire::CustomPackCategoryTotal;
    const auto read
        = withArrived(std::exchange(m_opened->savedTotals, now), std::exchange(m_opened->unansweredTotals, {}), now,
            &Saved::PackCategoryCode, &Saved::CustomerPalletBaseCode, &Saved::Total);
    for (const auto &total : m_PackCategoryTotals) {
        const QString category = total->getPackCategory();
        const auto before = savedFor(category, read), after = savedFor(category, now);
        const int count = after.Total.value_or(0);
        const QString base = after.CustomerPalletBaseCode;
        if (total->getTotal() == before.Total.value_or(0))
            total->setTotal(count);
        else if (count != before.Total.value_or(0) && count != total->getTotal())
            contested << QString("Total of %1: %2, but here %3").arg(category).arg(count).arg(total->getTotal());
        if (isSameCode(total->getCustomerPalletBaseCode(), before.CustomerPalletBaseCode)) {
            total->setSelectedCustomerPalletBase({});
            total->setCustomerPalletBaseCode(base);
        } else if (!isSameCode(base, before.CustomerPalletBaseCode)
            && !isSameCode(base, total->getCustomerPalletBaseCode())) {
            contested << QString("Customer Pallet Base of %1: %2, but here %3")
                             .arg(category, base, total->getCustomerPalletBaseCode());
        }
    }
    UpdatePackCategoryTotals();
    return contested;
}

bool PalletLoadPreLoadViewModel::hasNewTotals() const
{
    return std::ranges::any_of(m_PackCategoryTotals, [this](const auto &total) {
        const auto saved = savedFor(total->getPackCategory(), m_opened->savedTotals);
        return total->getTotal() != saved.Total.value_or(0)
            || !isSameCode(total->getCustomerPalletBaseCode(), saved.CustomerPalletBaseCode);
    });
}

QString PalletLoadPreLoadViewModel::totalInWords(const wire::CustomPackCategoryTotal &total)
{
    return QString("%1 %2 %3")
        .arg(total.Total.value_or(0))
        .arg(total.PackCategoryCode, total.CustomerPalletBaseCode)
        .trimmed();
}

QList<wire::CustomPackCategoryTotal> PalletLoadPreLoadViewModel::enteredTotals() const
{
    QList<wire::CustomPackCategoryTotal> entered;
    for (const auto &total : m_PackCategoryTotals)
        if (total->getTotal() > 0)
            entered << wire::CustomPackCategoryTotal{.PackCategoryCode = total->getPackCategory(),
                .CustomerPalletBaseCode = total->getCustomerPalletBaseCode(),
                .Total = total->getTotal()};
    return entered;
}

/// Unlike a record, it names a base that isn't chosen too.
QString PalletLoadPreLoadViewModel::packCategoryTotalsAsJson() const
{
    const auto written = [](const QString &text) { return text.isEmpty() ? QByteArray("null") : writeJson(text); };
    QByteArrayList objects;
    for (const wire::CustomPackCategoryTotal &total : enteredTotals())
        objects << R"({"PackCategoryCode":)" + written(total.PackCategoryCode) + R"(,"CustomerPalletBaseCode":)"
                + written(total.CustomerPalletBaseCode) + R"(,"Total":)" + QByteArray::number(*total.Total) + '}';
    return QString::fromUtf8('[' + objects.join(',') + ']');
}
