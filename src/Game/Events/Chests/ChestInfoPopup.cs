/*
 * Shared base of the two chest info popups: it builds their common layout and keeps the progress
 * bar current. A subclass's static Build calls Lay once, and BeforeShowing then calls the
 * subclass's Refresh ahead of each showing, so the bar is filled from current data. The shown
 * report reads its progress from that same bar.
 */
using System.Globalization;
using Analytics;

namespace LiveOps.UI;

/// <summary>Tells how far a chest has been filled, and what fills it.</summary>
public abstract class ChestInfoPopup : ReportedPopup
{
    private readonly JustButton m_btnContinue =
        Theme.Button("", width: 560, height: 160).Named("Continue").Localize(LocalizationCommon.Continue);

    protected Label m_txtMessage { get; } = Ui.Text("", 46, TextStyle.Body).Height(130).FillWidth(80);
    protected ProgressBar m_progressBar { get; } = Theme.Bar(620, 76);

    protected static RewardModel Rewards => DataManager.Instance.DataCollection.reward;

    /// <summary>
    /// The divisor is held at .01 or more, so an empty Max cannot divide by zero. The invariant
    /// culture keeps the decimal point: 3 of 4 is reported as "0.75" in every locale.
    /// </summary>
    protected override Feature_EVENTS_TRACK ShownReport => base.ShownReport with
    {
        progress_time = (m_progressBar.Value / MathF.Max(m_progressBar.Max, .01f)).ToString(CultureInfo.InvariantCulture),
    };

    public abstract void Refresh();

    protected SceneObject Lay(int title, string chest, string point)
    {
        var picture = Ui.Picture(chest, 420).Shift(0, 24);
        picture.Owner.Add(new Bobbing());
        m_progressBar.Owner.With([Ui.Picture(point, 116).Left(-64)]);
        return Theme.Popup(this, "", 900, 1130, [
            Theme.Card(CardColor.Violet, 760, 470, beamsAt: Vector2.Zero).Top(130).Follows(2).With([picture]),
            m_progressBar.Top(626).Shift(24, 0),
            m_txtMessage.Top(724),
            m_btnContinue.Bottom(90).Follows(3),
        ]).LocalizeTitle(title).Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnContinue.Clicked += BtnBack_Pressed;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Refresh();
    }
}
