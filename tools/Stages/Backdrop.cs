using Toolkit;

namespace Stages;

/// <summary>Grounds for what a stage shows.</summary>
internal static class Backdrop
{
    /// <summary>The night's violet and nothing else.</summary>
    public static SceneObject Plain(params ReadOnlySpan<UiPart> parts) =>
        Scenes.Active.Add(Ui.Screen("Screen").With([new Image { Color = "#47248A" }, .. parts]));

    /// <summary>The night market at dusk, for widgets to stand out from in the size that the game shows them in.</summary>
    public static SceneObject With(params ReadOnlySpan<UiPart> parts) => Scenes.Active.Add(Ui.Screen("Screen").With(
        new Image("bg-home-wide") { Covers = true },
        Ui.Box("Dusk").With(Theme.Shade(.45f)),
        Ui.Box("Units").With(new PictureUnits()).With(parts)));
}
