/*
 * Base for the groups that show a live copy of a target. CopyTargetImage aligns this rect with the
 * target, clones it into Holder and pairs up the labels; OnLateFrame then carries over position
 * and texts, and OnDisabled destroys the clone.
 */
namespace Orlexia.Shared;

/// <summary>Shows a copy of a target above the dim layer, at the target's place and size.</summary>
public abstract class UITutorialCopy : Component, INeedsRect
{
    public const int CLONE_SORTING_ORDER_ADD = 500;

    private bool _isFollowTarget;
    [NotCopied] private UiRect? _target;
    [NotCopied] private SceneObject? _clone;
    [NotCopied] private (Label Source, Label Copy)[] _labels = [];

    protected abstract SceneObject Holder { get; }

    /// <summary>The copy takes no taps, whatever buttons the target has.</summary>
    protected static SceneObject BuildHolder() => Ui.Box("Holder").With(new CanvasGroup { BlocksPointer = false });

    protected void CopyTargetImage(UiRect source, bool follow, Canvas? popupCanvas)
    {
        _target = source;
        _isFollowTarget = follow;
        Rect.Pivot = source.Pivot;
        Rect.SizeDelta = source.Size;
        Rect.Position = source.Position;
        // The size stays the source's own and the scale makes up the difference: world scale 1
        // under a parent at .5 gives 2.
        Rect.LocalScale = new(source.WorldScale.XY() / Rect.Parent!.WorldScale.XY(), 1);

        Holder.Rect.DestroyChildren();
        _clone = source.Owner.Copy(Holder, active: true).Fill().Scale(1);
        // Pairs labels by their order, so both lists include inactive ones; otherwise the pairs
        // could shift.
        _labels = [.. LabelsOf(source.Owner).Zip(LabelsOf(_clone))];
        if (popupCanvas == null) return;
        foreach (var inner in _clone.GetAllInChildren<Canvas>(includeInactive: true))
        {
            inner.OverrideSorting = true;
            inner.SortingLayer = popupCanvas.SortingLayer;
            // With the popup at order 20, canvases inside the copy go to 520.
            inner.SortingOrder = popupCanvas.SortingOrder + CLONE_SORTING_ORDER_ADD;
        }
    }

    protected override void OnLateFrame()
    {
        // Once the target is destroyed, the copy stays at its last position.
        if (_isFollowTarget && _target is { Owner.IsDestroyed: false }) Rect.Position = _target.Position;
        foreach (var (source, copy) in _labels) copy.Text = source.Text; // a counter goes on counting in its copy
    }

    protected override void OnDisabled()
    {
        _clone?.Destroy();
        _clone = null;
    }

    private static List<Label> LabelsOf(SceneObject thing) => thing.GetAllInChildren<Label>(includeInactive: true);
}
