/*
 * Shows the elixir that would be lost, with one button to quit and two that merely close. Build
 * makes the parts and fills the fields, OnCreated binds the buttons, and StartEnter reads the
 * count again for each showing. A caller has to subscribe to OnQuit anew for each showing, since
 * EndExit clears it; only OnClickQuit raises it.
 */
namespace Orlexia.MagicCauldron;

/// <summary>Asks before the player leaves an ended event with elixir enough for another guess.</summary>
public sealed class MagicCauldronPopupLastChance : Popup
{
    private KButton btnQuit = null!;
    private KButton btnContinue = null!;
    private KButton btnClose = null!;
    private Label txtValue = null!;

    /// <summary>Raised when the player leaves all the same. Its listeners last for one showing.</summary>
    public new event Action? OnQuit;

    internal static MagicCauldronPopupLastChance Build()
    {
        var popup = new MagicCauldronPopupLastChance();
        var loss = new TextStyle { Fill = "#FF8FA0", FillBottom = "#F0284E" };
        var frame = CauldronUi.Frame(LocalizationConstants.QUIT_EVENT_QUESTION_MARK, height: 1240, windowHeight: 620, [
            Theme.NightRays(800).At(170, 20),
            Ui.Picture("icon-elixir", 320).At(170, 40).Follows(3).Owner.With(new Swaying { Degrees = 5 }),
            popup.txtValue = Ui.Text("", 140, loss).Width(380).At(170, -180).Follows(4),
            CauldronUi.Owl(350).At(-215, -50).Follows(2),
        ]);
        frame.With([
            Line(LocalizationConstants.YOU_HAVE_ENOUGH_ELIXIRS_TO_BR_COMPLETE_A_FORMULA_EXCLAMATION).Top(735),
            Line(LocalizationConstants.IF_YOU_QUIT_NOW_YOU_WILL_LOSE_BR_YOUR_ELIXIRS).Top(860),
            popup.btnQuit = ModuleUi.Button(LocalizationConstants.QUIT, ButtonColor.Red, 360, 150).Bottom(76).Left(76).Follows(4),
            popup.btnContinue = ModuleUi.Button(LocalizationConstants.STAY, ButtonColor.Green, 380, 150).Bottom(76).Right(76).Follows(4),
            popup.btnClose = CauldronUi.CloseButton().Top(56).Right(-26).Follows(3),
        ]);
        Ui.Box(nameof(MagicCauldronPopupLastChance)).With(popup, frame);
        return popup;

        static Label Line(string key) => ModuleUi.Text(key, 44, TextStyle.Body).FillWidth(70).Height(120);
    }

    public void OnClickQuit()
    {
        // Takes the listeners out before closing, because EndExit clears the event. Emptying it
        // here also means that a second tap finds nothing left to invoke.
        var quit = OnQuit;
        OnQuit = null;
        ClosePopup();
        quit?.Invoke();
    }

    public void OnClickContinue() => ClosePopup();
    public void OnClickClose() => ClosePopup();

    protected override void OnCreated()
    {
        btnQuit.RegisterOnClick(OnClickQuit);
        btnContinue.RegisterOnClick(OnClickContinue);
        btnClose.RegisterOnClick(OnClickClose);
    }

    protected override Task StartEnter()
    {
        // Written before the base entrance starts, so the last showing's figure does not appear; 7
        // elixirs read as -7.
        txtValue.Text = $"-{IRequiredService<MagicCauldronService>.Service.ElixirCount}";
        return base.StartEnter();
    }

    protected override void EndExit()
    {
        base.EndExit();
        // Runs for the other two buttons as well, so a handler from a showing that the player
        // stayed in cannot fire in a later one.
        OnQuit = null;
    }
}
