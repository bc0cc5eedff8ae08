namespace LiveOps.UI;

/// <summary>A fly-in target that is a button of the main page.</summary>
public interface IMainMenuButton : ITweenTarget
{
    SceneObject Owner { get; }
}
