namespace Vantle;

/// <summary>Where an asset lives: the name under which it is registered with <see cref="Assets"/>.</summary>
public sealed record ResourceLocation(string Address);
