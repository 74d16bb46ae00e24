#include "features/settings/rows/OrderSwitchRule.h"

#include "settings/Settings.h"

namespace
{
bool isSwitchedOn(const QString &name)
{
    return Settings::instance().property(qPrintable(name)).toBool();
}

void switchSetting(const QString &name, bool isOn)
{
    if (isSwitchedOn(name) != isOn)
        Settings::instance().setProperty(qPrintable(name), isOn);
}
}

void OrderSwitchRule::settle(const QString &winner) const
{
    if (isSwitchedOn(m_autoPopulate) && isSwitchedOn(m_force))
        switchSetting(winner == m_force ? m_autoPopulate : m_force, false);
}

void OrderSwitchRule::turn(const QString &name, bool isOn) const
{
    const Settings::Together together;
    switchSetting(name, isOn);
    if (isOn && name == m_force)
        switchSetting(m_autoPopulate, false);
    if (isOn && name == m_autoPopulate) {
        switchSetting(m_force, false);
        switchSetting(m_validate, false);
    }
}
