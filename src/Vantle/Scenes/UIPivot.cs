namespace Vantle;

/// <summary>The usual pivots of a rectangle.</summary>
public enum UIPivot { Bot, Top, TopLeft, BotLeft, TopRight, BotRight, Center }
