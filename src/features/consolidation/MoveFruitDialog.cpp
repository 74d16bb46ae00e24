#include "features/consolidation/MoveFruitDialog.h"

#include "core/pages/PageEntry.h"

static const PageEntry moveFruitDialogEntry(
    "MoveFruitDialog", [](const QVariantMap &) { return std::make_shared<MoveFruitDialog>("10011", "G101", 65, 6); });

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
