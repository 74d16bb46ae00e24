#include "features/validation/PalletValidatorViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "pallets/printing/PalletPrintingViewModel.h"
#include "server/AskOrLook.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/PalletValidationClient.h"
#include "settings/Settings.h"

void PalletValidatorViewModel::Print_PalletCard()
{
    runAlone([this]() -> QCoro::Task<> {
        const Header pallet = palletToPrint();
        if (pallet.PalletNumber.isEmpty())
            co_return co_await Dialogs::instance().showError("Please enter pallet number first!", {}, "Ok");
        if (!co_await AskToStayWith("pallet " + pallet.PalletNumber))
            co_return;
        if (pallet.Pallet_Status == "Packing" && !co_await ChangePalletStatus(pallet))
            co_return;
        co_await Print_PalletLabel(pallet);
    });
}

PalletValidatorViewModel::Header PalletValidatorViewModel::palletToPrint() const
{
    if (m_PalletNumber.isEmpty())
        return *m_carded;
    for (const Header &lookedUp : {*m_current, *m_carded})
        if (lookedUp.PalletNumber == m_PalletNumber)
            return lookedUp;
    return {};
}

QCoro::Task<bool> PalletValidatorViewModel::ChangePalletStatus(Header pallet)
{
    if (m_Reference.isEmpty())
        throw CustomException("Pallet Reference is required when Carding a pallet.", "Validation");
    if (!m_SelectedProductionFacility)
        throw CustomException("Please select the Site!", "Validation");

    const CurrentAppUser user = Settings::CurrentUser();
    if (!co_await askOrLook(PalletValidationClient().ChangePalletStatusAsync(pallet.PalletNumber,
                                m_SelectedProductionFacility->ID, user.Id, user.UserName, m_Reference),
            {.busy = "Changing pallet status, please wait...", .title = "Validation"},
            [=, this] { return isCardedByNow(pallet.PalletNumber); }))
        co_return false;

    pallet.Pallet_Status = "Carded";
    *m_current = pallet;
    setPalletStatus(pallet.Pallet_Status);
    if (m_DestPalletNumber == pallet.PalletNumber)
        setDestPalletNumber(""); // its label was scanned again, before there was a card
    if (m_DestPalletNumber.isEmpty())
        setDestPalletCarded("Y");
    co_return true;
}

QCoro::Task<bool> PalletValidatorViewModel::isCardedByNow(QString palletNumber) const
{
    const auto now = co_await EnquiryClient().PalletValidationEnquiryAsync(
        palletNumber, "", m_SelectedProductionFacility->ID, true);
    co_return now.PalletData.value().PalletHeader.value(0).Pallet_Status == "Carded";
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
    transfer(false, [](QString pallet, int userId, QString userName) {
        return PalletValidationClient().TransferPalletToCoolstoreAsync(pallet, userId, userName, false);
    });
}

void PalletValidatorViewModel::OnTransfer_and_Keep()
{
    transfer(true, [](QString pallet, int userId, QString userName) {
        return PalletValidationClient().TransferPalletToCoolstoreAndKeepAsync(pallet, userId, userName);
    });
}

void PalletValidatorViewModel::transfer(bool isKept, Transfer send)
{
    runAlone([=, this, seen = verdict()]() -> QCoro::Task<> {
        if (m_DestPalletNumber.isEmpty())
            throw CustomException("No destination pallet!", "Validation");
        if (verdict() != seen)
            co_return Dialogs::instance().showSnackbar("Look at the check first, then press again.");
        if (!co_await AskToStayWith("pallet " + m_DestPalletNumber))
            co_return;
        const CurrentAppUser user = Settings::CurrentUser();
        if (!co_await askOrLook(send(m_DestPalletNumber, user.Id, user.UserName),
                {.busy = "Transferring pallet, please wait...", .title = "Validation"},
                std::bind_front(isInStoreByNow, m_DestPalletNumber, isKept)))
            co_return;
        Dialogs::instance().showSnackbar("Transfer to the coolstore successfully", "OK");
        m_work.end();
    });
}

QCoro::Task<bool> PalletValidatorViewModel::isInStoreByNow(QString palletNumber, bool isKept)
{
    const auto integration = co_await BOMasterdataMaterialGroup::GetCoolstoreIntegrationByMaterialGroupAsync(
        Settings::DefaultMaterialGroupCode());
    const auto now = co_await EnquiryClient().PalletdataFromCoolstoreAsync(
        palletNumber, integration.value().CoolstoreIntegrationID);
    const wire::PalletdataHeader pallet = now.PalletData.value().PalletHeader.value(0);
    co_return pallet.PalletStatus == "Instore" && pallet.IsOwnedByTarsel == isKept;
}
