/*
 * Shows tutorial steps over the screen interface. For each step the base class calls the setup
 * here, which places text, highlights and hand before the step starts; the cleanup methods undo
 * this in stages. The text box and one hand are reused by all steps, while a step without a dimmer
 * gets a hand of its own. Interface objects are lit by raising their canvases, other objects
 * through the spotlight.
 */
namespace Runtime;

/// <summary>Plays tutorials about the screen interface. Its dimmer swallows every tap beside the highlighted objects.</summary>
public sealed partial class CanvasTutorialHandler : BaseTutorialHandler
{
    public const int BASE_TUTORIAL_CANVAS_SORTING_ORDER = 5;
    /// <summary>Added to every order: above screens and popups, below toasts, the loading cover and ads.</summary>
    private const int FirstOrder = 800;

    private readonly RaisedCanvases _highlightcanvasGroups = new();
    private CanvasHand? _spawnedHandObj;

    protected override SceneObject DimmerOverlay => _spotlight.Owner;
    protected override Image Shade => _spotlight.Shade;
    protected override SceneObject TextBox => _tutorialTextBox;

    protected override void OnFrame()
    {
        // Runs first because it may halt the tutorial, and the check below depends on whether one
        // is still active.
        base.OnFrame();
        // The shade still fades, but what opens over the board must cover all of it.
        if (!HasActiveTutorial && GameDirector.Current?.MainScreen.IsBusy() == true) _highlightcanvasGroups.LowerAll();
    }

    protected override void SetupNewTutorialStepStarted(BaseTutorialStep step)
    {
        var config = step.Config;
        // Hidden first, so that a step without text does not keep the words of the step before.
        _tutorialTextBox.SetActive(false);
        if (config.hasTextDisplay) ShowText(TextOf(config), config.textBoxCustomPosition, config.textBoxCustomPositionOffset.XY());
        HighlightAll(config, BASE_TUTORIAL_CANVAS_SORTING_ORDER + 1);
        if (config.handTapFocusObject is { HasRect: true } focus)
        {
            // The shared hand lives in the overlay. Without a dimmer it is hidden, and a new hand
            // is attached to the focus object instead.
            SetPointingHandObject(config.hasDimmerOverlay ? focus : null);
            if (!config.hasDimmerOverlay) SpawnHand(focus, config);
        }
        // Comes last because it runs the start callback, which may replace the text or hand or
        // halt the tutorial; setting them up afterwards would overwrite that.
        base.SetupNewTutorialStepStarted(step);
    }

    protected override void CleanupOnTutorialStepEnd(BaseTutorialStep step)
    {
        // A spawned hand is a child of its focus object and may have been destroyed along with it.
        if (_spawnedHandObj.IsAlive()) _spawnedHandObj.Owner.Destroy();
        _spawnedHandObj = null;
        base.CleanupOnTutorialStepEnd(step);
    }

    protected override void CleanupOnTutorialEnd()
    {
        // Only highlights in popups are lowered now; the others stay up until the base class calls
        // UnHighlightAll, once the shade has gone.
        _highlightcanvasGroups.LowerInPopups();
        base.CleanupOnTutorialEnd();
    }

    /// <summary>A piece of the board cannot rise above the interface: the dimmer opens around it instead.</summary>
    public override void Highlight(SceneObject target, int layer)
    {
        // The layer is raised to at least 6, so a request for layer 1 still gets 800 + 6 = 806,
        // above the dimmer's 805.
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
        _tutorialTextBox.SetActive(true);
        var box = _tutorialTextBox.Rect;
        // A position that is not a UiRect counts as none: the box takes its default place and the
        // offset is ignored.
        box.AnchoredPosition = position is UiRect ? WorldPoint.AnchoredOver(box, position) + offset : _tutorialTextBoxDefaultPos;
    }

    private void SpawnHand(SceneObject focus, TutorialStepConfig config)
    {
        _spawnedHandObj = CanvasHand.Build();
        focus.Add(_spawnedHandObj.Owner);
        _spawnedHandObj.PointAt(focus.Rect, config);
    }
}
