namespace Orlexia.Shared;

/// <summary>The side or corner of a target from which an arrow or a hand points at it.</summary>
public enum ETutorialDirection { None, Top, Bot, Left, Right, TopLeft, TopRight, BotLeft, BotRight }
