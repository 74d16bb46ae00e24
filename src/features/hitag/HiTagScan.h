#pragma once

#include <QString>

/// What was scanned on the hi-tag page, and the number by which the server knows it.
struct HiTagScan {
    enum Kind { PalletOrBin, Tag, Pack };

    /// Takes a text without blanks around it. Throws what the operator is to read when it is none of the three.
    static HiTagScan read(const QString &text);

    Kind kind;
    /// A tag's seven digits have three zeros before them. A pack's label stays whole.
    QString number;
};
