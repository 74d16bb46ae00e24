/*
 * Fills the tile list from a fixed table when the view model is constructed. Each row becomes one
 * card with a title and a picture, in the order of the table, and no setting or permission is
 * asked. The cards get no id, parent or module here, so those keep the defaults of the card model.
 * A title is no key: "Bin Enquiry" stands in the table twice, with different pictures.
 */
#include "features/home/MainPageViewModel.h"

/// Titles and pictures.
static constexpr const char *everyTile[][2] = {
    {"Pallet Enquiry", "PalletEnquiry.png"},
    {"Bin Enquiry", "PalletEnquiry.png"},
    {"Locations", "LocateBin.png"},
    {"Bin Receipt", "BinReceipt.png"},
    {"Bin Transfer", "BinTransfers.png"},
    {"Bin Tipping", "BinTipWhite.png"},
    {"Bin Audit", "binaudit_white.png"},
    {"Print Bin Cards On Orchard", "PrintOnline.png"},
    {"Bin Receipt Summary Report", "report_big.png"},
    {"Preload", "LocateBin.png"},
    {"Loadout", "loadout.png"},
    {"Individual Timesheets", "individual.png"},
    {"Team Timesheets", "team.png"},
    {"Events", "events.png"},
    {"Scan Bins", "scan_bins.png"},
    {"Pallet Transfer - Out", "pallet_transfer_out.png"},
    {"Pallet Transfer - In", "pallet_transfer_in.png"},
    {"Pallet Temperatures", "PalletTemperatures.png"},
    {"Pallet Validation", "PalletValidation.png"},
    {"HiTags", "hitag.png"},
    {"Room Map", "roommap3.png"},
    {"Label Request", "PrintOnline.png"},
    {"Palletisation", "BinTransfers.png"},
    {"Fruit Sampling", "fruitsampling.png"},
    {"Print/Reprint", "PrintOnline.png"},
    {"Scan In", "radidaricon_in.png"},
    {"Scan Out", "radidaricon_out.png"},
    {"Bin Enquiry", "radidar_bin.png"},
    {"Bin Locate", "LocateBin.png"},
    {"Move Sleeve", "MoveSleeve.png"},
    {"DiZide", "DiZide.png"},
    {"DeCube", "DeCube.png"},
    {"Rolling Repack", "donor_repack.png"},
    {"Donor Repack", "donor_repack_white_128px.png"},
    {"Change Pack Type", "ChangePackType.png"},
    {"Pallet Consolidation", "palletconsolidation.png"},
    {"Condition Checking", "ConditionCheck.png"},
    {"FQ Sampling", "FQ_sampeling_white.png"},
    {"Fruit Loss", "FruitLoss.png"},
    {"Assign Pallets To Container", "AssignPallet.png"},
    {"Print Customer Labels", "PrintOnline.png"},
    {"Mission Request", "MissionRequests.png"},
    {"Print Online", "PrintOnline.png"},
    {"View Online", "ViewOnline.png"},
    {"Create Pallet Base", "ViewOnline.png"},
    {"Bin Submissions", "ViewOnline.png"},
    {"Bin Filling", "binfill_colour.png"},
};

MainPageViewModel::MainPageViewModel()
{
    QList<NavCard> cards;
    for (const auto &[title, picture] : everyTile) {
        // The reference points into the list and is used only within this round, since the next
        // emplaceBack may move the elements.
        const NavCard &card = cards.emplaceBack(std::make_shared<NavCardModel>());
        // Titles and pictures are read as Latin-1, so a character outside it in the table would
        // come out garbled.
        card->setTitle(QString::fromLatin1(title));
        card->setImageSourcePath(QString::fromLatin1(picture));
    }
    // Handed over in one call, when every card is complete.
    m_NavCards.addRange(cards);
}
