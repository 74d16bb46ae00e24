#include "features/validation/PalletValidatorViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/printing/PalletPrintingViewModel.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/PalletValidationClient.h"
#include "settings/Settings.h"

void PalletValidatorViewModel::Print_PalletCard()
{
    runAlone([this]() -> QCoro::Task<> {
        const std::optional<Header> pallet = palletToPrint();
        if (!pallet)
            co_return co_await Dialogs::instance().showError("Please enter pallet number first!");
        if (pallet->Pallet_Status == "Packing" && !co_await ChangePalletStatus(*pallet))
            co_return;
        co_await Print_PalletLabel(*pallet);
    });
}

std::optional<PalletValidatorViewModel::Header> PalletValidatorViewModel::palletToPrint() const
{
    if (m_PalletNumber.isEmpty())
        return m_carded;
    for (const std::optional<Header> &lookedUp : {m_current, m_carded})
        if (lookedUp && lookedUp->PalletNumber == m_PalletNumber)
            return lookedUp;
    return std::nullopt;
}

QCoro::Task<bool> PalletValidatorViewModel::ChangePalletStatus(Header pallet)
{
    if (m_Reference.isEmpty())
        throw CustomException("Pallet Reference is required when Carding a pallet.", "Validation");
    if (!m_SelectedProductionFacility)
        throw CustomException("Please select the Site!", "Validation");

    const CurrentAppUser user = Settings::CurrentUser();
    if (!co_await ask(PalletValidationClient().ChangePalletStatusAsync(
                          pallet.PalletNumber, m_SelectedProductionFacility->ID, user.Id, user.UserName, m_Reference),
            {.busy = "Changing pallet status, please wait...", .title = "Validation"})
        && !co_await isCardedByNow(pallet.PalletNumber))
        co_return false;

    pallet.Pallet_Status = "Carded";
    m_current = pallet;
    setPalletStatus(pallet.Pallet_Status);
    if (m_DestPalletNumber.isEmpty() || m_DestPalletNumber == pallet.PalletNumber)
        setDestPalletCarded("Y");
    co_return true;
}

/// After a lost answer only the pallet itself tells, and the server refuses to card it again.
QCoro::Task<bool> PalletValidatorViewModel::isCardedByNow(QString palletNumber) const
{
    const auto now = co_await ask(
        EnquiryClient().PalletValidationEnquiryAsync(palletNumber, "", m_SelectedProductionFacility->ID, true),
        {.tells = Asking::Nothing});
    co_return now && now->PalletData && !now->PalletData->PalletHeader.isEmpty()
        && now->PalletData->PalletHeader.first().Pallet_Status == "Carded";
}

QCoro::Task<> PalletValidatorViewModel::Print_PalletLabel(Header pallet)
{
    if (!m_printers.id())
        throw CustomException("Please select the Printer Group first!", "Pallet Validation");
    const auto printing = std::make_shared<PalletPrintingViewModel>(pallet.PalletNumber, false, *m_printers.id());
    printing->setIsPrintPalletCard(true);
    printing->setIsPrintGrowerSummary(Settings::PalletValidationAutoPrintGrowerSummaryLabel());
    printing->setIsPrintCornerBoard(pallet.ToFillPacks <= 0);
    co_await printing->PrinsLabelsAsync();
}

void PalletValidatorViewModel::OnTransfer_to_Coolstore()
{
    transfer([](QString pallet, int userId, QString userName) {
        return PalletValidationClient().TransferPalletToCoolstoreAsync(pallet, userId, userName, false);
    });
}

void PalletValidatorViewModel::OnTransfer_and_Keep()
{
    transfer([](QString pallet, int userId, QString userName) {
        return PalletValidationClient().TransferPalletToCoolstoreAndKeepAsync(pallet, userId, userName);
    });
}

void PalletValidatorViewModel::transfer(Transfer send)
{
    runAlone([this, send]() -> QCoro::Task<> {
        if (m_DestPalletNumber.isEmpty())
            throw CustomException("No destination pallet!", "Validation");
        const CurrentAppUser user = Settings::CurrentUser();
        if (!co_await ask(send(m_DestPalletNumber, user.Id, user.UserName),
                {.busy = "Transferring pallet, please wait...", .title = "Validation"}))
            co_return;
        Dialogs::instance().showSnackbar("Transfer to the coolstore successfully", "OK");
        ClearScreen();
    });
}
