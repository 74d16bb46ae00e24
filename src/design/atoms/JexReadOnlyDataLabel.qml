/// A value that can only be read.
JexLabel {}
