import Quorvel.Features.Roommap

/// The counterpart of RowSideDiaLeftView has no drawing of its own.
RowSideViewRight {}
