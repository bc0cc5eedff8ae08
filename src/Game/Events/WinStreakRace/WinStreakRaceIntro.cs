/*
 * Builds the introduction popup from three pictures with a line of text each. Build creates both
 * prize labels and then joins this component to the popup. OnEnabled writes the current grand
 * prize into them each time it runs.
 */
using LiveOps.UI;

namespace Runtime;

/// <summary>Writes the grand prize into the rules of the win-streak race.</summary>
public sealed class WinStreakRaceIntro : Component
{
    private Label m_txtGrandPrize1 = null!;
    private Label m_txtGrandPrize2 = null!;

    public static PopupIntroduction Build()
    {
        var intro = new WinStreakRaceIntro { m_txtGrandPrize2 = PopupIntroduction.Line() };
        var hop = Ui.Box("Hop", 260, 240).With([Ui.Picture("streak-step-2", 290).At(0, -50), Ui.Picture("avatar-bear", 150).At(0, 40)]);
        var fall = Ui.Box("Fall", 260, 240).With([
            Ui.Picture("streak-whirl", 290).At(0, -40),
            Ui.Picture("avatar-frog", 150).At(0, 14).Angle(-14),
            Ui.Picture("streak-splash", 290).At(0, -40),
        ]);
        var prize = Ui.Box("Prize", 260, 240).With([WinStreakParts.Steamer(out intro.m_txtGrandPrize1).Scale(.6f)]);
        var popup = PopupIntroduction.Build(
            WinStreakParts.Sign(),
            (hop, PopupIntroduction.Line().Localize(LocalizationCommon.Win_Streak_Race_Intro_1)),
            (fall, PopupIntroduction.Line().Localize(LocalizationCommon.Win_Streak_Race_Intro_2)),
            (prize, intro.m_txtGrandPrize2));
        // Must follow the creation of both labels, because OnEnabled uses them without a null
        // check.
        popup.Owner.Add(intro);
        return popup;
    }

    protected override void OnEnabled()
    {
        m_txtGrandPrize1.Text = WinStreakParts.GrandPrize;
        // This line takes the prize as an argument, so it is filled here, while the first two are
        // localized once in Build.
        m_txtGrandPrize2.Text = LocalizationCommon.Get(LocalizationCommon.Win_Streak_Race_Intro_3, WinStreakParts.GrandPrize);
    }
}
