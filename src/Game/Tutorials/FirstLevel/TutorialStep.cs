namespace Runtime;

/// <summary>One step of the first level's tutorial: it dims the stall, highlights what matters, and shows a sentence.</summary>
public sealed partial class TutorialStep : Component
{
    private readonly RaisedSprites _sortingGroups = new();

    /// <summary>Draws a thing above the shade.</summary>
    public void Highlight(SceneObject thing, int layer) => _sortingGroups.Raise(thing, layer);
    public void UnHighlight(SceneObject thing) => _sortingGroups.Lower(thing);
    public void UnHighlightAll() => _sortingGroups.LowerAll();

    /// <summary>Keeps the bar so far above a thing, also while the window changes.</summary>
    public void SetTutorialBarPosition(Transform anchor, float above)
    {
        var place = tutorialBar.GetOrAdd<PositionConstraint>();
        place.ClearSources();
        place.AddSource(anchor);
        place.Offset = new(0, above, 0);
    }

    public void Show()
    {
        Owner.SetActive(true);
        if (_shade != null) TutorialLook.Darken(_shade); // the tap that ends the step must not do anything else
    }

    /// <summary>Fades the shade out. Highlighted objects stay above it until then.</summary>
    public void Hide()
    {
        tutorialBar.SetActive(false);
        if (_shade == null)
        {
            Owner.SetActive(false);
            return;
        }
        TutorialLook.Brighten(_shade, () => Owner.SetActive(false));
    }

    protected override void OnDisabled()
    {
        UnHighlightAll();
        tutorialBar.SetActive(true);
        if (_shade == null) return;
        Tween.KillAll(_shade);
        _shade.Color = _shade.Color.WithAlpha(0);
    }
}
