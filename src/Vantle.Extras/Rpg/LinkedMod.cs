namespace Vantle.RPGBase;

/// <summary>A modifier that belongs to a source.</summary>
public class LinkedMod(int sourceId, int id, params float[] values) : Mod(id, values)
{
    public int sourceId = sourceId;
}
