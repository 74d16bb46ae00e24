/*
 * Ties a step model to a StepPages control in both directions and moves through three steps with
 * the buttons and from code. The bar is read back as one text, so that a single comparison covers
 * the state of each step.
 */
#include "pallets/rows/ProgressSteps.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

TEST(ProgressSteps, AStepThatWasShownStaysUnderWayAndTheEndsHold)
{
    ProgressSteps steps({"Envelope", "Pallets", "LO Data"});
    Stage stage(
        "StepPages { id: root; required property QtObject task\n"
        "current: task.Current; onEdited: task.Current = current; steps: task.ProgressStepsCollection\n"
        "canGoBack: task.EnabledPrevButton; canGoOn: task.EnabledNextButton; TabPage {} TabPage {} TabPage {} }",
        {{"task", QVariant::fromValue(&steps)}});
    // Yields title, status, a slash and the progress for each step, such as "Pallets1/50".
    const auto bar = [&] {
        return stage.ask("Array.from(steps).map(step => step.Title + step.Status + '/' + step.ProgressValue).join()");
    };
    EXPECT_EQ(bar().toString(), QString("Envelope1/50,Pallets0/0,LO Data0/0"));
    EXPECT_FALSE(stage.find("btnPrev")->isEnabled());

    stage.tap(stage.find("btnNext"));
    EXPECT_TRUE(stage.find("btnPrev")->isEnabled() && stage.find("btnNext")->isEnabled());
    stage.tap(stage.find("btnPrev"));
    // Going back does not reset Pallets: it keeps 1/50 from its visit.
    EXPECT_EQ(bar().toString(), QString("Envelope1/50,Pallets1/50,LO Data0/0"));

    // Beyond the end, the index is held at 2, the last of three steps.
    steps.setCurrent(7);
    EXPECT_EQ(steps.getCurrent(), 2);
    EXPECT_FALSE(stage.find("btnNext")->isEnabled());
    EXPECT_EQ(stage.warnings(), QString());
}
