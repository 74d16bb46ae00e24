import QtQuick
import Quorvel.Core
import Quorvel.Design

OptionsFlyout {
    id: root

    required property JexGenericFlyout page

    focus: true
    followsTheme: page.FollowsTheme
    isOpen: true
    options: page.DataSource
    pageInSight: 0
    title: page.Title

    onCancelled: page.HandleSecondaryButtonTapped()
    onOptionChosen: option => page.Choose(option as LookupModelBase)
}
