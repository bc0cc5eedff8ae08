namespace Runtime.Gameplay;

/// <summary>The kinds of shelf templates.</summary>
public enum ShelfType { Normal, Single, NormalMove, SingleMove }
