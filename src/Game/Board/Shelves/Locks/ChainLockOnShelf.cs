namespace Runtime.Gameplay;

/// <summary>
/// The look of a chain lock: a pane of glass, one chain for each pick that is still needed, and a padlock that counts them.
/// </summary>
public sealed partial class ChainLockOnShelf : Component
{
    private const float SnapTime = .25f, RattleTime = .35f, DropTime = .45f;
    /// <summary>Half the field around the video sign that takes a finger, in pixels of the grill.</summary>
    private static readonly Vector2 s_signReach = new Vector2(62, 42) / ArtScale.Grill.PixelsPerUnit;

    /// <summary>Chain k shows while more than k turns are left.</summary>
    public required SpriteRenderer[] Chains { get; init; }
    public required SpriteRenderer Glass { get; init; }
    public required SpriteRenderer Padlock { get; init; }
    public required WorldText LockedAmountText { get; init; }
    public required SceneObject VideoSign { get; init; }

    public void Show(int turns)
    {
        Hide();
        Owner.SetActive(true);
        for (var i = 0; i < Chains.Length; i++) Chains[i].Owner.SetActive(i < turns);
        Glass.Owner.SetActive(true);
        VideoSign.SetActive(true);
        Padlock.Sprite = Art.Get("mech-padlock");
        Padlock.Color = LockedAmountText.Color = Color.White;
        LockedAmountText.Text = $"{turns}";
    }

    public void Hide()
    {
        Rest();
        Owner.SetActive(false);
    }

    /// <summary>Snaps the chains beyond this count, and shows it.</summary>
    public void SwitchLockAnimation(int lockedRemainingTurns)
    {
        if (lockedRemainingTurns < 0) return;
        LockedAmountText.Text = $"{lockedRemainingTurns}";
        for (var i = lockedRemainingTurns; i < Chains.Length; i++)
        {
            if (!Chains[i].Owner.ActiveSelf) continue;
            Chains[i].Owner.SetActive(false);
            BoardEffects.Play(BoardEffects.ChainLinks, Transform.ToWorld(MiddleOfChain(i)));
        }
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_chain_snap, limitNumber: 2);
        Rest();
        Padlock.Transform.TweenPunchScale(new(.18f, .18f, 0), SnapTime, vibrations: 4);
        Padlock.Transform.TweenShakeAngle(12, RattleTime, vibrations: 14);
    }

    /// <summary>Whether a point of the world lies on the video sign, or so close that the sign was meant.</summary>
    public bool IsVideoSignAt(Vector3 point)
    {
        var aside = Vector3.Abs(VideoSign.Transform.ToLocal(point));
        return VideoSign.ActiveInHierarchy && aside.X <= s_signReach.X && aside.Y <= s_signReach.Y;
    }

    /// <summary>Answers a tap: it holds.</summary>
    public void Rattle()
    {
        Rest();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_pick_food_fail);
        Padlock.Transform.TweenShakeAngle(14, RattleTime, vibrations: 14);
        foreach (var chain in Chains) chain.Transform.TweenShakeAngle(2, RattleTime, vibrations: 18);
    }

    /// <summary>The last chains snap, the padlock springs open and falls, and the glass bursts.</summary>
    public async Task Break(CancellationToken token)
    {
        SwitchLockAnimation(0);
        VideoSign.SetActive(false);
        await Frames.Seconds(RattleTime, token);

        Rest();
        Padlock.Sprite = Art.Get("mech-padlock-open");
        Glass.Owner.SetActive(false);
        BoardEffects.Play(BoardEffects.GlassShards, Transform.Position);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_glass_break);
        await Sequence.Create()
            .Append(Padlock.Transform.TweenLocalMoveY(-2.5f, DropTime).SetEase(Ease.InBack, 3))
            .Join(Padlock.Transform.TweenSpin(-25, DropTime))
            .Join(LockedAmountText.TweenFade(0, DropTime / 3))
            .Insert(DropTime / 2, Padlock.TweenFade(0, DropTime / 2).SetEase(Ease.InQuad))
            .SetTarget(Padlock.Owner).Wait(token);
    }

    private void Rest()
    {
        Tween.KillAll(Padlock.Owner);
        Padlock.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        foreach (var chain in Chains)
        {
            Tween.KillAll(chain.Owner);
            chain.Transform.LocalAngle = 0;
        }
    }
}
