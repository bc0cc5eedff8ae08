namespace Runtime.Manager.Initialization;

/// <summary>Starts the first level of a game scene.</summary>
public sealed class GameInitializer : Component
{
    protected override void OnStart()
    {
        GameDirector.CheckInitBanner();
        Owner.Destroy();
        GameDirector.Instance.StartLevel();
    }
}
