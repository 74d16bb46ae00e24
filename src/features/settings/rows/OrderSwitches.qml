import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

/// The three switches that say how a flow comes by its order: see OrderSwitchRule. Each is a { name, text, id }.
StackBox {
    id: switches

    required property var autoPopulate
    required property var force
    required property var validate
    /// The one that stays on when the page finds the first two both on.
    property var winner: force

    spacing: 0
    Component.onCompleted: orderRule.settle(winner.name)

    OrderSwitchRule {
        id: orderRule

        autoPopulate: switches.autoPopulate.name
        force: switches.force.name
        validate: switches.validate.name
    }
    Ruled { id: populating; rule: orderRule; setting: switches.autoPopulate }
    Ruled { rule: orderRule; setting: switches.force }
    Ruled { enabled: !populating.value; rule: orderRule; setting: switches.validate }

    component Ruled: SettingSwitch {
        required property OrderSwitchRule rule
        required property var setting

        function keep(value: var): void {
            rule.turn(name, value);
        }

        automationId: setting.id ?? "sw" + name
        name: setting.name
        text: setting.text
    }
}
