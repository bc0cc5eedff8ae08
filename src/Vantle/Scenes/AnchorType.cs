namespace Vantle;

/// <summary>Where in its parent a rectangle is anchored.</summary>
public enum AnchorType { TopLeft, Top, TopRight, Right, BotRight, Bot, BotLeft, Left, Center, Stretch }
