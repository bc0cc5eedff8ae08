/*
 * Shows the theme's parts at rest and in motion: buttons, switches and tabs, entrance and idle
 * motions, counters and progress bars. Each stage hands its parts to Backdrop.With, keeping the
 * ones it needs in locals assigned within the list, and then sets states and starts tweens on
 * them. That order matters, since the locals are unset and the scene searches find nothing until
 * the parts exist.
 */
using Toolkit;
using Vantle.UI;

namespace Stages;

/// <summary>The parts that every screen of the game is built from.</summary>
[Stages]
public static class ThemeStages
{
    /// <summary>Each colour once; the grey one answers a press, the play button breathes, and the amber one calls for a while.</summary>
    public static Stage Buttons => new(() =>
    {
        // Shared with the press action through its closure, so it keeps counting between presses;
        // the first one reads NOT YET 1.
        var refusals = 0;
        SimpleTextButton locked;
        Backdrop.With([
            Theme.Button("PLAY", ButtonColor.Green, 620, 180).At(0, 560),
            Theme.Button("CLAIM 360", ButtonColor.Amber, 740, 164, before: "icon-video", behind: "icon-coin").At(0, 340),
            Theme.Button("CLAIM 120", width: 420, height: 124, behind: "icon-coin").At(0, 170),
            Theme.Button("SHOP", ButtonColor.Blue).At(-230, 0),
            Theme.Button("QUIT", ButtonColor.Red).At(230, 0),
            locked = Theme.Button("LEVEL 12", ButtonColor.Violet).At(0, -170),
            Ui.Row("Icons", 24).At(0, -340).With([
                Theme.IconButton("icon-pause"), Theme.IconButton("icon-settings"),
                Theme.IconButton("icon-mail", ButtonColor.Amber), Theme.CloseButton(),
            ]),
        ]);
        locked.SetEnable(false);
        locked.SetInactiveStateAction(() => locked.Label!.Text = "NOT YET " + ++refusals);
        // The indexes follow the order of the list above: 0 is PLAY and 1 is CLAIM 360. Reordering
        // the buttons moves the effects to others.
        var buttons = Scenes.FindAll<SimpleTextButton>();
        buttons[0].Owner.Add(new IdlePulse());
        buttons[1].PlayBubbleEffect(2.4f);
    });

    public static Stage SwitchesAndTabs => new(() =>
    {
        CustomToggleGroup tabs;
        Backdrop.With([
            tabs = Theme.Tabs(900, "TODAY", "WEEK", "FRIENDS").At(0, 420),
            Ui.Row("Switches", 48).At(0, 180)
                .With([Theme.IconSwitch("icon-music"), Theme.IconSwitch("icon-sound", on: false), Theme.IconSwitch("icon-vibration")]),
            Ui.Row("Slides", 48).At(0, 0).With([Theme.Switch(), Theme.Switch(on: true)]),
        ]);
        tabs.toggles[1].IsOn = true;
        // Flips only toggles without a group, so the music, sound and slide switches change while
        // the tabs keep the choice made above.
        tabs.After(1, static () =>
        {
            foreach (var toggle in Scenes.FindAll<JustToggle>().Where(static t => t.Group == null)) toggle.IsOn = !toggle.IsOn;
        });
    })
    { LookAfter = .2f };

    /// <summary>Each motion on a picture with its name, between fireworks and under falling paper.</summary>
    public static Stage Motions => new(() =>
    {
        // The position in this array decides the place on the screen: the first four fill the
        // upper row, the next four the lower.
        Component[] motions =
        [
            new PopIn(), new SlideIn { From = new(0, -400) }, new FadeIn { Seconds = 1 }, new IdlePulse { Strength = .1f },
            new Bobbing { Height = 20 }, new Swaying { Degrees = 10 }, new Wiggling { Degrees = 10 }, new Turning(),
        ];
        var clock = Theme.Clock();
        // Later parts cover earlier ones, so the fireworks must come first and the confetti last.
        Backdrop.With([Theme.Fireworks(1000, 500).At(0, 680), .. motions.Select(Sample), clock.At(0, -640), Theme.Confetti()]);
        // Falls from 90 towards 0 and starts over: at 100 seconds the remainder is 10 and the
        // clock shows 80. Unscaled time keeps it independent of the time scale.
        clock.label.CountDown(static () => (float)(90 - Time.UnscaledNow % 90));

        // Four columns, 250 apart, at x -375, -125, 125 and 375, with the second row 420 lower.
        // Index 5 lands at x -125, y -220. The caption is the component's type name, so it follows
        // a renaming.
        static UiPart Sample(Component motion, int index) => Ui.Box("Sample", 250, 320).At(index % 4 * 250 - 375, 200 - index / 4 * 420)
            .With([Ui.Picture("icon-gift", 180).At(0, 40).Owner.With([motion]), Ui.Text(motion.GetType().Name, 44).Height(60).Bottom()]);
    })
    { LookAfter = 1.6f };

    public static Stage Numbers => new(() =>
    {
        ProgressBar bar, countdown;
        ImageWithTextLabel coins;
        Backdrop.With([
            Ui.Row("Head", 40).At(0, 500).With([
                coins = Theme.Counter("icon-coin", "0", 280, Theme.PlusButton()), Theme.Counter("icon-heart", "5", 236),
                Theme.Plate("LEVEL 48"),
            ]),
            bar = Theme.Bar().At(0, 300),
            countdown = Theme.Bar(360, 42).At(0, 200),
            Theme.IconButton("icon-gift", ButtonColor.Blue, 150, 144).At(0, 0).Named("Gift"),
            Theme.Badge("3").At(70, 66),
        ]);
        coins.label.CountTo(0, 2450);
        bar.Max = 6;
        countdown.isTimeCountdown = true;
        countdown.Max = 3600;
        countdown.Value = 1200;
        // Rounding moves the bar in whole steps from 0 to 4, out of a maximum of 6.
        Tween.To(() => 0f, v => bar.Value = MathF.Round(v), 4, 1);
    })
    { LookAfter = 1.2f };

    /// <summary>Bars fill up again and again: with numbers, in percent behind a marker, and against the clock.</summary>
    public static Stage Bars => new(() =>
    {
        // One tween below drives all three bars, each scaled to its own maximum.
        ProgressBar steps = Theme.Bar(760, 72), percent = Theme.Bar(760, 72), countdown = Theme.Bar(560, 56);
        var marker = Ui.Picture("icon-coin", 100);
        var rank = Theme.Badge(size: 96);
        Backdrop.With([steps.At(0, 240), percent.At(0, 60), countdown.At(0, -120)]);
        steps.Owner.With([rank.Left(-56), Ui.Picture("coffer-gold", 150).Right(-80).Shift(0, 16)]);
        percent.Owner.With([marker.At(0, 84)]);
        // The badge is a separate part, so the bar must be given its label to have somewhere to
        // write the rank; the marker of the percent bar is linked likewise.
        steps.txtRank = rank.label;
        steps.Rank = 7;
        steps.Max = 12;
        percent.marker = marker.Rect;
        percent.isPercent = true;
        // A maximum of 1 lets the tween's share be used as the value unchanged.
        percent.Max = 1;
        countdown.isTimeCountdown = true;
        countdown.Max = 90;
        // The share runs from 0 to 1 and back, and -1 loops means without end. At a share of .3
        // the steps bar shows 4, as 3.6 is rounded, the percent bar .3 and the countdown 27. A
        // changed maximum above needs the same change in the factor here.
        Tween.Share(3, share =>
        {
            steps.Value = MathF.Round(share * 12);
            percent.Value = share;
            countdown.Value = share * 90;
        })
            .SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true).SetTarget(steps.Owner);
    })
    { LookAfter = 1.7f };
}
