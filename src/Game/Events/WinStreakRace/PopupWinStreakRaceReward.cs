/*
 * Displays the result of a claim that PanelWinStreakRace has already made. Init() stores the coins
 * and winners and calls Refresh(), which rebuilds the avatars and texts from them and can be
 * repeated. AfterHiding() uses the stored amount for the flight of the coins.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Shows the player's share of the grand prize and the other winners. The coins, paid before, fly when it closes.</summary>
public sealed partial class PopupWinStreakRaceReward : AnimatedPanelController
{
    private const int MAX_OTHER_PLAYER_AVATARS = 8;

    private int m_coinReward;
    private List<LeaderboardRecordData> m_records = [];

    public void Init(int coinReward, List<LeaderboardRecordData> records)
    {
        m_coinReward = coinReward;
        m_records = records;
        Refresh();
    }

    public void Refresh()
    {
        m_otherPlayerAvatars.Free();
        // One more than the maximum is taken to allow for the player's own record: if it is among
        // the first nine, eight others remain.
        foreach (var record in m_records.Take(MAX_OTHER_PLAYER_AVATARS + 1).Where(static r => !r.IsMyRecord))
        {
            var view = m_otherPlayerAvatars.Obtain(m_otherPlayerAvatarsContainer.Owner);
            view.Show(record);
            view.SetActive(true);
        }
        m_otherPlayerAvatarsContainer.Align();
        // A sole winner gets a text of their own; otherwise the player is left out of the number,
        // so five winners read as 4.
        m_txtMessage.Text = m_records.Count == 1
            ? LocalizationCommon.Get(LocalizationCommon.Win_Streak_Race_Result_1)
            : LocalizationCommon.Get(LocalizationCommon.Win_Streak_Race_Result_2, m_records.Count - 1);
        if (m_records.Find(static r => r.IsMyRecord) is { } mine) m_myPlayerAva.Show(mine);
        m_txtRwCoin.Text = $"{m_coinReward}";
        m_txtGrandPrize.Text = WinStreakParts.GrandPrize;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_win);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        HomeUIRoot.Instance?.TweenRewards([RewardConfig.Coins(m_coinReward)], m_rwCoin);
    }
}
