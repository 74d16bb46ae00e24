/*
 * Looks up the colours of varieties and fruit sizes in the database, singly or as dictionaries for
 * a whole produce. The colour lookups go through recorded(), which reports a failure and hands
 * back a fallback, so a page can draw without handling errors. The forms with Async run the
 * lookups in the background. The list of fruit sizes and the clearing of the tables have no such
 * guard, and an exception there reaches the caller.
 */
#include "pallets/services/BOMasterdataPalletEnquiry.h"

#include "core/errors/Exception.h"
#include "device/Crashes.h"

#include <QCollator>

namespace
{
// White with no opacity. It is not equal to Qt::transparent, which is black with no opacity, so a
// comparison with that one fails.
const QColor transparent(255, 255, 255, 0);

Rows<MasterdataVariety> varieties(const QString &code, int produceId)
{
    return Rows<MasterdataVariety>()
        .where(&MasterdataVariety::VarietyCode, code)
        .where(&MasterdataVariety::ProduceID, produceId);
}

Rows<MasterdataFruitSize> fruitSizes(const QString &code, int materialGroupId)
{
    return Rows<MasterdataFruitSize>()
        .where(&MasterdataFruitSize::FruitSizeCode, code)
        .where(&MasterdataFruitSize::MaterialGroupID, materialGroupId);
}

/// The server's numbers say nothing about opacity, whatever stands in their first byte.
QColor colorOf(int number)
{
    // fromRgb ignores the top byte and makes the colour opaque: both 0x0076923C and 0xFF76923C
    // give red 0x76, green 0x92 and blue 0x3C. A negative number works too, as only its bits
    // matter.
    return QColor::fromRgb(QRgb(number));
}

// Callers name the type themselves, because it can't be deduced from a lambda that is passed as a
// std::function.
template <class Found> Found recorded(Found ifItFails, const std::function<Found()> &lookup)
{
    try {
        return lookup();
    } catch (...) {
        Crashes::TrackError(std::current_exception());
        return ifItFails;
    }
}

template <class Row> QColor firstColor(const Rows<Row> &rows, int Row::*color, const QColor &ifNone)
{
    // A missing row is an ordinary result and isn't recorded; only an exception is. Both end in
    // the same colour.
    return recorded<QColor>(ifNone, [&] {
        const std::optional<Row> row = rows.first();
        return row ? colorOf((*row).*color) : ifNone;
    });
}

QHash<QString, QColor> fruitSizeColors(const std::optional<MasterdataCoolstoreIntegration> &selectedMaterialGroup,
    const QString &produceCode, int MasterdataFruitSize::*color)
{
    return recorded<QHash<QString, QColor>>({}, [&] {
        QList<MasterdataCoolstoreIntegration> groups;
        // A selected group whose number is 0 or less counts as no selection, and then the sizes of
        // every group of the produce are read.
        if (selectedMaterialGroup && selectedMaterialGroup->MaterialGroupID > 0)
            groups << *selectedMaterialGroup;
        else
            groups = Rows<MasterdataCoolstoreIntegration>()
                         .where(&MasterdataCoolstoreIntegration::ProduceCode, produceCode)
                         .list();
        QHash<QString, QColor> colors;
        for (const auto &group : std::as_const(groups)) {
            const auto sizes = Rows<MasterdataFruitSize>()
                                   .where(&MasterdataFruitSize::MaterialGroupID, group.MaterialGroupID)
                                   .list();
            for (const MasterdataFruitSize &size : sizes) {
                // The group belongs in the key because groups may share a size code: size 36 of
                // groups 12 and 14 becomes "36.12" and "36.14".
                const QString key = size.FruitSizeCode + u'.' + QString::number(size.MaterialGroupID);
                // The first row keeps its place; insert() alone would let a later one overwrite
                // it.
                if (!colors.contains(key))
                    colors.insert(key, colorOf(size.*color));
            }
        }
        return colors;
    });
}
}

QColor BOMasterdataPalletEnquiry::GetVarietyColor(const QString &varietyCode, int produceId)
{
    return firstColor(varieties(varietyCode, produceId), &MasterdataVariety::VarietyColor, transparent);
}

QColor BOMasterdataPalletEnquiry::GetFruitSizeBackColor(const QString &fruitSizeCode, int materialGroupId)
{
    return firstColor(
        fruitSizes(fruitSizeCode, materialGroupId), &MasterdataFruitSize::FruitSizeBackColor, transparent);
}

QColor BOMasterdataPalletEnquiry::GetFruitSizeTextColor(const QString &fruitSizeCode, int materialGroupId)
{
    return firstColor(fruitSizes(fruitSizeCode, materialGroupId), &MasterdataFruitSize::FruitSizeForeColor, Qt::white);
}

QCoro::Task<QColor> BOMasterdataPalletEnquiry::GetVarietyColorAsync(QString varietyCode, int produceId)
{
    return inBackground([=] { return GetVarietyColor(varietyCode, produceId); });
}

QCoro::Task<QColor> BOMasterdataPalletEnquiry::GetFruitSizeBackColorAsync(QString fruitSizeCode, int materialGroupId)
{
    return inBackground([=] { return GetFruitSizeBackColor(fruitSizeCode, materialGroupId); });
}

QCoro::Task<QColor> BOMasterdataPalletEnquiry::GetFruitSizeTextColorAsync(QString fruitSizeCode, int materialGroupId)
{
    // This can't simply call GetFruitSizeTextColor, since that falls back to white and this form
    // to black.
    return inBackground([=] {
        return firstColor(
            fruitSizes(fruitSizeCode, materialGroupId), &MasterdataFruitSize::FruitSizeForeColor, Qt::black);
    });
}

QCoro::Task<FruitColors> BOMasterdataPalletEnquiry::colorsAsync(
    QString variety, int produceId, QString fruitSize, int materialGroupId)
{
    // One background job fills all three colours. Each lookup has its own fallback, so a variety
    // that isn't listed leaves the colours of the fruit size as they were found.
    return inBackground([=] {
        const Rows<MasterdataFruitSize> sizes = fruitSizes(fruitSize, materialGroupId);
        FruitColors colors;
        colors.VarietyBackColor = GetVarietyColor(variety, produceId);
        colors.FruitSizeBackColor = firstColor(sizes, &MasterdataFruitSize::FruitSizeBackColor, transparent);
        colors.FruitSizeTextColor = firstColor(sizes, &MasterdataFruitSize::FruitSizeForeColor, Qt::black);
        return colors;
    });
}

QHash<QString, QColor> BOMasterdataPalletEnquiry::GetVarietyColorAsDictionary(const QString &produceCode)
{
    return recorded<QHash<QString, QColor>>({}, [&] {
        QHash<QString, QColor> colors;
        const auto rows = Rows<MasterdataVariety>().where(&MasterdataVariety::Produce, produceCode).list();
        for (const MasterdataVariety &row : rows) {
            // The list colours varieties as they are grown conventionally.
            const QString key = row.VarietyCode + "CK";
            // A second row with the same code ends the whole lookup: recorded() catches the
            // exception, reports it and returns an empty dictionary, without the colours gathered
            // so far.
            if (colors.contains(key))
                throw Exception(QString("The variety %1 of %2 has two colours.").arg(key, produceCode));
            colors.insert(key, colorOf(row.VarietyColor));
        }
        // These two fixed colours join only a list that has rows, so that an empty result still
        // means that nothing was found. They can't replace a colour from the table, whose keys all
        // end in "CK".
        if (!colors.isEmpty()) {
            colors.insert("HWOB", QColor(0x76, 0x92, 0x3c));
            colors.insert("GAOB", QColor(0xb6, 0x8d, 0x00));
        }
        return colors;
    });
}

QHash<QString, QColor> BOMasterdataPalletEnquiry::GetFruitSizeBackColorAsDictionary(
    const std::optional<MasterdataCoolstoreIntegration> &selectedMaterialGroup, const QString &produceCode)
{
    return fruitSizeColors(selectedMaterialGroup, produceCode, &MasterdataFruitSize::FruitSizeBackColor);
}

QHash<QString, QColor> BOMasterdataPalletEnquiry::GetFruitSizeTextColorAsDictionary(
    const std::optional<MasterdataCoolstoreIntegration> &selectedMaterialGroup, const QString &produceCode)
{
    return fruitSizeColors(selectedMaterialGroup, produceCode, &MasterdataFruitSize::FruitSizeForeColor);
}

QStringList BOMasterdataPalletEnquiry::GetFruitSizesForCombo(int materialGroupId)
{
    using Is = FilterArguments::Is;
    // Group 12 asks for rows equal to 12. For 0 or a negative number the question becomes "more
    // than 0", which takes in every group with a positive number.
    const auto rows = Rows<MasterdataFruitSize>()
                          .where(&MasterdataFruitSize::MaterialGroupID, materialGroupId > 0 ? Is::Equal : Is::More,
                              std::max(0, materialGroupId))
                          .list();
    QStringList codes;
    for (const MasterdataFruitSize &row : rows)
        codes << row.FruitSizeCode;
    codes.removeDuplicates();
    // The collator orders the codes by the rules of the locale instead of by character values.
    std::sort(codes.begin(), codes.end(), QCollator());
    return codes;
}

QCoro::Task<> BOMasterdataPalletEnquiry::RemoveAllMasterdataPalletEnquiry()
{
    // The varieties wait until the fruit sizes are gone; an exception from the first removal
    // leaves them untouched.
    co_await Rows<MasterdataFruitSize>().removeAsync();
    co_await Rows<MasterdataVariety>().removeAsync();
}
