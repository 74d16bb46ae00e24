#pragma once

#include <QString>

/// What a scanned or typed text is, which shows by its length alone, and the number that it stands for:
///
///     if (const ScannedCode code(text); code.isPallet())
///         loadPallet(code.number);
///
/// A page that knows other barcodes by their prefix, such as those of rooms, asks for them first.
struct ScannedCode {
    enum Kind {
        Other,
        Sequence, ///< a pack's place on its pallet: one to four characters
        Pallet,
        Bin, ///< also the long number of a bin that is kept like a pallet
        Pack,
        PalletLabel, ///< ends with the pallet's number
        PackLabel, ///< ends with the pack's number
    };

    static constexpr qsizetype LongestSequence = 4;
    static constexpr qsizetype PalletLength = 8;
    static constexpr qsizetype LongestDocket = 8; ///< that brings or moves bins
    static constexpr qsizetype BinLength = 10;
    static constexpr qsizetype PackLength = 14;
    static constexpr qsizetype LongestPaperLabel = 15; ///< of an envelope, a transfer or a docket
    static constexpr qsizetype PalletLabelLength = 20;
    static constexpr qsizetype PackLabelLength = 32;

    /// Takes the text as it is: blanks count, and letters are as good as digits.
    explicit ScannedCode(const QString &text);

    /// By its number or its label.
    bool isPallet() const { return kind == Pallet || kind == PalletLabel; }
    bool isPack() const { return kind == Pack || kind == PackLabel; }
    // A label that was cut short. By its length it can have been no other.
    bool isCutPack() const { return isBetween(PalletLabelLength, PackLabelLength); }
    /// On a page that knows no packs.
    bool isCutPallet() const { return isBetween(LongestPaperLabel, PalletLabelLength); }

    Kind kind;
    /// The number inside a label; of anything else the whole text.
    QString number;

private:
    bool isBetween(qsizetype shorter, qsizetype longer) const
    {
        return number.size() > shorter && number.size() < longer;
    }
};

/// The pallet that the text of an entry names: a whole label may have been scanned into it.
QString palletNumberIn(const QString &text);
