import Quorvel.Rework

/// The entry of packs, under the names that automation knows on this page.
ScanPacksSection {
    packNumberId: "txtRpkPackNo"
    sequenceId: "txtRpkSequence"
    takeOffId: "btnRemovePack"
}
