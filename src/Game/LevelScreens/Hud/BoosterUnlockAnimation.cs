/*
 * Plays the unlock of a booster in three awaited steps: the icon pops up, rests while a flash
 * shows, then flies to the target as it shrinks. The owner is built inactive; PlayAsync turns it
 * on, which makes OnEnabled recentre the icon, and OnAnimationFinish turns it off again. Runs must
 * not overlap, as they share one icon and one flash.
 */
using Runtime.UI;

namespace Runtime;

/// <summary>Pops a new booster up in the middle of the screen, lets it flash, and flies it into its button.</summary>
public sealed class BoosterUnlockAnimation : Component, INeedsRect
{
    private const float PopTime = .4f, FlightTime = .75f, EndScale = .2f;
    /// <summary>
    /// Milliseconds, unlike the seconds above: a whole run takes .4 + .5 + .75 = 1.65 seconds.
    /// </summary>
    private const int RestBeforeFlight = 500;

    private readonly Image _iconImage = Ui.Picture("icon-tray", 480).Named("Booster");
    private readonly SceneObject _flashVFX = Ui.Box("Flash", 1, 1).With([
        new PopIn { From = .2f },
        Theme.Rays(1100),
        Ui.Particles(Effects.Sparks),
    ]);
    private readonly BoosterObjectPair<Sprite>[] _boosterSprites =
    [
        .. from type in Enum.GetValues<IDs.Booster>()
           select new BoosterObjectPair<Sprite>(type, AssetsCollection.Instance.GetBoosterIcon(type)!),
    ];

    public static BoosterUnlockAnimation Build()
    {
        var animation = new BoosterUnlockAnimation();
        Ui.Box("New booster", 1, 1).With([animation, animation._flashVFX.Off(), animation._iconImage]).Off();
        return animation;
    }

    protected override void OnEnabled() => _iconImage.Rect.AnchoredPosition = Vector2.Zero;

    /// <summary>Ends when the icon has reached the target. Cancelled when the screen is destroyed.</summary>
    public async Task PlayAsync(IDs.Booster type, UiRect target)
    {
        var token = Owner.DestroyToken;
        var icon = _iconImage.Rect;
        Owner.SetActive(true);
        _iconImage.Sprite = _boosterSprites.FirstOrDefault(pair => pair.type == type)?.pairedObject;
        // A type without a sprite hides the picture, but the run keeps its full length.
        _iconImage.Visible = _iconImage.Sprite != null;
        icon.LocalScale = Vector3.Zero;
        await icon.TweenScale(1, PopTime).SetEase(Ease.OutBack).Wait(token);

        _flashVFX.SetActive(true);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        await Frames.Milliseconds(RestBeforeFlight, token);

        // The target's place is read once, as the flight starts. The flash has shrunk away after
        // .75 * .7 = .525 seconds, before the icon lands.
        await Sequence.Create()
            .Append(icon.TweenAnchored(WorldPoint.AnchoredOver(icon, target), FlightTime).SetEase(Ease.InBack))
            .Join(icon.TweenScale(EndScale, FlightTime).SetEase(Ease.InBack))
            .Join(_flashVFX.Transform.TweenScale(0, FlightTime * .7f).SetEase(Ease.InBack))
            .SetTarget(Owner).Wait(token);
        OnAnimationFinish();
    }

    public void OnAnimationFinish()
    {
        // The flight left the flash at scale 0, and the next run needs it at full size.
        _flashVFX.Transform.LocalScale = Vector3.One;
        _flashVFX.SetActive(false);
        Owner.SetActive(false);
    }
}
