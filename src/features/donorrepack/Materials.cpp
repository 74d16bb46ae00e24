/*
 * Offers the materials a pallet can be changed to and carries the change out. The offered rows are
 * filtered and shown with the pallet's present material preselected; the operator's choice is then
 * checked, sent to the server and judged by reading the pallet again. The page's pallet is the
 * shared state: requests are built from it, and the next list of materials is fetched for it after
 * the change.
 */
#include "features/donorrepack/DonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "pallets/header/FirstWith.h"
#include "rework/BOReWork.h"
#include "rework/materials/MaterialFilter.h"
#include "rework/materials/PackTypeCode.h"

namespace
{
constexpr auto materialErrorTitle = "Change Pallet Material";

QList<ReworkMaterial> GetOnlyValidMaterials(const wire::PalletdataHeader &pallet, const QList<MaterialRow> &offered)
{
    QList<ReworkMaterial> valid;
    // A pack type that isn't whole gets an empty list, whatever the server offers.
    if (!PackTypeCode(pallet.PackType).isWhole())
        return valid;
    const MaterialFilter filter = MaterialFilter::samePacksAs(pallet).withAnyOf(&MaterialRow::PalletBase, {"E", "H"});
    for (const MaterialRow &row : filter.apply(offered))
        valid << copyRecord<ReworkMaterial>(row);
    return valid;
}

/// What a change makes of a pallet, for when the server can't be asked.
ReworkPallet madeOf(ReworkPallet pallet, const ReworkMaterial &material)
{
    pallet.header.Material = material.Material;
    pallet.header.PackType = material.PackType;
    pallet.header.MaxFruitPerPallet = material.MaxFruitPerPallet;
    // Whole packs only: 3000 fruit at 30 per pack give 100 packs, and 3010 still give 100. The
    // lower bound of 1 keeps a pallet with no fruit per pack from dividing by zero.
    pallet.header.MaxPacksPerPallet = material.MaxFruitPerPallet / std::max(1, pallet.header.FruitPerPack);
    return pallet;
}
}

// The pallet is taken by value because the coroutine is suspended while the server answers; the
// lambda below refers to this copy, which lives as long as the coroutine.
QCoro::Task<QList<ReworkMaterial>> DonorRepackViewModel::materialsFor(
    wire::PalletdataHeader pallet, bool withOtherPackStyles) const
{
    const auto offered = [&](bool isPackTransfer) {
        return BOReWork::GetValidMaterials(pallet.PalletNumber, pallet.Material, m_header.groupId(), isPackTransfer);
    };
    const auto own = co_await offered(false);
    // Without the pallet's own materials there is nothing to go on with, so an error here ends the
    // search. An error for the other pack styles below merely leaves those rows out.
    if (!own.ErrorMessage.trimmed().isEmpty())
        throw CustomException(
            "No matching Material available\n\n" + own.ErrorMessage, "Error getting matching Materials");
    QList<MaterialRow> rows = own.MaterialData;
    if (withOtherPackStyles) {
        const auto others = co_await offered(true);
        if (others.ErrorMessage.trimmed().isEmpty())
            rows += others.MaterialData;
    }
    co_return GetOnlyValidMaterials(pallet, rows);
}

void DonorRepackViewModel::showMaterials(const QList<ReworkMaterial> &materials)
{
    m_MatchingMaterialsList.replaceRange(materials);
    setValidUpdateMaterialCount(int(materials.size()));
    // Preselects the material the pallet has now, so confirming without another choice ends in the
    // refusal of identical materials.
    setSelectedNewMaterial(firstWith(materials, &ReworkMaterial::Material, m_pallet->header.Material));
}

void DonorRepackViewModel::OnUpdateMaterial()
{
    runAlone([this] { return OnUpdateMaterialAsync(); }, {.title = materialErrorTitle});
}

QCoro::Task<> DonorRepackViewModel::OnUpdateMaterialAsync()
{
    m_header.CheckForValidHeader();
    const QString title = "Invalid selection";
    if (!m_SelectedNewMaterial || m_SelectedNewMaterial->Material.isEmpty())
        throw CustomException("Please set the material to change to.", title);
    // Copied before the change, because reloading the pallet and listing its materials replace
    // both m_pallet and the selection.
    const ReworkMaterial material = *m_SelectedNewMaterial;
    const wire::PalletdataHeader pallet = m_pallet->header;
    if (material.Material == pallet.Material)
        throw CustomException("Materials are identical.\nNothing to change.", title);

    // The fruit limit doesn't apply to the stacking configuration "N". For others, 3100 fruit on
    // the pallet rule out a material that takes 3000, while exactly 3000 pass.
    const bool isLimited = PackTypeCode(pallet.PackType).stackingConfiguration() != "N";
    if (isLimited && pallet.QuantityFruitOnPallet > material.MaxFruitPerPallet)
        throw CustomException(QString("Too much fruit on Source Pallet to perform the material change.\n"
                                      "Fruit on pallet: %1\nMaterial Max Fruit Per Pallet: %2")
                                  .arg(pallet.QuantityFruitOnPallet)
                                  .arg(material.MaxFruitPerPallet),
            title);
    // False means the change was made but the pallet couldn't be read again, so no new list is
    // fetched.
    if (!co_await changeMaterial(material))
        co_return;

    const BusyMessage busy("Getting Valid Material.\nPlease wait ...");
    // Emptied first, so that the former materials don't stay on offer if fetching the new ones
    // fails.
    showMaterials({});
    showMaterials(co_await materialsFor(m_pallet->header, false));
}

wire::SetPalletAttributesRequest DonorRepackViewModel::materialRequest(const ReworkMaterial &material) const
{
    // Number, pack type and labelling indicator come from the new material; labels, plant and the
    // other indicators are repeated from the pallet as it is.
    const wire::PalletdataHeader &pallet = m_pallet->header;
    return {.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = getReferenceNo(),
        .ReworkTeam = m_header.teamCode(),
        .PalletNumber = pallet.PalletNumber,
        .MaterialNumber = material.Material,
        .PackType = material.PackType,
        .Plant = pallet.RuzPlant,
        .CustomerLabel = pallet.CustomerLabel,
        .PackLabel = pallet.PackLabel,
        .SubBrand = pallet.SubBrand,
        .ConditioningIndicator = pallet.ConditioningIndicator,
        .LabellingIndicator = material.LabellingIndicator,
        .PackIndicator = pallet.PackIndicator,
        .TemperatureIndicator = pallet.TemperatureIndicator,
        .TrialPackagingIndicator = pallet.TrialPackingIndicator,
        .PcReference = getReferenceNo(),
        .PcNote = "",
        .PcNote2 = ""};
}

/// True when the page shows the changed pallet as the server has it. Tells the operator how it went.
QCoro::Task<bool> DonorRepackViewModel::changeMaterial(ReworkMaterial material)
{
    BusyMessage busy("Changing Pallet Material.\nPlease wait ...");
    const Verdict change
        = co_await ask(BOReWork::SetPalletAttributes(materialRequest(material), m_pallet->header, reader()),
            {.tells = Asking::Nothing});

    // Also after a lost answer: the pallet shows whether it was changed, and the top-up depends on that. After a
    // refusal it shows what others have changed.
    const std::exception_ptr unread = co_await errorOf(reloadAfterMaterialChange());
    // Closed by hand before the outcome is told, so the busy message doesn't stand beside a
    // dialog.
    busy.close();
    if (change.outcome == Verdict::Refused)
        throw CustomException(change.message, "Material change error");
    // An unclear answer is settled by the pallet: if it now has the new material, the change
    // counts as made. If the reading failed as well, m_pallet still has the old material and this
    // throws.
    if (!change && m_pallet->header.Material != material.Material)
        throw CustomException(change.message, materialErrorTitle);

    const QString made = "Pallet material successfully changed to " + material.Material + ".";
    if (unread) {
        recordFailure(unread);
        // The change is certain but the new state can't be read, so the page shows the old pallet
        // with the new material's values worked in.
        showPallet(madeOf(*m_pallet, material));
        co_await Dialogs::instance().showError(
            errorMessage(unread) + "\n\n" + made, titleOf(unread, materialErrorTitle), "Ok");
    } else {
        co_await Dialogs::instance().showMessage(made, "Change Material", "OK");
    }
    co_return !unread;
}

QCoro::Task<> DonorRepackViewModel::reloadAfterMaterialChange()
{
    // The pallet is read before anything is shown, so a failed read leaves the page's pallet as it
    // was.
    showPallet(co_await reader().read(
        m_pallet->number(), {"The scanned Pallet Number does not exist.\n{pallet}", "Refreshing Pallet"}));
}
