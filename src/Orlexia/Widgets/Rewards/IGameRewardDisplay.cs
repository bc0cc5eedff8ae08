namespace Orlexia.Shared;

/// <summary>A view of one reward.</summary>
public interface IGameRewardDisplay
{
    SceneObject Owner { get; }
    void SetData(IGameRewardData reward);
}
