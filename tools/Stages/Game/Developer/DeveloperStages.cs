/*
 * Puts the debug console on a screen of its own, and switches debug options over a level that
 * LevelScreenStages.At starts.
 */
using LiveOps;

namespace Stages;

/// <summary>What developers see over the game.</summary>
[Stages]
public static class DeveloperStages
{
    public static Stage Console =>
        new(static () => Scenes.Active.Add(Ui.Screen("Screen").With(DebugConsole.Build(DebugOptions.Current.Containers))));

    /// <summary>
    /// The tools are opened before the statistics are switched on.
    /// </summary>
    public static Stage Stats => LevelScreenStages.At(11, static _ =>
    {
        DeveloperTools.Open();
        DebugOptions.Current.ToggleDisplayStats();
    });

    public static Stage WithoutInterface => LevelScreenStages.At(11, static _ => DebugOptions.Current.HideUI());
}
