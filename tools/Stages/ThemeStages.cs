/*
 * Lays out the theme's buttons, switches, tabs, counters and bars on stages for viewing. Each
 * stage first builds its screen through Ground, which adds it to the active scene, and only then
 * sets states or starts motion on the parts. Parts needed later are assigned to locals inside the
 * list itself, so those locals have no value until the list has been built.
 */
using Toolkit;
using Vantle.UI;

namespace Stages;

/// <summary>The parts that every screen of the game is built from.</summary>
[Stages]
public static class ThemeStages
{
    /// <summary>
    /// The coloured image goes in before the parts, so it lies behind them.
    /// </summary>
    private static SceneObject Ground(params ReadOnlySpan<UiPart> parts) =>
        Scenes.Active.Add(Ui.Screen("Screen").With([new Image { Color = "#47248A" }]).With(parts));

    /// <summary>Each colour once; the grey one answers a press, and the play button breathes.</summary>
    public static Stage Buttons => new(() =>
    {
        // Captured by the press action below, so the count lasts as long as the button and starts
        // at 0 each time the stage is built.
        var refusals = 0;
        JustButton locked;
        Ground([
            Theme.Button("PLAY", ButtonColor.Green, 620, 180).At(0, 560),
            Theme.Button("CLAIM 360", ButtonColor.Amber, 740, 164, before: "icon-video", behind: "icon-coin").At(0, 340),
            Theme.Button("CLAIM 120", width: 420, height: 124, behind: "icon-coin").At(0, 170),
            Theme.Button("SHOP", ButtonColor.Blue).At(-230, 0),
            Theme.Button("QUIT", ButtonColor.Red).At(230, 0),
            locked = Theme.Button("LEVEL 12", ButtonColor.Violet).At(0, -170),
            Ui.Row("Icons", 24).At(0, -340).With([
                Theme.IconButton("icon-pause"), Theme.IconButton("icon-settings"), Theme.IconButton("icon-mail", ButtonColor.Amber), Theme.CloseButton(),
            ]),
        ]);
        locked.SetEnable(false);
        // The increment comes first, so the first refused press reads NOT YET 1.
        locked.SetInactiveStateAction(() => locked.Get<SimpleTextButton>()!.Label!.Text = "NOT YET " + ++refusals);
        // Relies on PLAY being the first text button in the list above; another one put before it
        // would get the pulse instead.
        Scenes.FindFirst<SimpleTextButton>()!.Owner.Add(new IdlePulse());
    });

    public static Stage SwitchesAndTabs => new(() =>
    {
        CustomToggleGroup tabs;
        Ground([
            tabs = Theme.Tabs(900, "TODAY", "WEEK", "FRIENDS").At(0, 420),
            Ui.Row("Switches", 48).At(0, 180).With([Theme.IconSwitch("icon-music"), Theme.IconSwitch("icon-sound", on: false), Theme.IconSwitch("icon-vibration")]),
            Ui.Row("Slides", 48).At(0, 0).With([Theme.Switch(), Theme.Switch(on: true)]),
        ]);
        // Index 1 is the second tab, WEEK.
        tabs.toggles[1].IsOn = true;
    }) { LookAfter = .2f };

    public static Stage Numbers => new(() =>
    {
        ProgressBar bar, countdown;
        ImageWithTextLabel coins;
        Ground([
            Ui.Row("Head", 40).At(0, 500).With([
                coins = Theme.Counter("icon-coin", "0", 280, Theme.PlusButton()), Theme.Counter("icon-heart", "5", 236), Theme.Plate("LEVEL 48"),
            ]),
            bar = Theme.Bar().At(0, 300),
            countdown = Theme.Bar(360, 42).At(0, 200),
            Theme.IconButton("icon-gift", ButtonColor.Blue, 150, 144).At(0, 0).Named("Gift"),
            Theme.Badge("3").At(70, 66),
        ]);
        coins.label.CountTo(0, 2450);
        (bar.Max, countdown.isTimeCountdown, countdown.Max, countdown.Value) = (6, true, 3600, 1200);
        // Starts at 0 and ends at 4 of the bar's 6. Rounding makes the bar advance in whole steps
        // instead of gliding.
        Tween.To(() => 0f, v => bar.Value = MathF.Round(v), 4, 1);
    }) { LookAfter = 1.2f };
}
