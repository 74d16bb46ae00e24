import Quorvel.Design

WorkScreen {
    commands: [{ Description: "test", action: () => {} }]
    title: "MainTestPage"

    WelcomeLine {}
}
