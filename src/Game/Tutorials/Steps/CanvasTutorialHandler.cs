namespace Runtime;

/// <summary>Plays tutorials about the screen interface. Its dimmer swallows every tap beside the highlighted objects.</summary>
public sealed partial class CanvasTutorialHandler : BaseTutorialHandler
{
    public const int BASE_TUTORIAL_CANVAS_SORTING_ORDER = 5;
    /// <summary>Added to every order: above screens and popups, below toasts, the loading cover and ads.</summary>
    private const int FirstOrder = 800;

    /// <summary>Pixels of the layout between the words and the edge of the window, where they leave their usual place.</summary>
    private const float EdgeGap = 18;

    private readonly RaisedCanvases _highlightcanvasGroups = new();
    private CanvasHand? _spawnedHandObj;

    protected override SceneObject DimmerOverlay => _spotlight.Owner;

    protected override void SetupNewTutorialStepStarted(BaseTutorialStep step)
    {
        var config = step.Config;
        _tutorialTextBox.SetActive(false);
        if (config.hasTextDisplay) ShowText(TextOf(config), config.textBoxCustomPosition, config.textBoxCustomPositionOffset.XY());
        if (config is { hasTextDisplay: true, textBoxCustomPosition: null }) KeepWordsClear(config);
        HighlightAll(config, BASE_TUTORIAL_CANVAS_SORTING_ORDER + 1);
        if (config.handTapFocusObject is { HasRect: true } focus)
        {
            SetPointingHandObject(config.hasDimmerOverlay ? focus : null);
            if (!config.hasDimmerOverlay) SpawnHand(focus, config);
        }
        base.SetupNewTutorialStepStarted(step);
    }

    protected override void CleanupOnTutorialStepEnd(BaseTutorialStep step)
    {
        if (_spawnedHandObj.IsAlive()) _spawnedHandObj.Owner.Destroy();
        _spawnedHandObj = null;
        base.CleanupOnTutorialStepEnd(step);
    }

    protected override void CleanupOnTutorialEnd()
    {
        SetPointingHandObject(null);
        base.CleanupOnTutorialEnd();
    }

    /// <summary>A piece of the board cannot rise above the interface: the dimmer opens around it instead.</summary>
    public override void Highlight(SceneObject target, int layer)
    {
        if (target.HasRect) _highlightcanvasGroups.Raise(target, FirstOrder + Math.Max(layer, BASE_TUTORIAL_CANVAS_SORTING_ORDER + 1));
        else _spotlight.Add(target);
    }

    public override void UnHighlightAll()
    {
        _highlightcanvasGroups.LowerAll();
        _spotlight.Clear();
    }

    public override void SetTutorialText(string content, Transform? position) => ShowText(content, position, Vector2.Zero);

    public override void SetPointingHandObject(SceneObject? target) =>
        _handObjDimmerOverlay.PointAt(target is { HasRect: true } ? target.Rect : null, CurrentConfig);

    private void ShowText(string content, Transform? position, Vector2 offset)
    {
        _tutorialText.Text = content;
        _face.SetActive(true);
        _tutorialTextBox.SetActive(true);
        var box = _tutorialTextBox.Rect;
        box.AnchoredPosition = position is UiRect ? WorldPoint.AnchoredOver(box, position) + offset : _tutorialTextBoxDefaultPos;
    }

    /// <summary>
    /// Moves the words away from what they speak of: beside a narrow stall in a wide window, else over the dock, where there is no room
    /// for a face.
    /// </summary>
    private void KeepWordsClear(TutorialStepConfig config)
    {
        if (Camera.Main == null) return;
        var box = _tutorialTextBox.Rect;
        var parent = (UiRect)box.Parent!;
        var foot = new Vector2(parent.LocalArea.Center.X, parent.LocalArea.Y);
        var seen = config.highlightedObjects.Where(static lit => !lit.HasRect)
            .Select(static lit => Spotlight.AreaOf(Spotlight.PartsOf(lit))).Append(config.uncoveredArea)
            .OfType<Area>().Select(world => Spotlight.ToLocal(parent, world)).ToList();

        var low = box.Height / 2 + EdgeGap;
        var overDock = new Vector2(0, low);
        Vector2[] places = [_tutorialTextBoxDefaultPos, new((box.Width - parent.Width) / 2 + EdgeGap, low), overDock];
        box.AnchoredPosition = places.MinBy(place => seen.Sum(area => Overlap(area, WordsAt(place))));
        _face.SetActive(box.AnchoredPosition != overDock);

        // Places count from the middle of the lower edge.
        Area WordsAt(Vector2 place)
        {
            var corner = foot + place - box.Size / 2;
            return new(corner.X, corner.Y, box.Width, box.Height + (place == overDock ? 0 : FaceRoom));
        }
    }

    private static float Overlap(Area a, Area b)
    {
        var size = Vector2.Min(a.Max, b.Max) - Vector2.Max(a.Min, b.Min);
        return size is { X: > 0, Y: > 0 } ? size.X * size.Y : 0;
    }

    private void SpawnHand(SceneObject focus, TutorialStepConfig config)
    {
        _spawnedHandObj = CanvasHand.Build();
        focus.Add(_spawnedHandObj.Owner);
        _spawnedHandObj.PointAt(focus.Rect, config);
    }
}
