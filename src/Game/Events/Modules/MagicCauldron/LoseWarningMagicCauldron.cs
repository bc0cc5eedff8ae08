/*
 * Works out the elixir at stake on the player's current level and shows it as a negative number
 * beside the icon. CanShow and Refresh both rely on ElixirLosing, which is 0 unless the event
 * meets every condition of IsCollecting.
 */
using Orlexia.MagicCauldron;
using Orlexia.Shared;
using Runtime.UI;

/// <summary>Shows the elixir that a player would have won with the level that is given up.</summary>
public sealed class LoseWarningMagicCauldron : LoseWarning
{
    private Label m_txtElixirLosing = null!;
    private MagicCauldronService? _service;

    /// <summary>Null while the module has not been started.</summary>
    public MagicCauldronService? Service => _service ??= IOptionalService<MagicCauldronService>.Service;

    public int ElixirLosing => IsCollecting ? Service!.GetElixirRewardAmount(Data.PlayerData.level) : 0;
    public override bool CanShow => ElixirLosing > 0;

    /// <summary>
    /// A null service fails this pattern too, which is why ElixirLosing may use the service without
    /// a null check of its own.
    /// </summary>
    private bool IsCollecting => Service is
    {
        IsReady: true,
        IsEventStarted: true,
        IsEnableEvent: true,
        EventTimeLeft: > 0,
        IsNotUnlockEvent: false,
        IsCanShowEvent: true,
        IsRunComplete: false,
    };

    public static LoseWarningMagicCauldron Build()
    {
        var item = Item("icon-elixir", "");
        return item.Owner.Add(new LoseWarningMagicCauldron { m_txtElixirLosing = item.label });
    }

    protected override void OnEnabled() => Refresh();

    protected override void Refresh()
    {
        var elixir = ElixirLosing;
        // An amount of 3 reads "-3", while 0 switches the whole item off.
        if (elixir < 1) Owner.SetActive(false);
        else m_txtElixirLosing.Text = $"-{elixir}";
    }
}
