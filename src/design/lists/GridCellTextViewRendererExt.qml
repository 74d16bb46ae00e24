import Quorvel.Design

/// The `entryCell` of a grid in which only the bins' temperature is typed with digits, whatever other columns hold.
GridEntry {
    numericKeyboard: column.field === "BinTemperature"
}
