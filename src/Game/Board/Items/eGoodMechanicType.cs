namespace Runtime.Gameplay;

/// <summary>The covers that an item can wear.</summary>
[Flags]
public enum eGoodMechanicType { None = 0, Ice = 1, Foil = 2 }

/// <summary>Sets and clears the cover flags of an item.</summary>
public static class eGoodMechanicTypeExtensions
{
    public static eGoodMechanicType AddMechanic(this eGoodMechanicType source, eGoodMechanicType flag) => source | flag;
    public static eGoodMechanicType RemoveMechanic(this eGoodMechanicType source, eGoodMechanicType flag) => source & ~flag;
}

/// <summary>Where an item is.</summary>
public enum eScrewState
{
    InShelf = 0,
    /// <summary>In the tray, or in the shopping cart.</summary>
    InCache = 1,
    InBox = 2,
    Moving = 999,
}
