/// A pallet's material in the room map's narrow strip.
MaterialMnemonicControl {
    hasLabellingIndicator: false
    isCompact: true
}
