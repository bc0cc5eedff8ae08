/*
 * Shows building blocks of the event screens. Faces and Cards put bare screens straight into the
 * active scene, without player data or home. Rules goes through AtHome, because its popup is
 * pushed onto the home panel.
 */
using LiveOps;
using LiveOps.UI;
using Toolkit;

namespace Stages;

/// <summary>What the screens of events are made of.</summary>
[Stages]
public static class EventPartStages
{
    /// <summary>The states of a button on the main page.</summary>
    public static Stage Faces => new(static () =>
    {
        var faces = Enumerable.Range(0, 4).Select(static _ => FeatureFace.Build("coffer-star", "side-blue")).ToArray();
        var row = Ui.Row("Faces", 60).With([.. faces.Select(static face => (UiPart)face)]);
        Scenes.Active.Add(Ui.Screen("Screen").With([Theme.PageGround(), row]));
        // Each face shows another state: locked, running with a rank, ready to claim with a badge,
        // and a countdown with a red tag.
        faces[0].ShowLocked(23);
        // The function is passed on, not its result, so the time left follows the clock: 7320 when
        // Time.Now is 5.
        faces[1].ShowCountdown(static () => (float)(7325 - Time.Now));
        faces[1].ShowRank(12);
        faces[2].ShowWord(LocalizationCommon.Claim);
        faces[2].ShowBadge(true);
        faces[3].ShowCountdown(static () => (float)(200_000 - Time.Now), TagColor.Red);
    });

    public static Stage Cards => new(static () =>
    {
        // Kept in a variable because its label is needed again after the screen is assembled.
        var clock = Theme.Clock().At(0, -620);
        Scenes.Active.Add(Ui.Screen("Screen").With([
            Theme.NightGround(),
            Theme.Hero("mascot-bear", 420).At(0, 440),
            Theme.Card(CardColor.Teal, 900, 500, beamsAt: Vector2.Zero).With([Ui.Picture("coffer-royal", 360)]),
            Theme.Card(CardColor.Amber, 300, 260, beamsAt: Vector2.Zero).At(-170, -410).With([Ui.Picture("icon-coin", 140)]),
            Theme.Card(CardColor.Paper, 300, 260).At(170, -410),
            clock,
        ]));
        // Starts once the clock is part of the scene. The time left is again worked out from
        // Time.Now.
        clock.label.CountDown(static () => (float)(400_000 - Time.Now));
    })
    { LookAfter = 1 };

    /// <summary>
    /// The first argument is the heading; the pairs after it each join a picture to its line of
    /// text.
    /// </summary>
    public static Stage Rules => AtHome.Stage(8, static _ => HomeUIRoot.PanelHome!.PushPanelToTop(PopupIntroduction.Build(
        Theme.Ribbon("").Localize(LocalizationCommon.Star_Chest),
        (Ui.Picture("food-01-prawn", 220), PopupIntroduction.Line().Localize(LocalizationCommon.beat_level)),
        (Ui.Picture("icon-star", 220), PopupIntroduction.Line().Localize(LocalizationCommon.Star_Chest_msg)),
        (Ui.Picture("coffer-star", 260), PopupIntroduction.Line().Localize(LocalizationCommon.win_reward)))), lookAfter: 2.4f);
}
