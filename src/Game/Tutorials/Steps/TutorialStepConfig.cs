namespace Runtime;

/// <summary>One step of a tutorial: what it says, shows and points at, and what ends it.</summary>
public sealed class TutorialStepConfig
{
    public TutorialStepType progressConditionType;

    public bool hasTextDisplay;
    public string? text;
    /// <summary>The key of a common text; it wins over <see cref="text"/>.</summary>
    public string? localizedId;
    /// <summary>Null puts the text box at its default place, above the dock.</summary>
    public Transform? textBoxCustomPosition;
    public Vector3 textBoxCustomPositionOffset;

    public bool hasDimmerOverlay = true;
    /// <summary>Stay lit until the whole tutorial ends. On the screen interface only these take taps.</summary>
    public List<SceneObject> highlightedObjects = [];

    public bool invertHandTapFocusObject;
    /// <summary>On the screen interface, the hand reaches up to the lower edge of what it points at.</summary>
    public bool isHandBelow;
    public SceneObject? handTapFocusObject;

    /// <summary>Ends a <see cref="TutorialStepType.ManualClick"/> step.</summary>
    public Button? targetButton;
    /// <summary>The presses that end an <see cref="TutorialStepType.AutoClick"/> step.</summary>
    public int clickCountTillEnd = 1;
    /// <summary>Called at each of those presses.</summary>
    public Action? onClickCallback;
    /// <summary>Each of them ends a <see cref="TutorialStepType.GameActionType"/> step.</summary>
    public GameActionType[]? endingGameActionTypes;

    public Action? onTutorialStepStartCallback;
    /// <summary>Also called when the step is halted.</summary>
    public Action? onTutorialStepEndCallback;

    /// <summary>On the board, the hand takes the three values below and is not mirrored.</summary>
    public bool customTransform;
    public Vector3 offsetToFocusObject;
    public Vector3 eulerAngle;
    public Vector3 initScale = Vector3.One;
}
