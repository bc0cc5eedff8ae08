/*
 * Shows the service's remaining seconds as text, listening to its countdown only while the
 * component is enabled.
 */
namespace Orlexia.MagicCauldron;

/// <summary>A clock that shows the time the event has left.</summary>
public sealed class UIMagicCauldronTimer : Component, INeedsRect
{
    private MagicCauldronService _Service = null!;
    private Label txtTime = null!;

    internal static UIMagicCauldronTimer Build()
    {
        var clock = Theme.Clock();
        return clock.Owner.Add(new UIMagicCauldronTimer { txtTime = clock.label });
    }

    public void Init(MagicCauldronService service) => _Service = service;

    /// <summary>
    /// Zero and negative values, which the service reports once the run's time is up, give the
    /// finished text.
    /// </summary>
    public void UpdateTime(int timeRemain) => txtTime.Text = timeRemain < 1
        ? OrlexLocalizationText.Of(LocalizationConstants.FINISHED)
        : GameHelper.SecondToStringShort(timeRemain);

    protected override void OnCreated() => Init(IRequiredService<MagicCauldronService>.Service);

    protected override void OnEnabled()
    {
        _Service.RegisterOnUpdateTime(UpdateTime);
        // With over 25 hours left the countdown reports only hourly, so the label is filled at
        // once.
        UpdateTime(_Service.EventTimeLeft);
    }

    /// <summary>
    /// Without this, enabling again would subscribe twice.
    /// </summary>
    protected override void OnDisabled() => _Service.UnregisterOnUpdateTime(UpdateTime);
}
