import QtQuick
import Quorvel.Design

/// A text with values set into it: "{0:n0} of {1}", "{0:dd/MM/yyyy hh:mm tt}". A value that is absent leaves its place
/// empty and the rest of the text as it is.
CaptionLabel {
    property string format: "{0}"
    property var values: []

    function written(value: var, manner: string): string {
        if (value === undefined || value === null)
            return "";
        if (/^n\d*$/i.test(manner))
            return Numbers.showGrouped(value, manner.length > 1 ? Number(manner.slice(1)) : 2);
        if (typeof value.isDefault === "function")
            return value.format(manner || "G");
        return typeof value === "string" ? value : Numbers.show(value) || String(value);
    }

    text: {
        const list = Array.isArray(values) ? values : [values];
        return format.replace(/\{(\d+)(?::([^}]*))?\}/g, (place, index, manner) => written(list[index], manner ?? ""));
    }
}
