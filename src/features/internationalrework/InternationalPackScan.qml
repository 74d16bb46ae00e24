import Quorvel.Core
import Quorvel.Features.Internationalrework
import Quorvel.Rework

/// The entry of packs, which are the donor's once the losses are saved.
ScanPacksSection {
    required property InternationalDonorRepackViewModel vm

    active: vm.IsScanPacksEnabled
    entry: vm.PackScan
    keepsFocus: true
    packCaption: AppResources.Pack
    packNumberId: "txtPackScan"
    palletNumber: vm.IsDonorPalletEnabled ? vm.DestPalletNumber : ""
    sequenceCaption: AppResources.Seq__
    sequenceId: "txtSeq"
    takeOffId: "btnRemovePack"
    title: AppResources.PACK_SCAN
}
