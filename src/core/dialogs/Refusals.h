#pragma once

/// Whether the operator has been refused anything since this was made: by an alert, on the error page, by a pack that
/// turns red, or by their own "No".
class RefusalsSince
{
public:
    bool any() const { return m_before != s_count; }
    static void note() { ++s_count; }
    /// Rises with each.
    static int count() { return s_count; }

private:
    static inline int s_count = 0;

    int m_before = s_count;
};
