/*
 * Holds what a step bar shows of one step; ProgressSteps creates it and sets its status and
 * percentage as the operator moves.
 */
#pragma once

#include "pallets/rows/PlainProperty.h"

#include <QtQml/qqmlregistration.h>

/// One step of a StepBar.
class ProgressStepsDetails : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum StepStatus { NotStarted, InProgress, Completed };
    Q_ENUM(StepStatus)

private:
    PLAIN_PROPERTY(QString, Title)
    ANNOUNCED_PROPERTY(StepStatus, Status, NotStarted)
    /// In percent.
    ANNOUNCED_PROPERTY(int, ProgressValue, 0)
};
