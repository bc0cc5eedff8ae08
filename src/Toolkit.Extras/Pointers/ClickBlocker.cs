namespace Runtime.Utilities;

/// <summary>Swallows clicks, so that they never reach a handler on a parent.</summary>
public sealed class ClickBlocker : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e) { }
}
