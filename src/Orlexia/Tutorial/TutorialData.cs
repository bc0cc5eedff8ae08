namespace Orlexia.Shared;

/// <summary>One step of a tutorial.</summary>
public sealed class TutorialData
{
    public enum TutorialArrowDirection { None, Top, Bot, Left, Right }

    /// <summary>What a tap beside the targets does. A step that has it says "Tap to go on".</summary>
    public Action? onClickBackground;
    public bool isFollowClickHoles;
    /// <summary>Targets that get a copy above the dim layer, which takes one tap.</summary>
    public List<UiRect> clickHoles = [];
    /// <summary>One action for each click hole.</summary>
    public List<Action> onClicked = [];
    /// <summary>The side of each click hole on which an arrow bobs.</summary>
    public TutorialArrowDirection arrowDirection;
    /// <summary>Targets that get a copy above the dim layer, only to be looked at.</summary>
    public List<UiRect> highlights = [];
    public bool isFollowHighlights;
    public string text = "";
    /// <summary>The middle of the text box's lower edge, from the upper left corner of a screen of 1080 × 2340.</summary>
    public Vector2 txtScreenPoint;
    public Vector2 txtSizeDelta;
}
