using System.Collections;

namespace LiveOps;

// What chains show the player with: a focus, a pointer and a tap catcher.
public sealed partial class TutorialsManager
{
    private const int FocusOrder = 10000;
    private const float PointerGap = 20;

    private readonly RaisedCanvases m_focused = new();
    private UiRect? m_pointerTarget;
    private PointerDirection m_pointerDirection;

    /// <summary>Darkens everything but this element, which alone takes taps.</summary>
    public void FocusTo(UiRect pTarget)
    {
        m_inputBlocker2.SetActive(true);
        m_focused.Raise(pTarget.Owner, FocusOrder);
    }

    public void DeactivateFocus()
    {
        m_focused.LowerAll();
        m_inputBlocker2.SetActive(false);
    }

    /// <summary>Puts the hand beside an element, and keeps it there when that moves. Null hides the hand.</summary>
    public void PointTo(UiRect? pTarget, PointerDirection pDirection)
    {
        m_pointerTarget = pTarget;
        m_pointerDirection = pDirection;
        m_pointer.SetActive(pTarget != null);
        m_pointer.Angle(pDirection switch
        {
            PointerDirection.Left => 90,
            PointerDirection.Right => -90,
            PointerDirection.Bottom => 180,
            _ => 0,
        });
        FollowPointerTarget();
    }

    public void HidePointer() => PointTo(null, PointerDirection.Top);

    /// <summary>The upright box of screen pixels around an element.</summary>
    public static Area GetScreenRect(UiRect pRect) => WorldPoint.ScreenArea(pRect);

    /// <summary>Null for an element on an overlay canvas, or on none.</summary>
    public static Camera? GetCanvasCamera(UiRect pRect) => pRect.Owner.GetInParents<Canvas>()?.ViewCamera;

    /// <summary>Ends at the next click anywhere; nothing else gets that click.</summary>
    public IEnumerator WaitUserTap()
    {
        var tapped = false;
        m_btnWaitForInput.SetActive(true);
        m_btnWaitForInput.Clicked = () => tapped = true;
        yield return Pause.Until(() => tapped);
        m_btnWaitForInput.SetActive(false);
    }

    private void FollowPointerTarget()
    {
        if (m_pointerTarget is not { Owner.IsDestroyed: false }) return;
        var target = GetScreenRect(m_pointerTarget);
        var distance = (target.Size + GetScreenRect(m_pointer.Rect).Size) / 2 + new Vector2(PointerGap * Canvas.ScaleFactor);
        var side = m_pointerDirection switch
        {
            PointerDirection.Left => -Vector2.UnitX,
            PointerDirection.Right => Vector2.UnitX,
            PointerDirection.Bottom => -Vector2.UnitY,
            _ => Vector2.UnitY,
        };
        m_pointer.Rect.Position = WorldPoint.FromScreen(m_pointer.Rect, target.Center + side * distance);
    }

    private void PutToolsAway()
    {
        DeactivateFocus();
        HidePointer();
        m_btnWaitForInput.SetActive(false);
        PanelTutorial.PopAllPanels();
    }
}
