namespace LiveOps;

/// <summary>A league at home. It is open while it has a round, and while testers have switched it on.</summary>
public abstract class LeagueFeature : HomeFeature
{
    public override LiveOpsOperationConfig Operation => Model.Operation;
    public override int TeaseLevel => Model.TeaseLevel;
    public override int UnlockLevel => Model.UnlockLevel;
    public override bool IsEnabled => Level >= TeaseLevel || Model.ToggleTestMode;
    public override bool IsActivated => Model.IsActivated;

    protected abstract ILeagueModel Model { get; }
}
