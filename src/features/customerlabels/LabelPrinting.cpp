#include "features/customerlabels/PrintCustomerLabelsViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/PrintCustomerLabelsClient.h"

bool PrintCustomerLabelsViewModel::isChosen(eCustomerLabelTypes type) const
{
    return m_SelectedLabelType && m_SelectedLabelType->LabelTypeID == type;
}

void PrintCustomerLabelsViewModel::renewQuantity()
{
    const CCKGrowerLine *line = getSelectedPalletGrowerLine();
    setLabelQty(isChosen(LIDL) && line ? std::max(line->Packs, 1) : 0);
    if (isChosen(Indian))
        GetIndianLabelQuantityFromVirelo();
}

void PrintCustomerLabelsViewModel::Print()
{
    if (m_PalletNumber.isEmpty())
        setPalletNumber(*m_shownPalletNumber); // its lines are still there
    runAlone([this] { return printLabels(); });
}

QCoro::Task<> PrintCustomerLabelsViewModel::printLabels()
{
    Sending sending = send();
    if (!co_await ask(std::move(sending.answer), {.busy = sending.busy, .title = "Printing Failed"}, Judge::ByResult))
        co_return;
    co_await Dialogs::instance().showMessage("Labels printed successfully.", "Printing Successful", "OK");
    // The pallet and its lines stay: mostly another of them is labelled next.
    m_choices.end();
    m_labels.end();
}

void PrintCustomerLabelsViewModel::requireChoice(bool isChosen, const QString &what) const
{
    if (!isChosen)
        throw CustomException("Please select " + what + ".", ValidationFailed);
}

auto PrintCustomerLabelsViewModel::send() const -> Sending
{
    requireChoice(m_printers.id().has_value(), "a Virelo Printer Group");
    if (m_LabelQty <= 0)
        throw CustomException("Label Qty is required.", ValidationFailed);
    requireChoice(m_SelectedLabelType.has_value(), "a Label Type");
    switch (m_SelectedLabelType->LabelTypeID) {
    case Indian:
        return PrintIndianLabels();
    case Korean:
        return PrintKoreanLabels();
    case KoreanFacility:
        return PrintKoreanFacilityLabels();
    case LIDL:
        return PrintLidlLabels();
    default:
        throw CustomException("Selected label type is not supported for printing.", "Printing Failed");
    }
}

auto PrintCustomerLabelsViewModel::PrintIndianLabels() const -> Sending
{
    requireChoice(m_SelectedImporter.has_value(), "an Importer");
    requireChoice(m_order->has_value(), "an Order");
    requireChoice(m_SelectedPackhouse.has_value(), "a Packhouse");
    requireChoice(m_SelectedCustomerLabelType.has_value(), "a Customer Label Type");
    return {"Printing Indian Labels, please wait...",
        PrintCustomerLabelsClient().PrintIndianLabelAsync({
            .CoolstoreIntegrationId = m_header.groupId(),
            .OrderId = (*m_order)->OrderId,
            .ImporterId = m_SelectedImporter->ImporterID,
            .CustomerLabelTypeId = m_SelectedCustomerLabelType->CustomerLabelTypeID,
            .PackhouseId = m_SelectedPackhouse->PackhouseID,
            .PrinterGroupId = *m_printers.id(),
            .Quantity = m_LabelQty,
        })};
}

auto PrintCustomerLabelsViewModel::PrintKoreanLabels() const -> Sending
{
    requireChoice(m_SelectedPackhouse.has_value(), "a Packhouse");
    requireChoice(m_SelectedCustomerLabelStyle.has_value(), "a Customer Label Style");
    return {"Printing Korean Labels, please wait...",
        PrintCustomerLabelsClient().PrintKoreanLabelAsync({
            .CoolstoreIntegrationId = m_header.groupId(),
            .CustomerLabelStyleId = m_SelectedCustomerLabelStyle->CustomerLabelStyleID,
            .PackhouseId = m_SelectedPackhouse->PackhouseID,
            .PrinterGroupId = *m_printers.id(),
            .Quantity = m_LabelQty,
        })};
}

auto PrintCustomerLabelsViewModel::PrintKoreanFacilityLabels() const -> Sending
{
    requireChoice(m_SelectedCoolstore.has_value(), "a Coolstore");
    return {"Printing Korean Facility Labels, please wait...",
        PrintCustomerLabelsClient().PrintKoreanFacilityLabelAsync({
            .CoolstoreIntegrationId = m_header.groupId(),
            .CoolstoreId = m_SelectedCoolstore->CoolstoreID,
            .PrinterGroupId = *m_printers.id(),
            .Quantity = m_LabelQty,
        })};
}

auto PrintCustomerLabelsViewModel::PrintLidlLabels() const -> Sending
{
    const CCKGrowerLine *line = getSelectedPalletGrowerLine();
    requireChoice(line, "a Grower Line");
    const QList<wire::PrintLidlLabelLineModel> lines{{.PalletLineId = line->GrowerLineID, .LabelQuantity = m_LabelQty}};
    return {"Printing Lidl Labels, please wait...",
        PrintCustomerLabelsClient().PrintLidilLabelAsync({
            .CoolstoreIntegrationId = m_header.groupId(),
            .PrinterGroupId = *m_printers.id(),
            .PalletLines = lines,
        })};
}
