namespace Engine;

/// <summary>The keys that <see cref="Input"/> hears. Those nobody asks for by name count in <see cref="Input.AnyKeyWentDown"/>.</summary>
public enum Key
{
    None, Escape, Space, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, LeftShift, RightShift,
    LeftControl, RightControl, F1, F2, F3, F4, F5, F11, F12, Home, End,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
}
