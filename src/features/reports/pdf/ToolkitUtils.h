#pragma once

#include "features/reports/ReportProperty.h"

#include <QColor>

#include <cmath>

/// What the generator and its toolkits have in common.
struct ToolkitUtils {
    template <class Record> static QList<ReportProperty> GetProperties() { return ReportProperty::allOf<Record>(); }

    /// Opaque, whatever the colour was.
    static QColor CreateBrushFromColor(const QColor &color)
    {
        const auto byte = [](float part) { return int(std::lrint(part * 255)); };
        return {byte(color.redF()), byte(color.greenF()), byte(color.blueF())};
    }
};
