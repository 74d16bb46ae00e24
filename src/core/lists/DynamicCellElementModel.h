#pragma once

#include "core/properties/Property.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

/// One line of a card: a heading and its value.
class DynamicCellElementModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum DynamicCellElementType { Title, Content, Footer };
    Q_ENUM(DynamicCellElementType)
    enum FontStyle { Plain, Bold, Italic };
    Q_ENUM(FontStyle)

private:
    PROPERTY(QString, CellHeader)
    PROPERTY(QString, CellValue)
    PROPERTY(QColor, BackColor, Qt::transparent)
    PROPERTY(DynamicCellElementType, DynamicCellType, Content)
    PROPERTY(int, ColumnSpan, 1)
    PROPERTY(int, SortOrder)
    PROPERTY(FontStyle, HeaderFontStyle, Plain)
    PROPERTY(FontStyle, ValueFontStyle, Plain)
    PROPERTY(int, CornerRadius, 2)
    PROPERTY(double, HeaderFontSize, 16)
    PROPERTY(QString, IconImage)
    PROPERTY(bool, IconImageVisible)
    PROPERTY(int, LabelType)
    PROPERTY(bool, IsInline)
    Q_PROPERTY(bool IsHeaderBold READ getIsHeaderBold WRITE setIsHeaderBold NOTIFY changedHeaderFontStyle)
    Q_PROPERTY(bool IsValueBold READ getIsValueBold WRITE setIsValueBold NOTIFY changedValueFontStyle)

public:
    explicit DynamicCellElementModel(QString cellHeader = {}, QString cellValue = {})
        : m_CellHeader(std::move(cellHeader))
        , m_CellValue(std::move(cellValue))
    {
    }
    bool getIsHeaderBold() const { return m_HeaderFontStyle == Bold; }
    void setIsHeaderBold(bool bold) { setHeaderFontStyle(bold ? Bold : Plain); }
    bool getIsValueBold() const { return m_ValueFontStyle == Bold; }
    void setIsValueBold(bool bold) { setValueFontStyle(bold ? Bold : Plain); }
};
