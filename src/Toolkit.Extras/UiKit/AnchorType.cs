namespace Flintwick.UiKit;

/// <summary>The nine points of a rectangle, row by row from the top.</summary>
public enum AnchorType { TopLeft, Top, TopRight, Left, Center, Right, BotLeft, Bot, BotRight }
