import Quorvel.Rework

/// The entry of packs as this page has it. Its ids are those that automation knows.
ScanPacksSection {
    keepsFocus: true
    packNumberId: "txtRpkPackNo"
    sequenceId: "txtRpkSequence"
    takeOffId: "btnRemovePack"
}
