namespace Runtime.Gameplay;

/// <summary>What keeps a shelf closed.</summary>
[Flags]
public enum eShelfMechanicType : byte
{
    None = 0,
    /// <summary>Opens after some picked items, or for a video.</summary>
    ChainLock = 1,
    /// <summary>Opens when a box of its colour closes.</summary>
    RequiredDirari = 2,
}

/// <summary>Sets and clears the mechanic flags of a shelf.</summary>
public static class ShelfMechanicTypeExtensions
{
    public static eShelfMechanicType AddMechanic(this eShelfMechanicType shelfMechanicType, eShelfMechanicType mechanicToAdd) =>
        shelfMechanicType | mechanicToAdd;

    public static eShelfMechanicType RemoveMechanic(this eShelfMechanicType shelfMechanicType, eShelfMechanicType mechanicToRemove) =>
        shelfMechanicType & ~mechanicToRemove;
}

/// <summary>The kinds of shelf templates.</summary>
public enum ShelfType { Normal, Single, NormalMove, SingleMove }
