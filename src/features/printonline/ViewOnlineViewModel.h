#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/printonline/GraderDropChoice.h"
#include "features/printonline/GraderDropData.h"

/// Shows what one drop of a grader packs, once it has been retrieved.
class ViewOnlineViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(GraderDropChoice *Choice READ choice CONSTANT)
    ANNOUNCED_PROPERTY(GraderDropData, DropData, m_work)

public:
    ViewOnlineViewModel();

    GraderDropChoice *choice() { return &m_choice; }

    QCoro::Task<> Load() override;
    Q_INVOKABLE void RefreshDropData();

private:
    GraderDropChoice m_choice{{.operatorChanges = GraderDropChoice::Nothing, .remembersDrop = true}};
};
