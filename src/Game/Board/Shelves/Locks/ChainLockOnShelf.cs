namespace Runtime.Gameplay;

/// <summary>
/// The look of a chain lock: a pane of glass, one chain for each pick that is still needed, and a padlock that counts them.
/// </summary>
public sealed partial class ChainLockOnShelf : Component
{
    private const float SnapTime = .25f, RattleTime = .35f, DropTime = .45f;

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
        RestPadlock();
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
        RestPadlock();
        Padlock.Transform.TweenPunchScale(new(.18f, .18f, 0), SnapTime, vibrations: 4);
        Padlock.Transform.TweenShakeAngle(12, RattleTime, vibrations: 14);
    }

    /// <summary>The last chains snap, the padlock springs open and falls, and the glass bursts.</summary>
    public async Task Break(CancellationToken token)
    {
        SwitchLockAnimation(0);
        VideoSign.SetActive(false);
        await Frames.Seconds(RattleTime, token);

        RestPadlock();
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

    private void RestPadlock()
    {
        Tween.KillAll(Padlock.Owner);
        Padlock.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}
