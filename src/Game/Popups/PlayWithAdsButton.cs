using Runtime.Manager;

namespace Runtime.UI;

/// <summary>A video that puts boosters and power-ups into the next start of a level. It shows them.</summary>
public sealed class PlayWithAdsButton : SimpleTextButton
{
    private const int MostBoosts = 4;
    private readonly Image[] m_imgPlayWidthAds = [.. Enumerable.Range(0, MostBoosts)
        .Select(static _ => Ui.Picture("icon-tray", height: 92))];
    private readonly Label m_txtCaption = Ui.Text("", 54, TextStyle.Button);
    private readonly List<string> m_playWidthAdBoosters = [];

    private static DataManager Data => DataManager.Instance;

    public static PlayWithAdsButton Build(int text)
    {
        var button = new PlayWithAdsButton();
        Ui.Box("Play with ads", 720, 150).With([
            button,
            new Image("btn-amber"),
            Ui.Box("Face").Fill(new Insets(30, 24, 30, 10)).With([
                new RowLayout { Spacing = 12 }, Ui.Picture("icon-video", height: 88), button.m_txtCaption.Localize(text),
                .. button.m_imgPlayWidthAds.Select(static i => (UiPart)i),
            ]),
        ]);
        return button;
    }

    /// <summary>Shows what the video gives now. False if the player has no such offer.</summary>
    public bool Refresh()
    {
        var offer = Data.RemoteConfig.play_width_ad_boosters.value;
        var from = Data.UserSegmentConfig.reward_play_with_booster_lv;
        Owner.SetActive(offer.enabled && from >= 1 && Data.CurrentLevel >= from);
        // In Japanese and Korean, "with" follows the things that it names.
        if (LocalizationsManager.CurrentLanguage is "jp" or "ko") m_txtCaption.Owner.SetAsLastSibling();
        else m_txtCaption.Owner.SiblingIndex = 1;
        m_playWidthAdBoosters.Clear();
        foreach (var image in m_imgPlayWidthAds) image.Owner.SetActive(false);
        foreach (var booster in offer.boosters ?? []) Add($"{booster}", AssetsCollection.Instance.GetBoosterIcon(booster));
        foreach (var powerUp in offer.powerUps ?? []) Add($"{powerUp}", AssetsCollection.Instance.GetPowerUpIcon(powerUp));
        return Owner.ActiveSelf;
    }

    private void Add(string boost, Sprite? icon)
    {
        if (m_playWidthAdBoosters.Count < MostBoosts)
        {
            var image = m_imgPlayWidthAds[m_playWidthAdBoosters.Count];
            image.Sprite = icon;
            image.Owner.SetActive(true);
        }
        m_playWidthAdBoosters.Add(boost);
    }

    /// <summary>Plays the video, and begins the level once it has been watched.</summary>
    public void Watch(string placement, Action start) => AdsManager.ShowRewardVideo(() =>
    {
        var boosts = DataManager.Transitioned.LevelStarterBoosts;
        boosts.Clear();
        boosts.AddRange(m_playWidthAdBoosters);
        start();
    }, placement);
}
