/*
 * Checks the popup shown before a level starts: its explanation page and a power-up that is
 * unlimited for some seconds. Both tests go through OpenPopup, which arrives at level 8, grants
 * the unlimited time and then opens the popup.
 */
using LiveOps;
using LiveOps.Data;

namespace GameTests;

public sealed class StartPopupTests : HomeSession
{
    private void OpenPopup(int unlimitedHammerSeconds = 0)
    {
        App.Step();
        Arrive(8);
        Data.PlayerModel.AddInfDuration(IDs.InfDuration.inf_Hammer, unlimitedHammerSeconds, "test");
        Panels.ShowPanelStartGame();
        App.Run(1);
    }

    [Fact]
    public void TheCloseButtonLeavesTheExplanationFirstButEscapeClosesThePopup()
    {
        OpenPopup();
        var popup = Panels.TopPanel!;
        App.Tap("Info");
        App.Run(.5f);
        // With the explanation open this button only goes back to the popup, whereas Escape below
        // closes everything at once.
        popup.btnBack!.Click();
        App.Run(1);
        Assert.True(popup.Displayed);

        App.Tap("Info");
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.False(Panels.IsBusy());
    }

    [Fact]
    public void AnUnlimitedPowerUpCountsDownAndCanBeDeselectedOnlyAfterwards()
    {
        OpenPopup(unlimitedHammerSeconds: 6);
        var clock = App.Find("p_Hammer/Unlimited");
        App.Tap("p_Hammer");
        App.Run(1);
        Assert.True(DataManager.Transitioned.IsPowerUpActive(IDs.PowerUp.p_Hammer));
        // The tap above has not deselected the hammer. The leading zero is fixed because fewer
        // than ten seconds remain.
        Assert.Equal($"0:0{Data.PlayerModel.GetInfDuration(IDs.InfDuration.inf_Hammer)}", clock.GetInChildren<Label>()!.Text);

        // Together with the second before, this uses up the six seconds.
        App.Run(5);
        Assert.False(clock.ActiveSelf);
        App.Tap("p_Hammer");
        Assert.False(DataManager.Transitioned.IsPowerUpActive(IDs.PowerUp.p_Hammer));
    }
}
