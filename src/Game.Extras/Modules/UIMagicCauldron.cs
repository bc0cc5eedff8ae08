namespace Orlexia.Shared;

/// <summary>Marks an object as a part of the Magic Cauldron's screens.</summary>
public sealed class UIMagicCauldron : Component;
