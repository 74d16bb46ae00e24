#include "features/consolidation/MoveFruitDialog.h"

MoveFruitDialog::MoveFruitDialog(const QString &packrun, const QString &grower, int availableFruit, int defaultCount)
    : m_FromLine("Line: " + packrun + (grower.trimmed().isEmpty() ? QString() : QString("  (Grower: " + grower + ')')))
    , m_Available(QString("Available: %1 fruit pieces").arg(availableFruit))
    , m_maxFruit(availableFruit)
{
    setTitle("Move Fruit Pieces");
    setCloseButtonVisible(true);
    setPrimaryButtonText("OK");
    setSecondaryButtonText("Cancel");
    OnFruitTextChanged(defaultCount > 0 ? QString::number(defaultCount) : "");
}

void MoveFruitDialog::OnFruitTextChanged(const QString &text)
{
    setFruitText(text.toInt() > m_maxFruit ? QString::number(m_maxFruit) : text);
    setPrimaryButtonEnabled(FruitToMove() > 0);
}
