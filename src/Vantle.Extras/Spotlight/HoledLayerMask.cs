using System.Collections;

namespace Vantle.UI;

/// <summary>Four panels that dim the screen around a hole, through which one thing is seen and tapped. It starts disabled.</summary>
public sealed partial class HoledLayerMask : Component, INeedsRect
{
    /// <summary>A hole that closes in starts at this many times the size of its target.</summary>
    private const float StartScale = 10;
    private const int LayoutFrames = 5;

    private UiRect? m_currentTarget;
    [NotCopied] private bool m_tweening;
    private Routine? m_postValidation;

    public HoledLayerMask() => Enabled = false;

    public UiRect GetHoleTransform() => imgHole.Rect;

    /// <summary>Shows or hides the layer. Hiding closes the hole.</summary>
    public void Active(bool pValue)
    {
        Enabled = pValue;
        if (!pValue)
        {
            Follow(null);
            imgHole.Rect.SizeDelta = Vector2.Zero;
        }
        foreach (var image in (Image[])[imgHole, .. Panels]) image.Owner.SetActive(pValue);
    }

    /// <summary>Lets the hole close in on an element, in real time. Until it has, nothing can be tapped through it.</summary>
    public void FocusToTarget(UiRect pTarget, float pTime)
    {
        Active(true);
        Follow(pTarget);
        PutHoleOver(pTarget);
        if (pTime <= 0) return;
        var hole = imgHole.Rect;
        var size = hole.SizeDelta;
        hole.SizeDelta = size * StartScale;
        SetTweening(true);
        Tween.To(() => hole.SizeDelta, value => hole.SizeDelta = value, size, pTime).SetUnscaled()
            .SetTag(imgHole.InstanceId).SetTarget(Owner).OnComplete(() => SetTweening(false));
    }

    /// <param name="pPostValidatingRect">Also follows the element's place for five frames, in which a layout may still move it.</param>
    public void FocusToTargetImmediately(UiRect pTarget, bool pPostValidatingRect = true)
    {
        FocusToTarget(pTarget, 0);
        if (pPostValidatingRect && Owner.ActiveInHierarchy) m_postValidation = StartRoutine(FollowLayout(pTarget));
    }

    /// <summary>Puts the hole over a sprite of the world, once.</summary>
    /// <param name="pMainCanvas">A rectangle that covers the camera's view, in the units of the hole.</param>
    public void FocusToTargetImmediately(SpriteRenderer pTarget, UiRect pMainCanvas, Camera pWorldCamera)
    {
        Active(true);
        Follow(null);
        var min = pWorldCamera.WorldPointToCanvasPoint(pTarget.Bounds.Min.WithZ(), pMainCanvas).XY();
        var max = pWorldCamera.WorldPointToCanvasPoint(pTarget.Bounds.Max.WithZ(), pMainCanvas).XY();
        imgHole.Rect.AnchoredPosition = (min + max) / 2;
        imgHole.Rect.SizeDelta = max - min;
    }

    protected override void OnLateFrame()
    {
        if (m_currentTarget is { Owner.IsDestroyed: false } target && !m_tweening) imgHole.Rect.SizeDelta = AreaOf(target).Size;
        PlacePanels();
    }

    /// <summary>Takes a new target, or none, and ends what was under way for the last one.</summary>
    private void Follow(UiRect? target)
    {
        m_currentTarget = target;
        m_postValidation?.Stop();
        Tween.KillAll(imgHole.InstanceId);
        SetTweening(false);
    }

    private void SetTweening(bool tweening)
    {
        m_tweening = tweening;
        imgHole.CatchesPointer = tweening;
    }

    private void PutHoleOver(UiRect target)
    {
        var area = AreaOf(target);
        imgHole.Rect.LocalPosition = area.Center.WithZ();
        imgHole.Rect.SizeDelta = area.Size;
    }

    /// <summary>Where an element is seen, in the container's space. It may be scaled, or stand on another canvas.</summary>
    private Area AreaOf(UiRect target)
    {
        var pixels = WorldPoint.ScreenArea(target);
        return Area.FromCorners(WorldPoint.ToLocal(rectContainer, pixels.Min), WorldPoint.ToLocal(rectContainer, pixels.Max));
    }

    private IEnumerator FollowLayout(UiRect target)
    {
        for (var frame = 0; frame < LayoutFrames; frame++)
        {
            yield return null;
            PutHoleOver(target);
        }
    }
}
