#pragma once

#include "settings/Settings.h"

/// A material group that an operator ticks when its industry checklist must be complete before a commit.
class PipsEnforcementMaterialGroupOption : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(int MaterialGroupID MEMBER MaterialGroupID CONSTANT)
    Q_PROPERTY(QString MaterialGroupCode MEMBER MaterialGroupCode CONSTANT)
    Q_PROPERTY(bool IsSelected READ getIsSelected WRITE setIsSelected NOTIFY changedIsSelected)

public:
    PipsEnforcementMaterialGroupOption(int id, QString code, bool isSelected)
        : MaterialGroupID(id)
        , MaterialGroupCode(std::move(code))
        , m_isSelected(isSelected)
    {
    }

    const int MaterialGroupID;
    const QString MaterialGroupCode;

    bool getIsSelected() const { return m_isSelected; }
    /// Also keeps the choice in the settings.
    void setIsSelected(bool selected)
    {
        if (m_isSelected == selected)
            return;
        m_isSelected = selected;
        Q_EMIT changedIsSelected();
        Settings::setPipsChecklistEnforced(MaterialGroupID, selected);
    }

Q_SIGNALS:
    void changedIsSelected();

private:
    bool m_isSelected;
};
