#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/printonline/GraderDropChoice.h"
#include "features/printonline/GraderDropData.h"

/// Shows what one drop of a grader packs. What is shown changes only when it is retrieved.
class ViewOnlineViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(GraderDropChoice *Choice READ choice CONSTANT)
    ANNOUNCED_PROPERTY(GraderDropData, DropData)

public:
    ViewOnlineViewModel() { setTitle("View Online"); }

    GraderDropChoice *choice() { return &m_choice; }

    QCoro::Task<> Load() override;
    Q_INVOKABLE void RefreshDropData();

private:
    GraderDropChoice m_choice{{.operatorChanges = GraderDropChoice::Nothing, .remembersDrop = true}};
};
