namespace Orlexia.Shared;

/// <summary>What a row of a <see cref="UITweenCurve"/> changes.</summary>
public enum ETweenType { None, MoveTarget }
