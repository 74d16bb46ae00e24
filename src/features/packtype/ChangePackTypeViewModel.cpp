/*
 * Lets an operator scan a pallet, pick another material or other attributes for it and save them.
 * Start loads the master data; a scan looks up the pallet, validates it and fetches the materials
 * it may become, and showPallet puts both into the state tied to m_work. Material_ApplyCommand
 * derives the visible rows from these candidates and the current filters, also after a change of
 * group or a reset. User_Save builds its request from the same state and clears it after a
 * success; a pallet that proves outdated is fetched anew instead.
 */
#include "features/packtype/ChangePackTypeViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/Crashes.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/MaterialText.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/header/ReworkReference.h"
#include "rework/pallet/PalletCheck.h"
#include "rework/saving/ReworkPrinting.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

namespace
{
constexpr auto pageTitle = "Change Pack Type";
constexpr auto refusalTitle = "Validation Failed";
constexpr auto saveTitle = "Change Pallet Material";

// The tile below names its page by the same string, so the two have to be changed together.
const PageEntry packTypePage = workPage<ChangePackTypeViewModel>("ChangePackType",
    {.menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}}, .takesScansUnderErrorPage = true});
const TileEntry packTypeTile(PermissionTypeEnum::ChangePackType, {.page = "ChangePackType"});

QCoro::Task<> downloadPackTypeMasterData()
{
    co_await Masterdata::GetMaterialGroupMasterdata();
    co_await Masterdata::GetReworkMasterData();
}

/// "2027083" is the third day of the eighth week: "083".
QString weekAndDayOf(const QString &date)
{
    // Six characters, as in "202708", hold no full week and day and give an empty text.
    return date.size() < 7 ? "" : date.mid(4, 3);
}

void requireSite(const ReworkHeader &header)
{
    if (!header.hasSite())
        throw CustomException("Please select Site", refusalTitle);
}

/// Those for a repack, followed by those for a pack transfer. Only the first answer can refuse.
QCoro::Task<wire::PopulateRollingRepalMaterialResponse> PopulateMaterialCollection(
    wire::PalletdataHeader pallet, int groupId, std::stop_token overtaken)
{
    wire::PopulateRollingRepalMaterialRequest request{.CoolstoreIntegrationId = groupId,
        .MaterialNumber = pallet.Material,
        .IsPackTransfer = false,
        .SourcePalletNumber = pallet.PalletNumber};
    auto answer = co_await ReworkClient(overtaken).PopulateRollingRepalMaterialAsync(request);
    // A refusal ends it here, without the second request.
    if (!answer.ErrorMessage.isEmpty())
        co_return answer;
    // The same request goes out again with this one flag turned, and its rows are appended: three
    // rows for a repack and two for a pack transfer give five, in that order. Duplicates aren't
    // removed.
    request.IsPackTransfer = true;
    const auto second = co_await ReworkClient(overtaken).PopulateRollingRepalMaterialAsync(request);
    answer.MaterialData += second.MaterialData;
    co_return answer;
}
}

ChangePackTypeViewModel::ChangePackTypeViewModel()
{
    setTitle(pageTitle);
    connect(&m_header, &ReworkHeader::changedSelectedMaterialGroup, this,
        &ChangePackTypeViewModel::OnCoolstoreIntegration_SelectedChanged);
}

QString ChangePackTypeViewModel::getMaterial() const
{
    return m_SelectedPallet ? materialTextOf(*m_SelectedPallet) : "";
}

QString ChangePackTypeViewModel::getOkUntilISO() const
{
    return m_SelectedPallet ? weekAndDayOf(m_SelectedPallet->OkUntilDate) : "";
}

QString ChangePackTypeViewModel::getPackISO() const
{
    return m_SelectedPallet ? weekAndDayOf(m_SelectedPallet->PackDate) : "";
}

// An empty text means that nothing would be lost. A chosen row counts as work, and so does an
// attribute that differs from the pallet's own. User_Save relies on this too, after it has
// reloaded an outdated pallet.
QString ChangePackTypeViewModel::unsavedWork() const
{
    if (!m_SelectedPallet || (!m_MaterialSelection && !m_choices.areChangedFrom(*m_SelectedPallet)))
        return {};
    return "the changes to pallet " + m_SelectedPallet->PalletNumber;
}

// The header

void ChangePackTypeViewModel::Start()
{
    enqueue([this] { return GetMasterData(); }, {.title = pageTitle});
}

QCoro::Task<> ChangePackTypeViewModel::GetMasterData()
{
    // The cause is tracked and thrown on under another title. setIsReady isn't reached then, so
    // IsReady keeps its initial false.
    try {
        DefaultSettings::requireProduceAndMaterialGroup();
    } catch (const CustomException &missing) {
        Crashes::TrackError(missing);
        throw CustomException(missing.message(), "Error Init");
    }
    setIsReady(true);
    co_await m_header.load(downloadPackTypeMasterData, {.title = pageTitle});
}

void ChangePackTypeViewModel::OnCoolstoreIntegration_SelectedChanged()
{
    const auto &group = m_header.getSelectedMaterialGroup();
    if (!group || group->MaterialGroupID <= 0)
        return;
    Settings::setStickyCoolstoreIntegrationId(group->CoolstoreIntegrationID);
    // The choices come first, because Material_ApplyCommand takes its filter from them. A pallet
    // that is already shown stays, even if it doesn't belong to the new group; saveRequest checks
    // that.
    m_choices.offerThoseOf(*group);
    Material_ApplyCommand();
}

// The pallet

bool ChangePackTypeViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPallet())
        lookUp([this, code](std::stop_token overtaken) { return OnPalletNumber_Completed(code.number, overtaken); },
            {.title = pageTitle, .opens = code.number});
    // Tells whether the code was a pallet's, not whether the lookup succeeds: that may still be
    // running.
    return code.isPallet();
}

// Runs for a scan and, called by User_Save, for an outdated pallet, there with an empty stop token
// that can't be stopped. The new pallet replaces the shown one in showPallet, so a failed
// validation, or an operator who doesn't want to go on, comes before that.
QCoro::Task<> ChangePackTypeViewModel::OnPalletNumber_Completed(QString itemScan, std::stop_token overtaken)
{
    FormIsValid(itemScan);
    // Held for both requests, so that the pallet and its candidates are asked for with the same
    // group even if another is selected meanwhile.
    const int groupId = m_header.groupId();
    const auto found = co_await ask(EnquiryClient(overtaken).PalletdataFromCoolstoreAsync(itemScan, groupId),
        {.busy = "Retrieving pallet data, please wait...",
            .title = pageTitle,
            .tells = Asking::FailureOnly,
            .overtaken = overtaken});
    if (found.outcome == Verdict::Refused)
        RaiseOnError(found.message);
    if (!found)
        co_return;
    if (!found->PalletData || found->PalletData->PalletHeader.isEmpty())
        throw CustomException("Nothing was found for " + itemScan + '.');
    const wire::PalletdataHeader pallet = found->PalletData->PalletHeader.first();
    ValidatePalletScan(pallet);
    if (!co_await AskToGoOnWith("pallet " + pallet.PalletNumber))
        co_return;

    // Without candidates it is shown all the same: the pallet before it mustn't be taken for this one.
    const auto candidates = co_await ask(PopulateMaterialCollection(pallet, groupId, overtaken),
        {.busy = "Retrieving material data, please wait...",
            .title = pageTitle,
            .overtaken = overtaken,
            .beforeAlert = [this, pallet] { showPallet(pallet, {}); }});
    if (candidates)
        showPallet(pallet, candidates->MaterialData);
}

// Throws at the first thing that is missing, in the order group, site, team, reference, pallet
// number, so the operator gets one message at a time.
void ChangePackTypeViewModel::FormIsValid(const QString &itemScan) const
{
    m_header.requireGroup();
    requireSite(m_header);
    if (!m_header.hasTeam())
        throw CustomException("Rework Team is required.", refusalTitle);
    ReworkReference::validate(m_Reference, {ReworkReference::Number, ReworkReference::Digits});
    if (itemScan.trimmed().isEmpty())
        throw CustomException("Pallet Number is required.", refusalTitle);
}

// Compares with the group and site selected at this moment, so the result holds until one of them
// changes.
void ChangePackTypeViewModel::ValidatePalletScan(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, refusalTitle)
        .mayBeReworked(PalletCheck::Short)
        .materialGroup(m_header.groupCode(),
            "Pallet has a Material Group of {found} which does not match the selected Material Group {wanted}.")
        .site(m_header.siteCode(),
            "Pallet has a Coolstore of {found} which does not match the selected Coolstore {wanted}.");
}

// The order matters: the rows are derived last, from the pallet, the candidates and the
// preselected filters set before. An empty list of candidates is allowed and gives no rows.
void ChangePackTypeViewModel::showPallet(const wire::PalletdataHeader &pallet, const QList<MaterialRow> &candidates)
{
    m_work.begin();
    setSelectedPallet(pallet);
    setPalletNumber(pallet.PalletNumber);
    *m_MaterialCollection = candidates;
    m_choices.offerThoseOf(candidates);
    m_choices.preselect(pallet);
    Material_ApplyCommand();
}

// The material

ChangePackTypeMaterial ChangePackTypeViewModel::rowOf(const MaterialRow &material) const
{
    // Needs a selected pallet. With 1200 fruit on it, a material for 1100 is too small, while one
    // for 1200 still fits.
    return {material.Material, material.PackType, material.LabellingIndicator, material.MaxFruitPerPallet,
        m_SelectedPallet->QuantityFruitOnPallet > material.MaxFruitPerPallet};
}

// Starts from all candidates each time, so a filter that is widened brings rows back. Without a
// pallet, or with an incomplete filter, the list becomes empty.
void ChangePackTypeViewModel::Material_ApplyCommand()
{
    QList<ChangePackTypeMaterial> rows;
    if (MaterialFilter filter = m_choices.filter(); m_SelectedPallet && filter.isComplete()) {
        // The pallet's present material would be no change and is left out. materialToSave
        // therefore looks for it in the unfiltered collection.
        filter.without(&MaterialRow::Material, m_SelectedPallet->Material);
        for (const MaterialRow &material : filter.apply(*m_MaterialCollection))
            rows << rowOf(material);
        m_choices.ApplyPlantEnabled(m_SelectedPallet->RuzPlant);
    }
    m_FilteredMaterialCollection.replaceRange(rows);
    // A selection that has lost its row is dropped, otherwise a save would send a material that
    // the list no longer shows.
    if (m_MaterialSelection && !rows.contains(*m_MaterialSelection))
        setMaterialSelection({});
}

void ChangePackTypeViewModel::Reset_Filters()
{
    if (!m_SelectedPallet)
        return;
    // The chosen row goes in any case, also when resetFilters reports nothing that calls for a new
    // list.
    setMaterialSelection({});
    if (m_choices.resetFilters(*m_SelectedPallet))
        Material_ApplyCommand();
}

// If the pallet has 1200 fruit and its own material holds 1000, another one for 1000 is marked too
// small yet accepted, while one for 900 is refused.
void ChangePackTypeViewModel::ChooseMaterial(const ChangePackTypeMaterial &material)
{
    // A pallet that is overfull as it is may get a material that holds no less than its own.
    if (!material.IsTooSmall || m_SelectedPallet->MaxFruitPerPallet <= material.MaxFruitPerPallet) {
        setMaterialSelection(material);
        return;
    }
    // A refusal takes back the earlier choice too, so that a later save can't send a material the
    // operator had already moved away from.
    setMaterialSelection({});
    // The material is captured by value, since the reference may be gone while the dialog is still
    // open.
    run([material] {
        return Dialogs::instance().showError(
            "Pallet cannot be changed to Material " + material.Material + " as it would overfill the pallet.",
            "Change Material Error");
    });
}

// Saving

void ChangePackTypeViewModel::Save_UserCommand()
{
    // Behind a scan it would save a pallet that the operator hasn't seen.
    if (!getIsBusy())
        runAlone([this] { return User_Save(); }, {.title = saveTitle});
}

// Without a chosen row the pallet keeps its material, but its row must be among the candidates,
// with the same pack type as well. If no candidates could be loaded, this throws and the pallet
// can't be saved.
ChangePackTypeMaterial ChangePackTypeViewModel::materialToSave() const
{
    if (m_MaterialSelection)
        return *m_MaterialSelection;
    for (const MaterialRow &own : *m_MaterialCollection)
        if (own.Material == m_SelectedPallet->Material && own.PackType == m_SelectedPallet->PackType)
            return rowOf(own);
    throw CustomException("Material is required.", refusalTitle);
}

wire::SetPalletAttributesRequest ChangePackTypeViewModel::saveRequest() const
{
    const ChangePackTypeMaterial material = materialToSave();
    m_header.requireGroup(saveTitle);
    requireSite(m_header);
    if (!m_header.hasTeam())
        throw CustomException("Activity Team is required.", saveTitle);
    ValidatePalletScan(*m_SelectedPallet); // another group or coolstore may have been chosen since
    wire::SetPalletAttributesRequest request{.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_SelectedPallet->SiteCode,
        .ReferenceField = m_Reference,
        .ReworkTeam = m_header.teamCode(),
        .PalletNumber = m_SelectedPallet->PalletNumber,
        .MaterialNumber = material.Material,
        .PackType = material.PackType,
        .PcReference = m_Reference,
        .PcNote = "",
        .PcNote2 = ""};
    // Comes before the plant is set below, so that the pallet's own plant has the last word there.
    m_choices.fillIn(request, saveTitle);
    if (!m_MaterialSelection && !m_choices.getPlantEnabled()) // the box follows a brand that was only looked at
        request.Plant = m_SelectedPallet->RuzPlant;
    return request;
}

// The conditions stop at the first that holds: choosing a row counts as consent, and an equal
// indicator changes nothing. The question is left for an indicator that differs, say B instead of
// A, without a chosen row.
QCoro::Task<bool> ChangePackTypeViewModel::mayRelabel(QString labellingIndicator) const
{
    const QString &own = m_SelectedPallet->LabellingIndicator;
    co_return m_MaterialSelection || labellingIndicator == own
        || co_await Dialogs::instance().confirm("The label indicator of pallet " + m_SelectedPallet->PalletNumber
                + " will change from " + own + " to " + labellingIndicator
                + ", which labels its fruit anew.\n\nDo you want to change it?",
            saveTitle);
}

QCoro::Task<> ChangePackTypeViewModel::User_Save()
{
    // Reloading an outdated pallet has dropped the earlier choices. Saving at once would send the
    // pallet without the change the operator wanted, so something has to be chosen first.
    if (*m_isToBeChosenAgain && unsavedWork().isEmpty())
        throw CustomException("Please choose again what you want to change.", refusalTitle);
    // Built before the questions, so that what is missing is reported first. As a copy it also
    // keeps the pallet number for use after Clear_DataCommand.
    const wire::SetPalletAttributesRequest request = saveRequest();
    if (!co_await AskToStayWith("pallet " + request.PalletNumber) || !co_await mayRelabel(request.LabellingIndicator))
        co_return;
    // The pallet as it is shown goes along with the request, and a refusal can report it as
    // outdated. An error message that is blank, or made of spaces, counts as success.
    const auto saved = co_await ask(
        BOReWork::SetPalletAttributes(request, *m_SelectedPallet, {m_header.groupId(), PalletReader::Enquiry}),
        {.busy = "Changing Pallet Material.\r\nPlease wait ...",
            .title = saveTitle,
            .refusalTitle = "Material change error",
            .button = "Ok"},
        [](const auto &answer) { return Judge::refusedUnless(answer.ErrorMessage.trimmed().isEmpty(), answer); });
    // The pallet is fetched again by the number in the request. The flag is set last because it is
    // tied to m_work, which both the clearing and showPallet act on. It stays false if the reload
    // shows no pallet.
    if (saved.outcome == Verdict::Refused && saved->isOutdated) {
        Clear_DataCommand();
        co_await OnPalletNumber_Completed(request.PalletNumber, {});
        *m_isToBeChosenAgain = m_SelectedPallet.has_value();
    }
    // Ends the outdated case as well: no labels are printed, and a reloaded pallet stays on the
    // page.
    if (!saved)
        co_return;
    co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::ChangePackType, request.PalletNumber);
    co_await Dialogs::instance().showMessage(
        "Pallet material successfully changed to " + request.MaterialNumber + '.', "Change Material", "OK");
    // Clearing waits for the labels and the message, so the operator still sees the pallet that
    // the message is about.
    Clear_DataCommand();
}
