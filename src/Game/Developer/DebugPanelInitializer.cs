namespace LiveOps;

/// <summary>Brings the console with the developers' options: the space bar or F1 opens it, and closes it again.</summary>
public sealed class DebugPanelInitializer : Component
{
    private DebugConsole? _console;

    public bool IsShowing => _console.IsAlive();

    protected override void OnFrame()
    {
        if (!Input.WentDown(Key.F1) && !(Input.WentDown(Key.Space) && TextField.Focused == null)) return;
        if (_console.IsAlive()) _console.Owner.Destroy();
        else Owner.Add(_console = DebugConsole.Build(DebugOptions.Current.Containers));
    }
}
