/*
 * Lets the player choose one to five stars and sorts the answer by a threshold. A lower choice
 * just closes the popup; a choice at or above it is stored, opens the store's rating and swaps the
 * first panel for the thanks. Select keeps the chosen count and the lit stars in step, and Thank
 * switches panels and title together. The StarGroup objects pair each tap area with its number and
 * its light.
 */
using LiveOps.UI;
using Vantle.Service;

namespace Runtime.UI;

/// <summary>Asks for stars. Whoever gives many is thanked, and not asked again.</summary>
public sealed class PopupRating : AnimatedPanelController, IKeepInGameBannerVisible
{
    private const int Stars = 5;

    /// <summary>
    /// Numbered from 1 to 5, not from 0, because Select compares these numbers with the chosen
    /// count.
    /// </summary>
    private readonly StarGroup[] starGroups = [.. Enumerable.Range(1, Stars).Select(StarGroup.Build)];
    private readonly SimpleTextButton _submitButton = Theme.Button("", width: 480, height: 150).Named("Submit")
        .Localize(LocalizationCommon.Submit);
    private readonly SimpleTextButton _okButton = Theme.Button("", width: 480, height: 150).Named("OK")
        .Localize(LocalizationCommon.Continue);
    private readonly SceneObject _beforeSubmitPanel = Ui.Box("Before"), _afterSubmitPanel = Ui.Box("After");
    private int _selectedStarCount = Stars;

    public static SceneObject Build()
    {
        var popup = new PopupRating();
        return Theme.Popup(popup, "", 900, 720, [
            popup._beforeSubmitPanel.With([
                Ui.Text("", 44, TextStyle.Body).Top(160).Localize(LocalizationCommon.Rate_Us_description),
                Ui.Row("Stars", 10).Top(260).Follows(2).With([.. popup.starGroups.Select(static s => (UiPart)s.rateButton)]),
                popup._submitButton.Bottom(100).Follows(3),
            ]),
            popup._afterSubmitPanel.With([
                Ui.Picture("light-pool", 600, 300).Top(90),
                Ui.Picture("icon-heart", 170).Top(140).Follows(0),
                Ui.Text("", 44, TextStyle.Body).Height(120).FillWidth(90).Top(322).Localize(LocalizationCommon.Rate_Us_thanks),
                popup._okButton.Bottom(100),
            ]),
        ]).WithBear("happy").Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Each handler keeps its own star, as the loop variable is new in every round.
        foreach (var star in starGroups) star.rateButton.Clicked += () => Select(star.starsCount);
        _submitButton.Clicked += OnSubmitButtonClicked;
        _okButton.Clicked += OnClickOkButton;
    }

    private void OnClickOkButton() => Back();

    private void Select(int count)
    {
        _selectedStarCount = count;
        // Lights the chosen star and all below it: a count of 3 lights 1, 2 and 3 and turns 4 and
        // 5 off.
        foreach (var star in starGroups) star.enabledStarObject.SetActive(star.starsCount <= count);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        // Resets what an earlier showing left behind. Five stars are preselected, so submitting
        // without a tap counts as five.
        Select(Stars);
        Thank(false);
        this.AnswerOnAutoPlay(Back);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Track(1);
    }

    /// <summary>
    /// Exactly one of the two panels is active after this, with the title that belongs to it.
    /// </summary>
    private void Thank(bool thanks)
    {
        _beforeSubmitPanel.SetActive(!thanks);
        _afterSubmitPanel.SetActive(thanks);
        this.LocalizeTitle(thanks ? LocalizationCommon.Thank_You : LocalizationCommon.Rate_Us);
    }

    private void OnSubmitButtonClicked()
    {
        // A choice equal to the threshold already counts as good. Below it nothing is stored and
        // no store dialog opens.
        if (_selectedStarCount < Constant.RATE_GOOD_MARK_THRESHOLD)
        {
            Back();
            return;
        }
        DataManager.Instance.ApplyRateUsGood();
        OpenRating();
        Thank(true);
        // The panel has just changed under the player's finger, and a quick second tap could
        // otherwise hit the button that closes the thanks.
        RefuseHastyTaps();
        Track(2);
    }

    /// <summary>
    /// Returns without waiting for the player's answer in the store, so the caller can show its
    /// thanks meanwhile. A failure goes to Forget under this popup's name.
    /// </summary>
    public static void OpenRating() => RequestReview().Forget(nameof(PopupRating));
    public static void GoRatingAndroid() => OpenRating();

    /// <summary>Asks in the store's own dialog. Where there is none, or the store refuses it, the game's store page opens.</summary>
    private static async Task RequestReview()
    {
        if (GameServices.Review is { } review)
        {
            // True ends the request here. False is logged and falls through to the store page, the
            // same way as having no review service.
            if (await review.ShowAsync()) return;
            Log.Error("Android rating Request Flow Operation error: Refused");
        }
        // With an empty address there is nothing to open, and the request ends quietly.
        if (GameServices.StorePage.Length > 0) await HousePages.Open(GameServices.StorePage);
    }

    public override void Back()
    {
        // Without this, a press during the closing would be reported a second time.
        if (Transiting) return;
        base.Back();
        Track("Unlock Shovel Booster 2"); // the name under which reports have always known this
    }

    /// <summary>
    /// Page 1 is the question and page 2 the thanks: at level 12 the thanks are reported as "Rating
    /// 12-2".
    /// </summary>
    private static void Track(int page) => Track($"Rating {DataManager.Instance.CurrentLevel}-{page}");
    private static void Track(string screen) => Analytics.Tracker.LogScreen(screen);
}

/// <summary>One star of a rating: the number that it stands for, its light, and the place to tap.</summary>
public sealed class StarGroup : ICopiedWithOwner
{
    public int starsCount;
    public SceneObject enabledStarObject = null!;
    public JustButton rateButton = null!;

    public static StarGroup Build(int number)
    {
        var star = new StarGroup { starsCount = number, enabledStarObject = Ui.Picture("icon-star", 140).Owner, rateButton = new() };
        star.enabledStarObject.Add(new PopIn { From = .5f });
        // The lit star is listed after the empty one, so it covers it when active and uncovers it
        // when switched off.
        Ui.Box($"Star {number}", 140, 140).With([new Image("icon-star-empty"), star.rateButton, star.enabledStarObject]);
        return star;
    }
}
