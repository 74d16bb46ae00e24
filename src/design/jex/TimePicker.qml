import Quorvel.Design

/// Wheels for the hour and the minute.
JexPicker {
    id: root

    signal timePicked(hour: int, minute: int)

    /// Opens at the time of this moment, or at midnight.
    function openAt(moment: var) {
        places = moment ? [moment.hour(), moment.minute()] : [0, 0];
        open();
    }
    function upTo(count: int): var {
        return Array.from({ length: count }, (_, number) => String(number).padStart(2, "0"));
    }

    title: "Select time"
    columns: [upTo(24), upTo(60)]
    onAccepted: places => timePicked(places[0], places[1])
}
