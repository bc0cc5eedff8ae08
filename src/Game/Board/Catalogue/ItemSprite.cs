/// <summary>The picture of one colour id.</summary>
public sealed class ItemSprite
{
    public int id;
    /// <summary>Its name in <c>assets/art</c>.</summary>
    public string sprite = "";
}
