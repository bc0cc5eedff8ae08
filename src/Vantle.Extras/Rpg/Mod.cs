/*
 * Pairs an attribute id with amounts kept in the caller's own array, which the copy constructor
 * shares as well. This base form stays active; TimedMod overrides Update and IsActive to let it
 * expire.
 */
namespace Vantle.RPGBase;

/// <summary>Amounts that are added to the attribute with this id.</summary>
public class Mod(int id, params float[] values) : IComparable<Mod>
{
    public int id = id;
    public float[] values = values;

    public Mod(Mod other) : this(other.id, other.values) { }

    /// <summary>
    /// Needs at least one amount, as an empty array makes both accessors throw.
    /// </summary>
    public float value { get => values[0]; set => values[0] = value; }

    public virtual void Update(float deltaTime) { }
    public virtual bool IsActive() => true;
    public virtual int CompareTo(Mod? other) => other == null ? 1 : id.CompareTo(other.id);
}
