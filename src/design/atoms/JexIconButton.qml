/// The design system's name for a picture that can be tapped.
IconButton {}
