#include "rework/packs/DonorFruit.h"

#include "core/errors/CustomException.h"

#include <algorithm>

namespace
{
/// One search, on copies of the lines.
class DonorSearch
{
public:
    DonorSearch(const QString &packrun, int need, const QList<GrowerPacksModel> &lines, int fruitPerPack)
        : m_packrun(packrun)
        , m_need(need)
        , m_lines(lines)
        , m_fruitPerPack(fruitPerPack)
    {
    }

    void askPreferredLine()
    {
        for (GrowerPacksModel *line : lenders()) {
            if (!line->IsPreferThisLineAsDonor || line->AfterProcess_AvailableFruit <= 0)
                continue;
            if (line->AfterProcess_AvailableFruit < m_need && line->AfterProcess_AvailablePacks > 0)
                openPack(*line);
            lend(*line);
            line->IsPreferThisLineAsDonor = hasFruit(*line);
            return;
        }
    }

    void askExactMatch()
    {
        for (GrowerPacksModel *line : lenders()) {
            if (m_need > 0 && line->AfterProcess_AvailableFruit == m_need) {
                lend(*line);
                line->IsPreferThisLineAsDonor = false;
            }
        }
    }

    void askInTurn(int GrowerPacksModel::*packsToOpen)
    {
        for (GrowerPacksModel *line : lenders()) {
            if (m_need <= 0)
                return;
            if (line->AfterProcess_AvailableFruit <= m_need && line->*packsToOpen > 0)
                openPack(*line);
            lend(*line);
        }
    }

    QList<GrowerDonorModel> finish(GrowerPacksModel &grower, QList<GrowerPacksModel> &lines, bool isNotifyIfNotMatch)
    {
        if (m_need > 0 && isNotifyIfNotMatch)
            throw CustomException("Unable to find a good match to get donated fruit for last pack on Packrun "
                    + m_packrun
                    + ".\n\nThere is a chance that not all fruit can be Loss-ed in this screen.\n\n"
                      "If possible, please scan the pallet again to reload any possible changes.",
                "Donor Fruit.");
        if (m_need > 0 || m_donations.isEmpty())
            return {};
        std::ranges::copy(std::as_const(m_lines), lines.begin()); // in place: the grower may be one of them
        grower.FruitCount = 0;
        return m_donations;
    }

private:
    static bool hasFruit(const GrowerPacksModel &line)
    {
        return line.AfterProcess_AvailablePacks > 0 || line.AfterProcess_AvailableFruit > 0;
    }

    QList<GrowerPacksModel *> lenders()
    {
        QList<GrowerPacksModel *> found;
        for (GrowerPacksModel &line : m_lines)
            if (line.Packrun != m_packrun && !line.IsProcessed && hasFruit(line))
                found << &line;
        std::ranges::stable_sort(found, {}, [](const GrowerPacksModel *line) {
            return std::pair(line->AfterProcess_AvailablePacks, -line->AfterProcess_AvailableFruit);
        });
        return found;
    }

    void openPack(GrowerPacksModel &line) const
    {
        line.AfterProcess_AvailablePacks = std::max(0, line.AfterProcess_AvailablePacks - 1);
        line.PackCount = std::max(0, line.PackCount - 1);
        line.AfterProcess_AvailableFruit += m_fruitPerPack;
    }

    void lend(GrowerPacksModel &line)
    {
        const int fruit = std::min(m_need, line.AfterProcess_AvailableFruit);
        if (fruit <= 0)
            return;
        line.AfterProcess_AvailableFruit -= fruit;
        m_need -= fruit;
        m_donations.append({line.GrowerLineId, line.Packrun, fruit});
    }

    const QString m_packrun;
    int m_need;
    QList<GrowerPacksModel> m_lines;
    const int m_fruitPerPack;
    QList<GrowerDonorModel> m_donations;
};

void checkBorrowQty(int borrowQty, int atMost, int fruitPerPack)
{
    if (fruitPerPack <= 0)
        throw CustomException("The pallet's material has no Fruit Per Pack.", "Donor Fruit.");
    if (borrowQty > atMost)
        throw CustomException(QString("Unable to process donor fruit for more than one pack at a time\n"
                                      "Donate Total Fruit: %1 = %2 packs and %3 fruit pieces.")
                                  .arg(borrowQty)
                                  .arg(borrowQty / fruitPerPack)
                                  .arg(borrowQty % fruitPerPack),
            "Donate more than one pack error.");
}
}

QList<GrowerDonorModel> GetDonorPacks(GrowerPacksModel &grower, int borrowQty, QList<GrowerPacksModel> &growerLines,
    int fruitPerPack, bool isNotifyIfNotMatch)
{
    checkBorrowQty(borrowQty, fruitPerPack, fruitPerPack);
    DonorSearch search(grower.Packrun, borrowQty, growerLines, fruitPerPack);
    search.askInTurn(&GrowerPacksModel::AfterProcess_AvailablePacks);
    return search.finish(grower, growerLines, isNotifyIfNotMatch);
}

QList<GrowerDonorModel> GetDonorPacksForGrowerPack(GrowerPacksModel &grower, int borrowQty,
    QList<GrowerPacksModel> &growerLines, int fruitPerPack, bool isNotifyIfNotMatch)
{
    checkBorrowQty(borrowQty, fruitPerPack - 1, fruitPerPack);
    DonorSearch search(grower.Packrun, borrowQty, growerLines, fruitPerPack);
    search.askPreferredLine();
    search.askExactMatch();
    search.askInTurn(&GrowerPacksModel::PackCount);
    return search.finish(grower, growerLines, isNotifyIfNotMatch);
}

QList<GrowerPacksModel> lendersFor(const QString &packrun, const ReworkPallet &left)
{
    QList<GrowerPacksModel> lenders = left.lines;
    lenders.removeIf([&](const GrowerPacksModel &line) { return line.Packrun == packrun; });
    std::ranges::stable_sort(
        lenders, {}, [](const GrowerPacksModel &line) { return std::pair(line.PackCount, line.FruitCount); });
    return lenders;
}

QList<GrowerDonorModel> lendLooseFruit(int missing, const QList<GrowerPacksModel> &lenders)
{
    QList<GrowerDonorModel> donors;
    for (const GrowerPacksModel &lender : lenders)
        if (const int fruit = std::min(missing, lender.FruitCount); fruit > 0) {
            donors.append({lender.GrowerLineId, lender.Packrun, fruit});
            missing -= fruit;
        }
    return donors;
}
