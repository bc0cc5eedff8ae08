namespace Runtime;

/// <summary>Plays tutorials about things on the board, in world space. The HUD stays above its dimmer.</summary>
public sealed class GameplayTutorialHandler : BaseTutorialHandler
{
    /// <summary>World units: the text box from the hand, and from the lower edge of the window.</summary>
    private const float BelowHand = 5, AboveHand = 7, AboveFoot = 11, LeastAboveFoot = 9.5f;

    private readonly RaisedSprites _sortingGroups = new();
    private readonly Label _tutorialText = TutorialLook.BarText();
    private readonly SceneObject _tutorialTextBox;
    private readonly SceneObject _handObj = new("Pointer") { TutorialLook.WorldHand() };

    private GameplayTutorialHandler() => _tutorialTextBox = TutorialLook.WorldBar(_tutorialText, waitsForTap: false);

    protected override SceneObject DimmerOverlay { get; } = TutorialLook.WorldShade(Theme.Shade(TutorialLook.ShadeAlpha));

    /// <summary>The lower edge of what is seen: above a banner, if there is one.</summary>
    private static float Foot => GameCamera.Instance.IsAlive() ? GameCamera.Instance.Foot.Position.Y : Camera.Main?.View.Y ?? 0;
    private static Vector3 DefaultTextPosition => new(0, Foot + AboveFoot, 0);

    public static GameplayTutorialHandler Build()
    {
        var handler = new GameplayTutorialHandler();
        new SceneObject("Board lesson") { handler, handler.DimmerOverlay, handler._tutorialTextBox, handler._handObj }.Off();
        return handler;
    }

    protected override void SetupNewTutorialStepStarted(BaseTutorialStep step)
    {
        var config = step.Config;
        _tutorialText.Text = TextOf(config);
        _tutorialTextBox.SetActive(config.hasTextDisplay);
        _tutorialTextBox.Transform.Position =
            (config.textBoxCustomPosition?.Position ?? DefaultTextPosition) + config.textBoxCustomPositionOffset;
        HighlightAll(config, 1);
        SetPointingHandObject(config.handTapFocusObject);
        if (config.handTapFocusObject != null)
        {
            if (config.customTransform) TransformHand(config);
            PutTextBesideHand();
        }
        base.SetupNewTutorialStepStarted(step);
    }

    public override void Highlight(SceneObject target, int layer) => _sortingGroups.Raise(target, layer);
    public override void UnHighlightAll() => _sortingGroups.LowerAll();

    public override void SetTutorialText(string content, Transform? position)
    {
        _tutorialText.Text = content;
        _tutorialTextBox.SetActive(true);
        var offset = CurrentConfig?.textBoxCustomPositionOffset ?? Vector3.Zero;
        _tutorialTextBox.Transform.Position = position == null ? DefaultTextPosition : position.Position + offset;
    }

    public override void SetPointingHandObject(SceneObject? target)
    {
        _handObj.SetActive(target != null);
        if (target == null) return;
        var hand = _handObj.Transform;
        hand.Position = target.Transform.Position;
        hand.LocalEuler = Vector3.Zero;
        hand.LocalScale = new(CurrentConfig?.invertHandTapFocusObject == true ? -1 : 1, 1, 1);
        if (MathF.Abs(_tutorialTextBox.Transform.Position.Y - hand.Position.Y) < BelowHand) PutTextBesideHand();
    }

    private void TransformHand(TutorialStepConfig config)
    {
        var hand = _handObj.Transform;
        hand.Position += config.offsetToFocusObject;
        hand.LocalEuler = config.eulerAngle;
        hand.LocalScale = config.initScale;
    }

    /// <summary>Below the hand, unless the dock would hide it there.</summary>
    private void PutTextBesideHand()
    {
        var handY = _handObj.Transform.Position.Y;
        var fitsBelow = handY - BelowHand >= Foot + LeastAboveFoot;
        _tutorialTextBox.Transform.Position = new(0, fitsBelow ? handY - BelowHand : handY + AboveHand, 0);
    }
}
