/*
 * Moves the top and bottom edges of its rectangle outward by the unsafe margins, once at the start
 * and again on each ScreenSafeArea.Changed until it is destroyed.
 */
namespace Vantle.UI;

/// <summary>Stretches a child of a <see cref="ScreenSafeArea"/> back over the screen's unsafe top and foot, not over banners.</summary>
public sealed class IgnoreScreenSafe : Component, INeedsRect
{
    private Vector2 m_originalOffsetMin, m_originalOffsetMax;

    protected override void OnStart()
    {
        m_originalOffsetMin = Rect.OffsetMin;
        m_originalOffsetMax = Rect.OffsetMax;
        ScreenSafeArea.Changed += Stretch;
        Stretch();
    }

    protected override void OnDestroyed() => ScreenSafeArea.Changed -= Stretch;

    private void Stretch()
    {
        if (Owner.GetInParents<ScreenSafeArea>() is not { } area)
        {
            Debug.LogError($"{Name} requires a ScreenSafeArea on a parent object");
            return;
        }
        if (Owner.GetInParents<Canvas>() == null) return;
        var safe = ScreenSafeArea.Safe;
        var top = area.fullTop ? 0 : Screen.Height - safe.Max.Y;
        var bottom = area.fullBottom ? 0 : safe.Y;
        // Starting from the stored offsets keeps repeated calls from adding up. Pixels become
        // canvas units: 90 unsafe pixels at a scale factor of 2 raise the edge by 45.
        Rect.OffsetMax = m_originalOffsetMax + new Vector2(0, top / Canvas.ScaleFactor);
        Rect.OffsetMin = m_originalOffsetMin - new Vector2(0, bottom / Canvas.ScaleFactor);
    }
}
