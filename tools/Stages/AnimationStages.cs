namespace Stages;

/// <summary>Things that move by themselves.</summary>
[Stages]
public static class AnimationStages
{
    /// <summary>The stall keeper breathes and blinks, and waves from time to time.</summary>
    public static Stage Bear => new(() =>
    {
        var bear = new UiFigure("bear", "idle");
        Show(Ui.Picture("bg-home-wide"), Ui.Box("Stall", 900, 860).With([
            Ui.Picture("home-stall-back"), Ui.Box(bear, 380, 400).Left(270).Top(262), Ui.Picture("home-stall-front")]));
        Wave();

        void Wave()
        {
            bear.Player.Play("wave");
            bear.Player.Queue("idle", loop: true);
            bear.After(5, Wave);
        }
    })
    { LookAfter = .55f };

    private static void Show(params ReadOnlySpan<UiPart> things) =>
        Scenes.Active.Add(Ui.Screen("Screen").With([new Image { Color = "#47248A" }, .. things]));
}
