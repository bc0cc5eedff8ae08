namespace Runtime.Gameplay;

/// <summary>Sets and clears the cover flags of an item.</summary>
public static class eGoodMechanicTypeExtensions
{
    public static eGoodMechanicType AddMechanic(this eGoodMechanicType source, eGoodMechanicType flag) => source | flag;
    public static eGoodMechanicType RemoveMechanic(this eGoodMechanicType source, eGoodMechanicType flag) => source & ~flag;
}
