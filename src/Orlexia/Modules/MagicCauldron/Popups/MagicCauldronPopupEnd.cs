/*
 * Plays the conversion of leftover elixir as a timed sequence. StartEnter hides the parts and
 * fills in the amounts, EndEnter starts WhenEnter once the popup has entered, and the collect
 * button appears last and leads to OnClick. All amounts come from the service's LastConversion,
 * which must be set before the popup opens.
 */
namespace Orlexia.MagicCauldron;

/// <summary>Shows leftover elixir turning into a reward. The service has paid it before, so closing early loses nothing.</summary>
public sealed partial class MagicCauldronPopupEnd : Popup
{
    private const float PopSeconds = .25f;

    private MagicCauldronService _Service = null!;

    public void Init(MagicCauldronService magicCauldronService) => _Service = magicCauldronService;

    /// <summary>
    /// Each step waits for the one before it: 0.1 s, then six tweens of 0.25 s, so the button is
    /// fully shown after about 1.6 s. The elixir must shrink away first, since the reward appears
    /// in the same spot.
    /// </summary>
    public async Task WhenEnter()
    {
        var token = ShowingToken;
        CauldronSounds.Host?.PlaySoundChestAppear();
        txtCongratulation.SetActive(true);
        await Frames.Milliseconds(100, token);
        await Appear(txt1);
        await Appear(jam);
        await Appear(txt2);
        await jam.Transform.TweenScale(0, PopSeconds).SetEase(Ease.InBack).Wait(token);
        jam.SetActive(false);
        await Appear(reward);
        await Appear(btnCollect);

        Task Appear(Component part)
        {
            part.SetActive(true);
            return part.Transform.TweenScale(1, PopSeconds).From(Vector3.Zero).SetEase(Ease.OutBack).Wait(token);
        }
    }

    public void OnClick()
    {
        // The flight starts at the reward's picture, so it is launched before the popup closes.
        IOptionalService<IGameRewardPresenter>.Service?.FlyRewards([_Service.LastConversion.Reward], reward.Image.Transform);
        ClosePopup();
    }

    protected override void OnCreated() => btnCollect.RegisterOnClick(OnClick);

    protected override Task StartEnter()
    {
        // The balance is already 0 here, so the amount comes from the record of the conversion: 7
        // elixir left over still show as "x7".
        var (elixir, paid) = _Service.LastConversion;
        txtCongratulation.SetActive(false);
        foreach (var part in (Component[])[txt1, jam, reward, txt2, btnCollect]) part.SetActive(false);
        jam.Text = $"x{elixir}";
        reward.Image.Sprite = paid.ConvertToRewardItemSprite();
        reward.Text = paid.ToBareText();
        return base.StartEnter();
    }

    protected override void EndEnter()
    {
        base.EndEnter();
        WhenEnter().Forget(Name);
    }
}

/// <summary>Hands the end popup its service.</summary>
public sealed class MagicCauldronPopupEndInitializer : Initializer<MagicCauldronPopupEnd>
{
    /// <summary>
    /// MagicCauldronModule.Start registers the service, so it must have run before this.
    /// </summary>
    protected override void Inject(MagicCauldronPopupEnd client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
