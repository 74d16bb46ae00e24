#pragma once

/// Whether the operator has been refused anything since this was made: by an alert, on the error page, by a pack that
/// turns red, or by themselves.
class RefusalsSince
{
public:
    enum Kind {
        Refused,
        Denied, ///< they have said "No"
        LeftOpen, ///< they have left a question
    };
    bool any() const { return m_before != s_count; }
    bool endWith(Kind kind) const { return any() && s_last == kind; }

    static void note(Kind kind = Refused)
    {
        ++s_count;
        s_last = kind;
    }

private:
    static inline int s_count = 0;
    static inline Kind s_last = Refused;

    int m_before = s_count;
};
