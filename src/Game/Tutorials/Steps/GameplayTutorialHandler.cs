namespace Runtime;

/// <summary>Plays tutorials about things on the board, in world space. Its dimmer swallows every tap.</summary>
public sealed class GameplayTutorialHandler : BaseTutorialHandler
{
    /// <summary>World units: the text box from the hand, and from the lower edge of the window.</summary>
    private const float BelowHand = 5, AboveHand = 7, AboveFoot = 11, LeastAboveFoot = 9.5f;
    /// <summary>World units. A text box that is closer to the height of the hand covers what that points at.</summary>
    private const float ClearOfHand = 8;

    private readonly RaisedSprites _sortingGroups = new();
    private readonly Label _tutorialText = TutorialLook.BarText();
    private readonly SceneObject _tutorialTextBox;
    private readonly SceneObject _handObj = new("Pointer") { TutorialLook.WorldHand() };
    private SceneObject? _handTarget;
    private Vector3 _handOffset;
    /// <summary>Null for the default place.</summary>
    private Transform? _textAnchor;
    private Vector3 _textOffset;
    private bool _isTextBesideHand;

    private GameplayTutorialHandler()
    {
        _tutorialTextBox = TutorialLook.WorldBar(_tutorialText, waitsForTap: false);
        DimmerOverlay = TutorialLook.WorldShade(Shade);
    }

    protected override SceneObject DimmerOverlay { get; }
    protected override Image Shade { get; } = Theme.Shade(0);
    protected override SceneObject TextBox => _tutorialTextBox;

    /// <summary>The lower edge of what is seen: above a banner, if there is one.</summary>
    private static float Foot => GameCamera.Instance.IsAlive() ? GameCamera.Instance.Foot.Position.Y : Camera.Main?.View.Y ?? 0;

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
        _textAnchor = config.textBoxCustomPosition;
        _textOffset = config.textBoxCustomPositionOffset;
        _isTextBesideHand = config.handTapFocusObject != null && _textAnchor == null;
        HighlightAll(config, 1);
        SetPointingHandObject(config.handTapFocusObject);
        _handObj.Transform.LocalEuler = Vector3.Zero;
        _handObj.Transform.LocalScale = new(config.invertHandTapFocusObject ? -1 : 1, 1, 1);
        if (config.customTransform) TransformHand(config);
        Place();
        base.SetupNewTutorialStepStarted(step);
    }

    public override void Highlight(SceneObject target, int layer) => _sortingGroups.Raise(target, layer);
    public override void UnHighlightAll() => _sortingGroups.LowerAll();

    public override void SetTutorialText(string content, Transform? position)
    {
        _tutorialText.Text = content;
        _tutorialTextBox.SetActive(true);
        _textAnchor = position;
        _textOffset = position == null ? Vector3.Zero : CurrentConfig?.textBoxCustomPositionOffset ?? Vector3.Zero;
        _isTextBesideHand = false;
        Place();
    }

    public override void SetPointingHandObject(SceneObject? target)
    {
        _handObj.SetActive(target != null);
        _handTarget = target;
        _handOffset = Vector3.Zero;
        Place();
    }

    private void TransformHand(TutorialStepConfig config)
    {
        var hand = _handObj.Transform;
        _handOffset = config.offsetToFocusObject;
        hand.LocalEuler = config.eulerAngle;
        hand.LocalScale = config.initScale;
    }

    protected override void OnLateFrame() => Place();

    /// <summary>The board moves when the window changes, and takes hand and text along.</summary>
    private void Place()
    {
        var text = (_textAnchor?.Position ?? new(0, Foot + AboveFoot, 0)) + _textOffset;
        if (_handTarget is { IsDestroyed: false })
        {
            var hand = _handTarget.Transform.Position + _handOffset;
            _handObj.Transform.Position = hand;
            var coversTarget = _textAnchor == null && MathF.Abs(text.Y - hand.Y) < ClearOfHand;
            if (_isTextBesideHand || coversTarget) text = PlaceBeside(hand);
        }
        _tutorialTextBox.Transform.Position = text;
    }

    /// <summary>Below the hand, unless the dock would hide the text there.</summary>
    private static Vector3 PlaceBeside(Vector3 hand)
    {
        var fitsBelow = hand.Y - BelowHand >= Foot + LeastAboveFoot;
        return new(0, fitsBelow ? hand.Y - BelowHand : hand.Y + AboveHand, 0);
    }
}
