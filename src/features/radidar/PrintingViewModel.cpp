#include "features/radidar/PrintingViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "features/radidar/BORadIdar.h"
#include "pallets/header/FirstWith.h"

namespace
{
constexpr auto LabelPrint = "Label Print";

QCoro::Task<> tellOnPrinting(const QString &message, const QString &title = LabelPrint)
{
    return Dialogs::instance().showMessage(message, title);
}

QCoro::Task<> tellReprinted(qsizetype count, const QString &kind)
{
    return tellOnPrinting(QString("Successfully Reprinted %1 %2 Label(s)").arg(count).arg(kind), "Label Reprint");
}
}

PrintingViewModel::PrintingViewModel(const QVariantMap &arguments)
    : m_preselection(arguments)
{
    setTitle("Printing");
    connect(this, &PrintingViewModel::changedSelectedMaterial, this, &PrintingViewModel::FilterKpinsBySelectedMaterial);
}

QCoro::Task<> PrintingViewModel::Load()
{
    const Asking asking{.busy = "Please wait...", .title = "Print/Reprint"};
    if (const auto kpins = co_await BORadIdar::GetKpinsAsync(true, asking))
        m_kpins = *kpins;
    if (const auto materials = co_await BORadIdar::GetMaterialsAsync(asking))
        m_Materials.replaceRange(*materials);
    FilterKpinsBySelectedMaterial();

    if (m_preselection.contains("Material"))
        setSelectedMaterial(
            firstWith(m_Materials, &RadidarMaterial::Description, m_preselection["Material"].toString()));
    if (m_preselection.contains("KPIN"))
        setSelectedKpin(firstWith(m_kpins, &MasterdataKPIN::Code, m_preselection["KPIN"].toString()));
}

/// A material is described as "Wood-Gold", and its orchards have "Gold" in their description.
void PrintingViewModel::FilterKpinsBySelectedMaterial()
{
    const QString key
        = m_SelectedMaterial ? m_SelectedMaterial->Description.split('-', Qt::SkipEmptyParts).value(1) : QString();
    QList<MasterdataKPIN> offered = m_kpins;
    offered.removeIf([&](const MasterdataKPIN &kpin) { return !kpin.Description.contains(key); });
    m_FilteredKpins.replaceRange(offered);
    if (m_SelectedKpin && !offered.contains(*m_SelectedKpin))
        setSelectedKpin({});
}

QString PrintingViewModel::getRadidarDestinationDescription() const
{
    const QString code = m_SelectedKpin ? m_SelectedKpin->RadidarDestination : QString();
    return RadidarDestination::nameOf(code, RadidarDestination::PfOnEnquiryAndPrinting).value_or("");
}

void PrintingViewModel::PrintLabels()
{
    runAlone([this] { return print(); }, {.title = "Print"});
}

QCoro::Task<> PrintingViewModel::print()
{
    if (!m_SelectedMaterial)
        co_return co_await tellOnPrinting("Material Number is required.");
    if (!m_SelectedKpin)
        co_return co_await tellOnPrinting("Kpin is required.");
    if (m_LabelsToPrint < 1)
        co_return co_await tellOnPrinting("Label Qty is required.");
    m_work.begin();
    const wire::RadidarSleeveLabel label{.Kpin = m_SelectedKpin->Code,
        .MaterialNumber = m_SelectedMaterial->MaterialNumber,
        .HarvestDate = m_HarvestDate,
        .LabelQty = m_LabelsToPrint,
        .RadidarDestination = m_SelectedKpin->RadidarDestination};
    if (co_await BORadIdar::PrintSleeveLabels(label, {.title = "Print"}))
        co_await tellOnPrinting(QString("Successfully Printed %1 Label(s)").arg(label.LabelQty));
}

bool PrintingViewModel::HandleScan(const QString &text)
{
    Q_EMIT reprintScanned();
    SleeveScanned(text);
    return true;
}

void PrintingViewModel::SleeveScanned(const QString &text)
{
    enqueue([this, text] { return addToReprints(text); });
}

/// A bin may stand in the list twice, for two cards.
QCoro::Task<> PrintingViewModel::addToReprints(QString number)
{
    const ReprintLabels row{number};
    const bool isSleeve = RadidarNumber::isSleeve(number);
    if (!isSleeve && !RadidarNumber::isBin(number)) {
        co_await tellOnPrinting("Invalid Sleeve/Bin scanned/entered.");
    } else if (isSleeve && m_SleevesToReprint.contains(row)) {
        if (co_await askToUnlist(number))
            m_SleevesToReprint.remove(row);
    } else if (co_await BORadIdar::GetBinData(number, {.title = LabelPrint})) {
        m_SleevesToReprint.append(row);
    }
}

void PrintingViewModel::RemoveSleeve(const QVariant &row)
{
    if (const auto label = optionalIn<ReprintLabels>(row))
        m_SleevesToReprint.remove(*label);
}

void PrintingViewModel::ReprintSleeves()
{
    runAlone([this] { return reprint(); }, {.title = "Print"});
}

QCoro::Task<> PrintingViewModel::reprint()
{
    if (m_SleevesToReprint.isEmpty())
        co_return co_await tellOnPrinting("Sleeves To Reprint Qty is required.");
    QStringList sleeves;
    QStringList bins;
    for (const auto &[number] : m_SleevesToReprint)
        (RadidarNumber::isSleeve(number) ? sleeves : bins) << number;

    const Asking asking{.title = "Reprint"};
    if (!sleeves.isEmpty() && co_await BORadIdar::ReprintSleeves(sleeves, asking))
        co_await tellReprinted(sleeves.size(), "Sleeve");
    if (!bins.isEmpty() && co_await BORadIdar::ReprintBins(bins, asking))
        co_await tellReprinted(bins.size(), "Bin");
}
