import Quorvel.Design
import Quorvel.Pallets

/// The number of a pallet, on a page that knows pallets in several roles. One that is scanned while this has the focus has
/// this role; else the page decides.
EntryField {
    numberLength: 8
    numericKeyboard: true
    takes: label => Labels.isPallet(label)
}
