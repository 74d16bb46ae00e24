#pragma once

#include "core/records/Record.h"

/// Which picture something shows: the name of a drawing, and the file name that layouts know it by.
struct JexIconSource {
    RECORD(JexIconSource)
    FIELD(QString, SvgSource)
    FIELD(QString, PngSource)

    /// The text an image takes; empty when there is nothing to show.
    Q_INVOKABLE QString GetSource() const
    {
        const bool isEmpty = SvgSource.trimmed().isEmpty() && PngSource.trimmed().isEmpty();
        return isEmpty ? QString() : "Assets/" + PngSource;
    }
};
Q_DECLARE_METATYPE(JexIconSource)
