import QtQuick

/// A code of a fixed shape, such as the four letters and seven digits of a container. What doesn't fit is not taken, which
/// the frame shows; letters become capitals.
EntryField {
    id: root

    /// "A" stands for a letter, "0" for a digit, everything else for itself.
    property string mask: "AAAA0000000"
    readonly property bool isComplete: (value ?? "").length === mask.length
    /// Of what was typed or scanned last, something didn't fit.
    property bool isMisfit: false

    isWrong: isMisfit && activeFocus
    shape: text => {
        let shaped = "";
        for (const sign of text.toUpperCase()) {
            const wanted = mask[shaped.length];
            if (wanted === "A" ? /[A-Z]/.test(sign) : wanted === "0" ? /[0-9]/.test(sign) : sign === wanted)
                shaped += sign;
        }
        isMisfit = shaped.length < text.length;
        return shaped;
    }
    onActiveFocusChanged: {
        if (activeFocus)
            isMisfit = false;
    }
}
