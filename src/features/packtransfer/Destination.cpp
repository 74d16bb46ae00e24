#include "features/packtransfer/PackTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/materials/PackTypeCode.h"
#include "rework/pallet/PalletCheck.h"
#include "rework/saving/ReworkPrinting.h"
#include "server/clients/ReworkClient.h"

void PackTransferViewModel::OnNewPalletEnter(const QString &text)
{
    runAlone([this, text] { return enterDestination(palletNumberIn(text.trimmed())); });
}

void PackTransferViewModel::OnCreateNewPallet()
{
    runAlone([this] { return OnCreateNewPalletAsync(); });
}

/// A pallet that is refused changes nothing. One that was made here would be lost otherwise: it has no label yet.
QCoro::Task<> PackTransferViewModel::enterDestination(QString palletNumber)
{
    setNewPalletNumber(m_destination ? m_destination->number() : "");
    m_header.CheckIfValidHeaderData();
    CheckIfCanScanDestinationPallet();
    requireFinishedSave();
    if (palletNumber.isEmpty())
        throw CustomException("The scanned destination pallet is empty.\nPlease enter a valid pallet", "Invalid scan");
    if (!co_await m_orders.takeTyped())
        co_return;

    const BusyMessage loading("Loading Pallet data.\nPlease wait ...");
    ReworkPallet pallet = co_await reader().read(
        palletNumber, {"The scanned Pallet Number does not exist.\n{pallet}", "Invalid scan"}, "Invalid Pallet");
    ValidateAfterGettingDestinationPallet(pallet.header);
    checkMarketHolds({pallet}, m_orders.markets());
    std::optional<Refusal> withoutPacks;
    if (pallet.header.Packs > 0)
        withoutPacks.emplace("No packs Ids on the pallet", "Empty Pallet{pallet}");
    if (!m_UnpalletisedPacks->isEmpty()) // the packs wear the label of that material
        PalletCheck(pallet.header, "Incompatible Pallet {pallet}")
            .refuseIf(pallet.header.Material != m_materials.getSelectedValidMaterial()->Material,
                "The labels were printed for material {wanted}, and the pallet is of {found}.", pallet.header.Material,
                m_materials.getSelectedValidMaterial()->Material);
    pallet = co_await reader().withPacks(pallet, PalletReader::WithDeletedPacks, withoutPacks);
    m_materials.CheckAndSetPalletAttributes(pallet.header, *m_source.header());

    if (m_checkedMarkets != m_orders.markets()) // it was checked for those alone, the source for the others
        m_checkedMarkets.clear();
    showDestination(pallet);
    setDestinationPalletPartPackFruit(0);
}

void PackTransferViewModel::CheckIfCanScanDestinationPallet() const
{
    if (!m_source.isOpen())
        throw CustomException("Please specify a valid source pallet.", "Invalid Source Pallet");
    if (!m_materials.getSelectedPackStyle())
        throw CustomException(
            "Please choose a valid PackStyle before scanning a destination pallet.", "Invalid PackStyle");
    if (!m_IsDestinationPalletEnabled)
        throw CustomException(
            "Cannot specify destination pallet at this time.\nDestination pallet is not accessible (enabled)",
            "Invalid operation");
}

void PackTransferViewModel::checkSiteOfDestination(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, "Validation error")
        .site(m_header.siteCode(), "The pallet is at {found} and does not match the selected Coolstore {wanted}.");
}

void PackTransferViewModel::ValidateAfterGettingDestinationPallet(const wire::PalletdataHeader &pallet) const
{
    using Header = PalletCheck::Header;
    const Header source = *m_source.header();
    checkSiteOfDestination(pallet);
    PalletCheck(pallet, "Validation error")
        .notAmong({source.PalletNumber}, "Pallet already scanned as Source Pallet.")
        .notFull("The Pallet {pallet} is full!");
    const PalletCheck check(pallet, "Incompatible Pallet {pallet}");
    check.same(source, &Header::Brand, "Brand does not match.")
        .same(source, &Header::Variety, "Variety does not match.")
        .same(source, &Header::FruitClass, "FruitClass does not match.")
        .same(source, &Header::GrowingMethod, "Growing Method does not match.")
        .same(source, &Header::FruitSize, "Fruit Size does not match.");
    const auto styleOf = [](const Header &header) { return PackTypeCode(header.PackType).requireWhole().packStyle(); };
    check.refuseIf(styleOf(pallet) == styleOf(source), "Pack Style do match.").hasFruitPerPack();
}

QCoro::Task<> PackTransferViewModel::OnCreateNewPalletAsync()
{
    ValidateBeforeScaningPallet();
    if (!m_materials.getSelectedValidMaterial())
        throw CustomException("Please select a valid Material from the list.", "Invalid material selected");
    if (!m_source.isOpen())
        throw CustomException("Please specify a valid Source Pallet", "No Source Pallet");
    requireFinishedSave();
    if (!co_await m_orders.takeTyped())
        co_return;

    const BusyMessage creating("Creating new pallet ...\nPlease wait.");
    const QString title = "Error creating New Pallet";
    const wire::PalletDataResponse answer = co_await ReworkClient().CreateAndGetNewPalletAsync(newPalletRequest());
    if (!answer.ErrorMessage.trimmed().isEmpty())
        throw CustomException(answer.ErrorMessage, title);
    const ReworkPallet pallet = ReworkPallet::of(answer.PalletData, title);
    PalletCheck(pallet.header, title).hasFruitPerPack();

    showDestination(pallet);
    m_materials.choosePackStyleOfMaterial();
    co_await ReworkPrinting::PrintPalletBaseLabelsWhenNew(ReworkPrinting::PackTransfer, pallet.number());
}

wire::CreateAndGetNewPalletRequest PackTransferViewModel::newPalletRequest() const
{
    const wire::PalletdataHeader source = *m_source.header();
    const MaterialRow &material = *m_materials.getSelectedValidMaterial();
    return {.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = getReferenceNo(),
        .SourcePalletNumber = source.PalletNumber,
        .MaterialNumber = material.Material,
        .PackType = material.PackType,
        .CustomerLabel = source.CustomerLabel,
        .PackLabel = source.PackLabel,
        .PackIndicator = source.PackIndicator,
        .Marketer = source.Marketer,
        .RuzPlant = source.RuzPlant};
}

void PackTransferViewModel::showDestination(const Optional<ReworkPallet> &pallet)
{
    m_destination = pallet;
    setNewPalletNumber(pallet ? pallet->number() : "");
    setDestinationPalletPartPackFruit(
        destFruitPerPack() > 0 ? pallet->header.QuantityFruitOnPallet % destFruitPerPack() : 0);
    if (pallet) {
        setIsOptionsEnabled(false);
        setIsRemoveEnabled(true);
    }
    takeBackScannedPacks();
}

void PackTransferViewModel::clearForNextDestination()
{
    showDestination({});
    setIsOptionsEnabled(m_UnpalletisedPacks->isEmpty());
    SetIsDestinationPalletEnabled();
}

/// While packs are scanned onto it, another one would take their place unasked.
void PackTransferViewModel::SetIsDestinationPalletEnabled()
{
    setIsDestinationPalletEnabled(
        m_source.isOpen() && m_materials.getSelectedValidMaterial() && m_DestinationPalletHeader_ScannedLabels == 0);
}

bool PackTransferViewModel::IsDestinationPalletFull() const
{
    const int packs = m_DestinationPalletPacksOnPallet + m_DestinationPalletHeader_ScannedLabels
        + (m_DestinationPalletPartPackFruit > 0 ? 1 : 0);
    return m_destination && packs >= m_destination->header.MaxPacksPerPallet;
}
