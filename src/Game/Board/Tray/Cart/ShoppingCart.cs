namespace Runtime.Gameplay;

/// <summary>Keeps food that was cleared from the tray. It parks below the tray until boxes have emptied it, and rolls away.</summary>
public sealed partial class ShoppingCart : Component
{
    public enum State { Open = 1, OpenFillIn, OpenFillOut, Close }

    private const float Outside = 4.5f, SlideTime = .5f, HandOverTime = .24f;
    private const int RestBeforeLeaving = 667;

    private readonly List<Hole> _holes = [];
    /// <summary>Items that were sent here and have not gone on.</summary>
    private int _itemCount;
    private State m_state;
    private Tween? _tween;
    /// <summary>The tray is still sending: an empty cart stays.</summary>
    private bool _isLoading;

    /// <summary>They grow with the load, and stay.</summary>
    public IReadOnlyList<Hole> Holes => _holes;

    /// <summary>The hole for the next item, which counts as carried from now on.</summary>
    public Hole NextFreeHole
    {
        get
        {
            var hole = _holes.Find(static hole => hole.IsFree) ?? AddHole();
            _itemCount++;
            return hole;
        }
    }

    public void HandleOnLevelStart() => Owner.SetActive(false);
    public void HandleOnLevelDisposed() => EndShoppingCart(isDispose: true);

    /// <summary>Makes room for so many more items, and rolls in unless it is there.</summary>
    public void BeginLoading(int amount)
    {
        _isLoading = true;
        if (!CacheHoles.IsShoppingCartReady) SlideIn(amount);
        else Lengthen(_itemCount + amount);
    }

    public void EndLoading()
    {
        _isLoading = false;
        PlayAnimation(State.OpenFillIn);
        CloseWhenEmpty().Forget(ToString());
    }

    private void SlideIn(int amount)
    {
        Tween.KillAll(Owner); // it may be on its way out
        Owner.SetActive(true);
        SetLength(amount);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_enter);
        Transform.LocalPosition = new(Outside, 0, 0);
        Transform.TweenScale(1, .12f).From(new Vector3(.2f)); // wide windows show where it comes from
        Transform.TweenLocalMoveX(0, SlideTime).SetEase(Ease.InOutSine).OnComplete(() =>
        {
            CacheHoles.IsShoppingCartReady = true;
            PlayAnimation(State.Open);
        });
    }

    /// <summary>Hands every item over for which a box has room, one after the other.</summary>
    public async Task CheckMove()
    {
        var director = GameDirector.Instance;
        var token = director.Flow;
        for (var i = 0; i < _holes.Count; i++)
        {
            var hole = _holes[i];
            if (hole.LinkingItem is not { IsMoveableToBox: true } item) continue;
            using var hold = director.HoldInteraction();
            Punch(-.3f, .3f, elasticity: 1);
            await Frames.Seconds(HandOverTime, token);
            if (hole.LinkingItem != item) continue; // two boxes came at once, and the other has called it
            item.CheckMove();
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_receive);
            BoardEffects.Play(s_poofOutputEffect, hole.Transform.Position);
            await Frames.Next(token);
        }
    }

    private void OnAnyChildHoleChange(Hole hole, bool isLinking)
    {
        if (isLinking)
        {
            BoardEffects.Play(s_poofReceiveEffect, hole.Transform.Position);
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_receive);
            Punch(.1f, .1f, elasticity: .2f);
            return;
        }
        _itemCount--;
        CloseWhenEmpty().Forget(ToString());
    }

    private void Punch(float strength, float seconds, float elasticity)
    {
        _tween?.Complete();
        _tween = _visualGroup.TweenPunchScale(new(strength), seconds, vibrations: 10, elasticity);
    }

    private bool IsDone => _itemCount == 0 && !_isLoading && CacheHoles.IsShoppingCartReady;

    private async Task CloseWhenEmpty()
    {
        if (!IsDone) return;
        PlayAnimation(State.OpenFillOut);
        await Frames.Milliseconds(RestBeforeLeaving, GameDirector.Instance.Flow);
        if (!IsDone) return; // more food has come meanwhile
        EndShoppingCart(isDispose: false);
        PlayAnimation(State.Close);
    }

    /// <summary>Rolls away; when the level is taken down, it is gone at once.</summary>
    public void EndShoppingCart(bool isDispose)
    {
        CacheHoles.IsShoppingCartReady = false;
        _isLoading = false;
        _itemCount = 0;
        foreach (var hole in _holes) hole.ResetHole();
        Tween.KillAll(Owner);
        if (isDispose)
        {
            m_state = 0;
            Owner.SetActive(false);
            return;
        }
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_exit);
        Transform.TweenScale(.2f, .12f).SetDelay(SlideTime - .12f);
        Transform.TweenLocalMoveX(Outside, SlideTime).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>Does nothing when the cart is in that state already.</summary>
    public void PlayAnimation(State state)
    {
        if (state == m_state) return;
        m_state = state;
        var clip = state switch
        {
            State.Open => m_openAnimation,
            State.OpenFillIn => m_openFillInAnimation,
            State.OpenFillOut => m_openFillOutAnimation,
            State.Close => m_closeAnimation,
            _ => null,
        };
        if (clip != null) m_animation.Play(clip);
    }
}
