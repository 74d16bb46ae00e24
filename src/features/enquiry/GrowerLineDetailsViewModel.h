#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/enquiry/GrowerLineViewModel.h"

/// Shows the grower line that the page is opened with, as the argument "line".
class GrowerLineDetailsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    OPTIONAL_PROPERTY(GrowerLineViewModel, Line, Scope::Page)

public:
    explicit GrowerLineDetailsViewModel(const QVariantMap &arguments)
    {
        setTitle("Grower Line Details");
        setLine(optionalIn<GrowerLineViewModel>(arguments["line"]));
    }
};
