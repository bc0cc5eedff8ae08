/*
 * Combines and removes mechanic flags by bitwise arithmetic; both methods return a new value and
 * leave their argument unchanged, so the caller must store the result.
 */
namespace Runtime.Gameplay;

/// <summary>Sets and clears the mechanic flags of a shelf.</summary>
public static class ShelfMechanicTypeExtensions
{
    public static eShelfMechanicType AddMechanic(this eShelfMechanicType shelfMechanicType, eShelfMechanicType mechanicToAdd) =>
        shelfMechanicType | mechanicToAdd;

    public static eShelfMechanicType RemoveMechanic(this eShelfMechanicType shelfMechanicType, eShelfMechanicType mechanicToRemove) =>
        shelfMechanicType & ~mechanicToRemove;
}
