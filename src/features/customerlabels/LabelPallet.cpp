#include "features/customerlabels/PrintCustomerLabelsViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "pallets/ScannedCode.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"
#include "pallets/services/PalletImages.h"
#include "rework/pallet/PalletCheck.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"

#include <QScopeGuard>

// The pallet and the grower line that a retailer's labels are printed for.
namespace
{
QCoro::Task<LabelledMaterial> materialOf(wire::PalletdataHeader pallet, wire::EnquiryModel enquiry)
{
    LabelledMaterial material;
    static_cast<FruitColors &>(material) = co_await BOMasterdataPalletEnquiry::GetColorsAsync(enquiry);
    material.Material = pallet.Material;
    material.Brand = pallet.Brand;
    material.FruitClass = pallet.FruitClass;
    material.Variety = pallet.Variety;
    material.GrowMethod = pallet.GrowingMethod;
    material.FruitSize = pallet.FruitSize;
    material.PackType = pallet.PackType;
    material.PackCode = enquiry.PackCode;
    material.PackStyle = enquiry.PackStyle;
    material.LabellingIndicator = enquiry.LabellingIndicator;
    material.PalletFullness = enquiry.PalletFullness;
    material.PalletFullnessImage = fullnessImage(enquiry.PalletFullness);
    material.PackStatusImage = packStatusImage(enquiry.PackValidationResult);
    co_return material;
}

std::shared_ptr<CCKGrowerLine> growerLineOf(const wire::PalletdataGrowerlines &record)
{
    const auto line = std::make_shared<CCKGrowerLine>();
    line->GrowerLineID = record.GrowerLineTransactionID.toInt();
    line->GrowerCode = record.Grower;
    line->Packrun = record.Packrun;
    line->Packs = record.Packs;
    line->Fruit = record.Fruit;
    return line;
}
}

bool PrintCustomerLabelsViewModel::HandleScan(const QString &text)
{
    const bool isPallet = ScannedCode(text).isPallet();
    if (isPallet)
        PalletNumber_CompletedCommand(text);
    return isPallet;
}

void PrintCustomerLabelsViewModel::PalletNumber_CompletedCommand(const QString &text)
{
    enqueue([this, number = palletNumberIn(text)] { return OnPalletNumber_Completed(number); });
}

QCoro::Task<> PrintCustomerLabelsViewModel::OnPalletNumber_Completed(QString text)
{
    // A refused number must not stand over the lines of the pallet before.
    const auto showNumber = qScopeGuard([this] { setPalletNumber(*m_shownPalletNumber); });
    requireHeader();
    const auto enquiry = co_await ask(EnquiryClient().EnquiryAsync(text), {.title = "Error"}, Judge::AnyAnswer);
    if (!enquiry)
        co_return;
    const auto found = co_await ask(EnquiryClient().PalletdataFromCoolstoreAsync(text, m_header.groupId()),
        {.busy = "Retrieving pallet data, please wait...", .title = "Error", .tells = Asking::FailureOnly});
    if (found.outcome == Verdict::Refused)
        RaiseOnError(found.message);
    if (!found)
        co_return;
    if (!found->PalletData || found->PalletData->PalletHeader.isEmpty())
        throw Exception("The server sent no data of pallet " + text + ".");

    const wire::PalletdataHeader pallet = found->PalletData->PalletHeader.first();
    ValidatePalletScan(pallet);
    if (!co_await AskToGoOnWith("pallet " + pallet.PalletNumber))
        co_return;
    setPallet(co_await materialOf(pallet, *enquiry));
    *m_shownPalletNumber = pallet.PalletNumber;
    showGrowerLines(found->PalletData->PalletGrowerLines);
    if (!isChosen(LIDL)) // the page doesn't show it
        Dialogs::instance().showToast("Pallet " + *m_shownPalletNumber + " is kept for LIDL labels.");
}

void PrintCustomerLabelsViewModel::ValidatePalletScan(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, ValidationFailed)
        .notOwnedByTarsel()
        .cleared()
        .notPreloaded()
        .site(m_header.siteCode(), "Pallet has incorrect Coolstore : {found}")
        .materialGroup(m_header.groupCode(), "Pallet has incorrect Material Group : {found}");
}

void PrintCustomerLabelsViewModel::showGrowerLines(const QList<wire::PalletdataGrowerlines> &lines)
{
    QList<std::shared_ptr<CCKGrowerLine>> rows;
    std::ranges::transform(lines, std::back_inserter(rows), growerLineOf);
    setSelectedPalletGrowerLine(nullptr);
    m_SourceGrowerLines.replaceRange(rows);
    SourceGrowerLineSelected(rows.size() == 1 ? rows.first().get() : nullptr);
}

void PrintCustomerLabelsViewModel::SourceGrowerLineSelected(CCKGrowerLine *line)
{
    setSelectedPalletGrowerLine(line);
    if (isChosen(LIDL))
        renewQuantity();
}
