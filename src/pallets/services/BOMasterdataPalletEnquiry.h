#pragma once

#include "database/Rows.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataFruitSize.h"
#include "masterdata/tables/MasterdataVariety.h"
#include "pallets/services/FruitColors.h"

#include <QHash>

/// The colours of varieties and fruit sizes, as the packhouse system lists them.
///
/// Codes are compared exactly, and the first row that matches counts. What isn't listed is transparent, and its text
/// black, in the forms without Async white. A database that fails is recorded and gives the same.
class BOMasterdataPalletEnquiry
{
public:
    static QColor GetVarietyColor(const QString &varietyCode, int produceId);
    static QColor GetFruitSizeBackColor(const QString &fruitSizeCode, int materialGroupId);
    static QColor GetFruitSizeTextColor(const QString &fruitSizeCode, int materialGroupId);
    static QCoro::Task<QColor> GetVarietyColorAsync(QString varietyCode, int produceId);
    static QCoro::Task<QColor> GetFruitSizeBackColorAsync(QString fruitSizeCode, int materialGroupId);
    static QCoro::Task<QColor> GetFruitSizeTextColorAsync(QString fruitSizeCode, int materialGroupId);

    /// All three of one pallet or grower line, with one question to the database.
    template <class Fruit> static QCoro::Task<FruitColors> GetColorsAsync(Fruit fruit)
    {
        return colorsAsync(fruit.Variety, fruit.ProduceID, fruit.FruitSize, fruit.MaterialGroupID);
    }

    // For pages that draw many pallets: every colour of a produce by what pallets are described with. Empty when there
    // is none, or the lookup fails.
    /// By variety code and grow method: "HWCK".
    static QHash<QString, QColor> GetVarietyColorAsDictionary(const QString &produceCode);
    /// By fruit size and material group: "36.12". Those of all material groups of the produce unless one is selected.
    static QHash<QString, QColor> GetFruitSizeBackColorAsDictionary(
        const std::optional<MasterdataCoolstoreIntegration> &selectedMaterialGroup, const QString &produceCode);
    static QHash<QString, QColor> GetFruitSizeTextColorAsDictionary(
        const std::optional<MasterdataCoolstoreIntegration> &selectedMaterialGroup, const QString &produceCode);

    /// Each code once, sorted; those of every material group for 0.
    static QStringList GetFruitSizesForCombo(int materialGroupId);
    static QCoro::Task<QList<MasterdataFruitSize>> GetFruitSizesAsync()
    {
        return Rows<MasterdataFruitSize>().listAsync();
    }

    static QCoro::Task<> RemoveAllMasterdataPalletEnquiry();

private:
    static QCoro::Task<FruitColors> colorsAsync(QString variety, int produceId, QString fruitSize, int materialGroupId);
};
