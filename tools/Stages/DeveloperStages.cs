using LiveOps;

namespace Stages;

/// <summary>What developers see over the game.</summary>
[Stages]
public static class DeveloperStages
{
    public static Stage Console => new(static () => Scenes.Active.Add(Ui.Screen("Screen").With(DebugConsole.Build(new DebugOptions()))));
}
