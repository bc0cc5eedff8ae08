/*
 * Plays a search of fixed length: the faces are drawn at random and no opponent is looked up.
 * Enabling starts three routines side by side; one closes the panel after timeSearching seconds,
 * while the title's dots and the changing faces loop with no end of their own. Once hidden, the
 * panel hands over to the race panel.
 */
using System.Collections;
using LiveOps.UI;
using Runtime.UI;

namespace Runtime;

/// <summary>Looks for four rivals for a moment. However it closes, the race panel follows.</summary>
public sealed partial class PanelRaceSearchComponent : AnimatedPanelController, ILeadsOn
{
    private const float SecondsPerDot = .5f;
    private const float SecondsPerFace = .11f;

    [NotCopied] private readonly RandomSource m_chance = new(Dice.NewSeed());

    public float timeSearching { get; set; } = 2.5f;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(WaitToBack());
        StartRoutine(TextAnimation());
        StartRoutine(ShuffleFaces());
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        // ShowPanelRace starts a round if none is in progress, so this step, not the search,
        // brings the rivals.
        if (HomeUIRoot.PanelHome is { } home) home.Follow(() => home.ShowPanelRace(queue: false));
    }

    private IEnumerator WaitToBack()
    {
        yield return Pause.Seconds(timeSearching);
        Close();
    }

    private IEnumerator TextAnimation()
    {
        var text = LocalizationLiveOps.Get(LocalizationLiveOps.searching_for_opponent);
        for (var step = 0; ; step++)
        {
            m_txtTitle.Text = text + new string('.', step % 3 + 1);
            yield return Pause.Seconds(SecondsPerDot);
        }
    }

    /// <summary>Faces flit through the rivals' seats, one seat at a time.</summary>
    private IEnumerator ShuffleFaces()
    {
        var player = DataManager.Instance.PlayerModel;
        var mySeat = m_seats.Count / 2;
        m_seats[mySeat].SetAvatar(player.AvatarFrame, player.Avatar);
        var faces = new int[m_seats.Count];
        // Filled with the player's avatar, so that no rival gets it; zeros would bar avatar 0
        // instead.
        Array.Fill(faces, player.Avatar);
        for (var seat = 0; seat < m_seats.Count; seat++)
            if (seat != mySeat) ShowAnybody(seat, faces);
        for (var turn = 0; ; turn++)
        {
            // With five seats this visits 0, 3, 1, 4, 2, so neighbours never change in succession.
            // The step must share no factor with the seat count: six seats would only visit 0 and
            // 3.
            var seat = turn * 3 % m_seats.Count;
            if (seat == mySeat) continue;
            yield return Pause.Seconds(SecondsPerFace);
            ShowAnybody(seat, faces);
            m_seats[seat].Transform.TweenScale(1, .3f).From(new Vector3(.7f)).SetEase(Ease.OutBack);
            if (turn % 2 == 0) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
        }
    }

    /// <summary>Seats somebody whose animal nobody else has.</summary>
    private void ShowAnybody(int seat, int[] faces)
    {
        int face;
        // The seat's present face is barred too, so a draw always changes it. There must be more
        // avatars than seats for the loop to be sure of ending.
        do face = m_chance.Range(0, LiveOps.Config.AssetsCollection.Instance.avatars.Count);
        while (faces.Contains(face));
        faces[seat] = face;
        m_seats[seat].SetAvatar(m_chance.Range(0, AvatarFrame.Count), face);
    }
}
