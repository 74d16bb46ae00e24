#pragma once

#include "core/pages/BaseDialog.h"

/// Asks how many single fruit of a grower line are to be moved, and takes no more than the line has.
class MoveFruitDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, FromLine, Scope::Page)
    PROPERTY(QString, Available, Scope::Page)
    /// What stands in the entry.
    PROPERTY(QString, FruitText, Scope::Page, "")

public:
    using EachPropertyNamesItsScope = void;

    MoveFruitDialog(const QString &packrun, const QString &grower, int availableFruit, int defaultCount);

    /// 0 for a text that is no positive number.
    int FruitToMove() const { return std::max(0, m_FruitText.toInt()); }
    Q_INVOKABLE void OnFruitTextChanged(const QString &text);

private:
    const int m_maxFruit;
};
