#include "features/locations/LocatedPallet.h"

namespace
{
/// The packhouse system writes "2026-34T…" or the like; operators know the week alone.
QString weekOf(const QString &isoCode)
{
    return isoCode.size() < 7 ? isoCode.trimmed() : isoCode.mid(4, 3);
}

QString loadStatusOf(const wire::EnquiryModel &record)
{
    if (record.LoadedStatus == u"LO")
        return record.LoadedStatus;
    return record.LoStatus.trimmed().isEmpty() ? record.AllocatedStatus : record.LoStatus;
}

QString imageOf(const QString &packValidation)
{
    const QString result = packValidation.toLower();
    if (result.isEmpty())
        return {};
    if (result == u"valid")
        return "full.png";
    return result == u"warning" ? "warning_info.png" : "part.png";
}
}

LocatedPallet LocatedPallet::of(const wire::EnquiryModel &record, bool isMultiGrowerBin, const FruitColors &colors)
{
    auto pallet = copyRecord<LocatedPallet>(record);
    static_cast<FruitColors &>(pallet) = colors;
    if (colors.FruitSizeBackColor.alpha() == 0)
        pallet.FruitSizeTextColor = Qt::transparent; // black is for coloured grounds, not for the dark theme's
    if (isMultiGrowerBin) {
        pallet.PackType = record.RejectLabelType;
        pallet.LabellingIndicator = record.FruitWeight;
    }
    pallet.PalletFullnessImage = record.PalletFullness == 1 ? "full.png" : "part.png";
    pallet.PackStatusImage = imageOf(record.PackValidationResult);
    pallet.LoPriority = QString::number(record.LoPriority.toInt());
    pallet.OkUntilISO = weekOf(record.OkUntilISO);
    pallet.OKChinaISO = weekOf(record.OkChinaISO);
    pallet.RKStatusISO = weekOf(record.RkStatusISO);
    pallet.CCStatusISO = weekOf(record.CcStatusISO);
    pallet.CCStatus = record.ConditionCheckStatus;
    pallet.LoadStatus = loadStatusOf(record);
    pallet.LastLocation = record.Location;
    return pallet;
}
