/*
 * Asks for one to five stars and acts on the count when the player sends it. Build lays out the
 * template together with its feedback popup, and OnCreated connects the buttons and lights the
 * first selection. UpdateStars keeps the pictures and m_star in step, and Send reads m_star to
 * choose between the feedback popup and the store's review.
 */
using LiveOps.Data;
using Runtime.UI;
using Vantle.Service;

namespace LiveOps.UI;

/// <summary>The rating question for home: good ratings lead to the store's review dialog, poor ones to the feedback popup.</summary>
public sealed class PopupRating : AnimatedPanelController
{
    /// <summary>
    /// FirstSelection is an index from 0 while the other two are counts: index 2 lights 3 stars,
    /// which is below 4, so sending the untouched selection leads to feedback.
    /// </summary>
    private const int StarCount = 5, GoodRating = 4, FirstSelection = 2;

    /// <summary>
    /// Build receives 1 to 5 for the box names, while UpdateStars counts from 0: "Star 1" has index
    /// 0.
    /// </summary>
    private readonly Star[] m_btnStars = [.. Enumerable.Range(1, StarCount).Select(Star.Build)];
    private readonly SimpleTextButton m_btnSend = Theme.Button("", width: 480, height: 150).Named("Send").Localize(LocalizationCommon.Send);
    private PopupFeedback m_popupFeedback = null!;
    private int m_star;

    /// <summary>The template.</summary>
    public static PopupRating Build()
    {
        var popup = new PopupRating { m_popupFeedback = PopupFeedback.Build() };
        return Theme.Popup(popup, "", 900, 760, [
            Ui.Text("", 44, TextStyle.Body).Top(150).FillWidth(70).Localize(LocalizationCommon.game_good_rate),
            Ui.Row("Stars", 10).Top(240).Follows(2).With([.. popup.m_btnStars.Select(static star => (UiPart)star.btnSelect)]),
            Ui.Text("", 38, TextStyle.Body).Top(410).FillWidth(70).Localize(LocalizationCommon.how_to_rate),
            popup.m_btnSend.Bottom(100).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Rate_Us).WithBear("happy");
    }

    /// <summary>Lights the stars up to this one, counted from 0.</summary>
    public void UpdateStars(int selectedIndex)
    {
        for (var i = 0; i < m_btnStars.Length; i++) m_btnStars[i].IsOn = i <= selectedIndex;
        // Index 3 lights stars 0 to 3, so m_star becomes 4, the lowest good rating.
        m_star = m_btnStars.Count(static star => star.IsOn);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Each pass has its own index variable, so every handler keeps the number of its own star.
        foreach (var (index, star) in m_btnStars.Index()) star.btnSelect.Clicked += () => UpdateStars(index);
        m_btnSend.Clicked += Send;
        UpdateStars(FirstSelection);
    }

    private void Send()
    {
        Back();
        if (m_star < GoodRating)
        {
            HomeUIRoot.PanelHome?.PushPanelToTop(m_popupFeedback);
            return;
        }
        // The review is not awaited, so the next line runs whatever its outcome.
        OpenReview().Forget(ToString());
        DataManager.Instance.ApplyRateUsGood();
    }

    private static async Task OpenReview()
    {
        if (!await GameServices.ShowInAppReview()) MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
    }

    private sealed class Star : ICopiedWithOwner
    {
        private readonly Sprite starOn = Art.Get("icon-star");
        private readonly Sprite starOff = Art.Get("icon-star-empty");

        public JustButton btnSelect { get; } = new();

        public bool IsOn
        {
            // The picture itself is the state; no separate flag has to be kept in step with it.
            get => btnSelect.img!.Sprite == starOn;
            set => btnSelect.img!.Sprite = value ? starOn : starOff;
        }

        public static Star Build(int number)
        {
            var star = new Star();
            Ui.Box($"Star {number}", 140, 140).With([new Image { Sprite = star.starOff }, star.btnSelect]);
            return star;
        }
    }
}
