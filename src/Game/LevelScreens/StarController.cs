using LiveOps.Data;
using Runtime.Gameplay.Manager;

namespace Quilmark._Game;

/// <summary>Sends a star to its counter for each item that leaves with its box, once star chests are open.</summary>
public sealed class StarController : BaseManager
{
    public override void Initialize(CancellationToken cancellationToken)
    {
        base.Initialize(cancellationToken);
        Owner.SetActive(DataManager.Instance.IsStarChestUnlocked);
    }

    public override void ReinitializeByLevelLoad(CancellationToken cancellationToken) => Initialize(cancellationToken);
}
