/// A labelled number.
JexNumericInputBase {}
