namespace Runtime.Gameplay;

/// <summary>The box that the game plays with: each dish shows faintly the item that belongs there.</summary>
public sealed class SpriteBox : Box
{
    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template(int size)
    {
        var carton = Carton.Build(size);
        return new(Constant.GetSpriteBoxAddressableId(size)) { new SpriteBox { Carton = carton }, carton.Owner };
    }

    protected override void SetID(int color)
    {
        base.SetID(color);
        foreach (var hole in _holes) hole.SetSprite(Food);
    }
}
